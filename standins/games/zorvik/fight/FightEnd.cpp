/*
 * Handles the ways in which a fight ends, and the fallen team's chance to avoid it. In the Down
 * phase either seat may revive the team, which begins a new round, or give up; once both have
 * given up or the time is out, the fight is lost. These losses, running away and a normal finish
 * all meet in GameOver, which works out the result, closes the fight through End and then sends
 * the settlement.
 */
#include "standins/games/zorvik/fight/Fight.h"

namespace StandIns::CatBand::Arena {

void Fight::Revive(Seat seat) {
    Require(IsIn(Phase::Down) && !_gaveUp[seat]);
    // Only the user pays. A refusal for lack of gold is thrown before the battle revives, so the
    // team stays down.
    if (seat == UserSeat()) {
        backstage.Change([this](Profile& user) {
            if (!_world.wallet.Spend(_battle.RevivePrice(), user.goldSpent)) throw Refused(Refused::NoGold);
        });
        _goldNews = _world.server.followUps.AfterReply(Outbox::SecondsAfterReply, [this] { _world.host.TellGold(); });
    }
    _battle.Revive();
    Show show;
    show.Add("revive", Json::Object(), Shown::Revival);
    BeginRound(show);
}

void Fight::GiveUpReviving(Seat seat) {
    Require(IsIn(Phase::Down));
    GiveUp(seat);
    // While the other seat is undecided, the message is only told again. The phase is not
    // reopened, so its countdown goes on.
    if (_gaveUp[Other(seat)]) return StayDown();
    Show show;
    show.Add("reviveGiveUp", Json::Object{{"giveUpUserIds", ThoseWhoGaveUp()}});
    TellFall(show);
}

void Fight::RunAway(Seat seat) {
    // Asks only that the fight is not over, so one can also run away during a pause.
    Require(!IsOver());
    _members[seat].presence = Presence::Quit;
    GameOver({}, seat == UserSeat() ? FightResult::Ending::UserRanAway : FightResult::Ending::PartnerRanAway, false);
}

void Fight::StopWaiting(Seat seat) {
    if (!IsPausedBy(Other(seat), PauseReason::partnerOffline)) return;
    // The seat here is the one left waiting, so the endings are the reverse of those in RunAway.
    GameOver({}, seat == UserSeat() ? FightResult::Ending::PartnerRanAway : FightResult::Ending::UserRanAway, false);
}

void Fight::Fall(Show show) {
    for (auto seat : BothSeats) FighterAt(seat).hand.reset();
    // Opened before TellFall, which puts the phase's times in the message.
    Open(Phase::Down, show, Parameter("G_036"), [this] { StayDown(); });
    TellFall(std::move(show));
}

void Fight::TellFall(Show show) { Tell("DYING", std::move(show), Timed(Json::Object{{"playersGold", PlayersGold()}})); }

void Fight::StayDown() {
    // Time running out counts as giving up for both. The list is made before GameOver, because
    // entering the last phase clears these marks.
    _gaveUp = {true, true};
    Show show;
    show.Add("reviveGiveUp", Json::Object{{"giveUpUserIds", ThoseWhoGaveUp()}});
    GameOver(show, FightResult::Ending::Normal, false);
}

void Fight::GiveUp(Seat seat) {
    Require(!_gaveUp[seat]);
    // Marked before the event is raised, so that a listener asking HasGivenUp gets the new answer.
    _gaveUp[seat] = true;
    gaveUp(seat);
}

Json Fight::ThoseWhoGaveUp() const {
    Json::Array ids;
    for (auto seat : BothSeats)
        if (_gaveUp[seat]) ids.push_back(IdOf(seat));
    return ids;
}

void Fight::GameOver(Show show, FightResult::Ending ending, bool won) {
    auto& own = FighterAt(UserSeat()).statistics;
    FightResult result{.ending = ending,
                       .won = won,
                       .damage = _battle.now.damage,
                       .songsPassed = own.successSnippetNum + own.singerSongNum,
                       .rightAnswers = own.songquizCorrectNum};
    // A lost or endless fight keeps the result's initial score and grade.
    if (won && !_battle.level.IsEndless()) {
        result.score = RateFight(_battle);
        result.grade = GradeOf(_battle.tables, result.score);
    }
    // It compares with the user's best, which the end may change.
    auto settlement = Settlement(result);
    End(result);
    // The fight has ended properly by now, but a user who ran away is sent neither GAME_OVER nor
    // what was still waiting.
    if (ending == FightResult::Ending::UserRanAway) return _outbox.DropAll();
    Tell("GAME_OVER", std::move(show), settlement);
}

Json Fight::Settlement(const FightResult& result) const {
    constexpr int RunawayReason = 0, NormalReason = 1;
    bool endless = _battle.level.IsEndless();
    auto best = backstage.User().RecordOf(pairing.levelId);
    // Equalling the best is no record. Endless levels compare damage, the others the score.
    bool isRecord = endless ? result.damage > best.bestDamage : result.score > best.bestScore;

    Json teamStat, eraseStat;
    for (auto seat : BothSeats) {
        auto& fighter = _battle.now.fighters[seat];
        teamStat.Append(Json::Object{{"userId", IdOf(seat)},
                                     {"isNewRecord", int(isRecord && seat == UserSeat())},
                                     {"stat", Json::From(fighter.statistics)}});
        Json::Array combos;
        for (auto [lines, count] : fighter.moves) combos.push_back(Json::Object{{"combo", lines}, {"count", count}});
        eraseStat.Append(Json::Object{{"userId", IdOf(seat)}, {"eraseCombos", combos}});
    }
    auto outcome = result.won ? "success" : "fail";
    return Json::Object{{"startTime", TimeIn(0)},
                        {"reason", result.ending == FightResult::Ending::Normal ? NormalReason : RunawayReason},
                        {"grade", result.grade},
                        {"qrCodeLink", _world.cdn.Address() + "/zorvik/" + playId},
                        {"result", endless ? "" : outcome},
                        {"endlessResult", endless ? outcome : ""},
                        {"teamStat", teamStat},
                        {"eraseStat", eraseStat}};
}

void Fight::End(const FightResult& result) {
    // Comes first, so that IsOver already holds when the callback below runs. That callback must
    // not destroy the fight, as GameOver still uses the outbox afterwards.
    Enter(Phase::Over);
    RestoreMicrophones();
    _pause.reset();
    _watch.Dispose();
    _onEnded(result);
}

} // namespace StandIns::CatBand::Arena
