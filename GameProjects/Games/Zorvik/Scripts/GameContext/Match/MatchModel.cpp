/*
 * Keeps the team room as the server last described it and turns messages about it into status
 * changes and events. A room's reply comes in through SetMatchData, after OnRoomAskedFor has noted
 * when it was asked for; later messages change single fields of the users in it. The results of a
 * search are stored first and announced last, so a listener finds the data in place. Reset empties
 * the room and its results but keeps the ids of closed fights.
 */
#include "Zorvik/Scripts/GameContext/Match/MatchModel.h"
#include "GameLauncher/Service/Microphone.h"
#include "Zorvik/Scripts/Config/Tables.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "engine/tasks/Frame.h"
#include "foundation/Log.h"
#include "foundation/TimeHelper.h"
#include "kit/bridge/im/TIMLatestProcessService.h"

namespace Zorvik {

void MatchModel::OnStart() {
    Keep(Context()->GetService<Microphone>()->IsOn().SubscribeChanges([this](bool isOn) {
        // The microphone may change while there is no room, and SetUserMicOn logs an error for a
        // user it can not find.
        if (FindUser(Game::UserId())) SetUserMicOn(Game::UserId(), isOn);
    }));
}

void MatchModel::OnRoomAskedFor() {
    // News counts from here on: a message that overtakes the reply sets the flag again, and
    // SetMatchData then marks the room as outdated.
    _hasNews = false;
    _roomAskedForAt = TimeHelper::TimestampMs();
}

void MatchModel::SetMatchData(PostMatchResponseData data) {
    _matchData = std::move(data);
    // What the server has heard of the own microphone may be out of date.
    if (auto* own = FindUser(Game::UserId())) {
        auto microphone = Context()->GetService<Microphone>();
        // The microphone must hear the server's value before the next line overwrites it with the
        // microphone's own.
        microphone->OnServerSays(own->voiceStatus == 1);
        own->voiceStatus = microphone->IsOn().Value();
        // The game may have been closed since the player got ready.
        if (own->isPrepare == 1 && _fightAskedAt == 0) _fightAskedAt = _roomAskedForAt;
    }
    _isOutdated = _hasNews;
}

const LevelConfigData* MatchModel::SelectLevelData() const {
    return Context()->GetModel<Tables>()->TbLevelConfig.GetOrDefault(_matchData.levelId);
}

void MatchModel::UpdateStatusByMode(SelectGameModel::EStatus mode) {
    if (mode == ESelectGameStatus::SelectLevel) return Reset();
    Status.Set(mode == ESelectGameStatus::Match ? EStatus::Matching : EStatus::None);
}

void MatchModel::Reset() {
    // Must come first, since it needs the roomId that is cleared below. Without a match the id is
    // 0 and is ignored.
    CloseFight(_matchSuccessData.roomId);
    _matchData = {};
    _matchSuccessData = {};
    _matchFailData = {};
    _switchMatchLevelData = {};
    _fightAskedAt = 0;
    Status.Set(EStatus::None);
}

const UserInMatch* MatchModel::GetMatchUserData(EMatchSeat seat) const {
    auto found = std::ranges::find(_matchData.users, int(seat), &UserInMatch::isInvitor);
    return found == _matchData.users.end() ? nullptr : &*found;
}

bool MatchModel::IsOwnerHost() const {
    auto* host = GetMatchUserData(EMatchSeat::Host);
    return host && host->user.userId == Game::UserId();
}

bool MatchModel::IsOwnMicOn() const {
    return std::ranges::any_of(_matchData.users,
                               [](auto& one) { return one.user.userId == Game::UserId() && one.voiceStatus == 1; });
}

void MatchModel::SetUserMicOn(int64_t userId, bool isMicOn) {
    auto* user = FindUser(userId);
    if (!user) return Log::Error(this, "SetUserMicOn can not find userId:", userId);
    user->voiceStatus = isMicOn;
    UserMicOnChanged();
}

void MatchModel::SetTeamMemberPrepare(int prepare) {
    if (_matchData.users.empty()) return;
    // The seat lookup gives a const record, so FindUser finds the same user again to change it.
    // The event below is raised even if the member's seat is empty.
    if (auto* member = GetMatchUserData(EMatchSeat::Member)) FindUser(member->user.userId)->isPrepare = prepare;
    MemberPrepareChanged();
}

void MatchModel::SetNewOutfits(const IM_MatchUserInfoChange& change) {
    bool hasChanged = false;
    for (auto& one : _matchData.users) {
        if (auto* changed = change.GetUser(one.user.userId)) {
            one.outfits = changed->outfits;
            hasChanged = true;
        } else {
            Log::Warning(this, "SetNewOutfits can not find userId:", one.user.userId);
        }
    }
    // One event covers the whole message, and there is none if nobody in the room was listed.
    if (hasChanged) UserMicOnChanged();
}

void MatchModel::SetNewCatId(int64_t userId, const std::string& catId) {
    if (catId.empty()) return Log::Warning(this, "SetNewCatId catId is null or empty!");
    auto* user = FindUser(userId);
    if (!user) return;
    user->outfits.catId = catId;
    UserMicOnChanged();
}

// A save's partner is only marked as absent and not ready, because IsLoadSave needs the member's
// entry to stay. No event is raised here.
void MatchModel::RemoveMatchUserData(int64_t userId) {
    if (!IsLoadSave())
        std::erase_if(_matchData.users, [=](auto& one) { return one.user.userId == userId; });
    else if (auto* user = FindUser(userId))
        user->joinStatus = user->isPrepare = 0;
}

void MatchModel::SetMatchSuccessData(IM_MatchSuccess data) {
    _matchSuccessData = std::move(data);
    _matchSuccessTime = float(frame.RealTime());
    RemoveLoadSaveLoading();
    Announce(EStatus::MatchSuccess);
}

void MatchModel::SetMatchFailData(IM_MatchFail data) {
    _matchFailData = std::move(data);
    RemoveLoadSaveLoading();
    Announce(EStatus::MatchFail);
}

void MatchModel::SetSwitchMatchLevelData(IM_MatchChangeInvite data, int64_t sendTime) {
    _switchMatchLevelData = std::move(data);
    _switchMatchLevelTime = sendTime;
    Announce(EStatus::SwitchMatchLevel);
}

void MatchModel::SetGameStartFailed() {
    RemoveLoadSaveLoading();
    Announce(EStatus::GameStartFail);
}

// The flag falls with the returned subscription, but the time stays until Reset, so IsAwaited can
// still judge later messages by it.
Subscription MatchModel::AskForFight() {
    _isAskingForFight = true;
    _fightAskedAt = TimeHelper::TimestampMs();
    return Subscription([this] { _isAskingForFight = false; });
}

// A guest who takes "ready" back may be too late.
bool MatchModel::IsAwaited(int64_t sendTime) const {
    using Kesto::Kit::TIM::TIMLatestProcessService;
    // For a fight asked for at 10000, a message sent at 10000 less the tolerance still counts, and
    // one sent a millisecond earlier does not.
    if (_fightAskedAt == 0 || sendTime + TIMLatestProcessService::ClockTolerance < _fightAskedAt) return false;
    bool isSearching = Context()->GetModel<SelectGameModel>()->Status() == ESelectGameStatus::Match;
    return _isAskingForFight || isSearching || IsShowLoadSaveLoading() || !IsOwnerHost();
}

void MatchModel::OnDestroy() {
    Status.Dispose();
    MemberPrepareChanged.Clear();
    UserMicOnChanged.Clear();
    RemoveLoadSaveLoading();
    Reset();
}

// A second MatchFail in a row does not change the value, so Notify has to pass it on.
void MatchModel::Announce(EStatus status) {
    if (status == Status.Value())
        Status.Notify();
    else
        Status.Set(status);
}

UserInMatch* MatchModel::FindUser(int64_t userId) {
    auto found = std::ranges::find(_matchData.users, userId, [](auto& one) { return one.user.userId; });
    return found == _matchData.users.end() ? nullptr : &*found;
}

} // namespace Zorvik
