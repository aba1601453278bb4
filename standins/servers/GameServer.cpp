/*
 * Takes every HTTP request through one path: Serve has Check validate it, Handle record it and
 * call its handler, and Envelope wrap the result. Whatever raises an ApiError on the way ends in
 * the same envelope with an error number. While the handler runs, followUps knows the request's
 * id, so actions scheduled there can wait for that reply.
 */
#include "standins/servers/GameServer.h"
#include "engine/core/EngineLog.h"
#include "engine/core/Format.h"
#include "engine/core/Numbers.h"
#include "engine/io/SystemClock.h"
#include "standins/servers/Signature.h"
#include <algorithm>

namespace StandIns {
namespace {

constexpr size_t RememberedRequests = 4000;

void Require(bool holds, int number, std::string_view complaint) {
    if (!holds) throw ApiError(number, std::string(complaint));
}

std::string HeaderAmong(const ServerRequest& raw, std::string_view name, std::initializer_list<std::string_view> good) {
    auto value = raw.Header(name);
    Require(std::ranges::count(good, value), ApiError::BadRequest, Format("The header {} is \"{}\"", name, value));
    return value;
}

} // namespace

GameServer::GameServer(const WorldSettings& settings)
    : accounts(settings.tokenKey), _signingKey(settings.SigningKey()) {
    http.OnMainThread("*", "*", [this](const ServerRequest& raw) { return Serve(raw); });
}

void GameServer::Add(const std::string& method, const std::string& path, Handler handler) {
    _handlers[{method, path}] = std::make_shared<Handler>(std::move(handler));
}

void GameServer::Fail(const std::string& path, ApiError error, int times) {
    _failures.insert_or_assign(path, std::pair(std::move(error), times));
}

std::string GameServer::WholePath(const std::string& end) const {
    std::set<std::string> paths;
    for (auto& [request, handler] : _handlers) {
        // An exact match wins at once, even if other paths end the same way. Otherwise the end
        // must follow a slash, so "send" does not find "/card/resend".
        if (request.second == end) return end;
        if (request.second.ends_with("/" + end)) paths.insert(request.second);
    }
    if (paths.empty()) throw Error(Format("The game server has no request {}", end));
    // The set is sorted and holds a path once even if several methods serve it; the message names
    // only the first and last.
    if (paths.size() > 1) throw Error(Format("{} may be {} or {}", end, *paths.begin(), *paths.rbegin()));
    return *paths.begin();
}

int64_t GameServer::Now() const { return SystemClock::UnixMilliseconds() + _clockLead; }

std::vector<ApiRequest> GameServer::Requests(std::string_view path) const {
    std::vector<ApiRequest> found;
    for (auto& request : _requests)
        if (path.empty() || request.path == path) found.push_back(request);
    return found;
}

ServerReply GameServer::Serve(const ServerRequest& raw) {
    try {
        auto request = Check(raw);
        auto answering = followUps.Answering(raw.Header(FollowUps::RequestIdHeader));
        auto data = Handle(request);
        if (edit) data = edit(data);
        // The flag is taken only here, after the handler and edit have succeeded, so a failed
        // request leaves the new token for the next good reply.
        return Envelope(0, "", std::move(data),
                        std::exchange(_renewsToken, false) ? accounts.NewToken(request.userId) : "");
    } catch (const ApiError& error) {
        // Numbers from 400 to 404 also become the HTTP status and are logged, even when a handler
        // raised them. Any other number, such as 1001, is told only in the envelope.
        bool refused = error.number >= ApiError::BadRequest && error.number <= ApiError::NotFound;
        if (refused)
            EngineLog::Warning(Format("The game server refused {} {}: {}", raw.method, raw.path, error.what()));
        auto reply = Envelope(error.number, error.what(), error.data);
        if (refused) reply.status = error.number;
        return reply;
    }
}

ApiRequest GameServer::Check(const ServerRequest& raw) const {
    ApiRequest request{.method = raw.method, .path = raw.path};
    HeaderAmong(raw, "app-version", {"3.0.0"});
    request.language = HeaderAmong(raw, "cli-app-lang", {"zh-CN", "zh-HK", "zh-TW", "en-US", "ko-KR"});
    // Must come after the header check, which does not accept "ja-JP" from the wire.
    if (request.language == "en-US" && userReadsJapanese()) request.language = "ja-JP";
    request.throughHost = HeaderAmong(raw, "cli-os", {"web", "android"}) == "android";
    // An empty optional compares as less than 0, so a missing or unreadable time is refused too.
    Require(ParseInt64(raw.Header("x-quon-date")) >= 0, ApiError::BadRequest, "The header x-quon-date is no time");

    auto user = accounts.UserOf(raw.Header("authorize-token"));
    Require(user.has_value(), ApiError::BadToken, "The token is missing, forged or expired");
    Require(ParseInt64(raw.Header("x-Debug-Userid")) == user, ApiError::BadToken, "The token is another user's");
    request.userId = *user;
    request.parameters = CheckParameters(raw);
    return request;
}

UrlParameters GameServer::CheckParameters(const ServerRequest& raw) const {
    Require(raw.body.empty() || raw.Header("Content-Type") == "application/x-www-form-urlencoded", ApiError::BadRequest,
            "The body is no form");
    auto form = Verified(Url::ReadQuery(raw.body), _signingKey);
    Require(form.has_value(), ApiError::BadSignature, "The signature of the form is wrong");

    auto query = Verified(Url::ReadQuery(raw.query), _signingKey);
    Require(query.has_value(), ApiError::BadSignature, "The signature of the query is wrong");
    // A GET must carry the same parameters in query and body; other methods must leave the query
    // empty.
    Require(raw.method == "GET" ? query == form : query->empty(), ApiError::BadRequest,
            "Parameters belong in the form, and for GET in the query as well");
    return *form;
}

Json GameServer::Handle(const ApiRequest& request) {
    // Recorded before the failure and handler lookups, so Requests also shows those that fail
    // there.
    _requests.push_back(request);
    if (_requests.size() > RememberedRequests) _requests.pop_front();

    if (auto failure = _failures.find(request.path); failure != _failures.end()) {
        auto& [error, times] = failure->second;
        // With times 1, this request fails and leaves 0, so the next one passes. With -1 nothing
        // is counted down and all fail.
        bool fails = times != 0;
        if (times > 0) --times;
        if (fails) throw error;
    }
    auto found = _handlers.find({request.method, request.path});
    Require(found != _handlers.end(), ApiError::NotFound, "There is no such request");
    // The copied pointer keeps the handler alive if it replaces itself through On while it runs.
    auto handler = found->second;
    return (*handler)(request);
}

ServerReply GameServer::Envelope(int number, const std::string& error, Json data, const std::string& token) const {
    // Read once, so that both time fields agree: 5999 ms gives a serverTime of 5.
    auto now = Now();
    Json envelope = Json::Object{{"errno", number},     {"error", error},          {"serverTime", now / 1000},
                                 {"serverTimeMs", now}, {"authorizeToken", token}, {"clientIp", "127.0.0.1"}};
    // Not in the list above, which would copy it.
    envelope.Set("Data", std::move(data));
    return {.body = envelope.Write(), .contentType = "application/json"};
}

} // namespace StandIns
