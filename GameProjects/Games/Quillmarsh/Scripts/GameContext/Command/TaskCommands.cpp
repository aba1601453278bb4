#include "GameProjects/Games/Quillmarsh/Scripts/GameContext/Command/TaskCommands.h"
#include "GameProjects/Games/Quillmarsh/Scripts/GameContext/Model/UserRedModel.h"
#include "GameProjects/Games/Quillmarsh/Scripts/GameContext/Service/GameRequest.h"
#include "GameProjects/Games/Quillmarsh/Scripts/GameContext/Service/TaskService.h"
#include "foundation/Log.h"

namespace Quillmarsh {
namespace {
// The screen shows a failed request, so only what is unexpected is logged.
template <class T> Task<std::optional<T>> UnlessRefused(Task<T> request) {
    try {
        co_return co_await request;
    } catch (const HttpRequestException&) {
    } catch (const std::exception& error) {
        Log::Exception(error);
    }
    co_return std::nullopt;
}
} // namespace

Task<std::optional<HttpDailyTasksResponse>> GetDailyTasksCommand::ExecuteCore() {
    return UnlessRefused(TaskService::Ins()->GetDailyTasks());
}

Task<bool> GetDailyTasksRedCommand::ExecuteCore() {
    auto reply = co_await GameRequest::OrLogged(TaskService::Ins()->GetIsTaskHasReward());
    if (reply) UserRedModel::Ins()->SetTaskDot(*reply);
    co_return reply.has_value();
}

Task<bool> DailyTasksReceiveCommand::ExecuteCore(int64_t taskId) {
    co_return (co_await UnlessRefused(TaskService::Ins()->PostDailyTasksReceive(taskId))).has_value();
}

} // namespace Quillmarsh
