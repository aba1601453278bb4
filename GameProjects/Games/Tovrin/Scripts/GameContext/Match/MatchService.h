#pragma once
#include "Tovrin/Scripts/FightContext/DataStruct/MatchMessages.h"
#include "Tovrin/Scripts/FightContext/Define/SongQuizViewDefines.h"
#include "Tovrin/Scripts/GameContext/Match/MatchRecords.h"
#include "framework/mvs/ContextItem.h"
#include <set>

namespace Tovrin {

// The requests of matching. They fail as those of HttpService do; a reply without data gives none.
class MatchService : public BaseService {
public:
    // `joinTimestampMs` is 0 for a first try, else the moment at which matching began.
    Task<std::optional<PostMatchResponseData>> PostMatchRequest(int64_t joinTimestampMs, std::string matchId,
                                                                CancellationToken token) const;
    Task<> PostMatchCheckRequest(CancellationToken token) const;
    Task<std::optional<DeleteMatchResponseData>> PostMatchConfirm(int roomId, CancellationToken token) const;
    Task<std::optional<DeleteMatchResponseData>> DeleteMatchRequest() const;
    // Leaves a matched room or a play, and tells the server until that has answered, for a rival waits there. Its
    // refusal is only a warning in the log.
    Task<> DeletePlay(int roomId, EnumQuitGameReasonType reason = EnumQuitGameReasonType::other);
    // Without a token, for the game that is closed leaves its room too.
    Task<> RequestDeletePlay(int roomId, EnumQuitGameReasonType reason) const;

    // For testers' tools.
    Task<> RequestModifySeasonExp(int64_t userId, int exp, CancellationToken token) const;
    Task<IM_MATCHRESULT> RequestReplay(std::string playId, CancellationToken token) const;

private:
    std::set<int> _roomsBeingLeft;
};

} // namespace Tovrin
