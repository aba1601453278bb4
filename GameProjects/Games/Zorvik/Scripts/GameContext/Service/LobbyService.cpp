/*
 * Hands the derived services the launcher's HTTP service, looked up at each call.
 */
#include "Zorvik/Scripts/GameContext/Service/LobbyService.h"
#include "GameLauncher/GameLauncherContext.h"

namespace Zorvik {

Held<HttpService> LobbyService::Http() { return Launcher::Service<HttpService>(); }

} // namespace Zorvik
