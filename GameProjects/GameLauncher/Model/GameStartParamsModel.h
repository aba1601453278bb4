#pragma once
#include "GameLauncher/Define/EGameName.h"
#include "GameLauncher/Model/GameMsgData.h"
#include "engine/core/Property.h"
#include "framework/mvs/ContextItem.h"
#include "kit/net/KestoEnv.h"

namespace GameLauncher {

// What the present game was started with.
class GameStartParamsModel : public BaseModel {
public:
    // Also brings the resource versions, the event reports and the crash reports up to date. Raises an Error, changing
    // nothing, when there is no user id.
    void SetGameStartParams(const GameMsgData& start);

    const GameMsgData& Start() const { return _start; }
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

    // From the host's report of its page until the game that it belongs to has been closed and has ended.
    const Property<bool>& IsOstrelPageCreated() const { return _isOstrelPageCreated; }
    void SetIsOstrelPageCreated(bool created);
    // The host has closed its game. One that still runs needs the page for what it asks to leave by.
    void LeavePage() { _isPageLeft = true; }
    // That game has ended. A page that the host has created since is the next game's, and stays.
    void ForgetLeftPage();

    // The version of the package that the host has put into that folder; empty, and logged, when there is none.
    std::string GetResVesion(const std::string& path, const std::string& package) const;
    void SetResVersion(EGameName game, std::string version);
    std::string GetGameCodeVersion(EGameName game) const;

protected:
    void OnStart() override { SetIsOstrelPageCreated(false); }
    void OnDestroy() override { _isOstrelPageCreated.Dispose(); }

private:
    void UpdateVersions();

    GameMsgData _start;
    KestoEnv::EProjectName _projectName = KestoEnv::EProjectName::Tarsel;
    KestoEnv::EnvType _environment = KestoEnv::EnvType::DEV;
    int64_t _userId = 0;
    Property<bool> _isOstrelPageCreated;
    bool _isPageLeft = false;
};

} // namespace GameLauncher
