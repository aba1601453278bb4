#include "Quillmarsh/Scripts/GameContext/Service/AudioService/AudioCommands.h"

namespace Quillmarsh {

void PlaySound(ESoundName sound) {
    if (auto command = Game::Command<PlaySoundCommand>()) command->Execute(sound);
}

void PlaySoundCommand::ExecuteCore(ESoundName sound) {
    Guard([&] { AudioService::Ins()->PlaySound(sound); });
}

void PlayMusicSegmentCommand::ExecuteCore(Held<AudioClip> clip, int start, int end, std::function<void(bool)> complete,
                                          int fadeIn, int fadeOut) {
    Guard([&] { AudioService::Ins()->PlayMusicSegment(clip, start, end, complete, fadeIn, fadeOut); });
}

void PauseMusicCommand::ExecuteCore(bool isPaused) {
    Guard([&] { AudioService::Ins()->PauseMusic(isPaused); });
}

void StopMusicCommand::ExecuteCore() {
    Guard([] { AudioService::Ins()->StopMusic(); });
}

void StopAllAudioCommand::ExecuteCore() {
    Guard([] { AudioService::Ins()->StopAll(); });
}

} // namespace Quillmarsh
