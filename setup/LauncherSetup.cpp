#include "setup/LauncherSetup.h"
#include "GameLauncher/Boot/Boot.h"
#include "GameLauncher/LauncherSettings.h"
#include "GameLauncher/LauncherTypes.h"
#include "engine/assets/Assets.h"
#include "engine/motion/MotionTypes.h"
#include "engine/render/RenderTypes.h"
#include "engine/scene/SceneTypes.h"
#include "engine/ui/UiTypes.h"
#include "foundation/FoundationTypes.h"
#include "kit/net/KestoEnv.h"
#include "kits/KitsTypes.h"

namespace Setup {

using namespace GameLauncher;

void AddLauncherTypes() {
    for (auto module :
         {SceneTypes, RenderTypes, UiTypes, MotionTypes, FoundationTypes, Orbel::Kit::KitsTypes, LauncherTypes})
        TypeRegistry::Add(module());
}

void ConfigureFor(const StandIns::World& world) {
    KestoEnv::Settings::Hosts hosts;
    for (auto project : EnumValues<KestoEnv::EProjectName>()) hosts[project] = world.server.Address();
    KestoEnv::Configure({world.settings.testKey, world.settings.releaseKey, hosts, hosts, hosts});
    LauncherSettings::Configure(
        {.testCdnHost = world.cdn.Address(),
         .localCdnHost = world.cdn.Address() + "/",
         .eventReportUrl = world.reports.Address(),
         .crashReportUrl = world.crashReports.Address(),
         .projectToEnvToUserIdList = {
             {"Tarsel", {{world.settings.environment, {std::to_string(world.settings.user.userId)}}}}}});
}

void BootLauncher() { Assets::LoadScene(Boot::SceneName, LoadMode::Single); }

} // namespace Setup
