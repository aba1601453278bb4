/*
 * Runs the large card as one awaitable showing. Show renews `_linkCt`, sets the view up for its
 * status and waits until that source is cancelled, which is how Close, OnDisable and the caller's
 * token all end it. The keys for a pick and a play send a command, store the outcome in
 * `_isOperationSuccess` and close. A swap leaves the card open, and ShowChangeCardTween later
 * turns it into the new one.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/CardDetailsView/CardDetailsMediator.h"
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/FightNewGuideManager.h"
#include "Zorvik/Scripts/FightContext/FightScreens.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/FightContext/ZorvikFightLog.h"
#include "Zorvik/Scripts/GameContext/Sounds.h"
#include "Zorvik/Scripts/Views/Fight/GameView/CardDetailsView/TurnCommands.h"
#include "Zorvik/Scripts/Views/Fight/GameView/Common/PropUses.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameCard/GameCard.h"
#include "Zorvik/Scripts/Views/Fight/GameView/PlayerView/PlayerMediator.h"
#include "engine/tasks/Wait.h"
#include "foundation/TimeHelper.h"

namespace Zorvik {

namespace {

// The prompt belongs to another screen, which may not be there or may have no view yet; then
// nothing happens.
void ShowTurnPrompt(bool isShow) {
    if (auto seats = FightScreens::Seats(); seats && seats->View()) seats->ShowGuideText(isShow);
}

} // namespace

void CardDetailsMediator::OnLoaded() {
    Keep(View()->Btn_Mask->Clicked.Subscribe([this] {
        if (!ZorvikFightModel::Ins()->IsNewGuide) Close();
    }));
    View()->Btn_ConfirmSelect->OnClickAwait([this] { return OnClickConfirmSelectBtn(); });
    View()->Btn_ConfirmReplace->OnClickAwait([this] { return OnClickConfirmReplaceBtn(); });
    View()->Btn_ConfirmChange->OnClickAwait([this] { return OnClickChangeCardBtn(); });
}

// Ends a showing that is still waiting, so that the caller of Show gets its answer even when the
// panel is disabled from outside.
void CardDetailsMediator::OnDisable() {
    BasePanelMediator::OnDisable();
    Close();
}

Task<bool> CardDetailsMediator::Show(ZorvikCardInfo info, CardDetailsStatus status, CancellationToken token,
                                     Ref<GameCard> animateCard) {
    // A showing hides the view as it ends, so it must end before the next begins.
    Close();
    auto showing = _linkCt.Renew({Token(), token});
    // Set only after Close, because the earlier Show resumes inside that call and still reads this
    // field and `_status` for its own clean-up and result.
    _isOperationSuccess = false;
    _status = status;
    SetVisible(true);
    SetData(info);
    ShowKeys();
    ShowTimerText();
    if (status == CardDetailsStatus::ConfirmChange) ShowTurnPrompt(false);
    PlayEntrance(animateCard, showing);

    co_await Wait::UntilCancelled(showing);
    DisposeTimer();
    if (status == CardDetailsStatus::ConfirmChange) ShowTurnPrompt(true);
    // If the view has been hidden by other means, there is nothing left to fade.
    if (!Visible()) co_return _isOperationSuccess;
    // Has to come before hiding, since the copies are made from the view as it stands.
    View()->LeaveFading();
    SetVisible(false);
    co_return _isOperationSuccess;
}

void CardDetailsMediator::SetData(const ZorvikCardInfo& info) {
    _cardInfo = info;
    View()->CardDetailsInfo->SetData(info);
}

// Shows the one key that fits the status, or none for None, and takes back the lock that a pending
// swap has put on clicks.
void CardDetailsMediator::ShowKeys() {
    View()->Btn_ConfirmSelect->Owner()->SetActive(_status == CardDetailsStatus::ConfirmSelect);
    View()->Btn_ConfirmReplace->Owner()->SetActive(_status == CardDetailsStatus::ConfirmReplace);
    View()->Btn_ConfirmChange->Owner()->SetActive(_status == CardDetailsStatus::ConfirmChange);
    SetClickEnable(true);
}

void CardDetailsMediator::SetClickEnable(bool isCanClick) {
    View()->Btn_Mask->SetEnabled(isCanClick);
    // In the new guide a click on the mask doesn't close the card, so the tip stays away too.
    View()->Text_ClickTip->Owner()->SetActive(isCanClick && !ZorvikFightModel::Ins()->IsNewGuide);
    for (auto& key : {View()->Btn_ConfirmSelect, View()->Btn_ConfirmReplace, View()->Btn_ConfirmChange})
        key->SetEnable(isCanClick);
}

// Without a small card the large one just pops up. Otherwise the small card is sent towards the
// large one's place and size while the large one starts from the small one's. Neither tween is
// awaited, so the keys work during the entrance.
void CardDetailsMediator::PlayEntrance(Ref<GameCard> animateCard, const CancellationToken& token) {
    if (!animateCard) return Forget(View()->PopTween().Wait(token, OnCancel::Finish));
    auto small = animateCard->GetTransform(), large = View()->CardDetailsInfo->GetTransform();
    // Reads the large card's place before the view's own PickTween moves that card onto the small
    // one.
    Forget(animateCard->PickTween(large->Position(), large->Size()).Wait(token, OnCancel::Finish));
    Forget(View()->PickTween(small->Position(), small->Size()).Wait(token, OnCancel::Finish));
}

void CardDetailsMediator::ShowSwapsUsed() {
    if (auto swap = ZorvikFightModel::Ins()->SelfPlayerInfo->GetPropData(ZorvikPropType::marrowbeckSwap))
        View()->Text_ChangeLimit->SetText(PropUsesText(*swap));
}

// For a swap: its uses so far, and the time that is left of the turn.
void CardDetailsMediator::ShowTimerText() {
    auto countdown = View()->ConfirmChangeTimerCount;
    countdown->Owner()->SetActive(false);
    if (_status != CardDetailsStatus::ConfirmChange) return;

    ShowSwapsUsed();
    auto model = ZorvikFightModel::Ins();
    auto turn = model->GetEventInfo<IM_PreparePlayCardEvent>(IMEventType::preparePlayCard);
    // The countdown needs the play phase and the turn's event for its times; without them only the
    // uses are shown.
    if (model->FightProcess != ZorvikProcess::PlayCard || !turn) return;
    // Kept so that DisposeTimer can call off a start that is still to come.
    _timerStart = AtServerTime(turn->startTime, [countdown, turn, token = _linkCt.Token()] {
        countdown->ShowTimerCount(turn->startTime, turn->endTime, token);
    });
}

void CardDetailsMediator::DisposeTimer() {
    _timerStart.Dispose();
    // The view can be gone by the time a showing ends.
    if (View()) View()->ConfirmChangeTimerCount->DisposeTimerCount();
}

Task<> CardDetailsMediator::OnClickConfirmSelectBtn() {
    // The guide takes over the click: no command is sent, and this method doesn't close the card.
    if (ZorvikFightModel::Ins()->IsNewGuide) co_return FightNewGuideManager::Ins()->OnClickConfirmSelectCardBtn();
    co_await CloseAfter(Fight::Command<ConfirmSelectCardCommand>(_linkCt.Token())->Execute(_cardInfo.CardId()));
}

Task<> CardDetailsMediator::OnClickConfirmReplaceBtn() {
    auto model = ZorvikFightModel::Ins();
    if (model->IsNewGuide) co_return FightNewGuideManager::Ins()->OnClickConfirmPlayCardBtn();
    auto hand = model->SelfPlayerInfo->CurrentCard;
    if (!hand) co_return ZorvikFightLog::Error("当前玩家的卡牌为null！");
    co_await CloseAfter(
        Fight::Command<ConfirmReplaceCardCommand>(_linkCt.Token())->Execute(hand->CardId(), _cardInfo.CardId()));
}

Task<> CardDetailsMediator::CloseAfter(Task<CommonResult<>> request) {
    auto reply = co_await Attach(request, _linkCt.Token());
    // Stored before Close, because Show resumes inside that call and returns it. A refusal closes
    // the card too, with false.
    _isOperationSuccess = reply.IsSuccess();
    Close();
}

Task<> CardDetailsMediator::OnClickChangeCardBtn() {
    auto model = ZorvikFightModel::Ins();
    auto swap = model->SelfPlayerInfo->GetPropData(ZorvikPropType::marrowbeckSwap);
    if (!swap || !CheckPropUsable(*swap, _linkCt.Token())) co_return;

    // Unlike the other commands, this one isn't handed the showing's token: closing the card ends
    // the wait below, not the request, whose use must still be counted.
    auto use = Fight::Command<UseTurnPropCommand>()->Execute(ZorvikPropType::marrowbeckSwap, 0);
    _isOperationSuccess = co_await Attach(use, _linkCt.Token());
    ShowSwapsUsed();
    // Until the new card has come, unless it is here already.
    if (model->IsUsingProp) SetClickEnable(false);
}

// The countdown and the swap key are away while the card turns. Afterwards either the keys return,
// ready for another swap in the same showing, or the card stays for a second and closes.
Task<> CardDetailsMediator::ShowChangeCardTween(ZorvikCardInfo info, CancellationToken token,
                                                int isCloseChangeCardPanel) {
    PlaySound(ELocalAudioName::PropCard);
    if (!Visible()) co_return;
    auto turning = CancellationSource::Linked({token, _linkCt.Token()});
    DisposeTimer();
    View()->Btn_ConfirmChange->Owner()->SetActive(false);
    // The new data goes in at the middle of the turn, when the card has no width.
    co_await View()->ChangeCardTween([this, info] { SetData(info); }).Wait(turning.Token(), OnCancel::Finish);
    if (_linkCt.IsCancelled()) co_return;

    ShowTimerText();
    if (isCloseChangeCardPanel != 1) co_return ShowKeys();
    // Taken before the wait, since `_linkCt` may belong to a newer showing a second later, and
    // that one must not be closed from here.
    auto showing = _linkCt;
    co_await Quiet(Wait::Seconds(1, turning.Token()));
    showing.Cancel();
}

} // namespace Zorvik
