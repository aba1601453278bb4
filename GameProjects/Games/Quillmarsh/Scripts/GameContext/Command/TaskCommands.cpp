/*
 * Bodies of two task requests: one copies the service's answer into the red-dot model, the other
 * forwards a task id and reports success once that call returns.
 */
#include "Quillmarsh/Scripts/GameContext/Command/TaskCommands.h"
#include "Quillmarsh/Scripts/GameContext/Model/UserRedModel.h"

namespace Quillmarsh {

Task<CommonResult<>> GetDailyTasksRedCommand::Request() {
    UserRedModel::Ins()->SetTaskDot(co_await TaskService::Ins()->GetIsTaskHasReward());
    co_return Success();
}

Task<CommonResult<>> DailyTasksReceiveCommand::Request(int64_t taskId) {
    co_await TaskService::Ins()->PostDailyTasksReceive(taskId);
    co_return Success();
}

} // namespace Quillmarsh
