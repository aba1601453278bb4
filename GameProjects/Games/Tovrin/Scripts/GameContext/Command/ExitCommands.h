#pragma once
#include "GameLauncher/Common/MessageBox/MessageBoxData.h"
#include "Tovrin/Scripts/FightContext/Define/SongQuizViewDefines.h"
#include "framework/mvs/BaseCommand.h"
#include "framework/mvs/BaseCommandAsync.h"

namespace Tovrin {

// Leaves a matched room, or a play, on the server. Nobody waits for it.
void LeaveRoom(int roomId, EnumQuitGameReasonType reason = EnumQuitGameReasonType::other);

// Tells the player that the game cannot go on, and closes it.
Task<> CloseBrokenGame();

// For the game's close: silences it, and leaves the battle, the matched room or the queue. It waits for no reply.
class CloseGameRequestCommand : public BaseCommand<> {
    void ExecuteCore() override;
};

// Asks whether to leave a running battle. ClickBtn1 is yes, and can be pressed only after three seconds.
class ExitMidwayCommand : public BaseCommandResultAsync<EMessageBoxClickType> {
    Task<EMessageBoxClickType> ExecuteCore() override;
};

// The guard of the room messages: whether one of that room is to be handled. Any room but the matched one is left on
// the server, and so is every room while the home screen is open.
class NotNowRoomIdExitPlayCommand : public BaseCommandResult<bool, int> {
    bool ExecuteCore(int roomId) override;
};

} // namespace Tovrin
