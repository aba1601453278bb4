/*
 * Passes a group id to the context's TIMService and gives back that service's result. A missing
 * service is logged and answered with a failed result, so callers check the code and need not
 * catch an error for it.
 */
#include "GameLauncher/Command/IMCommand/IMGroupCommands.h"
#include "foundation/Log.h"
#include "kit/bridge/im/TIMService.h"

namespace GameLauncher {

using Kesto::Kit::TIM::TIMService;

namespace {

IMResult NoService(LogTag command, const BaseContext& context) {
    Log::Error(command, "在", context.Name(), "中，未找到TIMService！");
    return {-1, "未找到TIMService！"};
}

} // namespace

Task<IMResult> JoinIMGroupCommand::ExecuteCore(std::string groupId) {
    auto service = Context()->GetService<TIMService>();
    return service ? service->GroupJoin(groupId) : CompletedTask(NoService(this, *Context()));
}

Task<IMResult> QuitIMGroupCommand::ExecuteCore(std::string groupId) {
    auto service = Context()->GetService<TIMService>();
    if (!service) co_return NoService(this, *Context());
    auto result = co_await service->GroupQuit(groupId);
    // A failed leave is logged here, yet the caller still gets the service's result unchanged.
    if (result.code != 0) Log::Warning("尝试退出IM群组失败", "QuitIMGroup failed:", result.desc);
    co_return result;
}

} // namespace GameLauncher
