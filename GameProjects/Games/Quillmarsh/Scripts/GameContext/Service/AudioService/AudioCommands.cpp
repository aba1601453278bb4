/*
 * Runs the sound command for callers that hold no command themselves.
 */
#include "Quillmarsh/Scripts/GameContext/Service/AudioService/AudioCommands.h"

namespace Quillmarsh {

void PlaySound(ESoundName sound) {
    if (auto command = Game::Command<PlaySoundCommand>()) command->Execute(sound);
}

} // namespace Quillmarsh
