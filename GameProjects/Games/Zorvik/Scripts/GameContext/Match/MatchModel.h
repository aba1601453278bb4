#pragma once
#include "GameLauncher/Common/Loading/LoadingCommand.h"
#include "Zorvik/Scripts/Config/LevelRows.h"
#include "Zorvik/Scripts/GameContext/Match/MatchMessages.h"
#include "Zorvik/Scripts/GameContext/Match/MatchRecords.h"
#include "Zorvik/Scripts/GameContext/ViewElement/SelectGame/SelectGameModel.h"
#include "framework/mvs/ContextItem.h"
#include <set>

namespace Zorvik {

ENUM(EMatchStatus, None, Matching, MatchSuccess, MatchFail, SwitchMatchLevel, GameStartFail, StartFight)

// The player's team room, and how its search for a fight stands.
class MatchModel : public BaseModel {
public:
    using EStatus = EMatchStatus;

    // The least seconds between a match and the fight's first screen.
    static constexpr float _MATCH_SUCCESS_MIN_WAIT_TIME = 1;

    // A message reports it even when it stays the same.
    Property<EStatus> Status;
    Event<> MemberPrepareChanged;
    // Also for a change of cat or cards.
    Event<> UserMicOnChanged;

    // From the host app, until a screen has used them.
    const std::string& InviteTargetInfo() const { return _inviteTargetInfo; }
    void SetInviteTargetInfo(std::string info) { _inviteTargetInfo = std::move(info); }
    const std::string& AcceptMatchId() const { return _acceptMatchId; }
    void SetAcceptMatchId(std::string matchId) { _acceptMatchId = std::move(matchId); }

    // The room, whose id is empty while there is none, and its level: a row of Tables, or null.
    const PostMatchResponseData& MatchData() const { return _matchData; }
    void SetMatchData(PostMatchResponseData data);
    const std::string& MatchId() const { return _matchData.matchId; }
    // The requests for the room's state, and which of them it is from.
    int SyncsAsked = 0, NewestSync = 0;
    // A message about a room may overtake the reply that describes it, or find a fight still open. Then the room's
    // screen must ask again.
    void OnRoomAskedFor();
    void OnNews(bool isTaken) { _hasNews = true, _isOutdated |= !isTaken; }
    // Once for each time.
    bool TakeOutdated() { return std::exchange(_isOutdated, false); }
    const LevelConfigData* SelectLevelData() const;
    void SetSelectLevelData(const LevelConfigData* level) { _matchData.levelId = level->LevelID; }

    // Among the levels there is no room.
    void UpdateStatusByMode(SelectGameModel::EStatus mode);
    void Reset();

    // Null for an empty seat. Good until the room changes.
    const UserInMatch* GetMatchUserData(EMatchSeat seat) const;
    bool IsHaveMember() const { return GetMatchUserData(EMatchSeat::Host) && GetMatchUserData(EMatchSeat::Member); }
    bool IsLoadSave() const { return !_matchData.playId.empty() && GetMatchUserData(EMatchSeat::Member); }
    bool IsOwnerHost() const;
    bool IsOwnMicOn() const;

    void SetUserMicOn(int64_t userId, bool isMicOn);
    void SetTeamMemberPrepare(int prepare);
    void SetNewOutfits(const IM_MatchUserInfoChange& change);
    void SetNewCatId(int64_t userId, const std::string& catId);
    // In a save's room the seat stays reserved.
    void RemoveMatchUserData(int64_t userId);

    // The last messages. Each sets the status, and all but the offer lift the overlay.
    const IM_MatchSuccess& MatchSuccessData() const { return _matchSuccessData; }
    void SetMatchSuccessData(IM_MatchSuccess data);
    const IM_MatchFail& MatchFailData() const { return _matchFailData; }
    void SetMatchFailData(IM_MatchFail data);
    const IM_MatchChangeInvite& SwitchMatchLevelData() const { return _switchMatchLevelData; }
    // When the server sent it.
    int64_t SwitchMatchLevelTime() const { return _switchMatchLevelTime; }
    void SetSwitchMatchLevelData(IM_MatchChangeInvite data, int64_t sendTime);
    void SetGameStartFailed();
    // For a host who starts, or a guest who is ready. Kept until the server has answered: its message may come first.
    [[nodiscard]] Subscription AskForFight();
    // What becomes of a search or a start is told without naming it. It is news only to a player who has asked for a
    // fight, and only if it was sent since.
    bool IsAwaited(int64_t sendTime) const;
    // Nothing comes of that fight any more. Its messages may still be on their way, and are old ones.
    void CloseFight(int roomId) {
        if (roomId != 0) _closedFights.insert(roomId);
    }
    bool IsClosedFight(int roomId) const { return _closedFights.contains(roomId); }
    // In real seconds since the start.
    float MatchSuccessTime() const { return _matchSuccessTime; }
    // From the match on, unless it has come to nothing.
    bool IsMatched() const { return Status.Value() == EStatus::MatchSuccess || Status.Value() == EStatus::StartFight; }

    // The loading overlay, for as long as the server is getting a fight ready.
    bool IsShowLoadSaveLoading() const { return _loading.has_value(); }
    void ShowLoadSaveLoading() { _loading.emplace(this); }
    void RemoveLoadSaveLoading() { _loading.reset(); }

private:
    void OnStart() override;
    void OnDestroy() override;
    void Announce(EStatus status);
    UserInMatch* FindUser(int64_t userId);

    std::string _inviteTargetInfo, _acceptMatchId;
    PostMatchResponseData _matchData;
    bool _hasNews = false, _isOutdated = false;
    IM_MatchSuccess _matchSuccessData;
    float _matchSuccessTime = 0;
    IM_MatchFail _matchFailData;
    IM_MatchChangeInvite _switchMatchLevelData;
    int64_t _switchMatchLevelTime = 0;
    bool _isAskingForFight = false;
    // By the server's clock; 0 in a room in which the player has not.
    int64_t _fightAskedAt = 0;
    int64_t _roomAskedForAt = 0;
    std::set<int> _closedFights;
    std::optional<LoadingHold> _loading;
};

} // namespace Zorvik
