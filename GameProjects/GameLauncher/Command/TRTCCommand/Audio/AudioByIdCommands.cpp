#include "GameLauncher/Command/TRTCCommand/Audio/AudioByIdCommands.h"
#include "GameLauncher/Command/TRTCCommand/VoiceRoom.h"

namespace GameLauncher {

Task<int> StartPlayTRTCAudio::ExecuteCore(std::string url, int aid, int volume, PlayOptions options) {
    auto voice = VoiceRoomOf(this);
    return voice ? voice->StartPlayAudio(url, aid, volume, options, Token()) : CompletedTask(-1);
}

void StopPlayTRTCAudioCommand::ExecuteCore(int aid) {
    WithVoiceRoom(this, [&](auto& voice) { voice.StopPlayAudio(aid); });
}

void PauseTRTCAudioCommand::ExecuteCore(int aid) {
    WithVoiceRoom(this, [&](auto& voice) { voice.PauseAudio(aid); });
}

void ResumeTRTCAudioCommand::ExecuteCore(int aid) {
    WithVoiceRoom(this, [&](auto& voice) { voice.ResumeAudio(aid); });
}

void SetTRTCAudioVolumeCommand::ExecuteCore(int aid, int volume) {
    WithVoiceRoom(this, [&](auto& voice) { voice.SetAudioVolume(aid, volume); });
}

void PreloadTRTCAudiosCommand::ExecuteCore(const std::string& urlsJson) {
    WithVoiceRoom(this, [&](auto& voice) { voice.PreloadAudios(urlsJson); });
}

void ClearTRTCPreloadAudiosCommand::ExecuteCore() {
    WithVoiceRoom(this, [](auto& voice) { voice.DeletePreloadAudios(); });
}

} // namespace GameLauncher
