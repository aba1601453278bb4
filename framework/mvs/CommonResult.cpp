#include "framework/mvs/CommonResult.h"

namespace Orbel::Kit::ResultSurport {

using Engine::Format;

const std::string& ResultStatus::Error() const {
    if (IsSuccess()) throw Engine::Error("Cannot access Error on a successful result.");
    return _failure->error;
}

int ResultStatus::ErrorCode() const {
    if (IsSuccess()) throw Engine::Error("Cannot access ErrorCode on a successful result.");
    return _failure->errorCode;
}

void ResultStatus::RequireSuccess() const {
    if (IsSuccess()) return;
    throw Engine::Error(Format("Cannot access Value on a failed result. Error: {0}, Code: {1}", Error(), ErrorCode()));
}

std::string ResultStatus::FailureText() const { return Format("Failure: {0} Code: {1}", Error(), ErrorCode()); }

CommonResult<> CommonResult<>::Success() {
    CommonResult result;
    result._failure.reset();
    return result;
}

} // namespace Orbel::Kit::ResultSurport
