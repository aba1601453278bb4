#pragma once
#include "Quillmarsh/Scripts/GameContext/Command/LoggedRequest.h"
#include "Quillmarsh/Scripts/GameContext/Service/TaskService.h"

namespace Quillmarsh {

// The daily tasks. None of them tells the player of a failure.

// The screen shows a refusal, so it is not logged.
class GetDailyTasksCommand : public ServerCall<&TaskService::GetDailyTasks, Manners::Asks> {};

// Refreshes UserRedModel::IsTaskRed; a failure leaves it.
class GetDailyTasksRedCommand : public LoggedRequest<RequestKind::Asks, void> {
    Task<CommonResult<>> Request() override;
};

// Marks the task as claimed. The server credits nothing: screens go through Claims, which does.
class DailyTasksReceiveCommand : public RequestCommand<void, int64_t> {
public:
    DailyTasksReceiveCommand() : RequestCommand(Manners::Changes) {}

    Task<CommonResult<>> ExecuteReceiveAll() { return Execute(0); }

private:
    Task<CommonResult<>> Request(int64_t taskId) override;
};

} // namespace Quillmarsh
