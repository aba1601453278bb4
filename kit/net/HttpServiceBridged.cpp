// The road through the host app, which adds the headers, signs, and unwraps the envelope.
#include "engine/core/Strings.h"
#include "foundation/Log.h"
#include "framework/mvs/BaseContext.h"
#include "kit/bridge/app/AppBridge.h"
#include "kit/net/HttpService.h"
#include "kit/scheduler/AndroidRequestSchedulerService.h"

namespace Kesto::Kit::Net {

using AndroidRequestScheduler::AndroidRequest;
using AndroidRequestScheduler::AndroidRequestSchedulerService;
using AppBridge::HostReply;

namespace {

std::string ToHostText(const HttpParams& params) { return params.IsNone() ? std::string() : WriteJson(params); }

// The host ends its call as cancelled when it lets go of it without an answer, but nobody has given the request up.
Task<HostReply> FailedIfLost(Task<HostReply> call) {
    auto answer = co_await Quiet(std::move(call));
    co_return answer.Cancelled ? HostReply{.errorNo = HttpErrno::Other} : answer.Value;
}

} // namespace

Task<> HttpService::RequestThroughHost(Call call, Reply reply) {
    auto send = [&] {
        return FailedIfLost(AppBridge::AppBridge::HttpRequest(call.method, call.path, ToHostText(call.param),
                                                              ToHostText(call.options.header), call.options.host));
    };
    auto scheduler = Context()->GetService<AndroidRequestSchedulerService>();
    auto answer = co_await scheduler->ScheduleRequest(AndroidRequest<HostReply>{call.path, send}, call.token);

    if (!answer.success)
        ThrowHttpRequestException(call, answer.errorNo ? answer.errorNo : HttpErrno::Other, answer.error, {},
                                  call.param);
    try {
        if (reply.needsData && Trim(answer.data) == "null") throw JsonError("The data is null");
        ReadJson(answer.data, *reply.type, reply.value, JsonRules::Lenient);
    } catch (const JsonError& error) {
        Log::Error(this, call.method, call.path, "failed:", error);
        ThrowHttpRequestException(call, HttpErrno::BadReply, error.what());
    }
    SendRequestSuccessCommand(answer.serverMs);
}

} // namespace Kesto::Kit::Net
