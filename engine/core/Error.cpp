/*
 * Turns exceptions into text and tells cancellations from failures. An exception_ptr can't be
 * looked into directly, so its helpers rethrow it and sort it by catch clause. LogCurrentError
 * joins these parts and hands real failures to EngineLog.
 */
#include "engine/core/Error.h"
#include "engine/core/EngineLog.h"
#include "engine/core/Format.h"
#include "engine/core/TypeInfo.h"

namespace Engine {

Error::Error(const std::string& message, std::source_location where) : std::runtime_error(message), _where(where) {}

void ThrowMissing(const std::type_info& type) {
    std::string name = TypeName(type);
    // A pointer type is reported by the class it points to, so one trailing star is dropped.
    if (name.ends_with('*')) name.pop_back();
    throw MissingReference(Format("The {} is absent or has been destroyed", name));
}

bool IsCancellation(const std::exception_ptr& error) {
    if (!error) return false;
    try {
        std::rethrow_exception(error);
    } catch (const CancelledError&) {
        return true;
    } catch (...) {
        return false;
    }
}

std::string ErrorMessage(const std::exception_ptr& error) {
    if (!error) return {};
    try {
        std::rethrow_exception(error);
    } catch (const std::exception& raised) {
        return raised.what();
    } catch (const CancelledError& cancellation) {
        return cancellation.Message();
    } catch (...) {
        return "Unknown error";
    }
}

// typeid looks at the object, not the reference, so this names the class actually thrown.
std::string Describe(const std::exception& error) { return TypeName(typeid(error)) + ": " + error.what(); }

std::string Describe(const std::exception_ptr& error) {
    // The type comes from the C++ ABI's runtime, which also knows it for things that are not a
    // std::exception.
    return error ? TypeName(*error.__cxa_exception_type()) + ": " + ErrorMessage(error) : std::string();
}

std::string Origin(const std::exception& error) {
    auto* ours = dynamic_cast<const Error*>(&error);
    if (!ours) return {};
    std::string_view file = ours->Where().file_name();
    // Without a slash rfind gives npos, and npos + 1 wraps to 0, which keeps the whole name.
    return Format("{} ({}:{})", ours->Where().function_name(), file.substr(file.rfind('/') + 1), ours->Where().line());
}

void LogCurrentError() noexcept {
    // Null outside a catch; then nothing is logged.
    auto error = std::current_exception();
    if (!IsCancellation(error)) EngineLog::Exception(error);
}

} // namespace Engine
