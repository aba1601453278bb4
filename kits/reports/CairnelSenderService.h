#pragma once
#include "engine/core/EngineLog.h"
#include "engine/io/Device.h"
#include "engine/tasks/Cancellation.h"
#include "framework/mvs/ContextItem.h"
#include "kits/reports/EventReportData.h"
#include <deque>

namespace Kesto::Kit::Cairnel {

// Turns tracking events, informational log lines and the engine's errors into reports, one for each, and posts them
// to the report server one after the other, with three tries. Main thread only; lines of other threads are handed over.
class CairnelSenderService : public Orbel::Kit::MVS::BaseService {
public:
    // While the server is away or not set, the oldest reports beyond these numbers are dropped.
    static constexpr size_t MaxWaitingReports = 1000, MaxFailedReports = 100;

    // Nothing is posted until there is one.
    void SetLogServerUrl(std::string url);
    // Hands reports to the host app instead, where their callers allow it.
    void SetIsBridge(bool isBridge) { _isBridge = isBridge; }
    // Goes into every later report. While the game's name or code version is empty, none is queued.
    void SetGameInfo(std::string gameName, std::string codeVersion, std::string commonResVersion,
                     std::string gameResVersion, int64_t userId, std::string environment);
    // The first call reads the cache files in that folder, or in the data folder if it is empty.
    CairnelSenderService& SetSaveCacheRootPath(const std::string& root);

    // The details are an object or its text; anything else travels as {"details": ...}. They give the report if one
    // was queued.
    Held<EventReportData> Report(std::string eventName, Json details, bool isReportByApp = true);
    Held<EventReportData> ReportLog(Json details, bool isReportByApp = true);
    Held<EventReportData> ReportTrack(Json details, bool isReportByApp = true);

    // Reports errors and exceptions. One that is still waiting is only counted again.
    void OstrelErrorListener(const LogEntry& entry);

    const std::deque<Held<EventReportData>>& WaitingReports() const { return _waiting; }
    // The reports that have failed three tries; they are not sent again.
    const std::deque<Held<EventReportData>>& FailedReports() const { return _failed; }
    // The events of the cached-events file, which are not sent either.
    const std::optional<EventReportData>& CachedEvents() const { return _cachedEvents; }

protected:
    void OnStart() override;
    void OnDestroy() override;

private:
    struct GameInfo {
        std::string gameName = "Unknown", codeVersion = "Unknown", commonResVersion = "Unknown",
                    gameResVersion = "Unknown";
        int64_t userId = 0;
        std::string env = "Unknown";
        FIELDS(gameName, codeVersion, commonResVersion, gameResVersion, userId, env)
    };

    void ReportOnMainThread(std::function<void(CairnelSenderService&)> report);
    EventReportData NewReport() const;
    bool IsNewToHost(const LogEntry& entry);
    bool Enqueue(Held<EventReportData> report);
    void SubmitEventReportToServer();
    Task<> EventReportToServer(CancellationToken token);
    Task<bool> SendToServer(Held<EventReportData> report, CancellationToken token);

    DeviceFacts _device;
    GameInfo _game;
    std::string _logServerUrl;
    bool _isBridge = false, _isForwarding = false, _isSubmitingToServer = false, _hasReadCaches = false;
    std::deque<Held<EventReportData>> _waiting, _failed;
    // The latest that were handed to the host.
    std::deque<std::string> _forwardedErrors;
    std::optional<EventReportData> _cachedEvents;
    CancellationSource _lifetime;
    Subscriptions _listening;
};

} // namespace Kesto::Kit::Cairnel
