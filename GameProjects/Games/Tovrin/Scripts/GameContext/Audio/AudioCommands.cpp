/*
 * Turns the short play and stop calls into commands, using an enum's name as the sound's name and
 * skipping a missing command.
 */
#include "Tovrin/Scripts/GameContext/Audio/AudioCommands.h"
#include "Tovrin/Scripts/GameContext/Game.h"

namespace Tovrin {

void PlaySound(EAudioName name) { PlaySound(EnumName(name)); }

void PlaySound(const std::string& soundName) {
    if (auto play = Game::Command<PlayTRTCLocalSoundCommand>()) Forget(play->Execute(soundName, {}));
}

void StopSound(EAudioName name) {
    if (auto stop = Game::Command<StopTRTCLocalSoundCommand>()) stop->Execute(EnumName(name));
}

} // namespace Tovrin
