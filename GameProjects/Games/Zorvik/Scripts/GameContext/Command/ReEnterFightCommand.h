#pragma once
#include "GameLauncher/Common/Loading/LoadingCommand.h"
#include "GameLauncher/Common/MessageBox/MessageBoxData.h"
#include "Zorvik/Scripts/ZorvikModule.h"
#include "framework/mvs/BaseCommandAsync.h"

namespace Zorvik {

// Takes the player back into the fight of that room: asks the server for it, joins its group and its voice room, and
// starts it. A step that fails is repeated for as long as the player wishes; giving up undoes the others.
// It ends as cancelled for a fight that is saved or over. Errors are logged.
class ReEnterFightCommand : public BaseCommandAsync<int> {
    static constexpr auto _LOG_TAG = "ReEnterFightCommand";

    Task<> ExecuteCore(int roomId) override;
    Task<bool> ReEnter(int roomId);
    // False when the player has given up. The overlay stays up after a success.
    Task<bool> RunTask(std::function<Task<bool>()> step, std::string tip);
    Task<bool> FetchRoom(int roomId);
    Task<bool> JoinGroup();
    Task<bool> JoinVoiceRoom();
    Task<bool> StartFight(int roomId);
    void Undo();
    void OnDispose() override { _loading.reset(); }

    std::optional<LoadingHold> _loading;
    // Once the server has named them.
    bool _hasRoom = false;
    std::string _imGroupId, _trtcRoomId;
};

// Tells the player that the way back has failed. With the retry key, ClickBtn1 gives up and ClickBtn2 tries again.
class OpenReEnterFightFailedCommand : public BaseCommandResultAsync<EMessageBoxClickType, bool> {
    Task<EMessageBoxClickType> ExecuteCore(bool isShowRetryBtn) override;
};

} // namespace Zorvik
