/*
 * Sends each line one of two ways by its level. DEBUG and INFO lines go to the subscribed
 * listeners, on the calling thread and under the lock; higher ones go to the engine's log as
 * warnings or errors. The listeners and the installed writer live in statics that are never
 * destroyed.
 */
#include "foundation/Log.h"
#include "engine/core/EngineLog.h"
#include "engine/core/Strings.h"
#include "engine/io/DateTime.h"
#include "engine/io/OnNextReset.h"
#include <algorithm>
#include <mutex>

namespace AOT::Log {
namespace {

using Listener = std::function<void(const std::string&, const std::string&)>;

struct Listeners {
    // Held while they are called; recursive, for they may log, subscribe and leave.
    std::recursive_mutex mutex;
    std::vector<std::shared_ptr<Listener>> all;
};

Listeners& TheListeners() {
    // Never deleted, so code that logs or ends a subscription during static destruction still
    // finds the list and its mutex.
    static auto& listeners = *new Listeners;
    return listeners;
}

void TellListeners(const std::string& tag, const std::string& text) {
    auto& listeners = TheListeners();
    std::lock_guard lock(listeners.mutex);
    // Goes over a copy, as a listener may change the list. The search skips those that have left
    // during this line; those that join hear the next one.
    for (auto& listener : std::vector(listeners.all))
        if (std::ranges::find(listeners.all, listener) != listeners.all.end()) (*listener)(tag, text);
}

std::string WithTimeStamp(std::initializer_list<std::string> parts) {
    auto text = DateTime::Now().Text(" HH:mm:ss.fff ");
    for (auto& part : parts) {
        // The time stamp already ends with a space, so the first part gets none.
        if (&part != parts.begin()) text += ' ';
        text += part;
    }
    return text;
}

} // namespace

Subscription InfoListeners::Subscribe(Listener listener) const {
    auto& listeners = TheListeners();
    auto added = std::make_shared<Listener>(std::move(listener));
    std::lock_guard lock(listeners.mutex);
    listeners.all.push_back(added);
    return Subscription([&listeners, added] {
        // Waits for a line that another thread is handing round, so the listener is not running
        // there once the subscription has ended.
        std::lock_guard lock(listeners.mutex);
        std::erase(listeners.all, added);
    });
}

void SetLogWriter(std::unique_ptr<ILogWriter> writer) {
    static auto& installed = *new std::unique_ptr<ILogWriter>;
    if (!installed) OnNextReset([] { installed.reset(); });
    installed = std::move(writer);
}

void Write(AOT::LogLevel level, LogTag tag, std::initializer_list<std::string> parts, bool isSendLastInfo) {
    if (level < LogLevel()) return;
    auto text = WithTimeStamp(parts);
    if (level <= LogLevel::INFO) return TellListeners(std::string(tag.name), WithoutQueries(std::move(text)));
    // The marker must end the line, and the tag goes in front: "Login:  09:05:07.123 token expired
    // 401[NoRecentLogs]".
    if (level >= LogLevel::ERROR && !isSendLastInfo) text += NoRecentLogs;
    if (!tag.name.empty()) text = std::string(tag.name) + ": " + text;
    EngineLog::Write(level == LogLevel::WARN ? LogType::Warning : LogType::Error, std::move(text));
}

void Exception(const std::exception& error) { EngineLog::Exception(error); }
void Exception(const std::exception_ptr& error) { EngineLog::Exception(error); }

} // namespace AOT::Log
