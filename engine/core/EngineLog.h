#pragma once
#include "engine/core/Enum.h"
#include "engine/core/Subscription.h"
#include <exception>

namespace Engine {

ENUM(LogType, Error, Assert, Warning, Log, Exception)

struct LogEntry {
    LogType type;
    std::string text;
    std::string trace;
};

// Where every message ends up, without the queries of the addresses in it. Any thread may write and listen.
namespace EngineLog {

void Write(LogType type, std::string text, std::string trace = {});
void Info(std::string text);
void Warning(std::string text);
void Error(std::string text);
void Exception(const std::exception& error);
void Exception(const std::exception_ptr& error);

// The listener runs on the thread that logs, one entry at a time, and never after the subscription has ended.
// What a listener logs itself is printed, but reaches no listener.
Subscription Listen(std::function<void(const LogEntry&)> listener);

// Whether entries are printed on standard error; they are at first.
void SetPrinting(bool printing);

} // namespace EngineLog

} // namespace Engine
