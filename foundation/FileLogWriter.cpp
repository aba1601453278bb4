#include "foundation/FileLogWriter.h"
#include "engine/io/Application.h"
#include "engine/io/DateTime.h"
#include "engine/io/Paths.h"

namespace AOT {
namespace {

constexpr auto BatchPause = std::chrono::milliseconds(50);
// An error in every frame would fill the disk in the end. What is looked for stands at the beginning.
constexpr int64_t MostBytes = 32 << 20;

} // namespace

FileLogWriter::FileLogWriter()
    : _folder(Paths::Join(Application::CacheFolder(), "Logs")),
      _fileName(DateTime::Now().Text("yyyy_MM_dd_HH_mm_ss") + ".log") {
    EngineLog::Info("LogDirestory:" + _folder);
    if (!Guard([&] { _file.emplace(Paths::Join(_folder, _fileName)); })) return;
    _thread = std::jthread([this](std::stop_token stop) {
        for (auto batch = NextBatch(stop); !batch.empty(); batch = NextBatch(stop))
            for (auto& entry : batch) Write(entry);
    });
    _listening = EngineLog::Listen([this](const LogEntry& entry) { OnLogMessageReceivedThreaded(entry); });
}

void FileLogWriter::OnLogMessageReceivedThreaded(const LogEntry& entry) {
    std::lock_guard lock(_mutex);
    _queue.push_back(entry);
    if (_queue.size() == 1) _queued.notify_one();
}

// Empty only when the writer is to stop and nothing is left.
std::vector<LogEntry> FileLogWriter::NextBatch(const std::stop_token& stop) {
    std::unique_lock lock(_mutex);
    _queued.wait(lock, stop, [&] { return !_queue.empty(); });
    // Lets a burst gather, so that the thread does not compete with the game for each line.
    _queued.wait_for(lock, stop, BatchPause, [] { return false; });
    return std::exchange(_queue, {});
}

void FileLogWriter::Write(const LogEntry& entry) {
    if (_file->Size() >= MostBytes) return;
    bool withTrace = WriteStackTrace() || entry.type != LogType::Log;
    try {
        _file->Write(entry.text + "\r\n" + (withTrace ? entry.trace + "\r\n" : ""));
    } catch (const FileError&) {
        // Logging this would only queue another entry that cannot be written.
        return;
    }
    if (entry.type == LogType::Error) _errorTypeCount++;
    if (entry.type == LogType::Assert || entry.type == LogType::Exception) _fatalErrorCount++;
}

} // namespace AOT
