#pragma once
#include "standins/games/tovrin/rules/Questions.h"
#include "standins/games/tovrin/rules/Rank.h"
#include "standins/games/tovrin/rules/Sprites.h"
#include <cstdint>

// Times are the calendar's milliseconds.
namespace StandIns::SongQuiz {

// A duel costs one. They come back up to the allowance, and rewards may go above it.
struct Tickets {
    static constexpr int Allowance = 5, MinutesForOne = 10;

    int count = Allowance;
    // Since when the next one has been on its way.
    int64_t since = 0;
    FIELDS(count, since)

    void Refill(int64_t now);
    void Set(int newCount, int64_t now);
};

struct DailyTask {
    const char *english, *chinese;
    int goal, tickets;
};

inline constexpr DailyTask DailyTaskTable[] = {
    {"Finish a duel", "完成一场对决", 1, 1},
    {"Ten right answers", "答对十道题", 10, 1},
    {"Win twice", "赢得两场对决", 2, 2},
};

// A task is named by its place in the table.
struct DaysTasks {
    int day = 0;
    int duels = 0, rightAnswers = 0, wins = 0;
    std::vector<int> claimed;
    FIELDS(day, duels, rightAnswers, wins, claimed)

    int Progress(int task) const;
    bool IsClaimed(int task) const;
    bool IsReady(int task) const { return Progress(task) == DailyTaskTable[task].goal && !IsClaimed(task); }
    int ReadyCount() const;
};

struct Season {
    static constexpr int64_t LengthMs = int64_t(28) * 24 * 60 * 60 * 1000;
    static constexpr int RewardTickets = 3;

    // 0 for none.
    int id = 0;
    int64_t start = 0, end = 0;
    int points = FewestPoints;
    bool played = false;
    FIELDS(id, start, end, points, played)

    // "1" to "4" in every language, for the game finds its tables' rows by it.
    std::string Name() const { return std::to_string((id - 1) % 4 + 1); }
    int Stars() const { return points / PointsInAStar; }
    Season Next(int64_t from) const;
};

struct DuelRecord {
    int64_t time = 0, rivalId = 0;
    Outcome outcome = Outcome::Tie;
    int total = 0, rivalsTotal = 0, rightAnswers = 0;
    SpriteId sprite = SpriteId::Ping, rivalsSprite = SpriteId::Ping;
    // The season points that it brought.
    int points = 0;
    FIELDS(time, rivalId, outcome, total, rivalsTotal, rightAnswers, sprite, rivalsSprite, points)
};

// All that the server knows of a user.
struct Career {
    static constexpr size_t DuelsKept = 20;
    static constexpr int BarSeconds = 30;

    Season season, lastSeason;
    // The season whose reward has not been claimed, if its id is not 0.
    Season rewardedSeason;
    bool seasonIsNews = false;
    int mostStars = 1, stepsTold = 0;
    // The duels finished or left.
    int playNum = 0;
    Tickets tickets;
    // From a duel's pick to its end.
    bool ticketAtStake = false;
    DaysTasks tasks;
    int64_t barredUntil = 0;
    bool underage = false;
    // Newest first.
    std::vector<DuelRecord> duels;
    // The last duels' questions, newest last.
    std::vector<AskedQuestion> asked;
    // How many rooms have been opened for the user.
    int rooms = 0;
    FIELDS(season, lastSeason, rewardedSeason, seasonIsNews, mostStars, stepsTold, playNum, tickets, ticketAtStake,
           tasks, barredUntil, underage, duels, asked, rooms)

    // Lets the time pass: tickets, tasks and seasons. The first call begins the first season.
    void CatchUp(int64_t now, int today);
    void BeginNextSeason(int64_t from);
    void SetPoints(int points);
    // The wins less the defeats of the last five duels.
    int Form() const;
    // How many of the UnlockSteps.
    int StepsReached() const;

    void StakeTicket(int64_t now);
    void ReturnStake();
    // A duel that is not `ranked`, because its season is over, changes no points.
    RankChange Book(DuelRecord duel, bool ranked);

    // A claim does nothing unless its reward is due.
    void ClaimTask(int task);
    void ClaimSeasonReward();
};

} // namespace StandIns::SongQuiz
