#include "Quillmarsh/Scripts/GameContext/Command/TaskCommands.h"
#include "Quillmarsh/Scripts/GameContext/Model/UserRedModel.h"
#include "Quillmarsh/Scripts/GameContext/Service/GameRequest.h"
#include "Quillmarsh/Scripts/GameContext/Service/TaskService.h"
#include "foundation/Log.h"

namespace Quillmarsh {

// The screen shows a failed request, so only what is unexpected is logged.
Task<std::optional<HttpDailyTasksResponse>> GetDailyTasksCommand::ExecuteCore() {
    try {
        co_return co_await TaskService::Ins()->GetDailyTasks();
    } catch (const HttpRequestException&) {
    } catch (const std::exception& error) {
        Log::Exception(error);
    }
    co_return std::nullopt;
}

Task<bool> GetDailyTasksRedCommand::ExecuteCore() {
    auto reply = co_await GameRequest::OrLogged(TaskService::Ins()->GetIsTaskHasReward());
    if (reply) UserRedModel::Ins()->SetTaskDot(*reply);
    co_return reply.has_value();
}

Task<CommonResult<>> DailyTasksReceiveCommand::ExecuteCore(int64_t taskId) {
    return GameRequest::ResultOf(TaskService::Ins()->PostDailyTasksReceive(taskId));
}

} // namespace Quillmarsh
