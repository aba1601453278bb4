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
    if (error.empty() && TransferErrorText) error = TransferErrorText(code);
    HttpRequestException failure(code, error, body);
    bool isUntold = call.isSilent && CommonResult<>(Failure(failure)).IsUnanswered();
    if (!isUntold) RunErrorCommand(failure, requestParam);
    throw failure;
}

void HttpService::RunErrorCommand(const HttpRequestException& failure, const HttpParams& requestParam) {
    int code = failure.Errno();
    auto found = _errorCommands.find(code);
    if (found == _errorCommands.end()) return;
    auto command = Context()->GetCommand(*found->second).As<HttpErrorCommand>();
    if (command->Execute(code, failure.Error(), failure.ErrorData(), requestParam))
        throw HttpOperationCanceledException(code, failure.Error());
}

void HttpService::SendRequestSuccessCommand(int64_t timestampMs) {
    if (_successCommand) Context()->GetCommand(*_successCommand).As<HttpSuccessCommand>()->Execute(timestampMs);
}

} // namespace Kesto::Kit::Net
