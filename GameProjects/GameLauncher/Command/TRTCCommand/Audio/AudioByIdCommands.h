#pragma once
#include "GameLauncher/Command/ServiceCall.h"
#include "GameLauncher/Service/TRTCService.h"

// For a game that numbers its audio itself.

namespace GameLauncher {

// The host's code at the end of the audio, or -1. Cancelling it stops the audio.
class StartPlayTRTCAudio : public BaseCommandResultAsync<int, std::string, int, int, PlayOptions> {
    Task<int> ExecuteCore(std::string url, int aid, int volume, PlayOptions options) override;
};

class StopPlayTRTCAudioCommand : public ServiceCall<&TRTCService::StopPlayAudio> {};
class PauseTRTCAudioCommand : public ServiceCall<&TRTCService::PauseAudio> {};
class ResumeTRTCAudioCommand : public ServiceCall<&TRTCService::ResumeAudio> {};
class SetTRTCAudioVolumeCommand : public ServiceCall<&TRTCService::SetAudioVolume> {};
// Takes a JSON list of URLs.
class PreloadTRTCAudiosCommand : public ServiceCall<&TRTCService::PreloadAudios> {};
// Forgets all that was preloaded.
class ClearTRTCPreloadAudiosCommand : public ServiceCall<&TRTCService::DeletePreloadAudios> {};

} // namespace GameLauncher
