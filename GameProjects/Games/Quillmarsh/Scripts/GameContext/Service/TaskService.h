#pragma once
#include "Quillmarsh/Scripts/Data/RequestStruct.h"
#include "Quillmarsh/Scripts/GameContext/Game.h"

namespace Quillmarsh {

// The server's side of the daily tasks. Failures are raised; screens use the commands of TaskCommands.h.
class TaskService : public GameService<TaskService> {
public:
    Task<HttpDailyTasksResponse> GetDailyTasks() const;
    Task<HttpDailyTaskNotificationResponse> GetIsTaskHasReward() const;
    // 0 claims all that are ready. A record travels along when there are both a key and data.
    Task<HttpTaskReceiveResponse> PostDailyTasksReceive(int64_t taskId, std::string key = {},
                                                        std::string data = {}) const;
};

} // namespace Quillmarsh
