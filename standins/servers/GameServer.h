#pragma once
#include "engine/server/LoopbackServer.h"
#include "standins/servers/Accounts.h"
#include "standins/servers/ApiRequest.h"
#include "standins/servers/FollowUps.h"
#include "standins/servers/Rooms.h"
#include <deque>

namespace StandIns {

// The game server. It checks headers, token and signature, asks the request's handler and wraps the answer in the
// envelope. What it refuses itself is also logged as a warning. Handlers run on the main thread, with the posted work.
class GameServer {
public:
    explicit GameServer(const WorldSettings& settings);

    // "http://127.0.0.1:PORT".
    std::string Address() const { return http.Address(); }

    // The handler takes a const ApiRequest&, and gives the reply's data (a record, a Json object or nothing) or raises
    // ApiError. It replaces the one before.
    template <class F> void On(const std::string& method, const std::string& path, F handler) {
        Add(method, path, [handler = std::move(handler)](const ApiRequest& request) mutable -> Json {
            using Data = std::decay_t<decltype(handler(request))>;
            if constexpr (std::is_void_v<Data>)
                return handler(request), Json::Object();
            else if constexpr (std::is_constructible_v<Json, Data>)
                return handler(request);
            else
                return Json::From(handler(request));
        });
    }

    // The next `times` requests for the path get this error, without their handler; -1 for all, 0 for none any more.
    void Fail(const std::string& path, ApiError error, int times = 1);
    // The path that is served and ends so: "postcard/send" will do. Raises an Error unless there is just one.
    std::string WholePath(const std::string& end) const;
    // The next good reply carries a new token.
    void RenewToken() { _renewsToken = true; }

    // The server's clock is the device's, and so much ahead.
    void SetClockLead(int64_t milliseconds) { _clockLead = milliseconds; }
    int64_t Now() const;

    // The last few thousand that passed the checks, for one path or for all.
    std::vector<ApiRequest> Requests(std::string_view path = {}) const;
    void ClearRequests() { _requests.clear(); }

    // Requests have no code for Japanese and say English, so the server asks for the user's setting in the app.
    std::function<bool()> userReadsJapanese = [] { return false; };
    // Has the last word on the data of a good reply, if it is set.
    std::function<Json(const Json& data)> edit;
    Accounts accounts;
    FollowUps followUps;
    // The way of its replies through the host, by path: replies.Inject("/v3/api/emote", {.lateSeconds = 15}).
    Deliveries replies;
    Rooms rooms{[this] { return Now(); }};
    // For faults on the wire (late by the wall clock, held, cut, damaged, another answer, gone) and for the requests as
    // they were sent.
    LoopbackServer http;

private:
    using Handler = std::function<Json(const ApiRequest&)>;

    void Add(const std::string& method, const std::string& path, Handler handler);
    ServerReply Serve(const ServerRequest& raw);
    ApiRequest Check(const ServerRequest& raw) const;
    UrlParameters CheckParameters(const ServerRequest& raw) const;
    Json Handle(const ApiRequest& request);
    ServerReply Envelope(int number, const std::string& error, Json data, const std::string& token = {}) const;

    std::string _signingKey;
    std::map<std::pair<std::string, std::string>, std::shared_ptr<Handler>> _handlers;
    std::map<std::string, std::pair<ApiError, int>> _failures;
    std::deque<ApiRequest> _requests;
    int64_t _clockLead = 0;
    bool _renewsToken = false;
};

} // namespace StandIns
