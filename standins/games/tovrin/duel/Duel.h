#pragma once
#include "standins/games/tovrin/KeptCareer.h"
#include "standins/games/tovrin/duel/RoomTalk.h"

namespace StandIns::SongQuiz {

// One duel, from the sprite pick until the user has left its room. It goes on by itself, also while the user is off
// line, and books its result in the career.
class Duel {
public:
    enum class Phase {
        Pick,
        // A round is announced and its question sounds; then the cards are open until both are scored.
        Question,
        Answers,
        Reveal,
        // The result is booked.
        Over,
        Left,
    };

    // Stakes the ticket and begins the pick. `luck` is looked at for each answer.
    Duel(World& world, KeptCareer& career, Meeting meeting, std::vector<Question> questions, const Luck& luck);

    // The user's requests. They raise ApiError.
    void Pick(const ApiRequest& request);
    Json Answer(const ApiRequest& request);
    void OnScoresShown(const std::string& context);
    void SetMicrophone(bool on) { _talk.SetMicrophone(UserSeat, on); }
    // The events after this one, and always all of the present round.
    Json Snapshot(int64_t afterEventId) const;
    // Before the end this is a loss, and may bar the user from matching for a while.
    void Leave(bool barred);

    // For situations. The rival's sprite counts until the first round.
    void LetRivalLeave();
    Rival& TheRival() { return _meeting.rival; }

    Phase CurrentPhase() const { return _phase; }
    bool IsUnderWay() const { return _phase < Phase::Over; }
    int RoomId() const { return _meeting.room.roomId; }
    // Scores and question are there from the first round on.
    const Scoreboard& Scores() const { return _scores; }
    const Question& CurrentQuestion() const { return _questions.at(_scores.Round() - 1); }
    // Whether the cards are open and the user has not answered.
    bool AwaitsUser() const { return _phase == Phase::Answers && !_verdicts[UserSeat]; }

private:
    static constexpr int NoCard = -1, AnswerMs = 15'000;

    void BeginPick();
    void OnPickIsFinal(Seat seat);
    void EndPick();
    void BeginRound();
    void LetRivalAnswer(bool hurried);
    void CallTime();
    void Score(Seat seat, int card);
    void Reveal();
    void EndRound();
    void Finish(Outcome outcome, double announcedAfter);
    RankChange Book(Outcome outcome);
    bool SeasonGoesOn() { return _career->season.id == _seasonId && _career.status == SeasonStatus::running; }
    void CheckPlay(const ApiRequest& request) const;
    bool IsCovered(Seat seat, int card) const;
    int64_t ClockIn(double seconds) const { return _world.server.Now() + int64_t(seconds * 1000); }

    // DuelMessages.cpp
    // Numbers it and sends it. Gives what a snapshot says of it.
    std::string SendNumbered(const std::string& name, Json content);
    void SendEvents(Json::Array events);
    Json NewEvent(const char* name, int64_t thrower, Json::Array responses = {});
    Json SelectSprite(double seconds) const;
    Json RoundStart(int64_t deadline) const;
    Json Subject() const;
    Json RightAnswer() const;
    int SubjectId() const { return _meeting.number * 100 + _scores.Round(); }
    Json Players() const;
    Json::Array OpeningSkills() const;
    Json AnswerEnd(Seat seat, int card);
    Json ScoreStart(Seat seat, const Settlement& settlement);
    Json Response(Seat by, Seat shownFor, std::span<const ScoreLine> lines = {}) const;
    Json RuleInfo(Seat owner, int ruleId, bool effective, std::optional<int> points = {}) const;
    Json AnnounceAnswerStart();
    Json GameOver(Outcome outcome, const RankChange& usersChange);
    std::string CallbackContext(Seat seat) const;

    World& _world;
    KeptCareer& _career;
    Meeting _meeting;
    const std::vector<Question> _questions;
    const Luck& _luck;
    const std::string _playId;
    const int _seasonId;
    const std::vector<SpriteId> _offered;
    Random _rivalsMind = _meeting.RandomFor(_world, "answers");
    RoomTalk _talk{_world, _meeting, _meeting.RandomFor(_world, "talk")};
    Agenda _agenda{_world};

    Phase _phase = Phase::Pick;
    SpriteId _choice = _offered.back();
    std::array<bool, 2> _pickIsFinal{};
    Scoreboard _scores{_choice, _meeting.rival.sprite, _meeting.RandomFor(_world, "luck")};

    // Of the present round. An answer has its verdict a moment before it is scored.
    std::array<std::optional<Verdict>, 2> _verdicts;
    std::optional<RivalsAnswer> _rivalsAnswer;
    int64_t _cardsOpenAt = 0;
    bool _scoresShown = false;

    int _lastMessage = 0, _lastEvent = 0, _eventsBeforeRound = 0;
    std::string _latestMessage;
    bool _announcedEnd = false;
    std::vector<std::string> _events;
};

} // namespace StandIns::SongQuiz
