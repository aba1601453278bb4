#pragma once
#include "engine/core/Json.h"
#include "framework/mvs/CommonResult.h"
#include "kit/bridge/BridgeModule.h"

namespace Kesto::Kit::Net {

// The error numbers that the client itself gives. All others are a server's, the host's or an HTTP status.
namespace HttpErrno {
inline constexpr int NoNetwork = 3;
inline constexpr int Timeout = 4;
inline constexpr int Other = -3;
inline constexpr int BadReply = -4;
} // namespace HttpErrno

// A request has failed, and nothing has told the user yet.
class HttpRequestException : public Engine::Error {
public:
    HttpRequestException(int errorno, const std::string& error, Json errorData = {})
        : HttpRequestException(false, errorno, error, std::move(errorData)) {}
    HttpRequestException(bool handled, int errorno, const std::string& error, Json errorData = {})
        : Engine::Error(error), _handled(handled), _errno(errorno), _errorData(std::move(errorData)) {}

    // Never true of the service's own errors: what an error command has handled comes as a cancellation.
    bool Handled() const { return _handled; }
    int Errno() const { return _errno; }
    // Fit to be shown to the user.
    std::string Error() const { return what(); }
    // The data of a server's error reply on the direct road, else null.
    const Json& ErrorData() const { return _errorData; }

    std::string ToString() const { return std::to_string(_errno) + " " + what(); }

private:
    bool _handled;
    int _errno;
    Json _errorData;
};

// A request has failed, and an error command has dealt with that: its caller stops as quietly as if cancelled.
class HttpOperationCanceledException : public CancelledError {
public:
    HttpOperationCanceledException(int errorno, std::string message) : _errno(errorno), _message(std::move(message)) {}

    int Errno() const { return _errno; }
    std::string Message() const override { return _message; }

private:
    int _errno;
    std::string _message;
};

// A command's result with the error's number and text: co_return Failure(error).
inline Failed Failure(const HttpRequestException& error) { return {error.Errno(), error.Error()}; }
inline Failed Failure(const HttpOperationCanceledException& error) { return {error.Errno(), error.Message()}; }

} // namespace Kesto::Kit::Net
