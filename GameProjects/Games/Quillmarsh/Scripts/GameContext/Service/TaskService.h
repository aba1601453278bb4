#pragma once
#include "GameProjects/Games/Quillmarsh/Scripts/Data/RequestStruct.h"
#include "GameProjects/Games/Quillmarsh/Scripts/GameContext/Puzzle.h"

namespace Quillmarsh {

// The server's side of the daily tasks. Failures are raised; screens use the commands of TaskCommands.h.
class TaskService : public PuzzleService<TaskService> {
public:
    Task<HttpDailyTasksResponse> GetDailyTasks() const;
    Task<HttpDailyTaskNotificationResponse> GetIsTaskHasReward() const;
    // 0 claims all that are ready. A record travels along when there are both a key and data.
    Task<HttpTaskReceiveResponse> PostDailyTasksReceive(int64_t taskId, std::string key = {},
                                                        std::string data = {}) const;
};

} // namespace Quillmarsh
