/*
 * Asks the server for one value and keeps a line of text about the attempt in VersionModel: first
 * that it is asking, then the matched app version, or that the server can't be reached. Errors
 * other than HttpRequestException go on to whoever awaits the task.
 */
#include "TestGame/VersionService.h"
#include "GameLauncher/GameLauncherContext.h"
#include "TestGame/Game.h"
#include "TestGame/LanguageKey.h"
#include "TestGame/VersionModel.h"
#include "kit/net/HttpService.h"
#include "kits/data/GetResourceVersionsResponse.h"

namespace TestGame {

Task<> VersionService::Refresh() {
    auto model = Context()->GetModel<VersionModel>();
    model->Answer.Set(Game::Text(LanguageKey::AskingServer));
    try {
        auto reply = co_await Launcher::Service<HttpService>()->GET<GetResourceVersionsResponse>(
            "/v2/api/game/resource/versions", {{"resourceType", "TestGame"}}, Token());
        model->Answer.Set(Game::Text(LanguageKey::Online, reply.game.matchedAppVersion));
    } catch (const HttpRequestException&) {
        model->Answer.Set(Game::Text(LanguageKey::ServerUnreachable));
    }
}

} // namespace TestGame
