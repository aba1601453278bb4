#pragma once
#include "GameProjects/GameLauncher/Define/EGameName.h"
#include "engine/core/Property.h"
#include "kit/bridge/app/AppBridgeService.h"
#include "kit/net/KestoEnv.h"

namespace GameLauncher {

// What the present start of a game was asked with.
class GameStartParamsModel : public BaseModel {
public:
    // Without a user id, it is read from the token; one that has none raises an Error and changes nothing.
    // Also brings the resource versions, the event reports and the crash reports up to date.
    void SetGameStartParams(const StartGameRequest& request, int64_t userId = 0, const std::string& projectName = "");

    const std::string& GameName() const { return _request.gameName; }
    const std::string& Language() const { return _request.language; }
    KestoEnv::EProjectName ProjectName() const { return _projectName; }
    KestoEnv::EnvType Environment() const { return _environment; }
    int64_t UserId() const { return _userId; }
    // Never for a log or a report.
    const std::string& UserToken() const { return _request.token; }
    const std::string& CommonDirectoryPath() const { return _request.commonResFolder; }
    const std::string& GameDirectoryPath() const { return _request.gameResFolder; }
    const std::string& ExtraJson() const { return _request.extraJson; }

    // From the host's report of its page until a game is unloaded.
    const Property<bool>& IsOstrelPageCreated() const { return _isOstrelPageCreated; }
    void SetIsOstrelPageCreated(bool created) {
        _pagesAnnounced += created;
        _isOstrelPageCreated.Set(created);
    }
    // How many such reports there have been.
    int PagesAnnounced() const { return _pagesAnnounced; }

    // The version of the package that the host has put into that folder; empty, and logged, when there is none.
    std::string GetResVesion(const std::string& path, const std::string& package) const;
    void SetResVersion(EGameName game, std::string version);
    std::string GetGameCodeVersion(EGameName game) const;

protected:
    void OnStart() override { SetIsOstrelPageCreated(false); }
    void OnDestroy() override { _isOstrelPageCreated.Dispose(); }

private:
    void UpdateVersions();

    StartGameRequest _request;
    KestoEnv::EProjectName _projectName = KestoEnv::EProjectName::Tarsel;
    KestoEnv::EnvType _environment = KestoEnv::EnvType::DEV;
    int64_t _userId = 0;
    Property<bool> _isOstrelPageCreated;
    int _pagesAnnounced = 0;
};

} // namespace GameLauncher
