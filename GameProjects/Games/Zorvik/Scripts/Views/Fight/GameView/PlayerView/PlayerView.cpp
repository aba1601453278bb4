/*
 * Moves and fades the parts of the players' band: seats, hand cards and blood bar. Awake records
 * where the parts rest, and the tweens start from or return to those homes, so it must run before
 * them. The floating card is an endless tween, which has to be stopped before another tween moves
 * the same card.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/PlayerView/PlayerView.h"
#include "Zorvik/Scripts/Views/Fight/GameView/BloodEffect/PlayerBloodEffect.h"
#include "Zorvik/Scripts/Views/Fight/GameView/Figures/FightCatUI.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameCard/GameCard.h"
#include "Zorvik/Scripts/Views/Fight/GameView/PlayerView/PlayerItem.h"
#include "engine/motion/Tweens.h"

namespace Zorvik {

namespace {

// `side` is -1 for the left and 1 for the right.
Sequence DropAway(const SlidingPart& card, float side) {
    // The card may have been moved, so it goes home first. The left one then hops to (-15, 28)
    // from home by 0.14 s and falls to (-40, -920) by 0.76 s. Its fade runs from 0.1 to 0.6 s, so
    // it is invisible before the fall ends.
    card.Rest();
    return Sequence::Create()
        .Append(Tweens::Slide(card.Rect, card.Home + Vec2{15 * side, 28}, 0.14).SetEase(Ease::OutSine))
        .Append(Tweens::Slide(card.Rect, card.Home + Vec2{40 * side, -920}, 0.62).SetEase(Ease::InCubic))
        .Insert(0.1, Tweens::Fade(card.Group, 0, 0.5).SetEase(Ease::InQuad));
}

} // namespace

void PlayerView::Awake() {
    _firstSeat = SlidingPart(FirstPlayer);
    _secondSeat = SlidingPart(SecondPlayer);
    _firstCard = SlidingPart(FirstPlayerCard);
    _secondCard = SlidingPart(SecondPlayerCard);
    _blood = SlidingPart(PlayerBlood);
}

void PlayerView::SetPlayerCatAlpha(float alpha) {
    for (auto& seat : {FirstPlayer, SecondPlayer}) seat->PlayerCat->SetAlpha(alpha);
}

Sequence PlayerView::PlayerCatDOFade(float alpha, double duration, Ease ease) {
    return Sequence::Create(this)
        .Append(FirstPlayer->PlayerCat->DoFade(alpha, duration, ease))
        .Join(SecondPlayer->PlayerCat->DoFade(alpha, duration, ease));
}

void PlayerView::ResetShowAll() {
    SetPlayerCatAlpha(1);
    for (auto& part : {_firstSeat, _secondSeat, _firstCard, _secondCard, _blood}) part.Rest();
    Group()->SetAlpha(1);
}

Sequence PlayerView::PlayShowTweenOnShowGameView() {
    return Sequence::Create(this)
        .Append(_firstSeat.Enter({-200, 0}))
        .Join(_secondSeat.Enter({200, 0}))
        .Join(_blood.Enter({0, -200}));
}

Tween PlayerView::PlayHideTweenOnDealCard() { return Tweens::Fade(Group(), 0, 0.3).From(1).SetEase(Ease::InQuad); }

Sequence PlayerView::PlayShowTweenOnDealCard() {
    // PlayHideTweenOnDealCard leaves the whole band at alpha 0, which would hide the parts that
    // come in here.
    ResetShowAll();
    auto enter = [](const SlidingPart& part, float fromX) { return part.Enter({fromX, 0}, 0.6, Ease::OutExpo, 0.6); };
    // The seats, the blood bar and the prompt start at 2.5 s. The hands fade in from 2.2 to 2.6 s,
    // so they begin a little earlier.
    auto show = Sequence::Create(this)
                    .Insert(2.5, enter(_firstSeat, -100))
                    .Join(enter(_secondSeat, 100))
                    .Join(enter(_blood, -100));
    if (TextText_PlayCard) show.Join(Tweens::Fade(TextText_PlayCard->GetOrAdd<CanvasGroup>(), 1, 0.6).From(0));
    // The hands appear as the picked cards fade.
    for (bool isFirst : {true, false}) show.Insert(2.2, Tweens::Fade(Card(isFirst)->Group(), 1, 0.4).From(0));
    return show;
}

Sequence PlayerView::PlayDeleteCardTween() {
    // The float would go on writing the card's height against the fall.
    StopCardFloatTween();
    return Sequence::Create(this).Append(DropAway(_firstCard, -1)).Join(DropAway(_secondCard, 1));
}

void PlayerView::PlayCardFloatTween(bool isFirst) {
    // This brings both cards home, so a float that moves from one hand to the other leaves no card
    // raised.
    StopCardFloatTween();
    auto& card = isFirst ? _firstCard : _secondCard;
    // The card goes 20 up in 0.8 s and back in another 0.8 s, until it is killed.
    _floatTweener = Tweens::SlideY(card.Rect, card.Home.y + 20, 0.8)
                        .SetEase(Ease::InOutSine)
                        .SetLoops(Tween::Forever, LoopType::Yoyo);
}

void PlayerView::StopCardFloatTween() {
    // Killing the tween leaves the card in mid-float, so the homes are set by hand.
    _floatTweener.Kill();
    for (auto& card : {_firstCard, _secondCard})
        if (card.Rect) card.Rect->SetAnchoredPosition(card.Home);
}

// Turns the hand card over to a new face: it narrows to nothing by 0.15 s, takes the new data
// while it has no width, opens by 0.3 s, and hops 14 up and back by 0.5 s.
Task<> PlayerView::ChangeCardTween(bool isFirst, ZorvikCardInfo card, CancellationToken token) {
    auto hand = Card(isFirst);
    // The height is read at the call, so the card has to be at rest then; the hop ends at this
    // value.
    float restY = hand->GetTransform()->AnchoredPosition().y;
    // Card and data are captured by value, because the callback runs after this method has
    // returned.
    auto turnOver = [hand, card] { hand->SetData(card, ZorvikShowCardType::HandCard); };
    return Sequence::Create(this)
        .Append(Tweens::Scale(hand, Vec3{0, 0.5, 1}, 0.15).SetEase(Ease::InSine).OnComplete(turnOver))
        .Append(Tweens::Scale(hand, 1, 0.15).SetEase(Ease::OutSine))
        .Append(Tweens::SlideY(hand, restY + 14, 0.1))
        .Append(Tweens::SlideY(hand, restY, 0.1).SetEase(Ease::InQuad))
        .Wait(token, OnCancel::Finish);
}

} // namespace Zorvik
