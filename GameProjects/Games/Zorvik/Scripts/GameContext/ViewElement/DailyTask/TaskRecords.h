#pragma once
#include "Zorvik/Scripts/GameContext/ViewElement/DailyTask/AwardRecords.h"

namespace Zorvik {

ENUM(ETaskStatus, unfinished, completed, received)

// A task that counts up to its target.
struct TaskDetail {
    std::string taskId, name, desc;
    int progress = 0, targets = 0;
    ETaskStatus status{};
    std::optional<std::vector<AwardInfo>> awards;
    FIELDS(taskId, name, desc, progress, targets, status, awards)

    std::string ToString() const { return TextOfFields(*this); }
};

// One that is done or not.
struct ChallengeTaskDetail {
    std::string taskId, name;
    ETaskStatus status{};
    std::optional<std::vector<AwardInfo>> awards;
    FIELDS(taskId, name, status, awards)

    std::string ToString() const { return TextOfFields(*this); }
};

struct GetTasksResponseData {
    int64_t driedFish = 0;
    // The tips of the daily tasks, and of the challenges.
    std::string explainText, dailyTaskExplainText;
    std::optional<std::vector<ChallengeTaskDetail>> challengeTasks;
    std::optional<std::vector<TaskDetail>> tasks;
    FIELDS(driedFish, explainText, dailyTaskExplainText, challengeTasks, tasks)

    std::string ToString() const {
        return Format("driedFish: {}, challengeTasks: {}, tasks: {}", driedFish, TextOfField(challengeTasks),
                      TextOfField(tasks));
    }
};

} // namespace Zorvik
