#pragma once
#include "standins/games/zorvik/Backstage.h"
#include "standins/games/zorvik/fight/Outbox.h"
#include "standins/games/zorvik/fight/Schedule.h"
#include "standins/games/zorvik/fight/Show.h"
#include "standins/games/zorvik/fight/rules/SetList.h"

namespace StandIns::CatBand::Arena {

// What a fight raises for something that is not allowed. The number goes on the wire.
struct Refused : Error {
    enum Number {
        NoProp = 445121,
        NoGold = Wallet::TooLittleGold,
        FightIsOver = 453007,
        QuestionIsClosed = 453016,
        SnippetIsTaken = 453030,
        FightIsSaved = 453035,
        NotNow = 453110,
        LimitReached = 453111,
    };

    explicit Refused(Number number) : Error("The fight refuses that: " + std::to_string(number)), number(number) {}

    Number number;
};

// Entrance and Aftermath last until the game has shown them. Choice is that of a snippet, and Down the team's.
ENUM(Phase, Entrance, Pick, Turn, Choice, Singing, Question, Announcement, SingerCard, Aftermath, Down, Over)

// Numbered as on the wire.
ENUM(Presence, Normal = 1, Quit, Offline)
ENUM(PauseReason, none, archive, partnerOffline)
ENUM(ContinueReason, refuseArchive, partnerOnline, cancelArchive)
ENUM(QuizReason, playedCard, subjectStart, answerSubmitted, timeout)
ENUM(SongVerdict, success, duplicate, failed)

// What is worth a word.
enum class Moment { Combo, Perfect, Blow };

// What a situation has ordered for the next round that begins.
struct RoundOrder {
    std::optional<std::pair<CardKind, int>> deal;
    std::optional<int64_t> teamHp, damage;
    std::optional<int> round;
};

// One fight, from GAME_START to GAME_OVER or its saving. It goes on by itself, and treats both seats alike: the user's
// requests and the partner's deeds are the same calls. Those that say nothing else raise Refused when out of place.
class Fight {
public:
    // `onEnded` runs once, before the last message goes out.
    Fight(Backstage& backstage, Pairing pairing, RoundOrder& order, std::function<void(const FightResult&)> onEnded);

    // Fight.cpp
    void Start();
    // The game has shown what the callback stands for; any other is ignored.
    void OnShown(const std::string& callback);
    void SkipEntrance() { OnShown(_callback); }
    // Empty unless the fight waits for one.
    std::string AwaitedCallback() const { return _afterShow ? _callback : ""; }
    void Pick(Seat seat, int64_t cardId);
    void Play(Seat seat, int64_t cardId, int64_t targetCardId);
    void Pass(Seat seat);

    // FightProps.cpp. Gives the reply: the counts after the use.
    Json UseProp(Seat seat, int64_t propId, int64_t cardId = 0);
    bool MayUse(Seat seat, PropId prop) const { return _battle.AllowsProp(seat, prop) && Stock(seat, prop) > 0; }

    // FightSinging.cpp
    void Choose(Seat seat, int64_t snippetId);
    // Ignored unless it is the first score of the take that runs.
    void ScoreTake(Seat seat, int64_t snippetId, int64_t score);
    // FightQuiz.cpp
    void Answer(Seat seat, int64_t questionNumber, int64_t answer);
    // FightSingerCard.cpp. A song that is out of place has failed.
    SongVerdict SingSong(Seat seat, int songId);
    void GiveUpSinging(Seat seat);

    // FightEnd.cpp
    void Revive(Seat seat);
    void GiveUpReviving(Seat seat);
    void RunAway(Seat seat);
    // Ignored unless the fight waits for the other.
    void StopWaiting(Seat seat);

    // FightPauses.cpp
    void AskToSave(Seat seat);
    void CancelSave(Seat seat);
    void AgreeToSave(Seat seat);
    void RefuseSave(Seat seat);
    bool MayAskToSave() const { return !_pause && MayPause() && FreeSaves(backstage) > 0; }
    static int FreeSaves(Backstage& backstage);
    // The user's absence is noticed without this.
    void SetAway(Seat seat, bool away, double secondsAgo = 0);
    bool IsAway(Seat seat) const { return _members[seat].presence == Presence::Offline; }
    // On line and in the room's group, this very moment.
    bool UserIsListening() const;

