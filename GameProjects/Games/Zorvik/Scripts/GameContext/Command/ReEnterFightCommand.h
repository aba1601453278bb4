#pragma once
#include "GameLauncher/Common/Loading/LoadingCommand.h"
#include "GameLauncher/Common/MessageBox/MessageBoxData.h"
#include "Zorvik/Scripts/GameContext/Seat/SeatModel.h"
#include "framework/mvs/BaseCommandAsync.h"

namespace Zorvik {

// Takes the player back into the fight of that room. A step that fails is repeated for as long as the player wishes.
// It ends as cancelled for a fight that is saved or over. Errors are logged.
class ReEnterFightCommand : public BaseCommandAsync<int> {
    static constexpr auto _LOG_TAG = "ReEnterFightCommand";

    Task<> ExecuteCore(int roomId) override;
    Task<bool> ReEnter(int roomId);
    Task<std::optional<FightRoom>> FetchRoom(int roomId);
    // The overlay is down while the player is asked.
    Task<bool> AskWhetherToRetry(std::string step);
    void OnDispose() override { _loading.reset(); }

    std::optional<LoadingHold> _loading;
};

// Tells the player that the way back has failed. With the retry key, ClickBtn1 gives up and ClickBtn2 tries again.
class OpenReEnterFightFailedCommand : public BaseCommandResultAsync<EMessageBoxClickType, bool> {
    Task<EMessageBoxClickType> ExecuteCore(bool isShowRetryBtn) override;
};

} // namespace Zorvik
