#pragma once
#include "GameProjects/Games/Quillmarsh/Scripts/Data/Enums.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Data/RequestStruct.h"
#include "GameProjects/Games/Quillmarsh/Scripts/GameContext/Puzzle.h"

namespace Quillmarsh {

// Sees to it that a task's reward is credited once. The server only marks the task, so a claim outlives its screen,
// and is noted on the device until it is confirmed: if the answer is lost, or the game ends before it comes, the next
// list shows what became of it.
class TaskClaims : public PuzzleService<TaskClaims> {
public:
    static constexpr int AllTasks = 0;

    // The first reward of each task that is ready, added up by item.
    static ItemCounts ReadyRewards(const std::vector<TaskData>& tasks);

    // Today's tasks, asked for after a claim that is on its way; none after a failure.
    Task<std::optional<HttpDailyTasksResponse>> LoadTasks();
    // Claims one task, or AllTasks, and credits the ready ones of `tasks`. False after a failure, and while another
    // claim is on its way.
    Task<bool> Claim(int taskId, std::vector<TaskData> tasks);
    // For the start-up. It asks the server only when a claim was left open.
    void ResumeOpenClaim();

private:
    Task<bool> Send(int taskId, std::vector<TaskData> tasks);

    Task<bool> _claim = CompletedTask(false);
};

} // namespace Quillmarsh
