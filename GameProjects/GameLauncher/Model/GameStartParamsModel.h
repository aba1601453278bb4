#pragma once
#include "GameLauncher/Define/EGameName.h"
#include "engine/core/Property.h"
#include "kit/bridge/app/AppBridgeService.h"
#include "kit/net/KestoEnv.h"

namespace GameLauncher {

// What a game is started with.
struct GameStart : StartGameRequest {
    int64_t userId = 0;
    std::string projectName;

    // Without a user id, the one that the token begins with; raises an Error for a token that has none.
    int64_t UserId() const;
};

// What the present game was started with.
class GameStartParamsModel : public BaseModel {
public:
    // Also brings the resource versions, the event reports and the crash reports up to date. Raises an Error, changing
    // nothing, when there is no user id.
    void SetGameStartParams(const GameStart& start);

    const GameStart& Start() const { return _start; }
    const std::string& GameName() const { return _start.gameName; }
    const std::string& Language() const { return _start.language; }
    KestoEnv::EProjectName ProjectName() const { return _projectName; }
    KestoEnv::EnvType Environment() const { return _environment; }
    int64_t UserId() const { return _userId; }
    // Never for a log or a report.
    const std::string& UserToken() const { return _start.token; }
    const std::string& CommonDirectoryPath() const { return _start.commonResFolder; }
    const std::string& GameDirectoryPath() const { return _start.gameResFolder; }
    const std::string& ExtraJson() const { return _start.extraJson; }

    // From the host's report of its page until it closes a game.
    const Property<bool>& IsOstrelPageCreated() const { return _isOstrelPageCreated; }
    void SetIsOstrelPageCreated(bool created) { _isOstrelPageCreated.Set(created); }

    // The version of the package that the host has put into that folder; empty, and logged, when there is none.
    std::string GetResVesion(const std::string& path, const std::string& package) const;
    void SetResVersion(EGameName game, std::string version);
    std::string GetGameCodeVersion(EGameName game) const;

protected:
    void OnStart() override { SetIsOstrelPageCreated(false); }
    void OnDestroy() override { _isOstrelPageCreated.Dispose(); }

private:
    void UpdateVersions();

    GameStart _start;
    KestoEnv::EProjectName _projectName = KestoEnv::EProjectName::Tarsel;
    KestoEnv::EnvType _environment = KestoEnv::EnvType::DEV;
    int64_t _userId = 0;
    Property<bool> _isOstrelPageCreated;
};

} // namespace GameLauncher
