#pragma once
#include "engine/core/Format.h"
#include "foundation/TextOf.h"

namespace Orbel::Kit::ResultSurport {

// A failure that becomes any CommonResult: co_return Failure(-1, "No such level").
struct Failed {
    int errorCode = 0;
    std::string error;
};
inline Failed Failure(int errorCode, std::string error) { return {errorCode, std::move(error)}; }

// What every result has. Reading the side that does not apply raises an Error.
class ResultStatus {
public:
    bool IsSuccess() const { return !_failure; }
    const std::string& Error() const;
    int ErrorCode() const;
    // Of a request: there is no reply that can be read, so nobody knows whether it was carried out. Whoever pays or
    // claims must then ask. Any other failure is the server's refusal. A cancelled wait, whose result is default-made,
    // is unanswered too: (co_await Quiet(request)).Value.IsUnanswered().
    bool IsUnanswered() const;
    // To pass a failure on as a result of another type.
    Failed AsFailure() const { return {ErrorCode(), Error()}; }

protected:
    void RequireSuccess() const;
    std::string FailureText() const;

    std::optional<Failed> _failure = Failed{};
};

// The outcome of something that can fail in an expected way. A default-made one is a failure with code 0.
template <class T = void> class CommonResult : public ResultStatus {
public:
    CommonResult() = default;
    CommonResult(Failed failure) { _failure = std::move(failure); }

    static CommonResult Success(T value) {
        CommonResult result;
        result._failure.reset();
        result._value = std::move(value);
        return result;
    }
    static CommonResult Failure(int errorCode, std::string error) { return Failed{errorCode, std::move(error)}; }

    const T& Value() const {
        RequireSuccess();
        return _value;
    }
    std::string ToString() const { return IsSuccess() ? "Success: " + AOT::TextOf(_value, "") : FailureText(); }

private:
    T _value{};
};

template <> class CommonResult<void> : public ResultStatus {
public:
    CommonResult() = default;
    CommonResult(Failed failure) { _failure = std::move(failure); }

    static CommonResult Success();
    static CommonResult Failure(int errorCode, std::string error) { return Failed{errorCode, std::move(error)}; }

    std::string ToString() const { return IsSuccess() ? "Success" : FailureText(); }
};

inline CommonResult<> Success() { return CommonResult<>::Success(); }
template <class T> CommonResult<T> Success(T value) { return CommonResult<T>::Success(std::move(value)); }

} // namespace Orbel::Kit::ResultSurport
