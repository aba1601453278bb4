/*
 * Decides what a tap on a card does: nothing, a guide step, the use of an armed prop, or the
 * opening of the card's details. OnClickGameCardBtn makes that choice and starts the work without
 * waiting for it. For a table card, OpenCardDetails shows a rented copy while the card itself is
 * transparent. The answer of the details view then either sends the copy back with FlyBackTo or
 * hands the play to ShowTappedPlay.
 */
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/FightManager.h"
#include "Zorvik/Scripts/FightContext/FightNewGuideManager.h"
#include "Zorvik/Scripts/FightContext/FightScreens.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/FightContext/ZorvikFightLog.h"
#include "Zorvik/Scripts/Views/Fight/GameView/CardDetailsView/CardDetailsMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/CardDetailsView/TurnCommands.h"
#include "Zorvik/Scripts/Views/Fight/GameView/CardListView/CardListMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameCard/CardPlay.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameCard/GameCard.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameMaskView/GameMaskCommand.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/PlayerView/PlayerMediator.h"
#include "engine/motion/Tweens.h"
#include <algorithm>

namespace Zorvik {

namespace {

// With no turn event, or with a user the model does not know, the answer is no; the second case is
// logged as well.
bool IsOwnTurnToPlay(const ZorvikFightModel& model) {
    auto turn = model.GetEventInfo<IM_PreparePlayCardEvent>(IMEventType::preparePlayCard);
    if (!turn) return false;
    auto player = model.GetPlayerData(turn->userId);
    if (!player) ZorvikFightLog::UserIdError(turn->userId);
    return player && player->IsSelf();
}

Task<> UsePropOnCard(ZorvikPropType propType, int cardId) {
    // The guide is reset only if the command reports success.
    if (co_await Fight::Command<UseTurnPropCommand>()->Execute(propType, cardId))
        FightScreens::Table()->ResetPlayCardGuide();
}

void ShowTappedPlay(const CardPlay& play, CancellationToken token) {
    // A hand card that is not found is tracked as not dragged.
    auto handCard = FightScreens::Seats()->GetCardById(play.HandCard.cardId);
    FightManager::Ins()->TrackPlaycardType(play.HandCard.cardId, play.TableCard.cardId, handCard && handCard->IsDrag,
                                           false);
    // The flight is started and not awaited, so ApplyAhead and the refresh run while the card is
    // still on its way. RefreshView stays behind ApplyAhead, so that the table is drawn after the
    // play has been applied.
    Forget(FightScreens::Game()->PlayOrReturnCardToHandTween(play.HandCard.cardId, play.TableCard.cardId, true, token));
    play.ApplyAhead();
    FightScreens::Table()->RefreshView(false);
}

} // namespace

void GameCard::OnClickGameCardBtn() {
    auto model = ZorvikFightModel::Ins();
    // A drag that ends where it began is no tap.
    if (IsEffectCard || !model || (_touch && _touch->dragging)) return;
    bool isOnTable = ShowCardType == ZorvikShowCardType::ListCard;
    // During the guide the tap ends here: a table card goes to the guide manager, and a hand card
    // does nothing.
    if (model->IsNewGuide) {
        if (isOnTable) FightNewGuideManager::Ins()->OnClickTableCardBtn(this);
        return;
    }
    if (!IsOwnTurnToPlay(*model)) return Forget(OpenCardDetails(false));

    FightScreens::Table()->ResetPlayCardGuide();
    auto& props = model->CurrentUsePropStateCache;
    // The place of a flag in the list is the number of its prop. With the flags false, true, false
    // the search stops at index 1 and ZorvikPropType(1) is used. If several are set, the first one
    // counts.
    auto armed = std::ranges::find(props, true);
    if (isOnTable && armed != props.end())
        Forget(UsePropOnCard(ZorvikPropType(armed - props.begin()), CardId()));
    else
        Forget(OpenCardDetails(true));
}

Task<> GameCard::OpenCardDetails(bool isPlayCard) {
    auto details = FightScreens::Details();
    auto token = Token();
    // A card that is not on the table is only looked at: it needs no copy, and isPlayCard has no
    // effect.
    if (ShowCardType != ZorvikShowCardType::ListCard) {
        co_await details->Show(CardInfo, CardDetailsStatus::None, token);
        co_return;
    }

    auto copy = FightScreens::Table()->View()->GameCardPool->RentScoped(this);
    auto hidden = Conceal();
    // The play is worked out before the wait, and the table may change while the details are open.
    // That is why IsPending is asked before it is shown.
    auto play = CardPlay::Onto(CardInfo.CardInfo);
    auto status = isPlayCard ? CardDetailsStatus::ConfirmReplace : CardDetailsStatus::None;
    bool isPlayed = co_await details->Show(CardInfo, status, token, copy.Card);
    auto manager = FightManager::Ins();
    if (token.IsCancelled() || !manager || !copy.Card || ZorvikFightModel::Ins()->IsNewGuide) co_return;

    // The original stays hidden until the copy has landed, since hidden lives as long as this
    // coroutine. The flight runs on the manager's token and not on the card's.
    if (!isPlayed) co_return co_await copy->FlyBackTo(this, manager->Token());
    hidden.Dispose();
    copy.Return.Dispose();
    if (play && play->IsPending()) ShowTappedPlay(*play, manager->Token());
}

// By its alpha: it goes on glowing, and a finger that is on it stays there.
Subscription GameCard::Conceal() {
    Group()->SetAlpha(0);
    return Subscription([card = Ref(this)] {
        // An alpha that has been changed in the meantime, say to 0.5, is left as it is. The card
        // may also be gone by now.
        if (card && card->Group()->Alpha() == 0) card->Group()->SetAlpha(1);
    });
}

Task<> GameCard::FlyBackTo(Ref<GameCard> original, CancellationToken token) {
    // Must be read before Set: ReversePickAnimation takes the place where the copy stands after
    // Set as its goal, and this one as its start.
    auto position = GetTransform()->Position();
    Set(original);
    return ReversePickAnimation(position, token);
}

Task<> GameCard::ReversePickAnimation(Vec3 originPosition, CancellationToken token) {
    auto mask = GameMaskCommand::Hold("ReversePickAnimation");
    auto goal = GetTransform()->Position();
    GetTransform()->SetPosition(originPosition);
    Show();
    co_await Sequence::Create(this)
        .Append(Tweens::Move(this, goal, FlightSeconds).SetEase(Ease::OutExpo))
        .Join(Tweens::Scale(this, 1, FlightSeconds).From(Vec3{2, 2, 1}).SetEase(Ease::OutExpo))
        .Wait(token, OnCancel::Finish);
}

} // namespace Zorvik