    // FightMessages.cpp
    void SetMicrophone(Seat seat, bool on);
    bool IsMicrophoneOn(Seat seat) const { return _members[seat].microphoneOn; }
    // Sends what is waiting first, even when it then refuses.
    Json Snapshot();
    // For the user to hear, as the seat's voice or else as the server's, until the phase ends.
    void PlayInRoom(std::optional<Seat> seat, const Recipe& recipe, double seconds = 0);

    // Held by a request's handler.
    Subscription Answering() { return _outbox.Answering(); }
    // Held by a pause, and called off when the phase ends.
    void Later(double seconds, std::function<void()> action) { _clock.After(seconds, std::move(action)); }

    Phase CurrentPhase() const { return _phase; }
    // The lead is over, and its countdown runs.
    bool HasPhaseStarted() const { return TimeIn(0) >= _startTime; }
    // Of the last numbered message, though it may not have left yet.
    int LastNumber() const { return _outbox.LastNumber(); }
    bool IsOver() const { return _phase == Phase::Over; }
    bool IsPaused() const { return _pause.has_value(); }
    bool IsAskedToSave(Seat seat) const { return IsPausedBy(Other(seat), PauseReason::archive); }
    // The team is down or about to fall, or the result is certain.
    bool IsAtAnEnd() const;
    bool HasGivenUp(Seat seat) const { return _gaveUp[seat]; }
    // The user's turns in a row whose time ran out.
    int MissedTurns() const { return _missedTurns; }

    const Battle& Rules() const { return _battle; }
    // Each during its challenge.
    const SnippetChallenge& Snippets() const { return _snippets; }
    const QuizChallenge& Quiz() const { return _quiz; }
    const SingerChallenge& SingerCard() const { return _singerCard; }
    bool MayChoose(Seat seat) const { return _snippets.forBoth || seat == Mover(); }

    Seat Mover() const { return _battle.now.Mover(); }
    Seat UserSeat() const { return _battle.now.UserSeat(); }
    const Player& PlayerAt(Seat seat) const { return seat == UserSeat() ? pairing.user : pairing.partner; }
    int64_t IdOf(Seat seat) const { return PlayerAt(seat).user.userId; }

    Backstage& backstage;
    const Pairing pairing;
    const std::string playId;
    // Each with the seconds until the phase starts, or until the moment has been shown.
    Event<double> phaseOpened;
    Event<Moment, double> happened;
    Event<Seat> gaveUp, askedToSave;

private:
    struct Member {
        Presence presence = Presence::Normal;
        int64_t awaySince = 0;
        bool microphoneOn = false;
        // While a challenge has opened it.
        std::optional<bool> microphoneBefore;
    };
    struct Pause {
        PauseReason reason;
        Seat promoter;
        int64_t startTime, endTime;
        Subscription timeUp;
    };
    struct Message {
        std::string name;
        Json content;
        Json::Array events;

        Json WholeContent() const;
    };

    // Fight.cpp
    void Require(bool holds) const;
    bool IsIn(Phase phase) const { return _phase == phase && !_pause; }
    void Enter(Phase phase);
    // The phase starts after the show and lasts so long.
    void Open(Phase phase, const Show& show, double seconds, std::function<void()> onTimeUp);
    // Gives the show's last event a callback.
    void AwaitShow(Phase phase, Show& show, std::function<void()> next);
    void BeginRound(Show show);
    void CarryOutOrder();
    void AnnounceRound(Show show);
    void OpenPick(Show& show);
    void OnPicked(Card card, bool timeIsUp);
    void OpenTurn(Show& show);
    void PassTheTurn(Show& show);
    void OnTurnRanOut();
    Show PlayedShow(Json fields) const;
    void EndTurn(Show show);
    void FinishChallenge(Show show, bool won);
    void EraseLines(Show& show);
    void EndRound(Show& show);
    void AfterRound(Show show);
    double Parameter(const char* id) const { return _battle.tables.Parameter(id); }
    int64_t TimeIn(double seconds) const { return _world.server.Now() + int64_t(seconds * 1000); }
    Fighter& FighterAt(Seat seat) { return _battle.now.fighters[seat]; }

