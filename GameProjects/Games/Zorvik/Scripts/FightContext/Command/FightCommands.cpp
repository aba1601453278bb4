#include "Zorvik/Scripts/FightContext/Command/FightCommands.h"
#include "GameLauncher/Common/Loading/LoadingCommand.h"
#include "Zorvik/Scripts/FightContext/FightManager.h"
#include "Zorvik/Scripts/FightContext/ZorvikFightContext.h"
#include "Zorvik/Scripts/GameContext/Command/ViewsCommand/ViewCommands.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/Seat/TeamRoom.h"
#include "Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/ZorvHomeModel.h"
#include "Zorvik/Scripts/Views/ZorvHomeView/ZorvHomeMediator.h"
#include "engine/tasks/Frame.h"
#include "engine/tasks/Timer.h"
#include "engine/tasks/Wait.h"
#include "fightsync/Contexts/ControlCommands.h"
#include "foundation/Log.h"
#include "framework/view/ViewHelper.h"

namespace Zorvik {

namespace {

// From the fight's beginning until its frames may run.
constexpr double StartUpDelay = 0.05;

} // namespace

Task<bool> StartZorvikFightCommand::ExecuteCore() {
    try {
        std::optional<LoadingHold> loading(std::in_place, this);
        auto fight = ZorvikFightContext::Begin();
        loading.reset();

        auto startUp =
            Timer::After(StartUpDelay, [fight] { fight->GetCommand<TBS::StartFrameProsstorCommand>()->Execute(); });
        auto run = co_await Quiet(fight->GetCommand<TBS::StartCommand>()->Execute(0, false));
        if (!run.Value) Log::Warning("GamingProgress", "运行StartCommand失败,需要重新启动StartCommand");
        co_return true;
    } catch (const std::exception& error) {
        Log::Error("开始战斗异常", error);
        co_return false;
    }
}

Task<bool> CloseZorvikFightCommand::ExecuteCore(FightClose how) {
    LoadingHold loading(this);
    try {
        frame.SetTimeScale(1);
        auto manager = FightManager::Ins();
        if (manager && !co_await manager->Quit(how.forceQuitReason)) {
            if (manager->IsPauseTime() && !manager->IsQuitting()) frame.SetTimeScale(0);
            co_return false;
        }
        if (how.isBackToHome) {
            // The partner of a fight without a settlement would wait there.
            LeaveRoom();
            co_await LoadHomeHidden();
            RevealHome();
        }
        if (FightManager::Ins() == manager) ZorvikFightContext::End();
        co_return true;
    } catch (const std::exception& error) {
        Log::Error("关闭战斗异常", error);
        co_return false;
    }
}

// The fight stays in sight until the home is ready. Whoever asked for the close may be gone by then.
Task<> LoadHomeHidden() {
    constexpr double EntranceLimit = 5;
    auto token = Game::Token();
    token.ThrowIfCancelled();
    // A pause may have come while the fight was being left.
    frame.SetTimeScale(1);
    co_await Game::Command<ZorvHomeViewCommand>()->Execute(true, true);
    auto home = ViewHelper::GetMediator<ZorvHomeMediator>();
    if (!home) co_return;
    // At first it only has no size: an inactive screen loads no pictures, and would appear with those of its layout.
    home->ViewTransform()->SetLocalScale({});
    auto limit = Wait::RealSeconds(EntranceLimit, token);
    co_await Wait::Until([limit] { return Game::Model<ZorvHomeModel>()->IsAnimateFinish || limit.Finished(); }, token);
    if (!home->ViewObject()) co_return;
    home->SetVisible(false);
    home->ViewTransform()->SetLocalScale({1, 1, 1});
}

void RevealHome() {
    if (auto home = ViewHelper::GetMediator<ZorvHomeMediator>()) home->SetVisible(true);
}

} // namespace Zorvik
