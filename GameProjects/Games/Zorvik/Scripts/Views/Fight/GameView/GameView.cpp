/*
 * Builds the tween sequences that bring the fight's screen in, and that swap the table and the
 * players for a played card's details and back. Awake comes first: it stores the rest position,
 * the sliding parts and the canvas groups that the sequences use. The show tween switches the
 * details object on, and the end of the hide tween switches it off again.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/GameView.h"
#include "Zorvik/Scripts/Views/Fight/GameView/CardDetailsView/CardDetailsInfo.h"
#include "Zorvik/Scripts/Views/Fight/GameView/CardListView/CardListView.h"
#include "Zorvik/Scripts/Views/Fight/GameView/Figures/FightBossUI.h"
#include "Zorvik/Scripts/Views/Fight/GameView/FunctionView/FunctionView.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameCard/GameCardPool.h"
#include "Zorvik/Scripts/Views/Fight/GameView/PlayerView/PlayerView.h"
#include "engine/motion/Tweens.h"

namespace Zorvik {

namespace {

Tween CrossFade(Ref<CanvasGroup> group, float alpha) {
    return Tweens::Fade(group, alpha, 0.25).SetEase(Ease::InOutSine);
}

} // namespace

void GameView::Awake() {
    _rest = GetTransform()->AnchoredPosition();
    _topArea = SlidingPart(TopView);
    _bottomArea = SlidingPart(FunctionView);
    _table = CardListView->GetOrAdd<CanvasGroup>();
    _players = PlayerView->GetOrAdd<CanvasGroup>();
    _details = CardDetailsInfo->GetOrAdd<CanvasGroup>();
    _details->SetAlpha(0);
    CardDetailsInfo->Owner()->SetActive(false);
    CardListView->GameCardPool->AnimatedCardLayer = AnimateCardParent;
}

void GameView::SetBackground(Held<Sprite> sprite) {
    Bg->SetSprite(sprite);
    for (auto& wing : BgWings) wing->SetSprite(sprite);
}

Sequence GameView::ShowGameViewTween() {
    Boss->SetAlpha(0);
    auto entrance = Sequence::Create(this)
                        .Insert(0, Tweens::Scale(Boss, 1, 0.45).From(0.2).SetEase(Ease::OutBack))
                        .Insert(0, _topArea.Enter({0, 200}))
                        .Insert(0, _bottomArea.Enter({0, -200}))
                        .Insert(0.15, PlayerView->PlayShowTweenOnShowGameView());
    // The fade may come back inactive, and then it stays out of the sequence.
    if (auto fade = Boss->DoFade(1, 0.45, Ease::OutQuad); fade.IsActive()) entrance.Insert(0, fade);
    return entrance;
}

Sequence GameView::ShowCardDetailsShowTween() {
    _players->SetAlpha(1);
    CardDetailsInfo->Owner()->SetActive(true);
    // The table has gone at 0.25 s and the details begin at 0.5 s, so the two do not overlap.
    return Sequence::Create(this).Insert(0, CrossFade(_table, 0).From(1)).Insert(0.5, CrossFade(_details, 1).From(0));
}

Sequence GameView::ShowCardDetailsHideTween(double startTime) {
    auto hide = Sequence::Create(this)
                    .Insert(startTime < 0 ? 2.75 : startTime, CrossFade(_players, 0))
                    .Join(CrossFade(_details, 0));
    // The callback keeps its own reference to the group and tests it, because the object may be
    // gone when the fades end.
    hide.OnComplete([details = _details] {
        if (details) details->Owner()->SetActive(false);
    });
    return hide;
}

Sequence GameView::ShowPlayerAndTableTween() {
    return Sequence::Create(this).Insert(0.5, CrossFade(_table, 1).From(0)).Join(CrossFade(_players, 1).From(0));
}

} // namespace Zorvik
