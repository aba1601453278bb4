/*
 * Turns each call into one request through the launcher's HttpService, looked up anew every time;
 * errors pass through to whoever awaits the task.
 */
#include "GameLauncher/Service/CommonApiService.h"
#include "GameLauncher/GameLauncherContext.h"
#include "engine/core/Strings.h"
#include "kit/net/HttpService.h"

namespace GameLauncher {
namespace {
Held<HttpService> Http() { return Launcher::Service<HttpService>(); }
// For requests that name the game in lower case; the resource type keeps the enum's own spelling.
std::string LowerName(EGameName game) { return ToLower(EnumName(game)); }
} // namespace

Task<GetResourceVersionsResponse> CommonApiService::GetResourceVersions(EGameName gameName) {
    co_return co_await Http()->GET<GetResourceVersionsResponse>("/v2/api/game/resource/versions",
                                                                {{"resourceType", EnumName(gameName)}});
}

// The text is taken by value, so it lives in the coroutine for as long as the request does.
Task<> CommonApiService::PostEmote(int emoteId, int roomId, EGameName gameName, std::string type) {
    co_await Http()->POST("/v3/api/emote",
                          {{"emoteId", emoteId}, {"roomId", roomId}, {"source", LowerName(gameName)}, {"type", type}});
}

Task<> CommonApiService::RequestExitOstrel(EGameName gameName) {
    co_await Http()->POST("/v3/api/ostrel/exit", {{"playMode", LowerName(gameName)}});
}

Task<> CommonApiService::RequestUserBackpack(std::string type, int hideZeroItem, int offset) {
    HttpParams params;
    // Only NotGiven (-1) is left out. A 0 is sent, so hideZeroItem 0 with offset -1 gives
    // hideZeroItem and type alone.
    if (hideZeroItem != NotGiven) params["hideZeroItem"] = std::to_string(hideZeroItem);
    if (offset != NotGiven) params["offset"] = std::to_string(offset);
    params["type"] = type;
    co_await Http()->GET("/api/user/backpack", params);
}

} // namespace GameLauncher
