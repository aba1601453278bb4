#pragma once
#include <exception>
#include <source_location>
#include <stdexcept>
#include <string>
#include <typeinfo>

namespace Engine {

// The base of our errors: a message for people, and the place that raised it.
class Error : public std::runtime_error {
public:
    explicit Error(const std::string& message, std::source_location where = std::source_location::current());
    const std::source_location& Where() const { return _where; }

private:
    std::source_location _where;
};

// Raised by -> on a reference to something absent or destroyed.
class MissingReference : public Error {
public:
    using Error::Error;
};
[[noreturn]] void ThrowMissing(const std::type_info& type);

// Not a std::exception, so that an ordinary catch lets it pass.
class CancelledError {
public:
    virtual ~CancelledError() = default;
    virtual std::string Message() const { return "The operation was canceled."; }
};

bool IsCancellation(const std::exception_ptr& error);

// The bare message of whatever was thrown.
std::string ErrorMessage(const std::exception_ptr& error);

// "Class: message".
std::string Describe(const std::exception& error);
std::string Describe(const std::exception_ptr& error);

// "function (file:line)" for an Error, else empty. It stands in for a stack trace.
std::string Origin(const std::exception& error);

// Call inside a catch: logs the error in flight, unless it is a cancellation.
void LogCurrentError() noexcept;

// Calls out to code that may fail: its error is logged and the caller goes on. False after an error.
template <class F> bool Guard(F&& call) noexcept {
    try {
        call();
        return true;
    } catch (...) {
        LogCurrentError();
        return false;
    }
}

} // namespace Engine
