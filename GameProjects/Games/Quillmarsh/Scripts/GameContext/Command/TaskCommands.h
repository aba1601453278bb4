#pragma once
#include "Quillmarsh/Scripts/Data/RequestStruct.h"
#include "framework/mvs/BaseCommandAsync.h"
#include "framework/mvs/CommonResult.h"

namespace Quillmarsh {

// The daily tasks. None of them tells the player of a failure.

// None after a failure.
class GetDailyTasksCommand : public BaseCommandResultAsync<std::optional<HttpDailyTasksResponse>> {
    Task<std::optional<HttpDailyTasksResponse>> ExecuteCore() override;
};

// Refreshes UserRedModel::IsTaskRed; a failure is logged and leaves it.
class GetDailyTasksRedCommand : public BaseCommandResultAsync<bool> {
    Task<bool> ExecuteCore() override;
};

// Marks the task as claimed. The server credits nothing: screens go through Claims, which does.
class DailyTasksReceiveCommand : public BaseCommandResultAsync<CommonResult<>, int64_t> {
public:
    Task<CommonResult<>> ExecuteReceiveAll() { return Execute(0); }

private:
    Task<CommonResult<>> ExecuteCore(int64_t taskId) override;
};

} // namespace Quillmarsh
