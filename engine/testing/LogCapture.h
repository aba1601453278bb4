#pragma once
#include "engine/core/EngineLog.h"
#include <mutex>

namespace Engine::Testing {

// Collects what is logged while it lives, instead of printing it.
class LogCapture {
public:
    LogCapture();
    ~LogCapture();

    std::vector<LogEntry> Entries() const;
    // The texts of errors, assertions and exceptions.
    std::vector<std::string> Errors() const;
    // How many entries of any type contain the text.
    int Count(std::string_view text) const;
    bool Contains(std::string_view text) const { return Count(text) > 0; }
    void Clear();

private:
    mutable std::mutex _mutex;
    std::vector<LogEntry> _entries;
    Subscription _listening;
};

} // namespace Engine::Testing
