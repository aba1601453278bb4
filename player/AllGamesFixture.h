#pragma once
#include "player/Boot.h"
#include "setup/testing/ChancyFixture.h"

namespace Player {

// All games in one program, as the player has them.
class AllGamesFixture : public GameLauncher::GameFixture {
protected:
    AllGamesFixture() : GameFixture("", {}) {
        AddTypes();
        // Quillmarsh's start and last level, a close while the fonts load or while the voice room is being left, and
        // Zorvik's purchases without the means.
        for (auto text :
             {"canBuyToken:", "查找配置表下", "Cancellation 被取消", "ExitTRTCCommand", "失败: 453101", "失败: 450003"})
            AllowError(text);
    }
};

} // namespace Player
