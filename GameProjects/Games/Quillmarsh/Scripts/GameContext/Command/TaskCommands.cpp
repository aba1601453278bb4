#include "Quillmarsh/Scripts/GameContext/Command/TaskCommands.h"
#include "Quillmarsh/Scripts/GameContext/Model/UserRedModel.h"
#include "Quillmarsh/Scripts/GameContext/Service/GameRequest.h"

namespace Quillmarsh {

Task<CommonResult<>> GetDailyTasksRedCommand::Request() {
    UserRedModel::Ins()->SetTaskDot(co_await TaskService::Ins()->GetIsTaskHasReward());
    co_return Success();
}

Task<CommonResult<>> DailyTasksReceiveCommand::ExecuteCore(int64_t taskId) {
    return GameRequest::ResultOf(TaskService::Ins()->PostDailyTasksReceive(taskId));
}

} // namespace Quillmarsh
