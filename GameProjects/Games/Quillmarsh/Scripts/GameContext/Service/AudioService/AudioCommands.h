#pragma once
#include "GameLauncher/Command/ServiceCall.h"
#include "Quillmarsh/Scripts/GameContext/Service/AudioService/AudioService.h"

namespace Quillmarsh {

// The short way to PlaySoundCommand, for screens. It does nothing while the game does not run.
void PlaySound(ESoundName sound);

class PlaySoundCommand : public ServiceCall<&AudioService::PlaySound> {};
class PlayMusicSegmentCommand : public ServiceCall<&AudioService::PlayMusicSegment> {};
class PauseMusicCommand : public ServiceCall<&AudioService::PauseMusic> {};
class StopMusicCommand : public ServiceCall<&AudioService::StopMusic> {};
class StopAllAudioCommand : public ServiceCall<&AudioService::StopAll> {};

} // namespace Quillmarsh
