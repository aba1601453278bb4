/*
 * Sends the daily task requests through GameRequest, which adds the game's name and cancels the
 * waiting caller when the game closes.
 */
#include "Quillmarsh/Scripts/GameContext/Service/TaskService.h"
#include "Quillmarsh/Scripts/GameContext/Service/GameRequest.h"

namespace Quillmarsh {

Task<HttpDailyTasksResponse> TaskService::GetDailyTasks() const {
    return GameRequest::Get<HttpDailyTasksResponse>(RequestDefine::GetDailyTasks_Get);
}

Task<HttpDailyTaskNotificationResponse> TaskService::GetIsTaskHasReward() const {
    return GameRequest::Get<HttpDailyTaskNotificationResponse>(RequestDefine::GetDailyTaskNotification_Get);
}

Task<HttpTaskReceiveResponse> TaskService::PostDailyTasksReceive(int64_t taskId, std::string key,
                                                                 std::string data) const {
    HttpParams params;
    if (!key.empty() && !data.empty()) params = {{"key", key}, {"data", data}};
    // Zero is sent as "0", while a negative id leaves the parameter out. A key without data, or
    // data without a key, is dropped silently.
    if (taskId >= 0) params["taskId"] = std::to_string(taskId);
    return GameRequest::Post<Response>(RequestDefine::PostDailyTaskReceive_Post, params);
}

} // namespace Quillmarsh
