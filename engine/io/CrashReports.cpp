/*
 * Turns logged errors, captured events and the end of the process into JSON reports and posts them
 * to a server. A report passes through the hook, is joined with the scope, and goes into
 * WaitingReports, which writes it to disk before Flush sends it. Fatal ends take another way:
 * LastWords gets the path of a crash file, which the next launch's WaitingReports moves in among
 * the others. The one Reporter lives from Start to the frame's reset, and the public functions do
 * nothing without it.
 */
#include "engine/io/CrashReports.h"
#include "engine/core/EngineLog.h"
#include "engine/core/Format.h"
#include "engine/core/Numbers.h"
#include "engine/core/Shared.h"
#include "engine/io/Application.h"
#include "engine/io/Files.h"
#include "engine/io/LastWords.h"
#include "engine/io/OnNextReset.h"
#include "engine/io/Paths.h"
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
    // Overwrites what Json::From wrote for the level with its name.
    if (event.level) content.Set("level", EnumName(*event.level));
    return Body(scope, "event", std::move(content));
}

// Sending a report again that the server has refused would only hold up the others.
bool IsWorthAnotherTry(const WebResponse& response) {
    // A 503 or a 429 keeps the report for later; a 400 gives it up.
    return !response.Ok() && (response.status < 400 || response.status >= 500 || response.status == 429);
}

// A failure to keep reports is no error, for that would be reported and fail again.
void KeepQuietly(const std::function<void()>& change) {
    try {
        change();
    } catch (const FileError& error) {
        // A warning, because OnLogged passes on errors and exceptions; an error here would become
        // a new report to be kept.
        EngineLog::Warning(error.what());
    }
}

// The reports that wait, each in a file of its own from when it is made until it is delivered. So neither a kill nor a
// crash at any time loses one, or sends it twice.
class WaitingReports {
public:
    // The crash, if there is one, is the newest.
    WaitingReports(std::string folder, const std::string& crashPath) : _folder(std::move(folder)) {
        for (auto& path : Files::List(_folder, "[0-9]*")) Take(path);
        if (!Files::Exists(crashPath)) return;
        auto path = NextPath();
        // Moving the file, rather than reading it in place, keeps the next launch from taking the
        // same crash again.
        KeepQuietly([&] { Files::Move(crashPath, path); });
        Take(path);
    }

    bool Empty() const { return _reports.empty(); }
    const std::string& Front() const { return _reports.front().body; }
    void Add(std::string body) {
        // The report enters the queue before it is written, so it can still be sent when the disk
        // refuses it.
        _reports.push_back({NextPath(), std::move(body)});
        KeepQuietly([&] { Files::WritePrivate(_reports.back().path, _reports.back().body); });
        while (_reports.size() > CrashReports::MaxWaiting) RemoveFront();
    }
    void RemoveFront() {
        // Needs a report in the queue. Add calls it just after a push, Flush after comparing the
        // front.
        KeepQuietly([&] { Files::Delete(_reports.front().path); });
        _reports.pop_front();
    }

private:
    struct Report {
        std::string path, body;
    };

    void Take(const std::string& path) {
        // New numbers go on from the last file taken: after "000000000012" comes 13. A name that
        // is no number leaves the count as it was.
        _lastNumber = ParseInt64(Paths::Name(path)).value_or(_lastNumber);
        KeepQuietly([&] { _reports.push_back({path, Files::Read(path)}); });
    }
    // They sort as they were made.
    std::string NextPath() { return Format("{}/{:012}", _folder, ++_lastNumber); }

    std::string _folder;
    std::deque<Report> _reports;
    int64_t _lastNumber = 0;
};

class Reporter : public Shared {
public:
    explicit Reporter(CrashOptions options) : _options(std::move(options)) { PrepareForSignals(); }

