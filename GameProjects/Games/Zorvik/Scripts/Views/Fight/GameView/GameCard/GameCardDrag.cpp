/*
 * Lets the player drag the hand card onto a card of the table. A press starts DragAndPlay, which
 * hides the card and flies a pooled copy in its stead; the pointer handlers only update _touch and
 * _isHeld, and the coroutine reads them frame by frame. Let go over a table card, the copy goes on
 * to PlayOnto, which asks the server and then crosses two copies over; let go elsewhere, it flies
 * home. Scoped subscriptions undo the hiding, the rental and the touch on each way out.
 */
#include "Zorvik/Scripts/FightContext/Fight.h"
#include "Zorvik/Scripts/FightContext/FightManager.h"
#include "Zorvik/Scripts/FightContext/FightScreens.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/Views/Fight/GameView/CardDetailsView/TurnCommands.h"
#include "Zorvik/Scripts/Views/Fight/GameView/CardListView/CardListMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameCard/CardPlay.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameCard/GameCard.h"
#include "engine/motion/Tweens.h"
#include "engine/tasks/Wait.h"
#include "engine/ui/graphics/HitTest.h"

namespace Zorvik {

namespace {

constexpr Color DragPressedColor = Color::Rgb(0xC8C8C8);

// The scale at which a copy is as wide as that card, whatever the card's parents do to it.
float ScaleToCover(const GameCard& copy, const GameCard& card) {
    auto own = copy.GetTransform(), other = card.GetTransform();
    // A card 140 wide at world scale 1 and a copy 140 wide under a parent of scale 0.5 give 140 /
    // (140 * 0.5) = 2.
    return other->Size().x * other->WorldScale().x / (own->Size().x * own->Parent()->WorldScale().x);
}

} // namespace

bool GameCard::IsCanDrag() const {
    auto fight = ZorvikFightModel::Ins();
    if (ShowCardType != ZorvikShowCardType::HandCard || !fight) return false;
    auto turn = fight->GetEventInfo<IM_PreparePlayCardEvent>(IMEventType::preparePlayCard);
    auto player = turn ? fight->GetPlayerData(turn->userId) : nullptr;
    // The id is compared too, so a card that still shows a former hand cannot be dragged.
    return player && player->IsSelf() && player->CurrentCard && player->CurrentCard->CardId() == CardId();
}

void GameCard::SetIsEnableDrag(bool enable) {
    _isEnableDrag = enable;
    // This cancels the following of the finger, but not PlayOnto, which runs on the fight's token.
    if (!enable) CancelDrag();
}

void GameCard::OnPointerDown(const PointerEvent& event) {
    // While _touch is set, an earlier drag or its flight is still under way, and a second press is
    // ignored.
    if (!_isEnableDrag || _touch || !CanvasGroup::AllowsInteraction(*Owner())) return;
    if (ZorvikFightModel::Ins()->IsNewGuide || !Fight::Model<GameMaskModel>()->IsCanClose(MaskType::BottomMask)) return;
    _touch = event;
    _isHeld = true;
    Forget(DragAndPlay());
}

void GameCard::OnDrag(const PointerEvent& event) {
    if (_isHeld && _touch && _touch->finger == event.finger) _touch = event;
}

void GameCard::OnPointerUp(const PointerEvent& event) {
    // Takes in the place of release first, so the last step of the drag looks for a target there.
    // _touch itself stays, because the coroutine still reads it.
    OnDrag(event);
    if (_touch && _touch->finger == event.finger) _isHeld = false;
}

Task<> GameCard::DragAndPlay() {
    // Declared first and so dropped last: the card is shown again, then the copy goes back to the
    // pool, and only then is a new press accepted.
    Subscription touch([this] { _touch.reset(); });
    auto fightToken = FightManager::Ins()->Token();
    auto copy = FightScreens::Table()->View()->GameCardPool->RentScoped(this);
    auto hidden = Conceal();
    float scale = ScaleToCover(*copy.Card, *this);
    // The copy took the card's local scale but hangs below another parent, so its scale is worked
    // out anew.
    copy->GetTransform()->SetLocalScale({scale, scale, 1});

    auto target = co_await DragToPlay(copy.Card, _dragCt.Renew({fightToken, Token()}));
    // A press that never became a drag takes neither branch, and the copy simply vanishes as the
    // card reappears.
    if (target)
        co_await PlayOnto(target, copy.Card, fightToken);
    else if (_touch->dragging)
        co_await copy->FlightTo(this).Wait(fightToken, OnCancel::Finish);
}

// Lets the copy follow the finger, and gives the card of the table over which it is let go.
Task<Ref<GameCard>> GameCard::DragToPlay(Ref<GameCard> copy, CancellationToken token) {
    Tweens::Tint(copy->Img_CardImg, DragPressedColor, 0.1).SetTarget(copy);
    while (_isHeld && !_touch->dragging) co_await Wait::NextFrame(token);
    IsDrag = IsDrag || _touch->dragging;
    if (!_touch->dragging) co_return nullptr;

    FightScreens::Table()->ResetPlayCardGuide();
    Vibrate();
    auto rect = copy->GetTransform();
    Tweens::Tint(copy->Img_CardImg, {}, 0.1).SetTarget(copy);
    Tweens::Scale(rect, rect->LocalScale().x * 1.05f, 0.1);
    // Keeps the copy's distance from the finger, so it does not jump. Resting at x 100 and pressed
    // at 90, the offset is 10, and a finger at 150 puts the copy at 160.
    auto offset = rect->AnchoredPosition() - _touch->PressPositionIn(*rect->Parent()).value();

    Ref<GameCard> target;
    Subscription swelling;
    while (true) {
        rect->SetAnchoredPosition(_touch->PositionIn(*rect->Parent()).value() + offset);
        // Acts only when the card underneath changes, so a copy resting on one card does not
        // vibrate on every frame. Replacing the subscription lets the former card shrink.
        if (auto under = copy->GetDragTriggerCard(); under != target) {
            target = under;
            swelling = target ? target->Swell() : Subscription();
            if (target) Vibrate();
        }
        // Checked after the move and the search, so the target fits the final position.
        if (!_isHeld) co_return target;
        co_await Wait::NextFrame(token);
    }
}

Ref<GameCard> GameCard::GetDragTriggerCard() const {
    // The place of the copy decides, not that of the finger; where cards overlap, the first in the
    // list wins.
    auto centre = HitTest::LocalToScreen(*GetTransform());
    for (auto& card : FightScreens::Table()->GameCardList())
        if (HitTest::Contains(*card->GetTransform(), centre)) return card;
    return {};
}

Subscription GameCard::Swell() {
    SetDragTriggerCard(true);
    return Subscription([card = Ref(this)] {
        if (card) card->SetDragTriggerCard(false);
    });
}

void GameCard::SetDragTriggerCard(bool isHover) {
    // The old tween must go first, or two would pull at the same scale.
    _dragTriggerTween.Kill();
    _dragTriggerTween = Tweens::Scale(this, isHover ? 1.15f : 1, 0.15).SetEase(Ease::OutBack);
}

Task<> GameCard::PlayOnto(Ref<GameCard> target, Ref<GameCard> copy, CancellationToken token) {
    auto play = CardPlay::Onto(target->CardInfo.CardInfo);
    auto table = FightScreens::Table();
    // Taken now, for the message may come before the reply and give the table's card another face.
    auto taken = table->View()->GameCardPool->RentScoped(target);
    // Stays hidden until the server has accepted, since a refused play moves only the dragged
    // copy.
    taken->Owner()->SetActive(false);

    bool isAccepted = false;
    if (play) {
        auto command = Fight::Command<ConfirmReplaceCardCommand>();
        auto reply = co_await Attach(command->Execute(play->HandCard.cardId, play->TableCard.cardId), Token());
        isAccepted = reply.IsSuccess();
    }
    // Reached without a request as well, when there was no turn or no hand card.
    if (!isAccepted) co_return co_await copy->FlightTo(this).Wait(token, OnCancel::Finish);

    FightManager::Ins()->TrackPlaycardType(play->HandCard.cardId, play->TableCard.cardId, IsDrag, true);
    if (play->IsPending()) {
        play->ApplyAhead();
        table->RefreshView(false);
        // This card is still concealed by DragAndPlay, so its new face is not seen before the
        // copies land.
        SetData(ZorvikCardInfo(play->TableCard, 0), ShowCardType);
        // SetData has just asked IsCanDrag, and the turn may still count as open; this keeps the
        // new hand card from being dragged in the same turn.
        SetIsEnableDrag(false);
    }
    // The refreshed table card already has its new face, so it hides until the copy has landed on
    // it.
    auto hidden = target->Conceal();
    taken->Show();
    co_await Sequence::Create(this)
        .Append(copy->FlightTo(target))
        .Join(taken->FlightTo(this))
        .Wait(token, OnCancel::Finish);
}

// Ends on that card at its size of rest.
Sequence GameCard::FlightTo(Ref<GameCard> card) {
    // The card may still be shrinking after the hover. At 1.15 a width of 140 measures 161, and
    // the copy would land too wide.
    card->_dragTriggerTween.Complete();
    return Sequence::Create(this)
        .Append(Tweens::Move(this, card->GetTransform()->Position(), FlightSeconds).SetEase(Ease::OutExpo))
        .Join(Tweens::Scale(this, ScaleToCover(*this, *card), FlightSeconds).SetEase(Ease::OutExpo));
}

} // namespace Zorvik
