#pragma once
#include "standins/games/GameStandIn.h"
#include "standins/games/tovrin/duel/Duel.h"
#include "standins/games/tovrin/duel/Matchmaker.h"
#include "standins/games/tovrin/host/TovrinPlugin.h"

namespace StandIns {

// The other side of the song quiz. The server decides everything: it matches the user with a rival, sets the questions,
// keeps the time and the score, and runs ranks, tickets and seasons. A good player asks it what to do:
//     if (auto* duel = tovrin.CurrentDuel(); duel && duel->AwaitsUser()) TapCard(duel->CurrentQuestion().rightCard);
class TovrinStandIn : public GameStandIn {
public:
    static constexpr auto PathPrefix = "/v3/api/tovrin/";

    explicit TovrinStandIn(World& world);

    const SongQuiz::Career& User() { return *_career; }
    // From the sprite pick until the user has left the room; else null.
    SongQuiz::Duel* CurrentDuel();

private:
    // What situations have asked of the next duel.
    struct NextDuel {
        std::vector<SongQuiz::QuestionKind> questions;
        std::optional<SongQuiz::SpriteId> rivalsSprite;
        SongQuiz::Answering rivalsAnswers = SongQuiz::Answering::usual;
        bool rivalLeaves = false;
    };

    template <class F> void Serve(const char* method, const char* path, F handler) {
        world.server.On(method, std::string(PathPrefix) + path, std::move(handler));
    }
    void ForgetUser() override;

    // HomeRequests.cpp
    void ServeHome();
    Json Resource(const ApiRequest& request);
    Json Home(const ApiRequest& request);
    Json SeasonInfo(const SongQuiz::Season& season, SongQuiz::SeasonStatus status) const;
    void SetPoints(int64_t points);
    // Tells a game that is open of what has changed behind its back; in a room, only of a new season.
    void UpdateHome();

    // DuelRequests.cpp
    void ServeDuels();
    void BeginDuel(SongQuiz::Meeting meeting);
    SongQuiz::Duel* FindDuel(const ApiRequest& request);
    SongQuiz::Duel& DuelOf(const ApiRequest& request);
    void SetMicrophone(const ApiRequest& request, bool on);
    void LeaveRoom(const ApiRequest& request);
    void LeaveAll();
    void LeaveDuel();

    // TovrinSituations.cpp
    void AddRecordWords();
    void AddDuelWords();
    void ChangeRecord(const std::function<void(SongQuiz::Career&)>& change);
    void ChangeSeason(const std::string& how);
    void TellRival(const std::string& what);
    void GiveRivalSprite(int id);
    void OrderQuestions(const Words& kinds);
    void Update(const std::string& what);
    SongQuiz::Duel* DuelUnderWay();

    SongQuiz::KeptCareer _career{world};
    SongQuiz::TovrinPlugin _plugin{world, _career};
    SongQuiz::Matchmaker _matchmaker{world, _career, [this](auto meeting) { BeginDuel(std::move(meeting)); }};
    SongQuiz::Luck _luck = SongQuiz::Luck::usual;
    NextDuel _next;
    std::optional<SongQuiz::Duel> _duel;
    int _configurationRevision = 1;
    // The season of the last home reply.
    int _seasonTold = 0;
    Subscription _exits, _days, _seasonsEnd, _rivalLeaving;
};

} // namespace StandIns
