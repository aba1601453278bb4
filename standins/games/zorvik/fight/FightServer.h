#pragma once
#include "standins/games/zorvik/Backstage.h"

namespace StandIns {
class GameStandIn;
}

namespace StandIns::CatBand {

namespace Arena {
class Fight;
class Partner;
struct RoundOrder;
struct PartnerOrder;
} // namespace Arena

// The user's fight, from GAME_START to GAME_OVER, the boards of the endless levels, and the guide's data.
class FightServer {
public:
    using OnEnded = std::function<void(const Pairing&, const FightResult&)>;

    // `onEnded` runs once for each fight, before GAME_OVER or INTERRUPT goes out; it writes the user's record.
    FightServer(Backstage& backstage, GameStandIn& standIn, OnEnded onEnded);
    ~FightServer();

    // For two players who have entered: GAME_START follows.
    void Begin(const Pairing& pairing);
    bool IsRunning() const;
    // Null unless one runs. Advice.h has the best move and the right answer in it.
    const Arena::Fight* Running() const { return IsRunning() ? _fight.get() : nullptr; }
    // Drops a fight without a word and without `onEnded`, for the user is replaced.
    void Abandon();
    // For a start of the game: the running fight's room, or once that of one which ended in the user's absence or was
    // lost with the app; else 0.
    int TakeRoomToReenter();

    struct BoardEntry {
        Player first, second;
        int64_t damage = 0;
    };
    // The world's board of an endless level, best first, with the user's best where it is good enough.
    std::vector<BoardEntry> Board(const Level& level);
    // A save at the first round's beginning, in which the user is first: its checkpoint.
    std::string FreshCheckpoint(const Level& level);
    // "zorvik partner leaves" while a fight runs.
    void PartnerRunsAway();

    // Whether the players are still entering this room, whose snapshot is then to be asked for again.
    std::function<bool(int64_t roomId)> isGathering = [](int64_t) { return false; };

private:
    void Prepare(const Pairing& pairing);

    // FightRequests.cpp
    void ServeMoves();
    void ServeChallenges();
    void ServeLeaving();
    void ServeData();
    // The handler takes the fight that the request names, the user's seat and the request. Where it names none, a
    // quiet request succeeds and any other is refused.
    template <class F> void Serve(const char* method, const char* path, F handler);
    template <class F> void ServeQuietly(const char* method, const char* path, F handler);
    Arena::Fight* FightNamedBy(const ApiRequest& request);
    Json SingSong(const ApiRequest& request);
    Json Snapshot(const ApiRequest& request);
    Json GuideData(const ApiRequest& request);

    // FightBoards.cpp
    std::vector<BoardEntry> FriendsBoard(const Level& level);
    void AddUsersBest(std::vector<BoardEntry>& board, const Level& level);
    Json Boards(const ApiRequest& request);

    // FightSituations.cpp
    void AddRoundWords(GameStandIn& standIn);
    void AddPartnerWords(GameStandIn& standIn);
    void StartDuel(const std::string& levelId, bool userIsFirst);
    Arena::Partner& ThePartner();

    Backstage& _backstage;
    OnEnded _onEnded;
    std::unique_ptr<Arena::RoundOrder> _roundOrder;
    std::unique_ptr<Arena::PartnerOrder> _partnerOrder;
    // The last one, until the next begins.
    std::unique_ptr<Arena::Fight> _fight;
    std::unique_ptr<Arena::Partner> _partner;
    bool _endedUnseen = false;
};

} // namespace StandIns::CatBand
