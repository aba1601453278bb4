/*
 * Builds the motions of the large card: growing out of a small one, popping up, turning round and
 * fading away. The first three are returned as sequences, so that the mediator can wait for them
 * and tie them to its token. LeaveFading runs on its own, on copies that destroy themselves. The
 * card fades apart from the mask and the buttons, which lets the entrances time them differently.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/CardDetailsView/CardDetailsView.h"
#include "GameLauncher/Common/View/CanvasGroups.h"
#include "engine/motion/Tweens.h"
#include "kits/viewhelpers/MethodExtension.h"

namespace Zorvik {

Sequence CardDetailsView::PickTween(Vec3 startWorldPos, Vec2 startSize) {
    auto card = CardDetailsInfo->GetTransform();
    card->SetPosition(startWorldPos);
    // Scales the card to look as large as the small one without touching its layout size: 100 wide
    // against 400 gives 0.25.
    card->SetLocalScale({startSize.x / card->Size().x, startSize.y / card->Size().y, 1});
    // The card fades in from 0.1 to 0.25 s and the mask and buttons from 0.25 to 0.6 s, so they
    // outlast the 0.5 s flight.
    return Sequence::Create(this)
        .Append(Tweens::Slide(card, {}, 0.5).SetEase(Ease::OutExpo))
        .Join(Tweens::Scale(card, 1, 0.5).SetEase(Ease::InOutCubic))
        .Insert(0.1, FadeInCard(0.15))
        .Insert(0.25, FadeInSurroundings(0.35));
}

Sequence CardDetailsView::PopTween() {
    return Sequence::Create(this)
        .Append(Tweens::Scale(CardDetailsInfo, 1, 0.3).From(Vec3{0.8f, 0.8f, 1}).SetEase(Ease::OutBack))
        .Join(FadeInCard(0.12))
        .Join(FadeInSurroundings(0.2));
}

Tween CardDetailsView::FadeInCard(double seconds) {
    return Tweens::Fade(CardDetailsInfo->GetOrAdd<CanvasGroup>(), 1, seconds).From(0.f);
}

Sequence CardDetailsView::FadeInSurroundings(double seconds) {
    return Sequence::Create(this)
        .Append(Tweens::Fade(MaskCanvasGroup, 1, seconds).From(0.f))
        .Join(Tweens::Fade(ButtonGroup, 1, seconds).From(0.f));
}

Sequence CardDetailsView::ChangeCardTween(std::function<void()> onEdge) {
    // An entrance still under way also drives the card's scale, so it is brought to its end before
    // the turn takes over.
    Tweens::Complete(this);
    // Closes to zero width in 0.25 s, calls `onEdge`, and opens again in another 0.25 s.
    return Sequence::Create(this)
        .Append(Tweens::Scale(CardDetailsInfo, {0, 0.5f, 1}, 0.25).SetEase(Ease::InSine).OnComplete(std::move(onEdge)))
        .Append(Tweens::Scale(CardDetailsInfo, 1, 0.25).SetEase(Ease::OutSine));
}

// Copies, for the view itself is gone at once.
void CardDetailsView::LeaveFading() {
    for (auto& part : {MaskCanvasGroup, CardDetailsInfo->GetOrAdd<CanvasGroup>()}) {
        auto copy = MethodExtension::CopyTargetComponent(part, Owner()->Parent(), true);
        // Puts the copy at the view's own depth, not on top of whatever lies above the view.
        copy->Owner()->SetSiblingIndex(Owner()->SiblingIndex());
        // A fading copy must not catch clicks meant for what is beneath it.
        GameLauncher::EnableInput(copy, false);
        Tweens::Fade(copy, 0, 0.2).OnComplete([copy] { Destroy(copy->Owner()); });
    }
}

} // namespace Zorvik
