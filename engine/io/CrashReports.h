#pragma once
#include "engine/core/Json.h"
#include <functional>

namespace Engine {

ENUM(CrashLevel, Info, Warning, Error, Fatal)

// What a report says about its circumstances.
struct CrashScope {
    OrderedMap<std::string, std::string> tags;
    std::string environment, userId;
    FIELDS(tags, environment, userId)
};

// An exception, or an error line of the log, which has no trace.
struct CrashError {
    std::string text, trace;
    FIELDS(text, trace)
};

struct CrashEvent {
    std::optional<CrashLevel> level;
    std::string message;
    std::optional<CrashError> error;
    OrderedMap<std::string, std::string> extra;
    FIELDS(level, message, error, extra)
};

// How long something took.
struct CrashTransaction {
    std::string name;
    double seconds = 0;
    FIELDS(name, seconds)
};

// Has the last word on what is about to be sent; none drops it.
template <class T> using CrashHook = std::function<std::optional<T>(T)>;

struct CrashOptions {
    // Nothing is reported without one.
    std::string url;
    bool enabled = true;
    // Runs on the main thread, but for an exception that ends the process on another.
    CrashHook<CrashEvent> beforeSend;
    CrashHook<CrashTransaction> beforeSendTransaction;
};

// Posts the log's errors and exceptions, and what has ended the process, as {"time", "scope", "event"} to a server,
// one after the other. What cannot be delivered waits for the next report or Flush, across launches too, however these
// end; a crash is reported by the launch after it. Main thread only.
namespace CrashReports {

// Beyond this, the oldest are dropped.
inline constexpr size_t MaxWaiting = 30;

// Until the frame is reset. Without it, or when the options say no, the rest does nothing.
void Start(CrashOptions options);
// Changes the scope of all later reports. What the function has set before an error stays.
void ConfigureScope(const std::function<void(CrashScope&)>& configure);

// With that scope in place of the current one, if it is given.
void Capture(CrashEvent event, const std::optional<CrashScope>& scope = {});
void CaptureTransaction(CrashTransaction transaction);
// Begins to send what waits.
void Flush();

} // namespace CrashReports

} // namespace Engine
