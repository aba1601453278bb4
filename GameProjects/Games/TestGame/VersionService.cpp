#include "TestGame/VersionService.h"
#include "GameLauncher/GameLauncherContext.h"
#include "TestGame/VersionModel.h"
#include "kit/net/HttpService.h"
#include "kits/data/GetResourceVersionsResponse.h"

namespace TestGame {

Task<> VersionService::Refresh() {
    auto model = Context()->GetModel<VersionModel>();
    try {
        auto reply = co_await Launcher::Service<HttpService>()->GET<GetResourceVersionsResponse>(
            "/v2/api/game/resource/versions", {{"resourceType", "TestGame"}}, Token());
        model->Answer.Set("Online, for app " + reply.game.matchedAppVersion);
    } catch (const HttpRequestException&) {
        model->Answer.Set("The server cannot be reached");
    }
}

} // namespace TestGame
