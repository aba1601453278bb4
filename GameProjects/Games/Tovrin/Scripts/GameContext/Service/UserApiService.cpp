#include "Tovrin/Scripts/GameContext/Service/UserApiService.h"
#include "GameLauncher/GameLauncherContext.h"
#include "kit/net/HttpService.h"

namespace Tovrin {

template <class T> Task<T> UserApiService::Get(const char* path) const {
    return Attach(Launcher::Service<HttpService>()->GET<T>(path), Token());
}

Task<UserGameResponseData> UserApiService::RequestGetUserGameInfo() const {
    return Get<UserGameResponseData>("/v3/api/tovrin/home");
}

Task<ResourceResponseData> UserApiService::RequestReourceInfo() const {
    return Get<ResourceResponseData>("/v3/api/tovrin/resource");
}

Task<NoticeListData> UserApiService::RequestNoticeList() const { return Get<NoticeListData>("/v3/api/tovrin/notice"); }

} // namespace Tovrin
