/*
 * Keeps the request that the present game was started with, and derives from it the user id,
 * environment, project and resource versions. A new request passes through SetGameStartParams,
 * which stores it first and then lets UpdateVersions read the folders and the game name back
 * through the getters. The versions end up in GameConfigModel and, with the user id, in the report
 * sender. A separate pair of flags tracks whether the host's page exists and whether it is about
 * to go.
 */
#include "GameLauncher/Model/GameStartParamsModel.h"
#include "GameLauncher/Command/CommonBridgeCommand/FileCommands.h"
#include "GameLauncher/CrashReport/CrashReportHelper.h"
#include "GameLauncher/Model/GameConfigModel.h"
#include "GameLauncher/Model/GameInfoModel.h"
#include "engine/core/Json.h"
#include "engine/core/Numbers.h"
#include "engine/io/Files.h"
#include "engine/io/Paths.h"
#include "foundation/Log.h"
#include "framework/mvs/BaseContext.h"
#include "kits/reports/CairnelSenderService.h"

namespace GameLauncher {
namespace {

// Only a member's name counts here, not its number.
template <class E> E MemberNamed(const std::string& name, E fallback) {
    // ParseInt filters out numeric text, so "1" gives the fallback even if a member has that
    // value.
    auto value = ParseEnum<E>(name);
    return value && !ParseInt(name) ? *value : fallback;
}

} // namespace

void GameStartParamsModel::SetGameStartParams(const GameMsgData& start) {
    // The token is left out of this line on purpose, as it must not reach a log.
    Log::Info(this, "gameName:", start.gameName, " commonResFolder:", start.commonResFolder,
              " gameResFolder:", start.gameResFolder, " language:", start.language, " environment:", start.environment,
              " userId:", start.userId, " extraJson:", start.extraJson);
    // UserId may raise an Error, so it runs before the first assignment and a refused request
    // leaves the former one whole.
    _userId = start.UserId();
    _start = start;
    _environment = KestoEnv::GetEnvType(start.environment);
    // An unknown or empty project name keeps the value of the previous start.
    _projectName = MemberNamed(start.projectName, _projectName);
    UpdateVersions();
    Guard(CrashReportHelper::UpdateScope);
}

void GameStartParamsModel::SetIsOstrelPageCreated(bool created) {
    // Clearing the mark here is what protects a newer page: after LeavePage, a page reported as
    // created resets it, and the later ForgetLeftPage does nothing.
    _isPageLeft = false;
    _isOstrelPageCreated.Set(created);
}

void GameStartParamsModel::ForgetLeftPage() {
    if (_isPageLeft) SetIsOstrelPageCreated(false);
}

void GameStartParamsModel::UpdateVersions() {
    auto game = MemberNamed(GameName(), EGameName::Common);
    auto commonVersion = GetResVesion(CommonDirectoryPath(), EnumName(EGameName::Common));
    auto* info = Context()->GetModel<GameInfoModel>()->GetGameInfo(GameName());
    // Only a known game with an empty package name skips the lookup; a game without info is still
    // looked up under its own name.
    auto gameVersion = info && info->PckageName.empty() ? "" : GetResVesion(GameDirectoryPath(), GameName());
    SetResVersion(EGameName::Common, commonVersion);
    // A name that is no member falls back to Common, and writing then would replace the common
    // version just set with the game's.
    if (game != EGameName::Common) SetResVersion(game, gameVersion);

    auto cacheFolder = Context()->GetCommand<GetCacheDirCommand>()->Execute(ECacheDirType::file);
    Context()
        ->GetService<Kesto::Kit::Cairnel::CairnelSenderService>()
        ->SetSaveCacheRootPath(cacheFolder)
        .SetGameInfo(GameName(), GetGameCodeVersion(game), commonVersion, gameVersion, _userId, _start.environment);
}

std::string GameStartParamsModel::GetResVesion(const std::string& path, const std::string& package) const {
    if (path.empty() || package.empty()) return "";
    std::string version;
    // The version is declared outside the guard, so a catalog that is absent or cannot be parsed
    // leaves it empty and the start goes on.
    Guard([&] {
        auto catalog = Paths::Inside(path, package + "/BuildinCatalog.json");
        if (!Files::Exists(catalog)) return Log::Error(this, "GetResVesion ", catalog, " not exists!");
        version = Json::Parse(Files::ReadText(catalog))["PackageVersion"].AsText();
    });
    return version;
}

void GameStartParamsModel::SetResVersion(EGameName game, std::string version) {
    auto config = Context()->GetModel<GameConfigModel>();
    if (!config) return Log::Error(this, "SetResVersion GameConfigModel is null");
    auto* entry = config->GetGameConfigData(game);
    if (!entry) return Log::Error(this, "SetResVersion ", game, " not find GameConfigData!");
    entry->ResVersion = std::move(version);
}

std::string GameStartParamsModel::GetGameCodeVersion(EGameName game) const {
    return Context()->GetModel<GameConfigModel>()->GetGameCodeVersion(game);
}

} // namespace GameLauncher
