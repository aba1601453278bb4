#include "standins/host/HostRequests.h"
#include "engine/core/Format.h"
#include "engine/core/Numbers.h"
#include "engine/io/Files.h"
#include "engine/io/Random.h"
#include "engine/tasks/Background.h"
#include "standins/host/HostApp.h"
#include "standins/servers/Signature.h"

namespace StandIns {
namespace {

constexpr int NoConnection = 3, TimedOut = 4, NoEnvelope = -4;

Task<> SendThen(WebRequest request, CancellationToken token, std::function<void(WebResponse)> then) {
    then(co_await Web::Send(std::move(request), token));
}

struct Unwrapped {
    HostApiReply reply;
    std::string renewedToken;
    // No server has answered, and the app says so in its own words.
    bool isLost = false;
};

Unwrapped Lost(int number) { return {.reply = {number}, .isLost = true}; }

Unwrapped Unwrap(const WebResponse& response) {
    if (response.result == WebResult::ConnectionError) return Lost(response.timedOut ? TimedOut : NoConnection);

    auto envelope = Json::TryParse(response.body).value_or(Json());
    auto number = ParseInt(envelope["errno"].AsText());
    if (number > 0) return {{*number, envelope["error"].AsText()}};
    if (!number || !envelope["Data"].IsObject()) return Lost(response.Ok() ? NoEnvelope : response.status);

    return {
        {.data = envelope["Data"].Write(), .serverTimeMs = ParseInt64(envelope["serverTimeMs"].AsText()).value_or(0)},
        envelope["authorizeToken"].AsText()};
}

// On a worker, as in an app: a long reply must not hold up the game's frame.
Task<> UnwrapThen(WebResponse response, CancellationToken token, std::function<void(Unwrapped)> then) {
    then(co_await Attach(RunInBackground([response = std::move(response)] { return Unwrap(response); }), token));
}

} // namespace

const std::string& HostRequests::Token() {
    auto& accounts = _host.server.accounts;
    int64_t userId = _host.settings.user.userId;
    if (accounts.UserOf(_token) != userId) _token = accounts.NewToken(userId);
    return _token;
}

void HostRequests::Ask(HostApiRequest request, std::function<void(HostApiReply)> then) {
    auto now = _host.server.Now() / 1000;
    auto form = Url::WriteQuery(Signed(request.parameters, now, _host.settings.SigningKey()));
    WebRequest web{.url = (request.host.empty() ? _host.server.Address() : request.host) + request.path,
                   .method = request.method,
                   .headers = request.commonHeaders ? CommonHeaders(now) : WebHeaders(),
                   .body = form,
                   .contentType = form.empty() ? "" : "application/x-www-form-urlencoded"};
    if (request.method == "GET" && !form.empty()) web.url += '?' + form;
    for (auto& [name, value] : request.headers) web.headers[name] = value;
    auto id = web.headers[FollowUps::RequestIdHeader] = Format("{}", ++_lastRequest);
    auto arrive = [this, then = std::move(then)](Unwrapped unwrapped) {
        if (!unwrapped.renewedToken.empty()) _token = unwrapped.renewedToken;
        if (unwrapped.isLost)
            unwrapped.reply.error = unwrapped.reply.number == NoConnection
                                        ? _host.Say("No network connection", "当前无网络")
                                        : _host.Say("The network is busy. Try again later", "网络繁忙，请稍后试试吧");
        then(std::move(unwrapped.reply));
    };
    auto answer = [this, id, arrive, path = request.path](const Unwrapped& unwrapped) {
        // No server knows that its reply is late on the way, so the messages overtake it.
        _host.server.followUps.OnReplyArrived(id);
        _host.server.replies.Send({path}, [=](bool damaged) { arrive(damaged ? Lost(TimedOut) : unwrapped); });
    };
    Fetch(std::move(web), [answer, token = _alive.Token()](WebResponse response) {
        Forget(UnwrapThen(std::move(response), token, answer));
    });
}

void HostRequests::Fetch(WebRequest request, std::function<void(WebResponse)> then) {
    request.stallSeconds = timeoutSeconds;
    Forget(SendThen(std::move(request), _alive.Token(), std::move(then)));
}

void HostRequests::Download(const std::string& url, const std::string& path, std::function<void(bool)> then) {
    auto draft = Format("{}.{}.download", path, NewUuid());
    auto removeDraft = std::make_shared<Subscription>([draft] { Guard([&] { Files::Delete(draft); }); });
    Fetch({.url = url, .toFile = draft, .mostBytes = MostFileBytes}, [=](WebResponse response) {
        bool done = response.Ok() && Guard([&] { Files::Move(draft, path); });
        removeDraft->Dispose();
        then(done);
    });
}

WebHeaders HostRequests::CommonHeaders(int64_t unixSeconds) {
    return {{"authorize-token", Token()},
            {"app-version", "3.0.0"},
            {"cli-app-lang", _host.language.Value() == HostLanguage::Japanese ? "en-US" : _host.LanguageCode()},
            {"cli-os", "android"},
            {"x-quon-date", Format("{}", unixSeconds)},
            {"x-Debug-Userid", Format("{}", _host.settings.user.userId)}};
}

} // namespace StandIns
