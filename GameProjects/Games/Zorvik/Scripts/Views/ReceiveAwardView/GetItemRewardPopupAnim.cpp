/*
 * Plays the reward pop-up in two layers that start together: the mask, tip, confirm button and
 * particles come in at once, while the cards follow by timed callbacks. Each callback runs
 * ShowRewardStep, which pops in one card and slides those before it to their new places. All
 * sequences have this component as their owner, which lets ResetToInitialState stop the whole show
 * with one call.
 */
#include "Zorvik/Scripts/Views/ReceiveAwardView/GetItemRewardPopupAnim.h"
#include "engine/motion/Tweens.h"

namespace Zorvik {

void GetItemRewardPopupAnim::PlayPopup(std::vector<Ref<Transform>> cards) {
    _currentRewards = std::move(cards);
    // Needs the new list, since it hides those cards until their turn comes.
    ResetToInitialState();
    ShowParts(true);
    Sequence::Create(this)
        .Insert(0, Tweens::Fade(maskRoot, 1, MaskFadeDuration).From(0.f))
        .Insert(0, Tweens::Fade(maskTipRoot, 1, MaskTipFadeDuration).From(0.f))
        .Insert(
            0, Tweens::Scale(confirmButton, 1, ConfirmScaleDuration).From(0.3).SetEase(Ease::OutBack, ConfirmOvershoot))
        .Insert(0, Tweens::Scale(rewardParticleRoot, 1, ParticleScaleDuration)
                       .From(0.2)
                       .SetEase(Ease::OutBack, ParticleOvershoot));
    if (!_currentRewards.empty()) StartRewardSequence();
}

void GetItemRewardPopupAnim::ResetToInitialState() {
    Tweens::Kill(this);
    ShowParts(false);
    for (auto& card : _currentRewards) card->Owner()->SetActive(false);
    rewardScrollRect->SetEnabled(false);
}

void GetItemRewardPopupAnim::ShowParts(bool show) {
    for (auto& part : {maskRoot->Owner(), maskTipRoot->Owner(), confirmButton, rewardParticleRoot})
        part->SetActive(show);
}

void GetItemRewardPopupAnim::StartRewardSequence() {
    float centre = UpdateContentSize();
    auto steps = Sequence::Create(this);
    // The third card, for example, comes at 0.18 + 2 × 0.24 = 0.66 seconds.
    for (size_t i = 0; i < _currentRewards.size(); i++)
        steps.InsertCallback(RewardsStartDelay + i * RewardItemInterval, [=, this] { ShowRewardStep(i, centre); });
    // Scrolling stays off until the last card has been started, and for three cards or fewer it
    // stays off after that too.
    steps.OnComplete([this] { rewardScrollRect->SetEnabled(_currentRewards.size() > CardsInView); });
}

float GetItemRewardPopupAnim::UpdateContentSize() {
    auto content = rewardScrollRect->Content();
    // Taking the maximum first keeps the unsigned subtraction from wrapping below three cards.
    // Five cards give 2 × 200 = 400: the content grows by 400 and moves left by 200, which puts
    // its point 200 in the middle of the view.
    float beyondView = (std::max(_currentRewards.size(), CardsInView) - CardsInView) * RewardItemSpacing;
    content->SetSize(rewardScrollRect->Viewport()->Size() + Vec2{beyondView, 0});
    content->SetAnchoredPosition({-beyondView / 2, 0});
    return beyondView / 2;
}

void GetItemRewardPopupAnim::ShowRewardStep(size_t step, float centre) {
    auto card = _currentRewards[step];
    card->SetAnchoredPosition({centre, 0});
    card->Owner()->SetActive(true);
    // A reward that comes alone has the room of three.
    float scale = _currentRewards.size() == 1 ? 1.7f : 1;
    auto moves = Sequence::Create(this)
                     .Append(Tweens::Scale(card, scale, RewardScaleDuration).From(0.4).SetEase(Ease::OutBack))
                     .Join(Tweens::Fade(card->GetOrAdd<CanvasGroup>(), 1, RewardScaleDuration).From(0.f));
    // The index that stands in the middle, halves falling between two cards. Step 1 gives 0.5, so
    // two cards stand at -100 and +100; step 2 gives 1. From then on the newest stands one place
    // right of the middle: step 4 gives 3, and with a centre of 200 the five cards end at -400,
    // -200, 0, 200 and 400.
    float inMiddle = step < CardsInView ? step / 2.f : step - 1.f;
    for (size_t i = 0; i <= step; i++)
        moves.Join(Tweens::SlideX(_currentRewards[i], centre + (i - inMiddle) * RewardItemSpacing, RewardMoveDuration)
                       .SetEase(Ease::OutCubic));
}

} // namespace Zorvik
