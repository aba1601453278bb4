/*
 * Sends each log entry to standard error and then to the listeners, under one lock. The other
 * logging functions end in Write, which strips the queries, prints and raises the event. The lock,
 * the listeners and both flags live in a single State, so output and delivery keep the same order
 * across threads.
 */
#include "engine/core/EngineLog.h"
#include "engine/core/Error.h"
#include "engine/core/Event.h"
#include "engine/core/Strings.h"
#include <cstdio>
#include <list>
#include <mutex>

namespace Engine::EngineLog {

namespace {

struct State {
    // Recursive, because a listener runs under the lock and may itself log or end its
    // subscription.
    std::recursive_mutex mutex;
    Event<const LogEntry&> written;
    // A list, since its iterators stay valid while other listeners come and go; Listen keeps one
    // to erase by.
    std::list<Subscription> listening;
    bool printing = true;
    bool callingListeners = false;
};

// Never destroyed: destructors of other statics log.
State& Current() {
    static auto& state = *new State;
    return state;
}

void Print(const LogEntry& entry) {
    std::string line = "[" + EnumName(entry.type) + "] " + entry.text + "\n";
    if (!entry.trace.empty()) line += "    at " + entry.trace + "\n";
    std::fputs(line.c_str(), stderr);
}

} // namespace

void Write(LogType type, std::string text, std::string trace) {
    LogEntry entry{type, WithoutQueries(std::move(text)), std::move(trace)};
    auto& state = Current();
    std::lock_guard lock(state.mutex);
    if (state.printing) Print(entry);
    // An entry written by a listener stops here, already printed. Otherwise a listener that logs
    // would call itself without end.
    if (std::exchange(state.callingListeners, true)) return;
    state.written(entry);
    state.callingListeners = false;
}

void Info(std::string text) { Write(LogType::Log, std::move(text)); }
void Warning(std::string text) { Write(LogType::Warning, std::move(text)); }
void Error(std::string text) { Write(LogType::Error, std::move(text)); }
void Exception(const std::exception& error) { Write(LogType::Exception, Describe(error), Origin(error)); }

void Exception(const std::exception_ptr& error) {
    if (!error) return;
    try {
        std::rethrow_exception(error);
    } catch (const std::exception& raised) {
        Exception(raised);
    } catch (...) {
        // What is thrown need not be a std::exception; then there is a description but no origin.
        Write(LogType::Exception, Describe(error));
    }
}

Subscription Listen(std::function<void(const LogEntry&)> listener) {
    std::lock_guard lock(Current().mutex);
    // The state owns the inner subscription, so that the outer one can be detached.
    auto& all = Current().listening;
    auto place = all.insert(all.end(), Current().written.Subscribe(std::move(listener)));
    return Subscription([place] {
        // Taking the lock makes the end of a subscription wait for a listener running on another
        // thread.
        std::lock_guard lock(Current().mutex);
        Current().listening.erase(place);
    });
}

void SetPrinting(bool printing) {
    std::lock_guard lock(Current().mutex);
    Current().printing = printing;
}

} // namespace Engine::EngineLog
