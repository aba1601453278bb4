/*
 * Guards the two sides of a result: `_failure` is filled for a failure and empty for a success,
 * and reading the wrong side raises an Error.
 */
#include "framework/mvs/CommonResult.h"
#include <algorithm>
#include <array>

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

// A default-made result, with code 0, and a 503 both count as unanswered; a 500 does not.
bool ResultStatus::IsUnanswered() const {
    // No network, the client's and the host's time-outs, and the gateways'. What is not positive is the client's own.
    static constexpr std::array WithoutReply{3, 4, 6, 502, 503, 504};
    return !IsSuccess() && (ErrorCode() <= 0 || std::ranges::count(WithoutReply, ErrorCode()));
}

void ResultStatus::RequireSuccess() const {
    if (IsSuccess()) return;
    throw Engine::Error(Format("Cannot access Value on a failed result. Error: {0}, Code: {1}", Error(), ErrorCode()));
}

std::string ResultStatus::FailureText() const { return Format("Failure: {0} Code: {1}", Error(), ErrorCode()); }

// A result starts out as a failure, so success means clearing `_failure`.
CommonResult<> CommonResult<>::Success() {
    CommonResult result;
    result._failure.reset();
    return result;
}

} // namespace Orbel::Kit::ResultSurport
