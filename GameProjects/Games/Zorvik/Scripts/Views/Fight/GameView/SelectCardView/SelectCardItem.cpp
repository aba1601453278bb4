/*
 * Shows one offered card, who has taken it, and whether the local player may take it now. SetCard
 * must come before RefreshCardIsSelect, which uses the card's id and the turn it stored. A click
 * opens the details over a pooled copy of the card while the item itself is hidden; a confirmed
 * pick is entered in the local player's data, and the copy then flies back.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/SelectCardView/SelectCardItem.h"
#include "GameLauncher/Views/CommonUserPortrait/CommonUserPortraitMediator.h"
#include "Zorvik/Scripts/FightContext/FightManager.h"
#include "Zorvik/Scripts/FightContext/FightNewGuideManager.h"
#include "Zorvik/Scripts/FightContext/FightScreens.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/Views/Fight/GameView/CardDetailsView/CardDetailsMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/CardListView/CardListMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameMediator.h"
#include "foundation/Log.h"
#include "foundation/TimeHelper.h"
#include "framework/view/ViewHelper.h"

namespace Zorvik {

void SelectCardItem::Awake() {
    Card->GameCardBtn->OnClick([this] { OnClickSelectCardItemBtn(); });
}

void SelectCardItem::SetCard(const IM_CardInfo& card, bool isTurn) {
    Card->SetData(ZorvikCardInfo(card, 0), ZorvikShowCardType::SelectCard);
    _isTurn = isTurn;
}

void SelectCardItem::RefreshCardIsSelect() {
    auto model = ZorvikFightModel::Ins();
    auto holder = model->GetSelectCardUserId(Card->CardId());
    _isSelect = bool(holder);
    if (holder)
        ViewHelper::ConnectMediator<CommonUserPortraitMediator>(FightScreens::Game(), CommonUserPortraitView)
            ->Show(holder->User().portrait, {}, true);
    CommonUserPortraitView->Owner()->SetActive(_isSelect);
    UpdateScaleBySelect();
    bool isPicking =
        model->FightProcess == ZorvikProcess::PickCardStart || model->FightProcess == ZorvikProcess::PickCard;
    // Only while picking is a card shaded: when it is another player's turn, or when the card is
    // taken. Outside picking there is no shade, so any untaken card gets the light.
    Mask->SetActive(isPicking && (!_isTurn || _isSelect));
    Bg->SetActive(!_isSelect && !Mask->ActiveSelf());
}

void SelectCardItem::UpdateScaleBySelect() {
    float scale = _isSelect ? 0.89f : 1;
    GetTransform()->SetLocalScale({scale, scale, scale});
}

void SelectCardItem::OnClickSelectCardItemBtn() {
    // In the guide the manager gets the click, along with a way to open the details when it
    // chooses.
    if (!ZorvikFightModel::Ins()->IsNewGuide) return Forget(OpenCardDetails());
    Forget(FightNewGuideManager::Ins()->OnClickSelectCardBtn(
        Card, [item = Ref(this)](std::function<void()> fadeInEvent) { return item->OpenCardDetails(fadeInEvent); }));
}

Task<> SelectCardItem::OpenCardDetails(std::function<void()> fadeInEvent) {
    auto model = ZorvikFightModel::Ins();
    auto pick = model->GetEventInfo<IM_PickCardStartEvent>(IMEventType::pickCardStart);
    if (!pick) co_return;
    // The guide isn't bound by the end time of the pick.
    bool isInTime = model->IsNewGuide || TimeHelper::TimestampMs() < pick->endTime;
    // If any of these fails the details still open, but without the choice to confirm.
    bool canPick = _isTurn && model->IsCanSelectCard() && !_isSelect && isInTime;

    auto copy = FightScreens::Table()->View()->GameCardPool->RentScoped(Card);
    Owner()->SetActive(false);
    // Brings the item back however the coroutine ends, early returns included. It is declared
    // after the copy, so it is undone first and the card reappears before the copy goes back to
    // the pool.
    Subscription hidden([item = Ref(this)] {
        if (item) item->Owner()->SetActive(true);
    });
    auto token = Token();
    auto details = FightScreens::Details()->Show(
        Card->CardInfo, canPick ? CardDetailsStatus::ConfirmSelect : CardDetailsStatus::None, token, copy.Card);
    // The details are already open here, so a failing callback is logged and they carry on.
    try {
        if (fadeInEvent) fadeInEvent();
    } catch (const std::exception& error) {
        Log::Exception(error);
    }

    bool isPicked = co_await details;
    auto manager = FightManager::Ins();
    // The wait lasts as long as the player looks at the details, and the item, the fight or the
    // copy may be gone by then.
    if (token.IsCancelled() || !manager || !copy.Card) co_return;
    // Ahead of the server's message.
    if (isPicked) model->SelfPlayerInfo->UpdateCard(Card->CardInfo.CardInfo);
    // The flight is bound to the fight manager's token, not to the item's.
    co_await copy->FlyBackTo(Card, manager->Token());
}

} // namespace Zorvik
