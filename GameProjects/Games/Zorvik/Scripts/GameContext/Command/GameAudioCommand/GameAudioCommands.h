/*
 * Makes a command of each sound operation by binding ServiceCall to one method of the service at
 * compile time. The name of a boss's audio is the exception: it is worked out without the service.
 */
#pragma once
#include "GameLauncher/Command/ServiceCall.h"
#include "Zorvik/Scripts/GameContext/Service/GameAudioService.h"
#include "Zorvik/Scripts/GameContext/Sounds.h"

// The operations of GameAudioService, from any context.
namespace Zorvik {

class PlayBgmCommand : public ServiceCall<&GameAudioService::PlayBgm> {};
class PauseBgmCommand : public ServiceCall<&GameAudioService::PauseBgm> {};
class ResumeBgmCommand : public ServiceCall<&GameAudioService::ResumeBgm> {};
class PlayCountdownSoundCommand : public ServiceCall<&GameAudioService::PlayCountdownSound> {};
// Takes nothing but the owner, so the caller must keep the pointer with which it started the
// countdown.
class StopCountdownSoundCommand : public ServiceCall<&GameAudioService::StopCountdownSound> {};

class GetBossAudioNameCommand : public BaseCommandResult<std::string, const std::string&, EBossAudioType> {
    std::string ExecuteCore(const std::string& bossMusic, EBossAudioType type) override {
        return BossAudioName(bossMusic, type);
    }
};

} // namespace Zorvik
