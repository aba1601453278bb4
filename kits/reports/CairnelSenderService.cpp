#include "kits/reports/CairnelSenderService.h"
#include "engine/io/Application.h"
#include "engine/io/Files.h"
#include "engine/io/Paths.h"
#include "engine/io/SystemClock.h"
#include "engine/io/Web.h"
#include "engine/tasks/MainThread.h"
#include "engine/tasks/Wait.h"
#include "foundation/Log.h"
#include "kit/bridge/app/AppBridge.h"
#include <algorithm>

namespace Kesto::Kit::Cairnel {
namespace {

constexpr auto Tag = "CairnelSenderService LogTag";
constexpr int Tries = 3;
constexpr double SecondsBetweenTries = 1, TimeoutSeconds = 15;

Json AsObject(Json details) {
    if (details.IsObject()) return details;
    if (details.IsText())
        if (auto parsed = Json::TryParse(details.AsText()); parsed && parsed->IsObject()) return *parsed;
    return Json::Object{{"details", std::move(details)}};
}

void AppendBounded(std::deque<Held<EventReportData>>& queue, Held<EventReportData> report, size_t limit) {
    queue.push_back(std::move(report));
    if (queue.size() > limit) queue.pop_front();
}

// A file that cannot be read is logged and deleted.
template <class T>
std::optional<std::vector<T>> ReadCacheFile(const std::string& path, const char* readMark, const char* deleteMark) {
    if (!Files::Exists(path)) return std::nullopt;
    try {
        return ReadJson<std::vector<T>>(Files::ReadText(path));
    } catch (const Error& error) {
        Log::Error(Tag, "读取本地缓存日志队列失败   path：" + path + readMark + error.what());
    }
    try {
        Files::Delete(path);
    } catch (const FileError& error) {
        Log::Error(Tag, "删除本地异常日志失败   path：" + path + deleteMark + error.what());
    }
    return std::nullopt;
}

} // namespace

void CairnelSenderService::SetLogServerUrl(std::string url) {
    _logServerUrl = std::move(url);
    SubmitEventReportToServer();
}

void CairnelSenderService::SetGameInfo(std::string gameName, std::string codeVersion, std::string commonResVersion,
                                       std::string gameResVersion, int64_t userId, std::string environment) {
    _game = {gameName, codeVersion, commonResVersion, gameResVersion, userId, environment};
}

CairnelSenderService& CairnelSenderService::SetSaveCacheRootPath(const std::string& root) {
    if (std::exchange(_hasReadCaches, true)) return *this;
    auto folder = root.empty() ? Application::DataFolder() : root;
    if (auto reports = ReadCacheFile<EventReportData>(Paths::Join(folder, "sfrdp"), ":    InfoMsg: ", ";    InfoMsg: "))
        for (auto& report : *reports) Enqueue(std::make_shared<EventReportData>(std::move(report)));
    if (auto events = ReadCacheFile<EventData>(Paths::Join(folder, "scep"), ";    InfoMsg:", ";    InfoMsg:"))
        _cachedEvents.emplace(NewReport()).events = *std::move(events);
    return *this;
}

Held<EventReportData> CairnelSenderService::Report(std::string eventName, Json details, bool isReportByApp) {
    details = AsObject(std::move(details));
    details.Set("infoExtra", Json::From(_game));
    if (isReportByApp && _isBridge) {
        // What the bridge logs meanwhile must not be handed to it in turn.
        if (std::exchange(_isForwarding, true)) return nullptr;
        Subscription forwarded([this] { _isForwarding = false; });
        AppBridge::AppBridge::ReportCairnel(details.Write(JsonStyle::Indented));
        return nullptr;
    }
    auto report = std::make_shared<EventReportData>(NewReport());
    report->AddEventData({std::move(eventName), SystemClock::UnixMilliseconds(), std::move(details)});
    return Enqueue(report) ? report : nullptr;
}

Held<EventReportData> CairnelSenderService::ReportLog(Json details, bool isReportByApp) {
    return Report(EnumName(EventType::OstrelLog), std::move(details), isReportByApp);
}

Held<EventReportData> CairnelSenderService::ReportTrack(Json details, bool isReportByApp) {
    return Report(EnumName(EventType::OstrelTrack), std::move(details), isReportByApp);
}

void CairnelSenderService::OstrelErrorListener(const LogEntry& entry) {
    if (entry.type != LogType::Error && entry.type != LogType::Exception) return;
    auto name = EnumName(EventType::OstrelErrorOrException);
    if (_isBridge && !IsNewToHost(entry)) return;
    Json condition = entry.text, stackTrace = entry.trace;
    for (auto& report : _waiting) {
        for (auto& [event, time, details] : report->events) {
            if (event != name || details["condition"] != condition || details["stackTrace"] != stackTrace) continue;
            details.Set("logCount", details["logCount"].As<int64_t>() + 1);
            return;
        }
    }
    Report(name, Json::Object{{"logType", EnumName(entry.type)},
                              {"condition", condition},
                              {"stackTrace", stackTrace},
                              {"logCount", 1}});
}

bool CairnelSenderService::IsNewToHost(const LogEntry& entry) {
    constexpr size_t Remembered = 100;
    auto key = entry.text + "|" + entry.trace;
    if (std::ranges::count(_forwardedErrors, key)) return false;
    _forwardedErrors.push_back(std::move(key));
    if (_forwardedErrors.size() > Remembered) _forwardedErrors.pop_front();
    return true;
}

void CairnelSenderService::OnStart() {
    _device = Device::Facts();
    _lifetime.Renew();
    _listening += Log::InfoEvent.Subscribe([this](const std::string& tag, const std::string& message) {
        ReportOnMainThread([=](auto& self) { self.ReportLog(Json::Object{{"tag", tag}, {"message", message}}); });
    });
    _listening += EngineLog::Listen([this](const LogEntry& entry) {
        ReportOnMainThread([entry](auto& self) { self.OstrelErrorListener(entry); });
    });
}

void CairnelSenderService::OnDestroy() {
    _listening.Dispose();
    _lifetime.Cancel();
    _waiting.clear();
    _failed.clear();
    _cachedEvents.reset();
}

void CairnelSenderService::ReportOnMainThread(std::function<void(CairnelSenderService&)> report) {
    MainThread::Run([weak = weak_from_this(), report = std::move(report)] {
        auto self = std::static_pointer_cast<CairnelSenderService>(weak.lock());
        if (self && !self->_lifetime.IsCancelled()) report(*self);
    });
}

EventReportData CairnelSenderService::NewReport() const {
    auto platform = Application::Platform();
    return {.clientOs = platform == RuntimePlatform::IOS ? "iOS" : EnumName(platform),
            .clientOsVersion = _device.operatingSystem,
            .clientModel = _device.model,
            .service = "Tarsel",
            .gameName = _game.gameName,
            .codeVersion = _game.codeVersion,
            .deviceId = _device.uniqueId,
            .environment = _game.env};
}

bool CairnelSenderService::Enqueue(Held<EventReportData> report) {
    if (report->gameName.empty() || report->codeVersion.empty()) return false;
    AppendBounded(_waiting, std::move(report), MaxWaitingReports);
    SubmitEventReportToServer();
    return true;
}

void CairnelSenderService::SubmitEventReportToServer() {
    if (_isSubmitingToServer || _logServerUrl.empty()) return;
    Forget(EventReportToServer(_lifetime.Token()));
}

Task<> CairnelSenderService::EventReportToServer(CancellationToken token) {
    _isSubmitingToServer = true;
    Subscription ended([this] { _isSubmitingToServer = false; });
    while (!_waiting.empty() && !_logServerUrl.empty()) {
        auto report = std::move(_waiting.front());
        _waiting.pop_front();
        if (!co_await SendToServer(report, token)) AppendBounded(_failed, report, MaxFailedReports);
    }
}

Task<bool> CairnelSenderService::SendToServer(Held<EventReportData> report, CancellationToken token) {
    WebRequest request{.url = _logServerUrl,
                       .method = "POST",
                       .body = WriteJson(*report),
                       .contentType = "application/json",
                       .timeoutSeconds = TimeoutSeconds};
    for (int tried = 1;; tried++) {
        if ((co_await Web::Send(request, token)).Ok()) co_return true;
        if (tried == Tries) co_return false;
        co_await Attach(Wait::Seconds(SecondsBetweenTries, token), token);
    }
}

} // namespace Kesto::Kit::Cairnel