    // FightProps.cpp
    Json UseGuideVocal(Seat seat);
    void Spend(Seat seat, PropId prop);
    void ShowProp(PropId prop, int cell);
    int Stock(Seat seat, PropId prop) const;
    Json PropRecord(Seat seat, PropId prop) const;
    Json FreeGuideVocals(Seat seat) const;
    void ReturnPropsSinceCheckpoint();

    // FightSinging.cpp
    void OpenSnippets(Show show, bool forBoth);
    void OfferSnippets(Show show);
    void StartTake(Seat singer, const Song& song);
    void EndTake(std::optional<int> score);
    VinylNews AwardVinyl(int score);
    void AddChallengeCardUpdate(Show& show) const;

    // FightQuiz.cpp
    void OpenQuiz(Show show);
    void AskQuestion(Show show, QuizReason reason);
    void AnnounceAnswer(int answer);
    void TellQuiz(Show show, QuizReason reason);

    // FightSingerCard.cpp
    void OpenSingerCard(Show show);
    void TellSingerCard(Show show);
    void EndSingerCard(Show show, bool won);
    void AddSingerCardUpdate(Show& show) const;

    // FightEnd.cpp
    void Fall(Show show);
    void TellFall(Show show);
    void StayDown();
    void GiveUp(Seat seat);
    Json ThoseWhoGaveUp() const;
    void GameOver(Show show, FightResult::Ending ending, bool won);
    Json Settlement(const FightResult& result) const;
    void End(const FightResult& result);

    // FightPauses.cpp
    bool MayPause() const { return !IsOver() && !IsAtAnEnd(); }
    bool IsPausedBy(Seat seat, PauseReason reason) const;
    void BeginPause(PauseReason reason, Seat promoter, double seconds, std::function<void()> onTimeUp);
    void Continue(ContinueReason reason, Seat by);
    void TellContinue(ContinueReason reason, Seat by);
    void MoveTimes(int64_t milliseconds);
    void SaveAndClose();
    void WatchUser();
    void WaitForAbsent();
    Json PauseRecord() const;

    // FightMessages.cpp
    // One of the messages that a snapshot may repeat. `shown` is the standing in it, if that is not the present one.
    void Tell(std::string name, Show show, Json content = Json::Object(), const Standing* shown = nullptr);
    // A pause, its end or the saving.
    void TellAside(const std::string& name, Json content);
    void TellMembers();
    Json BaseInfo(const Standing& shown, int number) const;
    Json Players() const;
    Json PlayersGold() const;
    // Adds the phase's times.
    Json Timed(Json record) const;
    void OpenMicrophone(Seat seat);
    void RestoreMicrophones();

    World& _world;
    RoundOrder& _order;
    std::function<void(const FightResult&)> _onEnded;
    Battle _battle;
    Standing _checkpoint = _battle.now;
    SetList _setList{_world.songbook, _world.recordings, pairing.language};
    Outbox _outbox{_world.server, pairing.room};
    Schedule _clock;

    Phase _phase = Phase::Entrance;
    int64_t _startTime = 0, _endTime = 0;
    std::array<bool, 2> _gaveUp{};
    // What the game is to post when it has shown everything, and what follows then.
    std::string _callback;
    std::function<void()> _afterShow;
    // Whose sound the room plays.
    std::optional<int> _sounding;

    // Where the card lies that has opened the challenge.
    int _playedCell = 0;
    SnippetChallenge _snippets;
    QuizChallenge _quiz;
    SingerChallenge _singerCard;
    std::map<std::string, int> _partnersVinyls;

    std::array<Member, 2> _members;
    std::optional<Pause> _pause;
    double _lastHeardOfUser = 0;
    int _missedTurns = 0, _lastEventId = 0;
    const Moon* _moonInTheSky = nullptr;
    bool _saved = false;
    Message _latest;
    Subscription _watch, _redraw, _goldNews;
};

} // namespace StandIns::CatBand::Arena
