/*
 * Runs a duel on timers: the sprite pick leads to rounds of question, answers and reveal, and
 * after the last round the result is booked and announced. Requests check the phase and record a
 * choice or verdict, and the steps that follow go through the agenda. BeginRound, Reveal, Finish
 * and Leave clear the agenda, so no timer of an earlier phase fires in a later one. IsUnderWay
 * guards the booking, which has to happen once.
 */
#include "standins/games/tovrin/duel/Duel.h"
#include "engine/core/Format.h"
#include "standins/games/tovrin/rules/Unlocks.h"
#include <algorithm>

namespace StandIns::SongQuiz {
namespace {

// In seconds. The game confirms the pick by itself when the time is up, and its request needs a moment.
constexpr double PickTime = 16, PickGrace = 2, AfterLastPick = 0.5, VersusIntro = 6;
// From the round's start.
constexpr double UntilAnswerStart = 5, UntilCardsOpen = 6, AnswerGrace = 0.5;
// A game that has lost a message only notices at the next, so the server never waits for it without a limit.
constexpr double LongestCountUp = 12, RevealTime = 4.5;

} // namespace

// Members are built in the order the header declares them: _playId and _scores read _meeting, and
// _choice takes the last of _offered, which therefore must not be empty. Room 700012 gives the
// play id 70001201.
Duel::Duel(World& world, KeptCareer& career, Meeting meeting, std::vector<Question> questions, const Luck& luck)
    : _world(world),
      _career(career),
      _meeting(std::move(meeting)),
      _questions(std::move(questions)),
      _luck(luck),
      _playId(Format("{}01", RoomId())),
      _seasonId(career->season.id),
      _offered(SpritesAfter(career->StepsReached())) {
    career.Change([&](Career& user) { user.StakeTicket(world.calendar.Now()); });
    BeginPick();
}

void Duel::BeginPick() {
    _latestMessage = SendNumbered("SELECT_SPRITE", SelectSprite(PickTime));
    _agenda.After(_meeting.rival.picksAfter, [this] { OnPickIsFinal(RivalSeat); });
    _agenda.After(PickTime + PickGrace, [this] { EndPick(); });
}

// Without isConfirm a pick only replaces the choice and can still be changed. The last one counts
// if the time runs out unconfirmed.
void Duel::Pick(const ApiRequest& request) {
    CheckPlay(request);
    if (_phase != Phase::Pick || _pickIsFinal[UserSeat]) return;
    auto sprite = std::ranges::find(_offered, request.Number("spriteId"), [](SpriteId id) { return int64_t(id); });
    if (sprite == _offered.end())
        throw ApiError(ApiError::BadRequest, request.Say("This sprite is not yours yet", "这只精灵还没有解锁"));
    _choice = *sprite;
    if (request.Number("isConfirm", 0) == 1) OnPickIsFinal(UserSeat);
}

void Duel::OnPickIsFinal(Seat seat) {
    _pickIsFinal[seat] = true;
    // The time-out of BeginPick stays on the agenda beside this timer. Whichever fires first
    // reaches BeginRound, which clears the other.
    if (_pickIsFinal[Opposite(seat)]) _agenda.After(AfterLastPick, [this] { EndPick(); });
}

void Duel::EndPick() {
    // The board made at construction holds the default choice, so it is rebuilt with the sprites
    // as they stand now.
    _scores = Scoreboard(_choice, _meeting.rival.sprite, _meeting.RandomFor(_world, "luck"));
    BeginRound();
}

void Duel::BeginRound() {
    _agenda.Clear();
    _phase = Phase::Question;
    // Before this call Round() counts the rounds already begun, so it is the index of the next
    // question. Afterwards CurrentQuestion has to subtract 1.
    _scores.BeginRound(DifficultyOf(_questions[_scores.Round()].kind));
    _verdicts = {};
    _scoresShown = false;
    // Taken before RoundStart gets its id, so that Snapshot counts that event to this round.
    _eventsBeforeRound = _lastEvent;

    // In round 1 the cards open 6 + 6 = 12 seconds from now, the announced deadline is at 27 and
    // CallTime runs at 27.5. Later rounds are 6 seconds shorter.
    double start = _scores.Round() == 1 ? VersusIntro : 0;
    _cardsOpenAt = ClockIn(start + UntilCardsOpen);
    _latestMessage = SendNumbered("ROUND_START", RoundStart(_cardsOpenAt + AnswerMs));
    SendEvents({NewEvent("RoundStart", 0, OpeningSkills())});
    _talk.OnRoundStart(_scores.Round(), start);

    _rivalsAnswer.emplace(_meeting.rival, CurrentQuestion(), _rivalsMind);
    _agenda.After(start + UntilAnswerStart, [this] {
        auto event = NewEvent("AnswerStart", 0);
        event.Set("answerMaskEndTime", _cardsOpenAt);
        SendEvents({event});
    });
    _agenda.After(start + UntilCardsOpen, [this] { _phase = Phase::Answers; });
    _agenda.After(start + UntilCardsOpen + _rivalsAnswer->Seconds(), [this] { LetRivalAnswer(false); });
    _agenda.After(start + UntilCardsOpen + AnswerMs / 1000.0 + AnswerGrace, [this] { CallTime(); });
}

Json Duel::Answer(const ApiRequest& request) {
    // The game's idea of the server's clock is never quite exact.
    constexpr double ClockSlack = 0.25;
    CheckPlay(request);
    bool roundRuns = _phase == Phase::Question || _phase == Phase::Answers;
    if (!roundRuns || request.Number("roundId") != _scores.Round() || _verdicts[UserSeat])
        throw ApiError(TooLate, request.Say("This round is over", "这道题已经结束"));
    // The phase may still be Question when an answer comes up to a quarter of a second early, and
    // such an answer is taken.
    if (_phase == Phase::Question && ClockIn(ClockSlack) < _cardsOpenAt)
        throw ApiError(TooEarly, request.Say("Listen first", "请先听题"));
    auto card = request.Number("answerId");
    if (card < 1 || card > Question::CardCount || IsCovered(UserSeat, card))
        throw ApiError(ApiError::BadRequest, request.Say("This card cannot be chosen", "不能选择这个答案"));

    auto verdict = Judge(card == CurrentQuestion().rightCard, request.Number("duration"));
    // Set at once, so that a repeated request is refused and CallTime passes over this seat even
    // before the score is settled.
    _verdicts[UserSeat] = verdict;
    _agenda.After(0, [this, card] { Score(UserSeat, card); });
    _agenda.After(_rivalsAnswer->SecondsAfterUser(), [this] { LetRivalAnswer(true); });
    return Json::Object{{"answerResult", EnumName(verdict)}, {"subjectId", SubjectId()}, {"answer", RightAnswer()}};
}

// Two timers can lead here, the rival's own and the one set by the user's answer. The second finds
// a verdict and does nothing. Without a card the seat stays open until CallTime.
void Duel::LetRivalAnswer(bool hurried) {
    auto card = _rivalsAnswer->Card(_meeting.rival.answering, hurried);
    if (!card || _verdicts[RivalSeat]) return;
    _verdicts[RivalSeat] = Judge(card == CurrentQuestion().rightCard, _rivalsAnswer->Seconds() * 1000);
    Score(RivalSeat, *card);
}

void Duel::CallTime() {
    std::vector<Seat> late;
    Json lateIds;
    // Both seats are looked at before anything is scored, because the one message names everybody
    // who was late.
    for (auto seat : BothSeats) {
        if (_verdicts[seat]) continue;
        _verdicts[seat] = Verdict::oops;
        late.push_back(seat);
        lateIds.Append(_meeting.IdOf(seat));
    }
    if (late.empty()) return;
    SendNumbered("ANSWER_TIMEOUT", Json::Object{{"roundId", _scores.Round()},
                                                {"timeoutUserIds", lateIds},
                                                {"subjectId", SubjectId()},
                                                {"answer", RightAnswer()}});
    for (auto seat : late) Score(seat, NoCard);
}

void Duel::Score(Seat seat, int card) {
    auto settlement = _scores.Settle(seat, *_verdicts[seat], _luck);
    // The braces evaluate from left to right, so AnswerEnd gets the lower event id. _events relies
    // on ids rising in the order of sending.
    SendEvents({AnswerEnd(seat, card), ScoreStart(seat, settlement)});
    _talk.OnSettled(settlement);
    // The reveal needs both seats scored. If the game has already reported its count-up, it
    // follows at once, otherwise after 12 seconds at the latest. A patient world sets no such
    // limit and waits for OnScoresShown.
    if (!_scores[Opposite(seat)].scored || (!_scoresShown && _world.isPatient)) return;
    _agenda.After(_scoresShown ? 0 : LongestCountUp, [this] { Reveal(); });
}

void Duel::OnScoresShown(const std::string& context) {
    // The context holds the round and the user's id, so a late report from an earlier round, or
    // one for the rival's score, is ignored.
    if (_phase != Phase::Answers || context != CallbackContext(UserSeat) || !_scores[UserSeat].scored) return;
    _scoresShown = true;
    if (_scores[RivalSeat].scored) _agenda.After(0, [this] { Reveal(); });
}

void Duel::Reveal() {
    _agenda.Clear();
    _phase = Phase::Reveal;
    _scores.EndRound();
    SendEvents({AnnounceAnswerStart()});
    _talk.OnReveal();
    _agenda.After(RevealTime, [this] { EndRound(); });
}

void Duel::EndRound() {
    if (_scores.Round() == std::ssize(_questions)) {
        auto leader = _scores.Leader();
        return Finish(!leader ? Outcome::Tie : leader == UserSeat ? Outcome::Win : Outcome::Loss, 0);
    }
    // Positive when the rival trails: 900 against 400 gives 500.
    int behind = _scores[UserSeat].total - _scores[RivalSeat].total;
    if (_meeting.rival.givesUp && behind >= Rival::LeavesWhenBehindBy) return LetRivalLeave();
    BeginRound();
}

void Duel::LetRivalLeave() {
    constexpr int HasLeft = 2;
    if (!IsUnderWay()) return;
    _meeting.members[RivalSeat].onlineStatus = HasLeft;
    _meeting.members[RivalSeat].voiceStatus = 0;
    _talk.TellMember(RivalSeat);
    Finish(Outcome::RivalLeft, 1);
}

void Duel::Finish(Outcome outcome, double announcedAfter) {
    _agenda.Clear();
    _talk.SilenceRival();
    // Book runs first, as its rank change goes into the message. The phase turns to Over before
    // the delayed announcement, so leaving in between books no second result.
    auto message = GameOver(outcome, Book(outcome));
    _phase = Phase::Over;
    _agenda.After(announcedAfter, [this, message] {
        _latestMessage = SendNumbered("GAME_OVER", message);
        _announcedEnd = true;
    });
}

void Duel::Leave(bool barred) {
    if (IsUnderWay()) {
        Book(Outcome::Left);
        auto until = _world.calendar.Now() + Career::BarSeconds * 1000;
        if (barred) _career.Change([&](Career& user) { user.barredUntil = until; });
    }
    _phase = Phase::Left;
    _agenda.Clear();
    _talk.Close();
}

RankChange Duel::Book(Outcome outcome) {
    DuelRecord record{.time = _world.calendar.Now(),
                      .rivalId = _meeting.IdOf(RivalSeat),
                      .outcome = outcome,
                      .total = _scores[UserSeat].total,
                      .rivalsTotal = _scores[RivalSeat].total,
                      .rightAnswers = _scores[UserSeat].rightAnswers,
                      .sprite = _choice,
                      .rivalsSprite = _scores[RivalSeat].sprite};
    // Whether the duel is ranked is settled before Change runs. It is not if the season has
    // changed or stopped since the duel began.
    return _career.Change([&, ranked = SeasonGoesOn()](Career& user) { return user.Book(record, ranked); });
}

Json Duel::Snapshot(int64_t afterEventId) const {
    Json snapshot = Json::Object{{"latestIm", _latestMessage}, {"events", Json::Array()}};
    if (_scores.Round() == 0 || _announcedEnd) return snapshot;
    // Event n lies at index n - 1, so the events after n start at index n. With 10 events before
    // this round, 7 starts at event 8, while 14 is cut to 10 and starts at event 11.
    auto first = std::clamp<int64_t>(afterEventId, 0, _eventsBeforeRound);
    snapshot.Set("events", Json::Array(_events.begin() + first, _events.end()));
    snapshot.Set("pkInfo", Players());
    // The game shows it as a time-out, whatever it holds.
    if (_verdicts[UserSeat] == Verdict::oops)
        snapshot.Set("answerInfo",
                     Json::Object{{"subjectId", SubjectId()}, {"answerId", NoCard}, {"answer", RightAnswer()}});
    return snapshot;
}

void Duel::CheckPlay(const ApiRequest& request) const {
    if (request.Text("playId") != _playId) throw NoSuchDuel(request);
}

bool Duel::IsCovered(Seat seat, int card) const {
    return _scores[seat].sprite == SpriteId::Trio && card == CurrentQuestion().coveredCard;
}

} // namespace StandIns::SongQuiz
