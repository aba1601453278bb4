/*
 * Decides where the player is: among the levels, in a room, searching or in a fight. Each request
 * for a room and each choice of the player takes the next number from _decisions, and _seatedBy
 * holds the number that last settled the place. A reply with a lower number has lost, and its room
 * is left again. SitDown swaps the room, renews the seat's token and raises Changed last.
 */
#include "Zorvik/Scripts/GameContext/Seat/SeatModel.h"
#include "Zorvik/Scripts/Config/Tables.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/Match/Command/MatchRequestCommands.h"
#include "Zorvik/Scripts/GameContext/Match/MatchModel.h"
#include "engine/tasks/Wait.h"
#include "foundation/Log.h"
#include "framework/mvs/BaseContext.h"

namespace Zorvik {

void SeatModel::OnStart() { _seat.Renew({Token()}); }

void SeatModel::OnDestroy() {
    Changed.Clear();
    RoomNews.Clear();
    _seat.Cancel();
    _fightEnd.Cancel();
}

Held<MatchModel> SeatModel::Room() const { return Context()->GetModel<MatchModel>(); }

ESelectGameStatus SeatModel::ScreenStatus() const {
    switch (_place) {
    case ESeat::Room: return ESelectGameStatus::TeamUp;
    case ESeat::Search: return ESelectGameStatus::Match;
    default: return ESelectGameStatus::SelectLevel;
    }
}

bool SeatModel::IsIn(const std::string& matchId) const { return !matchId.empty() && Room()->MatchId() == matchId; }

Task<SeatModel::RoomReply> SeatModel::Enter(std::function<Task<RoomReply>()> request) {
    // Ask runs on the model's own token, so renewing _waiting releases the caller while the
    // request goes on and its room can still be given back.
    return Attach(Ask(std::move(request)), _waiting.Token());
}

Task<SeatModel::RoomReply> SeatModel::Ask(std::function<Task<RoomReply>()> request) {
    auto token = Token();
    int decision = ++_decisions;
    std::optional<RoomReply> reply;
    {
        ++_requests;
        Subscription answered([this] { --_requests; });
        // One request is out at a time. With 1 on its way and 2 waiting, a new 3 ends 2 unsent and
        // waits for 1 itself.
        if (_isEntering) co_await Wait::Until([=, this] { return !_isEntering || decision != _decisions; }, token);
        if (decision != _decisions) throw CancelledError();
        _isEntering = true;
        Subscription heard([this] { _isEntering = false; });
        reply = co_await request();
    }
    if (!reply->IsSuccess()) {
        // The server may have opened a room even though no answer came.
        if (reply->IsUnanswered()) Forget(LeaveLostRoom());
        co_return *reply;
    }

    // A newer request comes first, and this one counts if that is refused.
    if (decision != _decisions) co_await UntilAnswered(token);
    auto& room = reply->Value();
    if (!Context()->GetModel<Tables>()->TbLevelConfig.GetOrDefault(room.levelId)) {
        Log::Error(this, "The room's level is unknown:", room.levelId);
        GiveBack(room.matchId);
        co_return Failure(-1, "");
    }
    // If 3 has seated the player, the late reply to 1 is below it and its room is left. Had 3 been
    // refused, _seatedBy would still be lower and 1 would count.
    if (decision < _seatedBy) {
        ReportAbsence(room.matchId);
        throw CancelledError();
    }
    _seatedBy = decision;
    // After a fight the team begins anew.
    if (IsIn(room.matchId) && !ZorvikFightModel::HasBegun()) {
        Room()->SetMatchData(room);
        Changed();
    } else {
        SitDown(ESeat::Room, room);
    }
    co_return *reply;
}

// With this action the server looks for the player's room itself. It may open one, which is left again, too.
Task<> SeatModel::LeaveLostRoom() {
    constexpr double PatienceSeconds = 2;
    auto token = Token();
    while (true) {
        // A newer request may lead elsewhere, and a fight's end finds the room by itself.
        co_await Wait::Until([this] { return _requests == 0 && !_fight; }, token);
        // If a newer decision is made while the sync is on its way, the room it finds may belong
        // to that decision, so the loop asks again.
        int decisions = _decisions;
        auto room = co_await Game::Command<GetSyncCommand>(token)->Execute("", ESyncAction::gameOver);
        if (room.IsUnanswered())
            co_await Wait::RealSeconds(PatienceSeconds, token);
        else if (decisions == _decisions)
            co_return GiveBack(room.IsSuccess() ? room.Value().matchId : "");
    }
}

void SeatModel::GiveBack(const std::string& matchId) {
    ReportAbsence(matchId);
    if (Room()->MatchId().empty()) return;
    // The way there has led out of the room on the screen, which must ask whether it is still the player's.
    Room()->OnNews(false);
    Changed();
}

Task<> SeatModel::UntilAnswered(CancellationToken token) {
    return Wait::Until([this] { return _requests == 0; }, token);
}

void SeatModel::ReportAbsence(const std::string& matchId) {
    if (!matchId.empty() && !IsIn(matchId)) Forget(Context()->GetCommand<LeaveMatchCommand>()->Execute(matchId));
}

void SeatModel::ChoosePlace(ESeat place) {
    // Takes the newest number, so a request still on its way falls below it and gives its room
    // back when answered.
    _seatedBy = ++_decisions;
    FallBackTo(place);
    _waiting.Renew();
}

void SeatModel::ConfirmFight() {
    _seatedBy = ++_decisions;
    _waiting.Renew();
}

// Takes no number, so a request newer than _seatedBy can still seat the player afterwards.
void SeatModel::FallBackTo(ESeat place) { SitDown(place, {}); }

void SeatModel::OnRoomNews() {
    Changed();
    RoomNews();
}

void SeatModel::SitDown(ESeat place, PostMatchResponseData room) {
    _place = place;
    _fight.reset();
    // Comes before the new data, which it would otherwise wipe, and closes the old room's fight.
    Room()->Reset();
    Room()->RemoveLoadSaveLoading();
    Room()->SetMatchData(std::move(room));
    _fightEnd.Cancel();
    _seat.Renew({Token()});
    Changed();
}

void SeatModel::SetSearching(bool isSearching) {
    _place = isSearching ? ESeat::Search : ESeat::Room;
    // A match that has been found outlasts the change of place; otherwise MatchSuccess would turn
    // into Matching or None here.
    if (!Room()->IsMatched()) Room()->UpdateStatusByMode(ScreenStatus());
    Changed();
}

void SeatModel::EnterFight(FightRoom fight) {
    _fight = std::move(fight);
    _fightEnd.Renew({Token()});
    Changed();
}

void SeatModel::LeaveFight(int roomId) {
    // A late call for an earlier fight must not end the present one.
    if (!_fight || _fight->roomId != roomId) return;
    _fight.reset();
    Room()->UpdateStatusByMode(ScreenStatus());
    _fightEnd.Cancel();
    Changed();
}

} // namespace Zorvik
