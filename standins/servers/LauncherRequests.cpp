/*
 * Answers the launcher's requests with handlers that the constructor hangs on the game server.
 * They keep references to this object, the user and the server, so all three must live as long as
 * requests can arrive. Emotes and exits are only passed on as events.
 */
#include "standins/servers/LauncherRequests.h"

namespace StandIns {

LauncherRequests::LauncherRequests(GameServer& server, const UserRecord& user) {
    server.On("GET", "/v2/api/game/resource/versions", [this](const ApiRequest& request) {
        // An unknown package is added to the map with its defaults, so the reply has id 1 and an
        // empty url.
        return Json::Object{{"lobby", Json::From(versions["Common"])},
                            {"game", Json::From(versions[request.Text("resourceType")])}};
    });
    server.On("POST", "/v3/api/emote", [this](const ApiRequest& request) {
        emotePosted({request.userId, request.Number("emoteId"), request.Number("roomId"), request.Text("source"),
                     request.Text("type")});
    });
    server.On("POST", "/v3/api/ostrel/exit",
              [this](const ApiRequest& request) { exited(request.userId, request.Text("playMode")); });
    server.On("GET", "/api/user/information/basic",
              [&user](const ApiRequest&) { return Json::Object{{"user", Json::From(user)}}; });
    server.On("GET", "/api/user/backpack", [](const ApiRequest& request) {
        return Json::Object{
            {"type", request.Text("type")}, {"offset", request.Number("offset", 0)}, {"list", Json::Array()}};
    });
    server.On("POST", "/api/user/follows", [&server](const ApiRequest& request) {
        // The values are not used: reading them refuses a request that lacks one, before anything
        // is followed.
        for (auto required : {"playMode", "source", "reasonType"}) request.Text(required);
        auto target = request.Number("targetUserId");
        if (target == request.userId) throw ApiError(ApiError::BadRequest, "Nobody can follow themselves");
        server.accounts.Follow(request.userId, target);
    });
}

} // namespace StandIns
