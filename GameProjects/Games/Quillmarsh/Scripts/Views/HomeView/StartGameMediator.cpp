#include "GameProjects/Games/Quillmarsh/Scripts/Views/HomeView/StartGameMediator.h"
#include "GameProjects/GameLauncher/Views/GlobalView/GameGlobalView.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Config/LevelConfigHelper.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Data/GameDataEx.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Data/GameDataHander.h"
#include "GameProjects/Games/Quillmarsh/Scripts/EventTrack/EventBlackboard.h"
#include "GameProjects/Games/Quillmarsh/Scripts/EventTrack/EventTrackingHelper.h"
#include "GameProjects/Games/Quillmarsh/Scripts/FightLogic/LyricsFightController.h"
#include "GameProjects/Games/Quillmarsh/Scripts/GameContext/Command/SaveCommands.h"
#include "GameProjects/Games/Quillmarsh/Scripts/GameContext/Model/UserGameModel.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/Common/EnergyBarView/EnergyBarMediator.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/HomeView/HomeMediator.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/MaskView/MaskMediator.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/PurchaseEnergyView/PurchaseEnergyMediator.h"
#include "engine/core/Format.h"
#include "engine/tasks/Wait.h"

namespace Quillmarsh {

namespace {

int CurrentLevelCost() {
    auto& current = GameDataHander::Ins()->CurEnterLevel();
    return LevelConfigHelper::Ins()->GetRequiredPower(current.styleType, current.LevelId);
}

Subscription BlockTouches() {
    GameGlobalViewMediator::OpenOverlay<MaskMediator>();
    return Subscription([] { ViewHelper::Remove<MaskMediator>(false); });
}

} // namespace

void StartGameMediator::OnOpen() {
    OnClick(View()->Btn_Start, [this] { Forget(OnClickStartBtn(Token())); });
    auto bar = ViewHelper::ConnectMediator<EnergyBarMediator>(Self(), View()->EnergyBar);
    bar->OnClickBtnEvent = [this] { ViewHelper::LoadSubView<PurchaseEnergyMediator>(Self(), true); };
    bar->SetVisible(false);
    RefreshState();
}

void StartGameMediator::RefreshState() {
    auto view = View();
    bool isFree = UserGameModel::Ins()->IsInfinitePower();
    view->Img_normalEnergy->SetActive(false);
    view->Img_InfiniteEnergy->SetActive(isFree);
    view->Text_Consume->SetText(Format("-{0}", CurrentLevelCost()));
    view->Text_Consume->Owner()->SetActive(!isFree);
    view->Text_Title->SetText(HomeMediator::LevelLabel(GameDataHander::Ins()->CurEnterLevel().LevelId));
}

void StartGameMediator::OnClickCloseBtn() {
    if (!_isStarting) Forget(Close());
}

Task<> StartGameMediator::OnClickStartBtn(CancellationToken token) {
    if (IsClosing() || std::exchange(_isStarting, true)) co_return;
    Subscription attempt([this] { _isStarting = false; });
    // What has been won in the lobby begins now at the latest.
    if (auto won = GameDataEx::HeldInfinitePower(); won && !UserGameModel::Ins()->IsInfinitePower())
        GameDataEx::UseInfinitePower(*won);
    // Unlimited energy may have run out since the pop-up opened.
    RefreshState();
    bool isFree = UserGameModel::Ins()->IsInfinitePower();
    int cost = CurrentLevelCost();
    if (!isFree && !co_await SpendEnergy(cost, token)) co_return;

    auto mask = BlockTouches();
    int64_t left = UserGameModel::Ins()->Power.Value();
    if (!isFree) co_await View()->ShowEnergy(left + cost, left, token);
    co_await LevelStartAsync(token);
}

Task<bool> StartGameMediator::SpendEnergy(int cost, CancellationToken token) {
    auto& owned = GameDataHander::Ins()->BaseData();
    // What has come back since the bar was hidden counts too.
    GameDataEx::GetPowerRecoverRemaining(owned);
    if (owned.PowerN >= cost)
        return Puzzle::Command<AlterCurrencyCommand>(token)->Execute(EconomyType::Power, cost, EconomyType::None, 0);
    if (auto shop = ViewHelper::LoadSubView<PurchaseEnergyMediator>(Self(), false)) shop->SetData(true);
    return CompletedTask(false);
}

Task<> StartGameMediator::LevelStartAsync(CancellationToken token) {
    constexpr double CloudsCloseSeconds = 0.6;
    if (HomeMediator::IsStyleOver()) co_return;
    LyricsFightController::Instance()->InitController();
    co_await Wait::Seconds(CloudsCloseSeconds, token);
    Forget(Close());
    EventBlackboard::Ins()->GenerateGameID();
    EventTrackingHelper::Ins()->LogEventTracking(TrackingEventsEnum::ClickStart);
}

} // namespace Quillmarsh
