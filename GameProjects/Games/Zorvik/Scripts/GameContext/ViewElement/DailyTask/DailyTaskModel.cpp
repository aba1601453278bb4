/*
 * Turns the server's task records into the model's rows and keeps them current. Daily and
 * challenge tasks have separate lists but go through the same steps. A fetched list replaces all
 * rows, while a claim changes only the balance, the status of its tasks and UnansweredClaims.
 */
#include "Zorvik/Scripts/GameContext/ViewElement/DailyTask/DailyTaskModel.h"
#include "foundation/Log.h"
#include <algorithm>

namespace Zorvik {

namespace {

template <class Detail> std::vector<AwardInfo> CheckedAwards(const Detail& detail, const char* tag, const char* kind) {
    if (!detail.awards)
        Log::Error(tag, Format("{}奖励数据异常 detail.awards is null : {}", kind, detail.ToString()));
    else if (detail.awards->size() > 1)
        Log::Error(tag, Format("{}奖励数据>=2 : {}", kind, detail.ToString()));
    // A missing list becomes an empty one, and a list that is too long is logged but kept whole.
    // An empty list passes without a log.
    return detail.awards.value_or(std::vector<AwardInfo>());
}

} // namespace

void DB_ChallengeTask::SetData(const ChallengeTaskDetail& detail) {
    *this = {detail.taskId, detail.name, detail.status, CheckedAwards(detail, "DB_ChallengeTask", "挑战任务")};
}

// The values follow the order in which the struct declares its fields, so a new field has to go in
// the same place here.
void DB_Task::SetData(const TaskDetail& detail) {
    *this = {detail.taskId,
             detail.name,
             detail.desc,
             detail.progress,
             detail.targets,
             detail.status,
             CheckedAwards(detail, "DB_Task", "日常任务")};
}

void DailyTaskModel::UpdateData(const GetTasksResponseData& reply) {
    // Checked before the first assignment, so a bad reply leaves the former state whole.
    if (!reply.tasks || !reply.challengeTasks) throw Error("The reply lacks a list of tasks");
    _driedFish = reply.driedFish;
    _taskTips = reply.explainText;
    _challengeTips = reply.dailyTaskExplainText;
    // References to single rows do not outlive this; callers have to read the list again after an
    // update.
    _challenges.clear();
    for (auto& detail : *reply.challengeTasks) _challenges.emplace_back().SetData(detail);
    _tasks.clear();
    for (auto& detail : *reply.tasks) _tasks.emplace_back().SetData(detail);
}

void DailyTaskModel::UpdateReceiveData(const std::vector<std::string>& taskIds, int64_t driedFish) {
    _driedFish = driedFish;
    // These claims are settled, so a later refusal of the same tasks is not mistaken for a lost
    // answer.
    for (auto& id : taskIds) UnansweredClaims.erase(id);
    auto markReceived = [&](auto& tasks) {
        for (auto& task : tasks)
            if (std::ranges::count(taskIds, task.TaskId)) task.SetChangedStatus(ETaskStatus::received);
    };
    markReceived(_challenges);
    markReceived(_tasks);
}

// Counts the rows that are both asked for and received, and compares that with the number of ids.
// For {a, b} with only a received it is 1 against 2, so there is no result; an id in neither list
// has the same effect, and so has one given twice. The awards come in the order of the lists,
// challenges first, not in that of the ids.
std::optional<std::vector<AwardInfo>> DailyTaskModel::AwardsReceived(const std::vector<std::string>& taskIds) const {
    std::vector<AwardInfo> awards;
    size_t received = 0;
    auto collect = [&](auto& tasks) {
        for (auto& task : tasks) {
            if (task.Status != ETaskStatus::received || !std::ranges::count(taskIds, task.TaskId)) continue;
            awards.insert(awards.end(), task.Awards.begin(), task.Awards.end());
            ++received;
        }
    };
    collect(_challenges);
    collect(_tasks);
    return received == taskIds.size() ? std::optional(awards) : std::nullopt;
}

} // namespace Zorvik
