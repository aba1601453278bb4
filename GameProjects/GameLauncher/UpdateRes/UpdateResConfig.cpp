/*
 * Turns the game configuration and the start parameters into one description for each package, and
 * that into the setup the asset system takes. UpdateResManager checks IsComplete before it uses
 * Setup.
 */
#include "GameLauncher/UpdateRes/UpdateResConfig.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Model/GameConfigModel.h"
#include "GameLauncher/Model/GameStartParamsModel.h"
#include "engine/core/Format.h"
#include "engine/io/Application.h"
#include "engine/io/Paths.h"

namespace GameLauncher {
namespace {

class RemoteServices : public IRemoteServices {
public:
    explicit RemoteServices(std::string hostServer) : _hostServer(std::move(hostServer)) {}
    std::string GetRemoteMainURL(const std::string& fileName) const override { return _hostServer + "/" + fileName; }
    // There is no second server, so the fallback is the same URL.
    std::string GetRemoteFallbackURL(const std::string& fileName) const override { return GetRemoteMainURL(fileName); }

private:
    std::string _hostServer;
};

const char* PlatformFolder() {
    switch (Application::Platform()) {
    case RuntimePlatform::Android: return "Android";
    case RuntimePlatform::IOS: return "iOS";
    case RuntimePlatform::Web: return "WebGL";
    default: return "PC";
    }
}

UpdateResConfig ForPackage(EGameName package, const std::string& root) {
    auto* entry = Launcher::Model<GameConfigModel>()->GetGameResConfig(package);
    if (!entry) throw Error(Format("未找到当前的游戏配置，请检查！gameName：{}", package));
    // resTag is left empty, so all of the package's files are downloaded.
    return {EnumName(package), PlayMode(entry->PlayMode), root, entry->GetCDNHost(), entry->PackageVersion};
}

} // namespace

std::vector<UpdateResConfig> UpdateResConfig::ForGame(EGameName game) {
    auto params = Launcher::Model<GameStartParamsModel>();
    // UpdateResManager works through the list in order, the common package first.
    return {ForPackage(EGameName::Common, params->CommonDirectoryPath()),
            ForPackage(game, params->GameDirectoryPath())};
}

bool UpdateResConfig::IsComplete() const {
    // Only host mode needs a server and a version; in the other modes the package's name is
    // enough.
    return !packageName.empty() && (playMode != PlayMode::Host || (!resHost.empty() && !resVersion.empty()));
}

std::string UpdateResConfig::GetHostServerURL() const {
    // On Android, version 1.2 of the package Common is in Android/Common/1.2 below resHost.
    return Paths::Join(resHost, Format("{}/{}/{}", PlatformFolder(), packageName, resVersion));
}

PackageSetup UpdateResConfig::Setup() const {
    return {playMode, Paths::Join(packageRoot, packageName), std::make_shared<RemoteServices>(GetHostServerURL())};
}

} // namespace GameLauncher
