/*
 * Gives the fight one place to find its screens, and holds the few actions that involve several of
 * them. The accessors look a mediator up on every call and store nothing, so they follow screens
 * being opened and closed. Nested ones go through Game or Challenge and are empty when that parent
 * is missing. Open must therefore run before code that uses the results unchecked. Two helpers at
 * the end turn a server timestamp into a wait or a timer.
 */
#include "Zorvik/Scripts/FightContext/FightScreens.h"
#include "GameLauncher/Command/CommonBridgeCommand/DeviceCommands.h"
#include "GameLauncher/Common/ImagePool/LoadBridgeImagePool.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/GameContext/Command/ViewsCommand/ViewCommands.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/Seat/SeatModel.h"
#include "Zorvik/Scripts/GameContext/ZorvLobbyController.h"
#include "Zorvik/Scripts/Views/Fight/GameView/BroadcastView/BroadcastMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/CardDetailsView/CardDetailsMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/CardListView/CardListMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/ChallengeCardView/ChallengeCardMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/EnvironmentView/EnvironmentMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/Figures/FightBossUI.h"
#include "Zorvik/Scripts/Views/Fight/GameView/FunctionView/FunctionMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameChallengeView/GameChallengeMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/PlayerView/PlayerMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SelectCardView/SelectCardMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SingCardView/SingCardMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SingerCardView/SingerCardMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SingingView/SingingMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SongQuizCardView/SongQuizCardMediator.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/SelectGameModeMediator.h"
#include "engine/tasks/Timer.h"
#include "engine/tasks/Wait.h"
#include "foundation/TimeHelper.h"
#include "framework/view/ViewHelper.h"

namespace Zorvik {

namespace FightScreens {

Held<GameMediator> Game() { return ViewHelper::GetMediator<GameMediator>(); }
// The parent is checked, but its View is not: an open game screen is expected to have one.
Ref<FightBossUI> Boss() { return Game() ? Game()->View()->Boss : nullptr; }
Held<CardListMediator> Table() { return Game() ? Game()->CardListMediator() : nullptr; }
Held<PlayerMediator> Seats() { return Game() ? Game()->PlayerMediator() : nullptr; }
Held<SelectCardMediator> Pick() { return Game() ? Game()->SelectCardMediator() : nullptr; }
Held<FunctionMediator> Bar() { return Game() ? Game()->FunctionMediator() : nullptr; }
Held<CardDetailsMediator> Details() { return ViewHelper::GetMediator<CardDetailsMediator>(); }
Held<BroadcastMediator> Banners() { return ViewHelper::GetMediator<BroadcastMediator>(); }

Held<GameChallengeMediator> Challenge() { return ViewHelper::GetMediator<GameChallengeMediator>(); }
Held<PlayerMediator> ChallengeSeats() { return Challenge() ? Challenge()->PlayerMediator() : nullptr; }
Held<SingCardMediator> SingCard() { return Challenge() ? Challenge()->SingCardMediator() : nullptr; }
Held<ChallengeCardMediator> ChallengeCard() { return Challenge() ? Challenge()->ChallengeCardMediator() : nullptr; }
Held<SongQuizCardMediator> QuizCard() { return Challenge() ? Challenge()->SongQuizCardMediator() : nullptr; }
Held<SingerCardMediator> SingerCard() { return Challenge() ? Challenge()->SingerCardMediator() : nullptr; }
Held<SingingMediator> Singing() { return Challenge() ? Challenge()->SingingMediator() : nullptr; }

void Open(CancellationToken token) {
    // Images are dropped only when no game screen exists yet, and before the new views are shown.
    // Opening again over a running fight leaves them alone.
    if (!Game()) LoadBridgeImagePool::Instance()->DestroyAllImage(false);
    ShowAllViews();
    // ShowAllViews has to have created both screens, as neither is checked. Both get their data
    // before the first refresh.
    Game()->InitData();
    Challenge()->InitData();
    Game()->RefreshView(token);
}

void ShowMoon() {
    if (auto environment = ViewHelper::GetMediator<EnvironmentMediator>())
        return environment->Show(ZorvikFightModel::Ins()->GameStage);
    // Without an environment screen the stage is shown on the game screen, which must then be
    // open.
    Game()->CloseGameStageStateDesc();
    Game()->RefreshGameStageState();
}

Task<> ShowBossBeaten(CancellationToken token) {
    auto boss = Boss();
    // The default animation is cleared first, so that no idle movement takes over once the boss
    // has fallen.
    boss->SetDefaultAnimation(EBossAnimationType::none);
    boss->PlayAnimation(EBossAnimationType::dead, false);
    // Ends with the longer of the two: an animation of 2 seconds and a bubble of 3 take 3
    // together. The boss must be on screen, as it is not checked.
    return Wait::All({Wait::Seconds(boss->GetAnimationDuration(EBossAnimationType::dead), token),
                      boss->ShowBossBubble(FightBossUI::EBossBubbleType::Fail, token)});
}

void LeaveHome() {
    Game::Model<SeatModel>()->ConfirmFight();
    // Neither this nor the shop request is awaited, so the caller goes on before the home view is
    // gone.
    Forget(Game::Command<ZorvHomeViewCommand>()->Execute(false));
    Forget(ZorvLobbyController::RequestShopProductsCommand());
}

void CloseSelectScreen() {
    auto select = ViewHelper::GetMediator<SelectGameModeMediator>();
    // Does nothing if the screen is not open, so it may be called more than once.
    if (!select) return;
    select->SetVisible(false);
    ViewHelper::Remove(select);
}

} // namespace FightScreens

void Vibrate() { Game::Command<SetVibrateCommand>()->Execute(2); }

Task<> WaitForServerTime(int64_t stampMs, CancellationToken token) {
    int64_t left = TimeHelper::MillisecondsUntil(stampMs);
    // A moment that has come or gone needs no wait. The division is done in double to keep the
    // fraction: 1500 ms left gives 1.5 seconds, where whole numbers would give 1.
    return left > 0 ? Wait::Seconds(double(left) / 1000, token) : CompletedTask();
}

Subscription AtServerTime(int64_t stampMs, std::function<void()> action) {
    int64_t left = TimeHelper::MillisecondsUntil(stampMs);
    if (left > 0) return Timer::After(double(left) / 1000, std::move(action));
    // For a time already reached the action runs inside this call, before the caller has the
    // returned subscription, which is then empty. The action must not rely on it being stored.
    action();
    return {};
}

} // namespace Zorvik
