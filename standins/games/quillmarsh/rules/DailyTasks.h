#pragma once
#include "engine/core/Fields.h"
#include "standins/StandInsModule.h"
#include <cstdint>
#include <vector>

namespace StandIns::Marsh {

// Numbered as they are sent.
enum class Chore { DropIn = 1, PassLevels, PlayAWhile, SendPostcard, SeeCharts, SingInRoom };
enum class ChoreStatus { Ready = 1, Open, Claimed };

struct ChoreProgress {
    Chore chore;
    int done, needed;
    ChoreStatus status;
};

// A user's six tasks of one day.
class DailyTasks {
public:
    static constexpr int ClaimAll = 0;

    // Starts afresh when it is another day than the last time. That is also the day's dropping in.
    void Visit(int64_t day);
    // Times, or for PlayAWhile seconds.
    void Count(Chore chore, int64_t amount = 1);

    // The ready ones, then the open, then the claimed.
    std::vector<ChoreProgress> List() const;
    int ReadyCount() const;
    // The user is shown the list as it is now.
    void MarkListed();
    // False for a task that is not ready. ClaimAll takes only those that were ready when last listed, for the game
    // credits what it shows; it fails when there are none.
    bool Claim(int64_t taskId);

    FIELDS((_day, "day"), (_counts, "counts"), (_listedReady, "listedReady"), (_claimed, "claimed"))

private:
    ChoreProgress Progress(Chore chore) const;

    int64_t _day = 0;
    // By the task's number less one.
    std::vector<int64_t> _counts;
    std::vector<Chore> _listedReady, _claimed;
};

} // namespace StandIns::Marsh
