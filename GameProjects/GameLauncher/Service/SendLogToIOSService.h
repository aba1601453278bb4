#pragma once
#include "GameLauncher/LauncherModule.h"
#include "engine/core/EngineLog.h"
#include "framework/mvs/ContextItem.h"
#include <deque>

namespace GameLauncher {

// Shows the engine's log in an iOS host's debug log until that host has made the game's page. For the launcher's
// context, which does not add it: an Android host has no such log. Lines of other threads are handed over.
class SendLogToIOSService : public BaseService {
public:
    static constexpr int _PER_FRAME_MAX_LOG_COUNT = 20;
    // While the host cannot be told, the oldest lines beyond this are dropped.
    static constexpr size_t MaxWaiting = 1000;

protected:
    void OnStart() override;
    void OnDestroy() override { _logQueue.clear(); }

    // The colour is empty for a plain line.
    virtual void SendToHost(const std::string& text, const std::string& color);

private:
    void OnLogged(LogEntry entry);
    void ForwardWaiting();
    void Forward(const LogEntry& entry);

    std::deque<LogEntry> _logQueue;
    int64_t _newLogFrame = -1;
    int _newFrameLogCount = 0;
};

} // namespace GameLauncher
