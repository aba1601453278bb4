#pragma once
#include "engine/core/EngineLog.h"
#include "engine/io/Files.h"
#include "foundation/Log.h"
#include <condition_variable>
#include <thread>

namespace AOT {

// Keeps all that reaches the engine's log in a file named after the start time, in "Logs" of the cache folder.
// Logging only queues an entry: a thread of its own writes, and the destructor waits for what is left. A file
// that has grown to 32 MiB takes no more.
class FileLogWriter : public ILogWriter {
public:
    // When the file cannot be made, that is logged and the writer does nothing.
    FileLogWriter();

    static constexpr bool Enabled() { return true; }
    // Whether ordinary messages get their trace too, as warnings and errors do.
    static constexpr bool WriteStackTrace() { return false; }
    bool IsCanWrite() const { return Enabled() && _file; }
    const std::string& LogDirestory() const { return _folder; }
    const std::string& LogFileName() const { return _fileName; }
    // Of the entries written so far: assertions and exceptions, and errors.
    int FatalErrorCount() const { return _fatalErrorCount; }
    int ErrorTypeCount() const { return _errorTypeCount; }

private:
    void OnLogMessageReceivedThreaded(const LogEntry& entry);
    std::vector<LogEntry> NextBatch(const std::stop_token& stop);
    void Write(const LogEntry& entry);

    std::string _folder, _fileName;
    std::optional<FileWriter> _file;
    std::atomic<int> _fatalErrorCount = 0, _errorTypeCount = 0;

    std::mutex _mutex;
    std::condition_variable_any _queued;
    std::vector<LogEntry> _queue;

    // In this order, so that the listening ends first, then the thread, and the file last.
    std::jthread _thread;
    Subscription _listening;
};

} // namespace AOT
