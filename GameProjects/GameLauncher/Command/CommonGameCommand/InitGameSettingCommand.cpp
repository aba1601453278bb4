/*
 * Copies the user, token, project, environment and language of the coming game from
 * GameStartParamsModel to the services that use them. That model must be filled first, as
 * CheckGameStartOrCloseCommand does.
 */
#include "GameLauncher/Command/CommonGameCommand/InitGameSettingCommand.h"
#include "GameLauncher/Common/CommonLanguage/CommonLanguages.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Model/GameConfigModel.h"
#include "GameLauncher/Model/GameStartParamsModel.h"
#include "kit/net/HttpService.h"

namespace GameLauncher {

void InitGameSettingCommand::ExecuteCore() {
    Guard([] {
        auto params = Launcher::Model<GameStartParamsModel>();
        // The service is added once and serves later games too, so each start must write all the
        // values again, or a game would send its predecessor's user and token.
        if (!Launcher::Service<HttpService>()) Contexts::Get<GameLauncherContext>()->AddService<HttpService>();
        auto http = Launcher::Service<HttpService>();
        http->SetUserId(params->UserId());
        http->SetAuthorizeToken(params->UserToken());
        http->SetProjectName(params->ProjectName());
        http->SetEnvType(params->Environment());
        http->SetIsBridge(Launcher::Model<GameConfigModel>()->IsBridge());
        // Both tables get the same language, so that they agree.
        Languages::Instance()->SetLang(params->Language());
        CommonLanguages::Instance()->SetLang(params->Language());
    });
}

} // namespace GameLauncher
