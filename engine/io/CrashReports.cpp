#include "engine/io/CrashReports.h"
#include "engine/core/EngineLog.h"
#include "engine/core/Shared.h"
#include "engine/io/Application.h"
#include "engine/io/Files.h"
#include "engine/io/LastWords.h"
#include "engine/io/OnNextReset.h"
#include "engine/io/SystemClock.h"
#include "engine/io/Web.h"
#include "engine/tasks/Frame.h"
#include "engine/tasks/MainThread.h"
#include <deque>
#include <mutex>

namespace Engine::CrashReports {

namespace {

constexpr double TimeoutSeconds = 15;

std::string Body(const CrashScope& scope, std::string kind, Json content) {
    return Json(Json::Object{{"time", SystemClock::UnixMilliseconds()}, {"scope", Json::From(scope)}, {kind, content}})
        .Write();
}

std::string Body(const CrashScope& scope, const CrashEvent& event) {
    auto content = Json::From(event);
    if (event.level) content.Set("level", EnumName(*event.level));
    return Body(scope, "event", std::move(content));
}

// Sending a report again that the server has refused would only hold up the others.
bool IsWorthAnotherTry(const WebResponse& response) {
    return !response.Ok() && (response.status < 400 || response.status >= 500 || response.status == 429);
}

class Reporter : public Shared {
public:
    explicit Reporter(CrashOptions options) : _options(std::move(options)) {
        TakeStored();
        PrepareForSignals();
    }

    void StoreWaiting() {
        if (_waiting.empty()) return;
        Guard([&] { Files::WritePrivate(_storePath, WriteJson(std::vector(_waiting.begin(), _waiting.end()))); });
    }

    void ConfigureScope(const std::function<void(CrashScope&)>& configure) {
        auto scope = Scope();
        Subscription keep([&] {
            std::lock_guard lock(_scopeMutex);
            _scope = scope;
            PrepareForSignals();
        });
        configure(scope);
    }

    void Capture(CrashEvent event, const std::optional<CrashScope>& scope) {
        if (auto kept = Hooked(_options.beforeSend, std::move(event))) Send(Body(scope ? *scope : Scope(), *kept));
    }

    void Capture(CrashTransaction transaction) {
        if (auto kept = Hooked(_options.beforeSendTransaction, std::move(transaction)))
            Send(Body(Scope(), "transaction", Json::From(*kept)));
    }

    Task<> Flush() {
        if (frame.ShuttingDown() || std::exchange(_isSending, true)) co_return;
        Subscription ended([this] { _isSending = false; });
        while (!_waiting.empty()) {
            auto body = _waiting.front();
            auto response = co_await Web::Send({.url = _options.url,
                                                .method = "POST",
                                                .body = body,
                                                .contentType = "application/json",
                                                .timeoutSeconds = TimeoutSeconds});
            if (IsWorthAnotherTry(response)) co_return;
            // Newer ones may have pushed it out meanwhile.
            if (_waiting.front() == body) _waiting.pop_front();
        }
    }

private:
    template <class T> static std::optional<T> Hooked(const CrashHook<T>& hook, T item) {
        return hook ? hook(std::move(item)) : std::optional(std::move(item));
    }

    CrashScope Scope() {
        std::lock_guard lock(_scopeMutex);
        return _scope;
    }

    void Send(std::string body) {
        _waiting.push_back(std::move(body));
        while (_waiting.size() > MaxWaiting) _waiting.pop_front();
        Forget(Flush());
    }

    void TakeStored() {
        Guard([&] {
            auto stored = Files::TryRead(_storePath), crash = Files::TryRead(_crashPath);
            Files::Delete(_storePath);
            Files::Delete(_crashPath);
            if (crash && !crash->empty()) _waiting.push_back(*crash);
            if (!stored) return;
            auto bodies = ReadJson<std::vector<std::string>>(*stored);
            _waiting.insert(_waiting.begin(), bodies.begin(), bodies.end());
        });
    }

    void PrepareForSignals() {
        _lastWords.Prepare(Body(_scope, {.level = CrashLevel::Fatal, .message = "A fatal signal ended the process"}));
    }

    std::string DescribeUncaught(const std::exception_ptr& error) {
        auto kept =
            Hooked<CrashEvent>(_options.beforeSend, {.level = CrashLevel::Fatal, .error = CrashError{Describe(error)}});
        return kept ? Body(Scope(), *kept) : "";
    }

    const CrashOptions _options;
    const std::string _storePath = Application::DataFolder() + "/unsent-reports.json",
                      _crashPath = Application::DataFolder() + "/last-crash.json";
    std::mutex _scopeMutex;
    CrashScope _scope;
    std::deque<std::string> _waiting;
    bool _isSending = false;
    LastWords _lastWords{_crashPath, [this](auto& error) { return DescribeUncaught(error); }};
};

std::shared_ptr<Reporter> reporter;

void OnLogged(const LogEntry& entry) {
    if (entry.type != LogType::Error && entry.type != LogType::Exception) return;
    MainThread::Run(
        [error = CrashError{entry.text, entry.trace}] { Capture({.level = CrashLevel::Error, .error = error}); });
}

} // namespace

void Start(CrashOptions options) {
    if (reporter || !options.enabled || options.url.empty()) return;
    reporter = std::make_shared<Reporter>(std::move(options));
    auto running = std::make_shared<Subscriptions>();
    *running += EngineLog::Listen(OnLogged);
    *running += frame.At(Stage::Quit).Subscribe([] { reporter->StoreWaiting(); });
    OnNextReset([running] {
        running->Dispose();
        reporter.reset();
    });
}

void ConfigureScope(const std::function<void(CrashScope&)>& configure) {
    if (reporter) reporter->ConfigureScope(configure);
}

void Capture(CrashEvent event, const std::optional<CrashScope>& scope) {
    if (reporter) reporter->Capture(std::move(event), scope);
}

void CaptureTransaction(CrashTransaction transaction) {
    if (reporter) reporter->Capture(std::move(transaction));
}

void Flush() {
    if (reporter) Forget(reporter->Flush());
}

} // namespace Engine::CrashReports
