#include "GameProjects/Games/Zorvik/Scripts/GameContext/Service/LobbyService.h"
#include "GameProjects/GameLauncher/GameLauncherContext.h"

namespace Zorvik {

Held<HttpService> LobbyService::Http() { return Launcher::Service<HttpService>(); }

} // namespace Zorvik
