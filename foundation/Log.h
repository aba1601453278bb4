#pragma once
#include "engine/core/Subscription.h"
#include "engine/core/TypeInfo.h"
#include "foundation/TextOf.h"

namespace AOT {

enum class LogLevel { DEBUG, INFO, WARN, ERROR, EXCEPTION };

// Listens to the engine's log for as long as it lives.
class ILogWriter {
public:
    virtual ~ILogWriter() = default;
};

// Who is logging: a text, or `this` for the name of the calling class.
struct LogTag {
    LogTag(const char* text) : name(text) {}
    LogTag(std::string_view text) : name(text) {}
    LogTag(const std::string& text) : name(text) {}
    template <class T>
        requires std::is_class_v<T>
    LogTag(const T*) : name(TypeName(typeid(T))) {}

    std::string_view name;
};

// Log::Error(this, "Run() error:", error). A line is the time and its parts (see TextOf), with spaces between them.
// Any thread may log.
namespace Log {

// Lines below this level are dropped.
constexpr AOT::LogLevel LogLevel() { return AOT::LogLevel::DEBUG; }

// Ends an error whose crash report is to go without the recent informational lines.
inline constexpr std::string_view NoRecentLogs = "[NoRecentLogs]";

class InfoListeners {
public:
    // The listener runs on the thread that logs, one line at a time, and never after the subscription has ended.
    // Its error reaches the caller of Info.
    Subscription Subscribe(std::function<void(const std::string& tag, const std::string& text)> listener) const;
};
inline constexpr InfoListeners InfoEvent;

// Ends the installed writer and keeps the new one, which may be null, until the engine shuts down.
void SetLogWriter(std::unique_ptr<ILogWriter> writer);

void Write(AOT::LogLevel level, LogTag tag, std::initializer_list<std::string> parts, bool isSendLastInfo = false);

// Goes to the listeners of InfoEvent only, not to the engine's log.
template <class... A> void Info(LogTag tag, const A&... parts) { Write(LogLevel::INFO, tag, {TextOf(parts)...}); }

inline void Warning(std::string_view message) { Write(LogLevel::WARN, "", {std::string(message)}); }
template <class A, class... More> void Warning(LogTag tag, const A& first, const More&... more) {
    Write(LogLevel::WARN, tag, {TextOf(first), TextOf(more)...});
}

inline void Error(std::string_view message) { Write(LogLevel::ERROR, "", {std::string(message)}); }
template <class A, class... More> void Error(LogTag tag, const A& first, const More&... more) {
    Write(LogLevel::ERROR, tag, {TextOf(first), TextOf(more)...});
}
// A flag would be written out as a part of the line; ErrorWithLastInfo is what it asks for.
void Error(LogTag message, bool isSendLastInfo) = delete;

// An error whose crash report takes the recent informational lines along.
inline void ErrorWithLastInfo(std::string_view message) { Write(LogLevel::ERROR, "", {std::string(message)}, true); }
template <class A, class... More> void ErrorWithLastInfo(LogTag tag, const A& first, const More&... more) {
    Write(LogLevel::ERROR, tag, {TextOf(first), TextOf(more)...}, true);
}

void Exception(const std::exception& error);
void Exception(const std::exception_ptr& error);

} // namespace Log

} // namespace AOT
