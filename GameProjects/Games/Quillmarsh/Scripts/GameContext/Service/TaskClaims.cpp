/*
 * Claims task rewards and credits them on the device, with a saved OpenClaim as the memory between
 * the two. Send writes the note before it asks the server; a confirmed claim goes straight to
 * Credit, while an unconfirmed one stays noted until LoadTasks compares it with the server's list.
 * The task in _claim keeps claims from overlapping.
 */
#include "GameProjects/Games/Quillmarsh/Scripts/GameContext/Service/TaskClaims.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Data/GameDataEx.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Data/GameDataHander.h"
#include "GameProjects/Games/Quillmarsh/Scripts/GameContext/Command/TaskCommands.h"
#include <algorithm>

namespace Quillmarsh {
namespace {

// The tasks, as they were shown, whose claim has not been confirmed.
struct OpenClaim {
    static constexpr auto Key = "OpenTaskClaim", File = "taskclaim";

    std::vector<TaskData> tasks;
    FIELDS(tasks)
};

std::vector<TaskData> OpenlyClaimedTasks() { return PlayerInfoPrefs::Read<OpenClaim>().value_or(OpenClaim()).tasks; }

void Credit(const std::vector<TaskData>& claimed, std::vector<TaskData> stillOpen) {
    // The note is replaced before anything is granted, so a later settlement cannot find these
    // tasks and credit them again. This happens even when nothing was earned.
    PlayerInfoPrefs::Write(OpenClaim{std::move(stillOpen)});
    auto earned = TaskClaims::ReadyRewards(claimed);
    if (earned.empty()) return;
    GameDataEx::Grant(earned);
    PlayerInfoPrefs::Write(*GameDataHander::Ins()->UserData());
}

void SettleOpenClaim(const std::vector<TaskData>& today) {
    auto open = OpenlyClaimedTasks();
    if (open.empty()) return;
    // Keeps the noted tasks that the server now lists as claimed. The noted copies still carry the
    // status they were shown with, Ready, which ReadyRewards needs; the listed ones would yield
    // nothing.
    std::erase_if(open, [&](const TaskData& task) {
        auto listed = std::ranges::find(today, task.taskId, &TaskData::taskId);
        return listed == today.end() || listed->status != TaskData::Claimed;
    });
    Credit(open, {});
}

} // namespace

ItemCounts TaskClaims::ReadyRewards(const std::vector<TaskData>& tasks) {
    ItemCounts rewards;
    for (auto& task : tasks)
        if (task.status == TaskData::Ready && !task.rewards.empty())
            rewards[ItemTypeEnum(task.rewards.front().itemId)] += task.rewards.front().number;
    return rewards;
}

Task<std::optional<HttpDailyTasksResponse>> TaskClaims::LoadTasks() {
    co_await _claim;
    auto reply = co_await Context()->GetCommand<GetDailyTasksCommand>()->Execute();
    // Checked again because a new claim may have begun during the request, and this list could be
    // too old to judge it.
    if (reply && _claim.Finished()) SettleOpenClaim(reply->tasks);
    co_return reply;
}

Task<bool> TaskClaims::Claim(int taskId, std::vector<TaskData> tasks) {
    if (!_claim.Finished()) return CompletedTask(false);
    return _claim = Send(taskId, std::move(tasks));
}

Task<bool> TaskClaims::Send(int taskId, std::vector<TaskData> tasks) {
    // With 1 and 2 noted and 2 and 3 passed in, others is 1 and the new note holds 1, 2 and 3;
    // success leaves 1. Replacing by id keeps a retried task from being credited twice.
    auto others = OpenlyClaimedTasks();
    for (auto& task : tasks) std::erase_if(others, [&](auto& other) { return other.taskId == task.taskId; });
    OpenClaim open{others};
    open.tasks.insert(open.tasks.end(), tasks.begin(), tasks.end());
    PlayerInfoPrefs::Write(open);
    bool isClaimed = co_await Context()->GetCommand<DailyTasksReceiveCommand>()->Execute(taskId);
    if (isClaimed) Credit(tasks, others);
    co_return isClaimed;
}

void TaskClaims::ResumeOpenClaim() {
    if (!OpenlyClaimedTasks().empty()) Forget(LoadTasks());
}

} // namespace Quillmarsh
