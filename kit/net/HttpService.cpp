#include "kit/net/HttpService.h"
#include "foundation/Lang/Languages.h"
#include "framework/mvs/BaseContext.h"

namespace Kesto::Kit::Net {

void HttpService::ClearErrorCommands() {
    _successCommand = nullptr;
    _errorCommands.clear();
}

void HttpService::ThrowHttpRequestException(const Call& call, int code, std::string error, const Json& body,
                                            const HttpParams& requestParam) {
    if (error.empty()) error = Languages::Get(EmptyErrorTip);
    bool isUntold = call.isSilent && CommonResult<>::Failure(code, error).IsUnanswered();
    if (auto found = _errorCommands.find(code); !isUntold && found != _errorCommands.end()) {
        auto command = Context()->GetCommand(*found->second).As<HttpErrorCommand>();
        if (command->Execute(code, error, body, requestParam)) throw HttpOperationCanceledException(code, error);
    }
    throw HttpRequestException(code, error, body);
}

void HttpService::SendRequestSuccessCommand(int64_t timestampMs) {
    if (_successCommand) Context()->GetCommand(*_successCommand).As<HttpSuccessCommand>()->Execute(timestampMs);
}

} // namespace Kesto::Kit::Net
