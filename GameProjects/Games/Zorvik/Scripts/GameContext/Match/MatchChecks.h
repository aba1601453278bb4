#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "framework/mvs/BaseCommand.h"
#include "framework/mvs/BaseCommandAsync.h"
#include "framework/mvs/CommonResult.h"
#include "framework/view/BaseMediator.h"

namespace Zorvik {

struct LevelConfigData;

// May the player open a room on this level? If it is locked or has no tries left, a toast over `parent` says so.
class CheckEnableTeamUpCommand : public BaseCommandResultAsync<bool, const LevelConfigData*, bool, Held<BaseMediator>> {
    Task<bool> ExecuteCore(const LevelConfigData* levelData, bool isCheckMic, Held<BaseMediator> parent) override;
};

// Are the game's resources current? If not, the player leaves the room for the levels; if the app itself is too old,
// the game.
class CheckEnableStartMatchCommand : public BaseCommandResultAsync<bool> {
    static constexpr int AppTooOld = 451000;

    Task<bool> ExecuteCore() override;
    Task<> ShowFailure(Failed failure);
};

// Is a message of this room the player's business? Not once the fight has begun.
class CheckMatchIdCommand : public BaseCommandResult<bool, const std::string&> {
    bool ExecuteCore(const std::string& matchId) override;
};

} // namespace Zorvik
