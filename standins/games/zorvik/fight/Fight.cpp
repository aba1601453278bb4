/*
 * Carries a fight from phase to phase, by the players' requests or by the clock when nobody acts.
 * Each step changes the battle's standing, gathers what the game is to show, opens the next phase
 * behind that show's lead and then sends it all with Tell; a phase must be open before its times
 * go into an event. In a round the first seat picks, then the second, and they take their turns in
 * the same order; a completed line puts a challenge in between. Entering a phase voids the timers
 * and the callback of the one before.
 */
#include "standins/games/zorvik/fight/Fight.h"
#include "engine/core/Format.h"
#include "engine/tasks/Frame.h"
#include "engine/tasks/Timer.h"
#include <algorithm>

namespace StandIns::CatBand::Arena {
namespace {

// A save's own standing decides who sits first, not the pairing. The outfits are listed user
// first, so they are turned round when the user sits second.
Battle BattleOf(Backstage& backstage, const Pairing& pairing) {
    auto* level = backstage.Data().FindLevel(pairing.levelId);
    if (!level) throw Error("There is no level " + pairing.levelId);
    auto chance = int64_t(backstage.RandomFor("fight", pairing.room.roomId).Next());
    auto standing = pairing.save ? ReadJson<Standing>(pairing.save->checkpoint)
                                 : Battle::Fresh(*level, chance, pairing.userIsFirst);
    std::array outfits{pairing.user.outfits, pairing.partner.outfits};
    if (!standing.userIsFirst) std::ranges::reverse(outfits);
    return {backstage.Data(), *level, outfits, standing};
}

} // namespace

// Members are set in the order of their declaration, so pairing is filled before playId and the
// battle read it. By then the parameter has been moved from.
Fight::Fight(Backstage& backstage, Pairing given, RoundOrder& order, std::function<void(const FightResult&)> onEnded)
    : backstage(backstage),
      pairing(std::move(given)),
      playId(pairing.save ? pairing.save->playId : Format("play-{}", pairing.room.roomId)),
      _world(backstage.world),
      _order(order),
      _onEnded(std::move(onEnded)),
      _battle(BattleOf(backstage, pairing)) {
    for (auto seat : BothSeats) _members[seat].microphoneOn = PlayerAt(seat).microphoneOn;
}

void Fight::Start() {
    constexpr double WatchSeconds = 0.25;
    _lastHeardOfUser = frame.RealTime();
    _watch = Timer::Every(WatchSeconds, [this] { WatchUser(); }, Clock::Real);

    Show show;
    show.Add("gameStart", Json::Object{{"isArchive", int(pairing.save.has_value())}},
             pairing.save ? Shown::EntranceOfASave : Shown::Entrance);
    // Round 0 means that no round has begun. A later one comes from a save and is only announced,
    // as beginning it again would change the standing.
    AwaitShow(Phase::Entrance, show, [this] { _battle.now.round == 0 ? BeginRound({}) : AnnounceRound({}); });
    Tell("GAME_START", show, Json::Object{{"configId", 1}, {"levelId", pairing.levelId}, {"players", Players()}});
}

void Fight::OnShown(const std::string& callback) {
    if (!_afterShow || callback != _callback) return;
    // Emptied before it runs, so that the game's post and the timer of AwaitShow cannot both carry
    // the fight on. During a pause it goes on the phase's clock, which the pause holds.
    auto next = std::exchange(_afterShow, nullptr);
    _pause ? Later(0, next) : next();
}

void Fight::Pick(Seat seat, int64_t cardId) {
    auto cards = _battle.CardsToPick();
    auto card = std::ranges::find(cards, cardId, &Card::cardId);
    // The search comes first, but its result is used only after this check, so an unknown card is
    // refused just like a pick out of turn.
    Require(IsIn(Phase::Pick) && seat == Mover() && card != cards.end());
    OnPicked(*card, false);
}

void Fight::Play(Seat seat, int64_t cardId, int64_t targetCardId) {
    auto cell = _battle.now.table.CellOf(targetCardId);
    Require(IsIn(Phase::Turn) && seat == Mover() && _battle.Hand().cardId == cardId && cell);
    if (seat == UserSeat()) _missedTurns = 0;

    // A copy, because after the exchange Hand() is the card that lay on the table. The cell is
    // kept for FinishChallenge, which swaps back after a loss.
    auto played = _battle.Hand();
    _battle.Exchange(_playedCell = *cell);
    bool makesLine = !_battle.now.table.FullLines().empty();
    auto show = PlayedShow(Json::Object{{"eraseTrigger", int(makesLine)},
                                        {"playedCard", Json::From(played)},
                                        {"targetCard", Json::From(_battle.Hand())}});
    if (!makesLine) return EndTurn(show);

    show.lead += Shown::ChallengeOpening;
    if (played.cardType == CardKind::songquiz) return OpenQuiz(show);
    if (played.cardType == CardKind::singer) return OpenSingerCard(show);
    OpenSnippets(show, played.cardType == CardKind::challenge);
}

void Fight::Pass(Seat seat) {
    Require(IsIn(Phase::Turn) && seat == Mover());
    if (seat == UserSeat()) _missedTurns = 0;
    EndTurn(PlayedShow(Json::Object()));
}

bool Fight::IsAtAnEnd() const {
    // The last round counts only in Aftermath, when EndRound has settled it; until then it is
    // still being played.
    return _battle.now.teamHp == 0 || _battle.BossIsDead() || (_phase == Phase::Aftermath && _battle.IsLastRound());
}

void Fight::Require(bool holds) const {
    if (!holds) throw Refused(Refused::NotNow);
}

// The marks of giving up go too, so whoever needs them must read them first. The start and end
// times stay as they were until Open sets them.
void Fight::Enter(Phase phase) {
    _phase = phase;
    _clock.Clear();
    _gaveUp = {};
    _afterShow = nullptr;
    if (auto sound = std::exchange(_sounding, std::nullopt)) _world.host.voice.others.Stop(*sound);
}

void Fight::Open(Phase phase, const Show& show, double seconds, std::function<void()> onTimeUp) {
    Enter(phase);
    // With 0.5 s of delay in the outbox, a lead of 2 and 10 seconds to act, the phase starts 2500
    // ms from now and ends at 12500. Whatever lengthens the lead must be in the show before this.
    double lead = _outbox.Delay() + show.lead;
    _startTime = TimeIn(lead);
    _endTime = _startTime + int64_t(seconds * 1000);
    if (onTimeUp) Later(lead + seconds, std::move(onTimeUp));
    phaseOpened(lead);
}

void Fight::AwaitShow(Phase phase, Show& show, std::function<void()> next) {
    constexpr double Patience = 4;
    Enter(phase);
    // Built with the number that the next message is due to get. The show needs at least one
    // event, as its last one carries the callback.
    _callback = Format("{}:{}", pairing.room.roomId, _outbox.LastNumber() + 1);
    show.events.back().Set("callbackParams", _callback);
    _afterShow = std::move(next);
    // If the game posts nothing, the fight goes on by itself 4 seconds after the show, unless the
    // world is patient.
    if (!_world.isPatient) Later(_outbox.Delay() + show.lead + Patience, [this] { OnShown(_callback); });
}

void Fight::BeginRound(Show show) {
    // Noted first, since CarryOutOrder empties the order.
    bool redraws = _order.teamHp || _order.damage || _order.round;
    _battle.BeginRound();
    CarryOutOrder();
    _checkpoint = _battle.now;
    AnnounceRound(std::move(show));
    if (!redraws) return;

    // The game draws the boss's bar and look only from a snapshot, which it fetches after every CONTINUE.
    auto redraw = [this] {
        if (!_pause && !IsOver()) TellContinue(ContinueReason::partnerOnline, Other(UserSeat()));
    };
    // AnnounceRound has just set the start time, so 3200 ms ahead gives 3.2 seconds. This timer is
    // not on the phase's clock, which is why the action itself looks for a pause or the end.
    _redraw = Timer::After((_startTime - TimeIn(0)) / 1000.0, redraw, Clock::Real);
}

void Fight::CarryOutOrder() {
    auto order = std::exchange(_order, {});
    auto& now = _battle.now;
    auto& level = _battle.level;
    now.round = order.round.value_or(now.round);
    now.teamHp = std::min(order.teamHp.value_or(now.teamHp), level.Team_HP_Max);
    // Unless the level is endless, the damage stays one below the boss's maximum: with 500, an
    // order of 800 becomes 499, split into 249 and 250.
    if (order.damage) {
        now.damageBeforeRound = now.damage =
            level.IsEndless() ? *order.damage : std::min(*order.damage, level.Boss_HP_Max - 1);
        // The players' shares must add up to it.
        FighterAt(First).statistics.damage = now.damage / 2;
        FighterAt(Second).statistics.damage = now.damage - now.damage / 2;
    }
    if (order.deal) _battle.Deal(order.deal->first, order.deal->second);
}

void Fight::AnnounceRound(Show show) {
    auto* moon = _battle.RoundsMoon();
    show.lead += Shown::RoundBanner;
    // The moon rises only if it differs from the one last announced. A resumed fight starts with
    // none, so its moon rises again.
    if (std::exchange(_moonInTheSky, moon) != moon && moon) show.lead += Shown::MoonRise;
    // A save may have been made in a turn.
    if (_battle.Mover().hand) {
        show.lead += Shown::TurnBanner;
        OpenTurn(show);
    } else {
        show.lead += Shown::Deal;
        OpenPick(show);
    }
    Tell("ROUND_START", show, Json::Object{{"bossInitDeductTotalHp", _battle.now.damageBeforeRound}});
}

void Fight::OpenPick(Show& show) {
    Open(Phase::Pick, show, Parameter(Mover() == First ? "G_005" : "G_006"),
         [this] { OnPicked(_battle.BestPick(), true); });
    Json cards;
    for (auto& card : _battle.now.offer)
        cards.Append(Json::Object{{"card", Json::From(card)}, {"isAvailable", int(!_battle.IsTaken(card))}});
    show.Add("pickCardStart", Timed(Json::Object{{"userId", IdOf(Mover())}, {"cards", cards}}));
}

void Fight::OnPicked(Card card, bool timeIsUp) {
    _battle.Mover().hand = card;
    Show show;
    if (Mover() == First) {
        // Set before OpenPick, which asks for the mover. No checkpoint is made here; the last one
        // is from before both picks.
        _battle.now.secondMoves = true;
        show.lead = Shown::SecondPick;
        OpenPick(show);
    } else {
        show.lead = Shown::PicksEnd;
        PassTheTurn(show);
    }
    Tell("PICKED_CARD", show, Json::Object{{"isTimeout", int(timeIsUp)}});
}

void Fight::OpenTurn(Show& show) {
    Open(Phase::Turn, show, Parameter("G_008"), [this] { OnTurnRanOut(); });
    show.Add("preparePlayCard", Timed(Json::Object{{"userId", IdOf(Mover())}}));
}

void Fight::PassTheTurn(Show& show) {
    _battle.now.secondMoves = !_battle.now.secondMoves;
    // Made after the switch, so that it holds the turn about to begin.
    _checkpoint = _battle.now;
    show.lead += Shown::TurnBanner;
    OpenTurn(show);
}

void Fight::OnTurnRanOut() {
    // Adds 1 for the user and 0 for the partner. It must come before EndTurn, which may change the
    // mover.
    _missedTurns += Mover() == UserSeat();
    EndTurn(PlayedShow(Json::Object{{"isTimeout", 1}}));
}

// The given fields replace the defaults: a turn that ran out sets isTimeout to 1 and keeps
// eraseTrigger at 0.
Show Fight::PlayedShow(Json fields) const {
    Json event = Json::Object{{"userId", IdOf(Mover())}, {"isTimeout", 0}, {"eraseTrigger", 0}};
    for (auto& [key, value] : fields.Members()) event.Set(key, value);
    Show show;
    show.Add("playCardFinished", event, Shown::PlayedCard);
    return show;
}

void Fight::EndTurn(Show show) {
    if (Mover() == Second) {
        EndRound(show);
        return AfterRound(show);
    }
    PassTheTurn(show);
    Tell("PREPARE_PLAY_CARD", show);
}

void Fight::FinishChallenge(Show show, bool won) {
    RestoreMicrophones();
    // The game works the events out for itself, from the standing before them.
    auto before = _battle.now;
    // Built before the lines go and the turn passes, while the played card still lies in its cell
    // and the mover is the one who played it.
    Json content = Json::Object{{"userId", IdOf(Mover())},
                                {"playerOrgCard", Json::From(before.table.cards[_playedCell])},
                                {"challengeResult", won ? "success" : "fail"}};
    show.lead += Shown::Result;
    // Exchanging the same cell again takes the played card back into the hand.
    won ? EraseLines(show) : _battle.Exchange(_playedCell);

    // A boss killed in the first seat's turn ends the round without the second's.
    if (Mover() == First && !_battle.BossIsDead()) {
        PassTheTurn(show);
    } else {
        EndRound(show);
        AwaitShow(Phase::Aftermath, show, [this] { AfterRound({}); });
    }
    Tell("CHALLENGE_FINISHED", show, content, &before);
}

void Fight::EraseLines(Show& show) {
    auto waves = _battle.EraseLines();
    for (auto& wave : waves) show.Add("cardErase", Json::From(wave), Shown::Wave);
    if (!waves.empty() && waves.back().combo > 1) happened(Moment::Combo, show.lead);
}

void Fight::EndRound(Show& show) {
    auto blow = _battle.EndRound();
    show.Add("roundOver", Json::Object{{"roundResult", blow ? "fail" : "success"}, {"playerDeductedHp", blow}},
             blow ? Shown::BossBlow : 0);
    if (blow) happened(Moment::Blow, show.lead);
}

// A fallen team that may revive goes down; a standing one plays on while the boss lives and rounds
// are left. Otherwise the fight ends, and a team still standing has won, even if the boss lives.
void Fight::AfterRound(Show show) {
    bool stands = _battle.now.teamHp > 0;
    if (!stands && _battle.MayRevive()) return Fall(show);
    if (stands && !_battle.BossIsDead() && !_battle.IsLastRound()) return BeginRound(show);
    GameOver(show, FightResult::Ending::Normal, stands);
}

} // namespace StandIns::CatBand::Arena
