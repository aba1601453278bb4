/*
 * Plays the other seat of a fight. Each phase that opens leads to at most a few deeds, which are
 * planned with a random pause after the lead and then carried out through the fight's own methods,
 * while the battle is only read. Songs in the singer's challenge plan their own successors.
 * Requests to save the fight and the end of an absence run on separate real-time timers. Since
 * time passes between plan and deed, several deeds look at the state again before they act.
 */
#include "standins/games/zorvik/fight/Partner.h"
#include "engine/tasks/Timer.h"
#include <algorithm>

namespace StandIns::CatBand::Arena {
namespace {

// The cell that the most other kinds would complete a line in.
int CellToKnock(const CardTable& table) {
    // A later cell must beat the best so far, so the lowest cell wins a tie, and cell 0 is the
    // result when no kind would complete a line anywhere.
    int best = 0, bestChances = 0;
    for (int cell = 0; cell < CardTable::Cells; ++cell) {
        int chances =
            std::ranges::count_if(CardKinds, [&](auto kind) { return !table.With(kind, cell).FullLines().empty(); });
        if (chances > bestChances) std::tie(best, bestChances) = std::pair(cell, chances);
    }
    return best;
}

} // namespace

Partner::Partner(Fight& fight, PartnerOrder& order) : _fight(fight), _order(order) {
    constexpr double ThinksAboutSaving = 3;
    _listening += fight.phaseOpened.Subscribe([this](double lead) { OnPhaseOpened(lead); });
    _listening += fight.gaveUp.Subscribe([this](Seat seat) { OnGaveUp(seat); });
    _listening += fight.askedToSave.Subscribe(
        [this](Seat) { _answer = Timer::After(ThinksAboutSaving, [this] { AnswerSaveRequest(); }, Clock::Real); });
}

void Partner::SetAway(bool away) {
    // Drops a return that is still pending, so that the timer of an earlier absence can't end a
    // later one.
    _return.Dispose();
    _fight.SetAway(_seat, away);
}

void Partner::OnPhaseOpened(double lead) {
    constexpr int Patience = 3;
    // From the third missed turn on, the partner leaves one second after the lead and plans
    // nothing else for the phase.
    if (_fight.MissedTurns() >= Patience) return _fight.Later(lead + 1, [this] { RunAway(); });

    bool moves = _fight.Mover() == _seat;
    // Tied to the first mover, so that the phase of the second doesn't bring the same hint again.
    if (_fight.Mover() == First) SuggestPlayingTogether(lead);
    switch (_fight.CurrentPhase()) {
    case Phase::Pick:
        // Cleared only here, which allows one prop from one pick phase to the next.
        _usedPropThisTurn = false;
        if (_fight.Mover() == First) PlanHabits(lead);
        if (moves) Plan(lead, 2, 4, [this] { Pick(); });
        return;
    case Phase::Turn:
        if (moves) Plan(lead, 2, 5, [this] { TakeTurn(); });
        return;
    case Phase::Choice: return PlanChoice(lead);
    case Phase::Singing:
        if (_fight.Snippets().singer == _seat) Plan(lead, 1, 2, [this] { Sing(); });
        return;
    case Phase::Question:
        if (moves) Plan(lead, 2, 4, [this] { Answer(); });
        return;
    case Phase::SingerCard: return PlanSong(lead);
    case Phase::Down: return _fight.Later(lead + 10, [this] { DecideOnRevival(); });
    default: return;
    }
}

// Plans pauses, so that whoever plays on meets both kinds.
void Partner::PlanHabits(double lead) {
    constexpr int InRound = 3, AwaySeconds = 10;
    if (_battle.now.round != InRound || _fight.pairing.save) return;
    // Counts the running fight too, from 1. The partner goes away in fights 4, 8, 12 and asks to
    // save in 6, 18, 30; the two never meet, as 6, 18 and 30 don't divide by 4.
    int number = _fight.backstage.User().fightsFinished + 1;
    if (number % 4 == 0)
        _fight.Later(lead, [this] {
            SetAway(true);
            _return = Timer::After(AwaySeconds, [this] { SetAway(false); }, Clock::Real);
        });
    if (number % 12 == 6)
        _fight.Later(lead, [this] {
            // Asked when the time has come, not when planning, since the answer may have changed
            // by then.
            if (_fight.MayAskToSave()) AskToSave();
        });
}

void Partner::SuggestPlayingTogether(double lead) {
    if (!_battle.TakesTwo()) return;
    auto say = [&](PartnerTalk::Phrase phrase) { _fight.Later(lead + 1, [this, phrase] { _talk.Say(phrase); }); };
    auto& hands = _battle.now.fighters;
    if (_fight.CurrentPhase() == Phase::Pick) say({"Let's pick the same card!", "选一样的吧！"});
    if (_fight.CurrentPhase() == Phase::Turn && _seat == Second &&
        hands[First].hand->cardType == hands[Second].hand->cardType)
        say({"Start a line, I'll finish it!", "你先摆一张，\n我来连线！"});
}

void Partner::Pick() {
    // When a line takes both players the best pick is a must, since a random one could break up
    // the pair. Otherwise one pick in five is random.
    auto card = _battle.TakesTwo() || _random.Chance(0.8) ? _battle.BestPick() : AnyOf(_battle.CardsToPick(), _random);
    _fight.Pick(_seat, card.cardId);
}

void Partner::TakeTurn() {
    auto& table = _battle.now.table;
    auto hand = _battle.Hand();
    auto best = table.BestPlacing(hand.cardType);
    // A prop is considered only when the hand makes no line by itself; if none is used, the card
    // goes where it helps the user, or the partner passes.
    if (best.lines == 0 && UseAProp()) return;
    auto cell = best.lines > 0 ? best.cell : CellThatHelps();
    cell ? _fight.Play(_seat, hand.cardId, table.cards[*cell].cardId) : _fight.Pass(_seat);
}

bool Partner::UseAProp() {
    // Props are kept until the team has lost some HP.
    bool isUnhurt = _battle.now.teamHp >= _battle.level.Team_HP;
    if (isUnhurt) return false;
    auto& table = _battle.now.table;
    for (auto prop : {Swap, Hammer}) {
        if (_usedPropThisTurn || !_fight.MayUse(_seat, prop)) continue;
        _usedPropThisTurn = true;
        _fight.UseProp(_seat, prop, table.cards[CellToKnock(table)].cardId);
        return true;
    }
    return false;
}

std::optional<int> Partner::CellThatHelps() const {
    // After the second seat nobody moves any more in the round, so there is no one to help.
    if (_seat == Second) return std::nullopt;
    auto& table = _battle.now.table;
    auto usersKind = _battle.now.fighters[Second].hand->cardType;
    // Takes the first cell that raises the user's best placing, for example from no line to one,
    // and doesn't look for a better one.
    for (int cell = 0; cell < CardTable::Cells; ++cell)
        if (table.With(_battle.Hand().cardType, cell).BestPlacing(usersKind).lines > table.BestPlacing(usersKind).lines)
            return cell;
    return std::nullopt;
}

void Partner::PlanChoice(double lead) {
    if (!_fight.MayChoose(_seat)) return;
    auto& snippets = _fight.Snippets();
    // The song is drawn when the deed runs, from those that are left then.
    auto choose = [this, &snippets] { _fight.Choose(_seat, AnyOf(snippets.SongsLeft(), _random)->id); };
    if (!snippets.forBoth) return Plan(lead, 2, 4, choose);
    // If both may choose, the partner takes 3 seconds after a snippet that the user sang, and 7
    // after its own or before the first.
    bool userSangLast = snippets.song && snippets.singer != _seat;
    _fight.Later(lead + (userSangLast ? 3 : 7), choose);
}

void Partner::Sing() {
    auto& song = *_fight.Snippets().song;
    bool passes = Succeeds(), barely = _battle.level.IS_LowPass && _random.Chance(0.2);
    // A failed take scores in the band from 20, a pass from 70. On levels with a low pass, one
    // pass in five falls into the band from 50 instead.
    int score = !passes ? _random.Range(20, 50) : barely ? _random.Range(50, 70) : _random.Range(70, 101);
    auto recording = SetList::Solo(song);
    // A failed take breaks off halfway: a recording of 8000 ms plays for 8 seconds on a pass and
    // for 4 on a failure.
    double seconds = _fight.backstage.world.recordings.TimingOf(recording).lengthMs / (passes ? 1000.0 : 2000.0);
    _fight.PlayInRoom(_seat, recording, seconds);
    _fight.Later(seconds + 0.5, [this, id = song.id, score] { _fight.ScoreTake(_seat, id, score); });
}

void Partner::Answer() {
    auto& quiz = _fight.Quiz();
    int answer = quiz.question.rightAnswer;
    // Moves on to a wrong answer, counted from 1. With four answers and 4 as the right one, an
    // offset of 0 gives 4 % 4 + 1 = 1. An offset of AnswerCount - 1 would lead back to the right
    // answer, so Range has to leave out its upper end.
    if (!Succeeds()) answer = (answer + _random.Range(0, Question::AnswerCount - 1)) % Question::AnswerCount + 1;
    _fight.Answer(_seat, quiz.number, answer);
}

void Partner::PlanSong(double lead) {
    constexpr float HeardSeconds = 4;
    // The 4 seconds of singing are taken off the pause, so a song ends 12 to 18 seconds after the
    // lead.
    Plan(lead, 12 - HeardSeconds, 18 - HeardSeconds, [this] {
        if (_fight.HasGivenUp(_seat)) return;
        // Looks again later instead of singing; with the 4 seconds as the lead, the next look
        // comes after 12 to 18 seconds as well.
        if (ShouldLeaveLastSong()) return PlanSong(HeardSeconds);
        auto* song = AnyOf(_fight.SingerCard().songsLeft, _random);
        _fight.PlayInRoom(_seat, SetList::Solo(*song), HeardSeconds);
        _fight.Later(HeardSeconds, [this, song] { FinishSong(*song); });
    });
}

void Partner::FinishSong(const Song& song) {
    // First, for the last song ends the phase, which calls the next one off.
    PlanSong(0);
    if (Succeeds()) _fight.SingSong(_seat, song.id);
}

bool Partner::ShouldLeaveLastSong() const {
    auto& card = _fight.SingerCard();
    // With 5 songs needed, this holds once 4 are sung and none of them by the user, who then has
    // to sing the last.
    return std::ssize(card.sung) + 1 == card.needed &&
           !std::ranges::count(card.sung, _fight.UserSeat(), &SingerChallenge::Sung::by);
}

void Partner::DecideOnRevival() {
    if (_fight.IsAway(_seat) || _fight.HasGivenUp(_seat)) return;
    _random.Chance(1.0 / 3) ? _fight.Revive(_seat) : GiveUp();
}

void Partner::OnGaveUp(Seat seat) {
    if (seat == _seat) return;
    // Waits out the delay of messages that follow a request, then 1 second more when the team is
    // down and 2 otherwise: 1.5 or 2.5 seconds in all.
    _fight.Later(Outbox::SecondsAfterReply + (_fight.CurrentPhase() == Phase::Down ? 1 : 2), [this] { GiveUp(); });
}

void Partner::GiveUp() {
    if (_fight.HasGivenUp(_seat)) return;
    _fight.CurrentPhase() == Phase::Down ? _fight.GiveUpReviving(_seat) : _fight.GiveUpSinging(_seat);
}

void Partner::AnswerSaveRequest() {
    if (_fight.IsAway(_seat) || !_fight.IsAskedToSave(_seat)) return;
    auto lastBar = _battle.tables.BarsOf(_battle.level).back();
    // The exchange comes last, so the flag is set only if the boss is on its last bar in a level
    // with an end. The partner refuses for this reason once, and agrees to the next request.
    bool nearlyThere = !_battle.level.IsEndless() && _battle.BossBar() == lastBar && !std::exchange(_refusedSave, true);
    // An ordered refusal is used up by this one request, even if the partner would have refused
    // anyway.
    if (!std::exchange(_order.refusesSave, false) && !nearlyThere) return _fight.AgreeToSave(_seat);
    _fight.RefuseSave(_seat);
    if (nearlyThere) _talk.Say({"Nearly there!", "就差一点了！"});
}

void Partner::Plan(double lead, float earliest, float latest, std::function<void()> deed) {
    _fight.Later(lead + _random.Range(earliest, latest), std::move(deed));
}

bool Partner::Succeeds() {
    // The id settles the skill at 0.6, 0.7 or 0.8, and a moon takes off 0.1: id 5 gives 0.8, or
    // 0.7 under a moon. An ordered skill replaces the whole sum.
    double skill = 0.6 + 0.1 * (_fight.IdOf(_seat) % 3) - (_battle.RoundsMoon() ? 0.1 : 0);
    return _random.Chance(_order.skill.value_or(skill));
}

} // namespace StandIns::CatBand::Arena
