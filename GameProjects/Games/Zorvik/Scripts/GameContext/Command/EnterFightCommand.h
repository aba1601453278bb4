#pragma once
#include "Zorvik/Scripts/GameContext/Seat/SeatModel.h"
#include "framework/mvs/BaseCommandAsync.h"

namespace Zorvik {

struct FightEntry {
    static constexpr auto GroupStep = "加IM群组", VoiceStep = "进TRTC房间";

    FightRoom room;
    // One of those steps has failed: whether to try it again.
    std::function<Task<bool>(std::string step)> tryAgain;
    // The last step, once the fight listens: the server hears of the player, or gives a snapshot.
    std::function<Task<bool>(CancellationToken token)> arrive;
};

// The way into a fight, for a match and for coming back. It takes the seat, and gives that back when the player does
// not arrive, with which all that has been done is undone. Cancelled when the player has gone elsewhere meanwhile.
class EnterFightCommand : public BaseCommandResultAsync<bool, FightEntry> {
    Task<bool> ExecuteCore(FightEntry entry) override;
    static Task<bool> Walk(FightEntry entry, CancellationToken token);
};

} // namespace Zorvik
