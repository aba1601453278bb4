#pragma once
#include "Zorvik/Scripts/FightContext/Service/FightApiService.h"
#include "Zorvik/Scripts/GameContext/Match/MatchRecords.h"
#include "Zorvik/Scripts/GameContext/Service/LobbyService.h"
#include "Zorvik/Scripts/GameContext/ViewElement/SelectGame/LevelStates.h"

namespace Zorvik {

// The requests of teams and matching. Screens make them through MatchRequestCommands.h. Flags are 0 or 1.
class MatchApiService : public LobbyService {
public:
    using EDeleteMatchReason = Zorvik::EDeleteMatchReason;
    using ESyncAction = Zorvik::ESyncAction;

    Task<GetHomeResponseData> GetHome(CancellationToken token);
    // Opens a room on a level, or for a save; the other id is empty.
    Task<PostMatchResponseData> PostMatch(std::string levelId, std::string playId, int voiceStatus,
                                          CancellationToken token);
    Task<EmptyHttpRespose> PatchMatch(std::string matchId, std::string levelId, CancellationToken token);
    Task<EmptyHttpRespose> PatchVoice(std::string matchId, int voiceStatus, CancellationToken token);
    Task<EmptyHttpRespose> PostJoin(std::string matchId, CancellationToken token);
    Task<EmptyHttpRespose> PostPrepare(std::string matchId, int prepared, CancellationToken token);
    // Has the server tell the room what the player wears now.
    Task<EmptyHttpRespose> PostUserInfoPush();
    // The id may be empty after a fight.
    Task<PostMatchResponseData> GetSync(std::string matchId, ESyncAction action, CancellationToken token);
    // The user is the member who is kicked out.
    Task<EmptyHttpRespose> DeleteMatch(std::string matchId, EDeleteMatchReason reason, std::optional<int64_t> userId,
                                       CancellationToken token);

    // Invitations through the server; the host app has its own way. Without a user, whoever gets the id may come.
    Task<PostInviteResponseData> PostInvite(std::string matchId, std::optional<int64_t> userId,
                                            CancellationToken token);
    Task<PostMatchAcceptResponseData> PostMatchAccept(std::string inviteId, CancellationToken token);
    Task<EmptyHttpRespose> PostRefuse(std::string inviteId, CancellationToken token);
    Task<PostShareResponseData> PostShare(std::string matchId, std::string shareTo, CancellationToken token);

    Task<EmptyHttpRespose> PostMatchStart(std::string matchId, CancellationToken token);
    Task<EmptyHttpRespose> PostArchiveStart(std::string matchId, std::string playId, CancellationToken token);
    Task<EmptyHttpRespose> PostStopMatch(std::string matchId, std::string levelId, CancellationToken token);
    // Takes up the offer of another level.
    Task<EmptyHttpRespose> PostChangeAccept(std::string inviteMatchId, CancellationToken token);
    // The player has entered the fight's room.
    Task<EmptyHttpRespose> PostMembers(std::string matchId, int roomId, CancellationToken token);

    // Requests of FightApiService that are needed when no fight runs.
    static constexpr auto QuitGame = FightApiService::QuitGame;
    static constexpr auto SyncGamePlay = FightApiService::SyncGamePlay;
};

} // namespace Zorvik
