/*
 * Copies each entry that the log reports into a vector while a capture lives. The listener and the
 * readers share it under one mutex; Errors and Count search the copy that Entries returns, so they
 * hold no lock meanwhile.
 */
#include "engine/testing/LogCapture.h"
#include <algorithm>

namespace Engine::Testing {

namespace {
int captures = 0;
}

LogCapture::LogCapture() {
    ++captures;
    EngineLog::SetPrinting(false);
    _listening = EngineLog::Listen([this](const LogEntry& entry) {
        std::lock_guard lock(_mutex);
        _entries.push_back(entry);
    });
}

// Of two live captures, the first to go leaves the count at 1 and printing off; the last brings it
// to 0 and printing back.
LogCapture::~LogCapture() { EngineLog::SetPrinting(--captures == 0); }

std::vector<LogEntry> LogCapture::Entries() const {
    std::lock_guard lock(_mutex);
    return _entries;
}

std::vector<std::string> LogCapture::Errors() const {
    std::vector<std::string> errors;
    for (auto& entry : Entries())
        if (entry.type != LogType::Log && entry.type != LogType::Warning) errors.push_back(entry.text);
    return errors;
}

int LogCapture::Count(std::string_view text) const {
    return int(std::ranges::count_if(Entries(), [&](auto& entry) { return entry.text.contains(text); }));
}

void LogCapture::Clear() {
    std::lock_guard lock(_mutex);
    _entries.clear();
    _entries.shrink_to_fit();
}

} // namespace Engine::Testing
