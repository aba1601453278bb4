/*
 * Fetches the lobby's data with one GET per public method, each through the shared template Get,
 * which sends no parameters.
 */
#include "Tovrin/Scripts/GameContext/Service/UserApiService.h"
#include "GameLauncher/GameLauncherContext.h"
#include "kit/net/HttpService.h"

namespace Tovrin {

// The caller's token goes to the request and the service's own is attached to the task, so a
// caller that passes no token is still cancelled with the game.
template <class T> Task<T> UserApiService::Get(const char* path, CancellationToken token) const {
    return Attach(Launcher::Service<HttpService>()->GET<T>(path, HttpParams::None(), token), Token());
}

Task<UserGameResponseData> UserApiService::RequestGetUserGameInfo(CancellationToken token) const {
    return Get<UserGameResponseData>("/v3/api/tovrin/home", token);
}

Task<ResourceResponseData> UserApiService::RequestReourceInfo(CancellationToken token) const {
    return Get<ResourceResponseData>("/v3/api/tovrin/resource", token);
}

Task<NoticeListData> UserApiService::RequestNoticeList(CancellationToken token) const {
    return Get<NoticeListData>("/v3/api/tovrin/notice", token);
}

} // namespace Tovrin