    void ConfigureScope(const std::function<void(CrashScope&)>& configure) {
        // The function changes a copy, with the mutex free, so it may itself capture something,
        // which locks the mutex to read the scope. The Subscription stores the copy when this
        // method is left, even by an exception.
        auto scope = Scope();
        Subscription keep([&] {
            std::lock_guard lock(_scopeMutex);
            _scope = scope;
            PrepareForSignals();
        });
        configure(scope);
    }

    void Capture(CrashEvent event, const std::optional<CrashScope>& scope) {
        // The hook runs first; if it returns nothing, no report is made or written.
        if (auto kept = Hooked(_options.beforeSend, std::move(event))) Send(Body(scope ? *scope : Scope(), *kept));
    }

    void Capture(CrashTransaction transaction) {
        if (auto kept = Hooked(_options.beforeSendTransaction, std::move(transaction)))
            Send(Body(Scope(), "transaction", Json::From(*kept)));
    }

    Task<> Flush() {
        // One loop sends at a time. A report added meanwhile needs no second loop, since the
        // running one looks again after each delivery. Shutdown is tested first, so that an early
        // return does not leave the flag set.
        if (frame.ShuttingDown() || std::exchange(_isSending, true)) co_return;
        // Made after the test above, or a call that returns there would clear the flag of the loop
        // still at work.
        Subscription ended([this] { _isSending = false; });
        while (!_waiting.Empty()) {
            // A copy, because Add may remove the front while the request is under way.
            auto body = _waiting.Front();
            auto response = co_await Web::Send({.url = _options.url,
                                                .method = "POST",
                                                .body = body,
                                                .contentType = "application/json",
                                                .timeoutSeconds = TimeoutSeconds});
            // The report stays in front, and the next Send or Flush begins with it again.
            if (IsWorthAnotherTry(response)) co_return;
            // Newer ones may have pushed it out meanwhile.
            if (_waiting.Front() == body) _waiting.RemoveFront();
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
        _waiting.Add(std::move(body));
        Forget(Flush());
    }

    void PrepareForSignals() {
        // The text is written ahead, since a signal handler cannot safely build JSON. It holds the
        // scope of this moment, so each change of scope must come back here. Reads _scope
        // directly: ConfigureScope already holds the mutex, and Scope would lock it a second time.
        _lastWords.Prepare(Body(_scope, {.level = CrashLevel::Fatal, .message = "A fatal signal ended the process"}));
    }

    std::string DescribeUncaught(const std::exception_ptr& error) {
        auto kept =
            Hooked<CrashEvent>(_options.beforeSend, {.level = CrashLevel::Fatal, .error = CrashError{Describe(error)}});
        return kept ? Body(Scope(), *kept) : "";
    }

    const CrashOptions _options;
    // The order of these members counts: _waiting and _lastWords both need this path, and _waiting
    // must pick up the previous crash before _lastWords is given the same file.
    const std::string _crashPath = Application::DataFolder() + "/last-crash.json";
    std::mutex _scopeMutex;
    CrashScope _scope;
    WaitingReports _waiting{Application::DataFolder() + "/unsent-reports", _crashPath};
    bool _isSending = false;
    LastWords _lastWords{_crashPath, [this](auto& error) { return DescribeUncaught(error); }};
};

std::shared_ptr<Reporter> reporter;

void OnLogged(const LogEntry& entry) {
    if (entry.type != LogType::Error && entry.type != LogType::Exception) return;
    // The log may call from any thread, so the entry's texts are copied and handed to the main
    // thread. If the reset comes first, Capture finds no reporter and does nothing.
    MainThread::Run(
        [error = CrashError{entry.text, entry.trace}] { Capture({.level = CrashLevel::Error, .error = error}); });
}

} // namespace

void Start(CrashOptions options) {
    // A second Start before the reset changes nothing, not even the options.
    if (reporter || !options.enabled || options.url.empty()) return;
    reporter = std::make_shared<Reporter>(std::move(options));
    auto running = std::make_shared<Subscriptions>();
    *running += EngineLog::Listen(OnLogged);
    OnNextReset([running] {
        // Listening ends before the reporter goes.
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
