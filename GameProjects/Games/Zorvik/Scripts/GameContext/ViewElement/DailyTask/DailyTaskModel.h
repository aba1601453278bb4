#pragma once
#include "Zorvik/Scripts/GameContext/ViewElement/DailyTask/TaskRecords.h"
#include "framework/mvs/ContextItem.h"
#include <set>

namespace Zorvik {

// A task should have one award: SetData logs a missing list, and a longer one.
struct DB_ChallengeTask {
    std::string TaskId, Name;
    ETaskStatus Status{};
    std::vector<AwardInfo> Awards;
    FIELDS(TaskId, Name, Status, Awards)

    std::string ToString() const { return TextOfFields(*this, ":"); }
    void SetData(const ChallengeTaskDetail& detail);
    void SetChangedStatus(ETaskStatus status) { Status = status; }
};

struct DB_Task {
    std::string TaskId, Name, Desc;
    int Progress = 0, TargetsProgress = 0;
    ETaskStatus Status{};
    std::vector<AwardInfo> Awards;
    FIELDS(TaskId, Name, Desc, Progress, TargetsProgress, Status, Awards)

    std::string ToString() const { return TextOfFields(*this, ":"); }
    void SetData(const TaskDetail& detail);
    void SetChangedStatus(ETaskStatus status) { Status = status; }
};

// Today's tasks and the player's dried fish, as the last list or claim has left them.
class DailyTaskModel : public BaseModel {
public:
    int64_t DriedFish() const { return _driedFish; }
    const std::vector<DB_Task>& TaskList() const { return _tasks; }
    const std::vector<DB_ChallengeTask>& ChallengeTaskList() const { return _challenges; }
    const std::string& DailyTaskTips() const { return _taskTips; }
    const std::string& DailyChallengeTaskTips() const { return _challengeTips; }

    // Raises an Error for a reply that lacks one of its lists, and changes nothing then.
    void UpdateData(const GetTasksResponseData& reply);
    void UpdateReceiveData(const std::vector<std::string>& taskIds, int64_t driedFish);

    // The tasks that were claimed without an answer.
    std::set<std::string> UnansweredClaims;
    // What these have brought; none unless all have been received.
    std::optional<std::vector<AwardInfo>> AwardsReceived(const std::vector<std::string>& taskIds) const;

private:
    int64_t _driedFish = 0;
    std::vector<DB_Task> _tasks;
    std::vector<DB_ChallengeTask> _challenges;
    std::string _taskTips, _challengeTips;
};

} // namespace Zorvik
