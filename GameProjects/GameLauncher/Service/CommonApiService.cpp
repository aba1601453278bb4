#include "GameLauncher/Service/CommonApiService.h"
#include "GameLauncher/GameLauncherContext.h"
#include "engine/core/Strings.h"
#include "kit/net/HttpService.h"

namespace GameLauncher {
namespace {
Held<HttpService> Http() { return Launcher::Service<HttpService>(); }
} // namespace

Task<GetResourceVersionsResponse> CommonApiService::GetResourceVersions(std::string resourceType) {
    co_return co_await Http()->GET<GetResourceVersionsResponse>("/v2/api/game/resource/versions",
                                                                {{"resourceType", resourceType}});
}

Task<> CommonApiService::PostEmote(int emoteId, int roomId, std::string gameName, std::string type) {
    co_await Http()->POST("/v3/api/emote",
                          {{"emoteId", emoteId}, {"roomId", roomId}, {"source", ToLower(gameName)}, {"type", type}});
}

Task<> CommonApiService::RequestExitOstrel(std::string gameName) {
    co_await Http()->POST("/v3/api/ostrel/exit", {{"playMode", ToLower(gameName)}});
}

Task<> CommonApiService::RequestUserBackpack(std::string type, int hideZeroItem, int offset) {
    HttpParams params;
    if (hideZeroItem != NotGiven) params["hideZeroItem"] = std::to_string(hideZeroItem);
    if (offset != NotGiven) params["offset"] = std::to_string(offset);
    params["type"] = type;
    co_await Http()->GET("/api/user/backpack", params);
}

} // namespace GameLauncher
