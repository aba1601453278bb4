#pragma once
#include "Zorvik/Scripts/GameContext/Sounds.h"
#include "framework/mvs/BaseCommand.h"

namespace Zorvik {

// The operations of GameAudioService as commands of the game's context. An error is logged, not raised.

class PlayBgmCommand : public BaseCommand<const std::string&> {
    void ExecuteCore(const std::string& audioName) override;
};

class PauseBgmCommand : public BaseCommand<> {
    void ExecuteCore() override;
};

class ResumeBgmCommand : public BaseCommand<> {
    void ExecuteCore() override;
};

class PlayCountdownSoundCommand : public BaseCommand<float, const void*> {
    void ExecuteCore(float seconds, const void* owner) override;
};

class StopCountdownSoundCommand : public BaseCommand<const void*> {
    void ExecuteCore(const void* owner) override;
};

class GetBossAudioNameCommand : public BaseCommandResult<std::string, const std::string&, EBossAudioType> {
    std::string ExecuteCore(const std::string& bossMusic, EBossAudioType type) override {
        return BossAudioName(bossMusic, type);
    }
};

} // namespace Zorvik
