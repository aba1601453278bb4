#pragma once
#include "GameLauncher/Command/ServiceCall.h"
#include "Tovrin/Scripts/GameContext/Audio/PlayTRTCAudioService.h"

namespace Tovrin {

// Plays a packaged sound once and waits for nothing: what most screens need. Once the game has closed nothing happens.
void PlaySound(EAudioName name);
void PlaySound(const std::string& soundName);
void StopSound(EAudioName name);

// The operations of PlayTRTCAudioService, whose header says what they do. Here an error is logged and gives 0 or false.
// Cancelling a play ends the wait, not the sound.

class PlayTRTCLocalSoundCommand : public ServiceCall<&PlayTRTCAudioService::PlayLocalSound> {};
class IsPlayTRTCLocalSoundCommand : public ServiceCall<&PlayTRTCAudioService::IsPlayLoadSound> {};
class PauseTRTCLocalSoundByNameCommand : public ServiceCall<&PlayTRTCAudioService::PauseLocalSound> {};
class ResumeTRTCLocalSoundByNameCommand : public ServiceCall<&PlayTRTCAudioService::ResumeLocalSound> {};
class StopTRTCLocalSoundCommand : public ServiceCall<&PlayTRTCAudioService::StopLocalSound> {};
class StopTRTCLocalSoundByTypeCommand : public ServiceCall<&PlayTRTCAudioService::StopSoundByType> {};
class PlayTRTCNetSoundCommand : public ServiceCall<&PlayTRTCAudioService::PlayNetSound> {};
class StopTRTCNetSoundCommand : public ServiceCall<&PlayTRTCAudioService::StopNetSound> {};
class PlayTRTCRandomSkillSoundCommand : public ServiceCall<&PlayTRTCAudioService::PlayRandomSkillSound> {};
class StopTRTCSkillSoundCommand : public ServiceCall<&PlayTRTCAudioService::StopSkillSound> {};
class SetTRTCLocalAudioTypeVolumeCommand : public ServiceCall<&PlayTRTCAudioService::SetLocalAudioVolume> {};
class SetTRTCRemoteSpeakVolumeCommand : public ServiceCall<&PlayTRTCAudioService::SetRemoteAudioVolume> {};

} // namespace Tovrin
