/*
 * Runs the start pop-up from its opening to the start of a level. OnOpen binds the keys and fills
 * the view. A tap on the start key then puts held unlimited energy to use, refreshes the view,
 * pays the level's cost, shows the energy sinking and hands over to LyricsFightController.
 * _isStarting covers this whole run, so a second tap or the close key does nothing meanwhile. A
 * run that ends early clears the flag, and the player can try again.
 */
#include "Quillmarsh/Scripts/Views/HomeView/StartGameMediator.h"
#include "GameLauncher/Views/GlobalView/GameGlobalView.h"
#include "Quillmarsh/Scripts/Config/LevelConfigHelper.h"
#include "Quillmarsh/Scripts/Data/GameDataEx.h"
#include "Quillmarsh/Scripts/Data/GameDataHander.h"
#include "Quillmarsh/Scripts/EventTrack/EventBlackboard.h"
#include "Quillmarsh/Scripts/EventTrack/EventTrackingHelper.h"
#include "Quillmarsh/Scripts/FightLogic/LyricsFightController.h"
#include "Quillmarsh/Scripts/GameContext/Command/SaveCommands.h"
#include "Quillmarsh/Scripts/GameContext/Model/UserGameModel.h"
#include "Quillmarsh/Scripts/LanguageKey.h"
#include "Quillmarsh/Scripts/Views/Common/EnergyBarView/EnergyBarMediator.h"
#include "Quillmarsh/Scripts/Views/HomeView/HomeMediator.h"
#include "Quillmarsh/Scripts/Views/MaskView/MaskMediator.h"
#include "Quillmarsh/Scripts/Views/PurchaseEnergyView/PurchaseEnergyMediator.h"
#include "engine/core/Format.h"
#include "engine/tasks/Wait.h"

namespace Quillmarsh {

namespace {

int CurrentLevelCost() {
    auto& current = GameDataHander::Ins()->CurEnterLevel();
    return LevelConfigHelper::Ins()->GetRequiredPower(current.styleType, current.LevelId);
}

// The mask is removed when the returned subscription goes, so the caller has to keep it in a
// variable for as long as touches are to be blocked.
Subscription BlockTouches() {
    GameGlobalViewMediator::OpenOverlay<MaskMediator>();
    return Subscription([] { ViewHelper::Remove<MaskMediator>(false); });
}

} // namespace

void StartGameMediator::OnOpen() {
    OnClick(View()->Btn_Start, [this] { Forget(OnClickStartBtn(Token())); });
    auto bar = ViewHelper::ConnectMediator<EnergyBarMediator>(Self(), View()->EnergyBar);
    bar->OnClickBtnEvent = [this] { ViewHelper::LoadSubView<PurchaseEnergyMediator>(Self(), {.bAsync = true}); };
    bar->SetVisible(false);
    RefreshState();
}

void StartGameMediator::RefreshState() {
    auto view = View();
    bool isFree = UserGameModel::Ins()->IsInfinitePower();
    // Off until StartGameView::FlyEnergy switches it on for the flight.
    view->Img_normalEnergy->SetActive(false);
    view->Img_InfiniteEnergy->SetActive(isFree);
    view->Text_Consume->SetText(Format("-{0}", CurrentLevelCost()));
    view->Text_Consume->Owner()->SetActive(!isFree);
    int level = GameDataHander::Ins()->CurEnterLevel().LevelId;
    view->Text_Title->SetText(HomeMediator::LevelLabel(level));
    // The tip goes round with the level: if StartTips were 5, levels 7 and 12 would both take the
    // key FirstStartTip + 2.
    view->Text_Tip->SetText(Game::Text(LanguageKey::FirstStartTip + level % LanguageKey::StartTips));
}

void StartGameMediator::OnClickCloseBtn() {
    if (!_isStarting) Forget(Close());
}

Task<> StartGameMediator::OnClickStartBtn(CancellationToken token) {
    // The exchange sets the flag and tells whether it was set before, so of two quick taps only
    // the first goes on. IsClosing is tested first, which leaves the flag alone once the pop-up is
    // on its way out.
    if (IsClosing() || std::exchange(_isStarting, true)) co_return;
    // Clears the flag on every way out of this coroutine, whether by co_return, at the end or by
    // an exception.
    Subscription attempt([this] { _isStarting = false; });
    // What has been won in the lobby begins now at the latest.
    if (auto won = GameDataEx::HeldInfinitePower(); won && !UserGameModel::Ins()->IsInfinitePower())
        GameDataEx::UseInfinitePower(*won);
    // Unlimited energy may have run out since the pop-up opened.
    RefreshState();
    // Read once, after held power has been put to use, so that the payment and the animation below
    // agree even if the unlimited energy runs out between them.
    bool isFree = UserGameModel::Ins()->IsInfinitePower();
    int cost = CurrentLevelCost();
    if (!isFree && !co_await SpendEnergy(cost, token)) co_return;

    // Held until this coroutine ends, so touches stay blocked through the animation and the start
    // of the level. It comes after the payment, as the shop that SpendEnergy may open needs
    // touches.
    auto mask = BlockTouches();
    // The cost is already taken off here, so the amount before is found by adding it: with 30 left
    // after a cost of 5, the bar sinks from 35 to 30.
    int64_t left = UserGameModel::Ins()->Power.Value();
    if (!isFree) co_await View()->ShowEnergy(left + cost, left, token);
    co_await LevelStartAsync(token);
}

Task<bool> StartGameMediator::SpendEnergy(int cost, CancellationToken token) {
    auto& owned = GameDataHander::Ins()->BaseData();
    // What has come back since the bar was hidden counts too.
    GameDataEx::GetPowerRecoverRemaining(owned);
    if (owned.PowerN >= cost)
        return Game::Command<ChangeKeyItemsCommand>(token)->Execute({.power = -cost, .isProvisional = true});
    // The shop is told that it was not the player who opened it. False then ends this start, and
    // another tap on the start key is needed after buying.
    if (auto shop = ViewHelper::LoadSubView<PurchaseEnergyMediator>(Self())) shop->SetData({.isAutoOpen = true});
    return CompletedTask(false);
}

Task<> StartGameMediator::LevelStartAsync(CancellationToken token) {
    constexpr double CloudsCloseSeconds = 0.6;
    if (HomeMediator::IsStyleOver()) co_return;
    LyricsFightController::Instance()->InitController();
    co_await Wait::Seconds(CloudsCloseSeconds, token);
    // Not awaited: the exit plays beside the lines below, which need not wait until the pop-up has
    // been removed.
    Forget(Close());
    // The id is made before the event is logged, in the same order as in
    // MainSceneViewMediator::CheckLevelGuide.
    EventBlackboard::Ins()->GenerateGameID();
    EventTrackingHelper::Ins()->LogEventTracking(TrackingEventsEnum::ClickStart);
}

} // namespace Quillmarsh
