#include "GameLauncher/Model/RunningGameModel.h"
#include "GameLauncher/Boot/Boot.h"
#include "GameLauncher/Command/CommonGameCommand/ChangeStateCommand.h"
#include "GameLauncher/Command/CommonGameCommand/CloseGameCommand.h"
#include "GameLauncher/Command/CommonGameCommand/InitGameSettingCommand.h"
#include "GameLauncher/Common/OrDefault.h"
#include "GameLauncher/Common/Refuse.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Model/GameDynamicParamsModel.h"
#include "GameLauncher/UpdateRes/UpdateResManager.h"
#include "engine/assets/Assets.h"
#include "engine/io/Application.h"

namespace GameLauncher {
namespace {
constexpr int AssetsPerFrame = 10;
}

bool RunningGameModel::StartGame(const GameStart& start) {
    bool isRepeated = !_wishedStart && start.gameName == HostsGame();
    if (isRepeated || !CanStart(start)) return false;
    _wishedStart = start;
    Forget(FollowWishes());
    return true;
}

bool RunningGameModel::CloseGame(const std::string& gameId) {
    Log::Info(this, "CloseGame", gameId);
    if (HostsGame().empty() || (!gameId.empty() && gameId != HostsGame())) return false;
    _wishedStart.reset();
    _isCloseWished = true;
    // What the host tells from now on is the next game's. One that still runs needs its page until it has ended.
    Context()->GetModel<GameDynamicParamsModel>()->Reset();
    _isPageOld = true;
    if (!_runningGame) ForgetOldPage();
    Forget(FollowWishes());
    return true;
}

const std::string& RunningGameModel::HostsGame() const {
    static const std::string none;
    if (_wishedStart) return _wishedStart->gameName;
    if (_isCloseWished) return none;
    if (_starting) return _starting->gameName;
    return _runningGame && !_isLeaving ? _runningGame->GameId() : none;
}

bool RunningGameModel::CanStart(const GameStart& start) const {
    if (start.gameName.empty()) return false;
    auto* info = Context()->GetModel<GameInfoModel>()->GetGameInfo(start.gameName);
    if (!info) return Refuse("StartGameCmd", "无法找到游戏信息: ", start.gameName);
    return OrDefault(false, [&] {
        GameLauncher::RunningGame::ContextTypeOf(*info);
        start.UserId();
        return true;
    });
}

// The only place where one game follows another. A host that answers at once calls from inside it; such a wish is
// heeded when the loop comes round.
Task<> RunningGameModel::FollowWishes() {
    if (std::exchange(_isFollowing, true)) co_return;
    Subscription end([this] { _isFollowing = _isLeaving = false; });
    while (_isCloseWished || _wishedStart) {
        _isLeaving = true;
        if (_runningGame) {
            EndRunningGame();
            Guard([] { Assets::LoadScene(Boot::LobbySceneName, LoadMode::Single); });
        }
        // Again when the start that waited has been closed meanwhile: that close must not reach the next.
        while (std::exchange(_isCloseWished, false)) co_await UnloadPackages();
        _isLeaving = false;
        if ((_starting = std::exchange(_wishedStart, {}))) Guard([this] { Start(*_starting); });
        _starting.reset();
    }
}

void RunningGameModel::EndRunningGame() {
    if (!_runningGame) return;
    // It is still the running one while its own hooks close it, and what it asks to leave by needs the page.
    _runningGame->Dispose();
    auto gameId = std::exchange(_runningGame, nullptr)->GameId();
    ForgetOldPage();
    Context()->GetCommand<ChangeStateCommand>()->Execute(EOstrelState::CloseGame, gameId);
}

void RunningGameModel::OnPageCreated() {
    _isPageOld = false;
    Context()->GetModel<GameStartParamsModel>()->SetIsOstrelPageCreated(true);
}

void RunningGameModel::ForgetOldPage() {
    if (std::exchange(_isPageOld, false)) Context()->GetModel<GameStartParamsModel>()->SetIsOstrelPageCreated(false);
}

// An error holds up no start that waits, but the end of the launcher does.
Task<> RunningGameModel::UnloadPackages() {
    try {
        // Each game and language has large pictures of its own on the start screen.
        if (auto builtin = Assets::Builtin()) Forget(builtin->UnloadUnused(AssetsPerFrame));
        if (auto common = Assets::FindPackage(Assets::CommonPackage))
            co_await Attach(common->Destroy(), Context()->Token());
        Application::ReleaseFreeMemory();
    } catch (const std::exception&) {
        Log::Error(this, "UnloadPackages", std::current_exception());
    }
}

void RunningGameModel::Start(const GameStart& start) {
    Context()->GetModel<GameStartParamsModel>()->SetGameStartParams(start);
    Context()->GetCommand<InitGameSettingCommand>()->Execute();
    // The host may have turned elsewhere inside these calls.
    if (_isCloseWished || _wishedStart) return;
    // Until the game's first screen answers the key.
    Context()->GetService<AppBridgeService>()->RegisterOnAndroidBackPressed(
        [] { Launcher::Command<CloseGameCommand>()->Execute(); });
    LaunchGame(*Context()->GetModel<GameInfoModel>()->GetGameInfo(start.gameName));
    Forget(_runningGame->StartGame(Context()->Token()));
}

void RunningGameModel::LaunchGame(const GameInfo& info) {
    EndRunningGame();
    _updating.Cancel();
    _runningGame = std::make_shared<GameLauncher::RunningGame>(info);
    _runningGame->Launch();
}

bool RunningGameModel::UpdateGame(const GameInfo& info) {
    auto game = ParseEnum<EGameName>(info.PckageName);
    if (!game) return Refuse("UpdateGame", "游戏ID或运行游戏实例不能为空");
    if (_runningGame || _isLeaving) return Refuse("UpdateGame", "当前游戏正在运行，无法更新", info.GameId);
    auto updates = UpdateResManager::Instance();
    if (updates->CurrentUpdateState() != EUpdateResState::Idle)
        return Refuse("UpdateGame", "游戏已经在更新中", info.GameId);
    Forget(updates->CheckUpdateRes(UpdateResConfig::ForGame(*game), _updating.Renew({Context()->Token()})));
    return true;
}

void RunningGameModel::OnApplicationFocus(bool hasFocus) {
    if (auto game = _runningGame) game->OnApplicationFocus(hasFocus);
}

void RunningGameModel::OnDestroy() {
    _wishedStart.reset();
    EndRunningGame();
}

Held<BaseContext> Launcher::GameContext() {
    auto model = Model<RunningGameModel>();
    return model && model->RunningGame() ? model->RunningGame()->GameContext() : nullptr;
}

} // namespace GameLauncher
