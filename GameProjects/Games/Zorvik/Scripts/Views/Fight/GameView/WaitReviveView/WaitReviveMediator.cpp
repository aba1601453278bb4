/*
 * Runs the screen on which a fallen team may pay for a revive or give up. RefreshView with the
 * dying info fills the labels and sets the timers, while the one without arguments redraws only
 * who has given up, from the event in the fight model. The diamonds pass through ShowDiamonds,
 * whether the amount comes from the dying info, the host app or a paid revive. A successful Revive
 * updates that amount but does not close the screen; the timer for the end time does.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/WaitReviveView/WaitReviveMediator.h"
#include "GameLauncher/GameLauncherContext.h"
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "Zorvik/Scripts/Views/Fight/GameView/WaitReviveView/ReviveCommands.h"
#include "Zorvik/Scripts/Views/PopupOptionsView/OfferRecharge.h"
#include "engine/tasks/Timer.h"
#include "foundation/TimeHelper.h"
#include "framework/view/ViewHelper.h"
#include "kit/bridge/app/AppBridgeService.h"
#include "kits/extensions/ShowNumberUtils.h"
#include <algorithm>

namespace Zorvik {

void WaitReviveMediator::OnLoaded() {
    View()->Btn_GiveUp->OnClickAwait([this] { return GiveUp(); });
    View()->Btn_Revive->OnClickAwait([this] { return Revive(); });
    auto host = Launcher::Service<AppBridgeService>();
    host->RegisterAppGoldChange([this](int64_t amount) { ShowDiamonds(amount); });
    // The callback captures this, so an empty one takes its place when the kept subscription ends.
    Keep(Subscription([host] { host->RegisterAppGoldChange({}); }));
}

void WaitReviveMediator::OnDestroy() {
    // Both timers capture this and must not fire once the mediator is gone.
    _delayedCountdown.Dispose();
    _delayedClose.Dispose();
}

void WaitReviveMediator::RefreshView(const IM_DyingInfo& dyingInfo) {
    // Info that arrives at or after the end time offers nothing more, so the screen goes before
    // any label or timer is set.
    if (TimeHelper::TimestampMs() >= dyingInfo.endTime) return ViewHelper::Remove(Self());
    StartTimers(dyingInfo.startTime, dyingInfo.endTime);
    RefreshPlayerGold(dyingInfo.playersGold);
    auto level = ZorvikFightModel::Ins()->LevelData;
    View()->TextText_DiamondNum->SetText(std::to_string(level->ReviveConsume()));
    View()->TextText_RecoveryHp->SetText(Game::Text(LanguageKey::RevivedWith, level->ReviveRecoveryHp()));
    View()->TextText_ReviveCount->SetText(Game::Text(LanguageKey::RevivesAllowed, level->CanReviveCount()));
    RefreshView();
}

void WaitReviveMediator::RefreshView() {
    auto event = ZorvikFightModel::Ins()->GetEventInfo<IM_ReviveGiveUpEvent>(IMEventType::reviveGiveUp);
    // No event in the model means that nobody has given up yet.
    auto givenUp = event ? event->giveUpUserIds : std::vector<int64_t>{};
    bool hasGivenUp = std::ranges::count(givenUp, Game::UserId()) > 0;
    View()->TextText_GiveUp->SetText(Game::Text(LanguageKey::GiveUpCount, int(givenUp.size()), 2));
    View()->ButtonGroup->SetActive(!hasGivenUp);
    View()->TextText_GiveUpDone->Owner()->SetActive(hasGivenUp);
}

void WaitReviveMediator::StartTimers(int64_t startTime, int64_t endTime) {
    // New dying info may come while an older countdown runs, so that one is stopped and its number
    // hidden first.
    View()->TimerCount->DisposeTimerCount();
    View()->TextText_TimeCount->Owner()->SetActive(false);
    // The times are captured by value, because the timer may call this after the method has
    // returned.
    auto count = [=, this] { View()->TimerCount->ShowTimerCount(startTime, endTime, Token(), true); };
    int64_t now = TimeHelper::TimestampMs();
    _delayedCountdown.Dispose();
    // The times are in milliseconds and the timer takes seconds: a start 1500 ms ahead waits 1.5
    // s. A start already past shows the countdown at once.
    if (now < startTime)
        _delayedCountdown = Timer::After(double(startTime - now) / 1000, count);
    else
        count();
    _delayedClose = Timer::After(double(endTime - now) / 1000, [this] { ViewHelper::Remove(Self()); });
}

void WaitReviveMediator::RefreshPlayerGold(const std::vector<PlayerGold>& playersGold) {
    // It has gone already when the phase was over.
    if (!View()) return;
    auto own = std::ranges::find(playersGold, Game::UserId(), &PlayerGold::userId);
    ShowDiamonds(own == playersGold.end() ? _diamondNum : own->goldNum);
}

void WaitReviveMediator::ShowDiamonds(int64_t amount) {
    constexpr float BoxMargins = 108.58f;
    // Kept so that Revive can reckon what will be left after paying.
    _diamondNum = amount;
    auto label = View()->TextText_Diamond;
    label->SetText(Kesto::Kit::Tools::ShowNumberUtils::ShowNumFormat2(double(amount)));
    // Only the width follows the text: a label 60 wide gives a box of 168.58.
    View()->ResBoxItem->SetSize({label->PreferredWidth() + BoxMargins, View()->ResBoxItem->Size().y});
}

// The result is not looked at, since RefreshView() draws who has given up from the event and not
// from the reply.
Task<> WaitReviveMediator::GiveUp() { co_await Fight::Command<RequestGiveUpReviveCommand>(Token())->Execute(); }

Task<> WaitReviveMediator::Revive() {
    auto token = Token();
    // Reckoned beforehand, for the host may tell the new amount before the server answers.
    int64_t left = _diamondNum - ZorvikFightModel::Ins()->LevelData->ReviveConsume();
    auto result = co_await Attach(Fight::Command<RequestReviveCommand>(token)->Execute(), token);
    // The amount is held at 0 or above: 30 known diamonds and a price of 50 would give -20. For a
    // lack of diamonds the command shows no toast, and the recharge offer carries the error text
    // instead.
    if (result.IsSuccess())
        ShowDiamonds(std::max<int64_t>(left, 0));
    else if (result.ErrorCode() == HttpErrorCode::DiamondNotEnough)
        Forget(OfferRecharge(result.Error(), Self()));
}

} // namespace Zorvik
