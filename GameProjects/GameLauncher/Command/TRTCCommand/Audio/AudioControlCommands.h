#pragma once
#include "GameLauncher/Command/ServiceCall.h"
#include "GameLauncher/Service/TRTCControlService.h"

// Audio by URL or by name. Cancelling a play stops its audio.

namespace GameLauncher {

class PlayTRTCAudioCommand : public ServiceCall<&TRTCControlService::PlayAudio> {};
class PlayTRTCLocalAudioCommand : public ServiceCall<&TRTCControlService::PlayLocalAudio> {};
// Once and whole, for this player alone.
class PlayTRTCLocalSoundCommand : public ServiceCall<&TRTCControlService::PlayLocalSound> {};
class StopTRTCLocalAudioCommand : public ServiceCall<&TRTCControlService::StopLocalAudio> {};
class PauseTRTCLocalAudioCommand : public ServiceCall<&TRTCControlService::PauseLocalAudio> {};
class ResumeTRTCLocalAudioCommand : public ServiceCall<&TRTCControlService::ResumeLocalAudio> {};
class IsPlayTRTCLocalAudioCommand : public ServiceCall<&TRTCControlService::IsPlayLoadAudio> {};
class SetTRTCAudioTypeMuteCommand : public ServiceCall<&TRTCControlService::SetAudioTypeMute> {};

} // namespace GameLauncher
