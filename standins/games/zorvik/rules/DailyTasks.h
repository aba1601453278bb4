#pragma once
#include "standins/games/zorvik/rules/Profile.h"
#include <span>

namespace StandIns::CatBand {

// Numbered as on the wire.
ENUM(TaskStatus, unfinished, completed, received)

struct DailyTask {
    const char* id;
    const char *english, *chinese;
    // What is to be done; the tasks for wins say it in their names.
    const char *englishGoal, *chineseGoal;
    // Null for the one that is done by coming.
    int Day::* count;
    int target;

    bool IsChallenge() const { return count == &Day::wins; }
    int Progress(const Day& day) const { return count ? std::min(day.*count, target) : target; }
    TaskStatus Status(const Day& day) const;
};

std::span<const DailyTask> DailyTasks();
const DailyTask& FirstWinTask();

// By task, for a day that begins.
std::map<std::string, Award> DailyAwards(const Profile& user, const Tables& tables);
// Pays those of the tasks that are completed.
std::vector<Award> ClaimTasks(Profile& user, const std::vector<std::string>& ids);

} // namespace StandIns::CatBand
