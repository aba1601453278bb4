/*
 * Passes the engine's log to the host through a bounded queue. A line is brought to the main
 * thread first and then forwarded at once if the game's state and the frame's quota allow it,
 * otherwise by a later round of the timer. Once the page exists no new lines are taken up, while
 * those waiting still go out.
 */
#include "GameLauncher/Service/SendLogToIOSService.h"
#include "GameLauncher/Model/GameDynamicParamsModel.h"
#include "GameLauncher/Model/GameStartParamsModel.h"
#include "engine/tasks/Frame.h"
#include "engine/tasks/MainThread.h"
#include "engine/tasks/Timer.h"
#include "framework/mvs/BaseContext.h"

namespace GameLauncher {
namespace {
constexpr double _SEND_QUEUE_INTERVAL = 0.2;
constexpr auto _WARNING_LOG_COLOR = "#FFEB04", _ERROR_LOG_COLOR = "#FF0000";
} // namespace

void SendLogToIOSService::OnStart() {
    Keep(Timer::Every(_SEND_QUEUE_INTERVAL, [this] { ForwardWaiting(); }));
    Keep(EngineLog::Listen([weak = Weak()](const LogEntry& entry) {
        // The entry is copied and the service held weakly, so a line may arrive after the service
        // has gone and is then dropped.
        MainThread::Run([weak, entry] {
            auto self = weak.lock();
            if (self && self->Context()) self->OnLogged(entry);
        });
    }));
}

void SendLogToIOSService::SendToHost(const std::string& text, const std::string& color) {
    AppBridgeService::IOSDebugLog(text, color);
}

void SendLogToIOSService::OnLogged(LogEntry entry) {
    auto params = Context()->GetModel<GameStartParamsModel>();
    if (params && params->IsOstrelPageCreated().Value()) return;
    if (!entry.text.empty()) _logQueue.push_back(std::move(entry));
    if (_logQueue.size() > MaxWaiting) _logQueue.pop_front();
    ForwardWaiting();
}

void SendLogToIOSService::ForwardWaiting() {
    auto params = Context()->GetModel<GameDynamicParamsModel>();
    if (!params || params->GameState().Value() == EOstrelState::None) return;
    // Starts the count anew in a new frame, however often this runs within one.
    if (std::exchange(_newLogFrame, frame.Number()) != frame.Number()) _newFrameLogCount = 0;
    while (!_logQueue.empty() && _newFrameLogCount < _PER_FRAME_MAX_LOG_COUNT) {
        auto entry = std::move(_logQueue.front());
        // Removed and counted before sending, so a line logged meanwhile finds both up to date.
        _logQueue.pop_front();
        _newFrameLogCount++;
        Forward(entry);
    }
}

void SendLogToIOSService::Forward(const LogEntry& entry) {
    try {
        if (entry.type == LogType::Log) return SendToHost(entry.text, "");
        SendToHost(entry.text + "\n" + entry.trace + "\n",
                   entry.type == LogType::Warning ? _WARNING_LOG_COLOR : _ERROR_LOG_COLOR);
    } catch (const std::exception&) {
        // Logging it would only give another line to forward.
    }
}

} // namespace GameLauncher
