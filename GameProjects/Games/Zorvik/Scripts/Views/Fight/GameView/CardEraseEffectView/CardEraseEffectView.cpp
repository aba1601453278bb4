/*
 * Bursts completed lines on copies of the table's cards. PlayEraseEffect first resets the layer,
 * then lets each requested line take its cards out of a shrinking list of waiting copies, so a
 * card shared by two lines is animated once. The copies left in that list are hidden. Glow, fade
 * and particles hang on one sequence and the shake on another, because a stop treats the two
 * differently.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/CardEraseEffectView/CardEraseEffectView.h"
#include "engine/motion/Tweens.h"
#include <algorithm>

namespace Zorvik {

namespace {

constexpr double BlockLightStaggerDelay = 0.1, CardFadeDuration = 0.3;
constexpr double ExplodeStartDelay = 0.15, ExplodeStaggerDelay = 0.15;
constexpr double ShakeDuration = 0.4;
constexpr int ShakeSteps = 12;
constexpr float ShakeWeakStrength = 18, ShakeMediumStrength = 38, ShakeStrongStrength = 70;

} // namespace

double CardEraseEffectView::PlayEraseEffect(const std::vector<int>& eliminateTypes) {
    StopAndResetEffect();
    auto types = eliminateTypes;
    // A negative type turns into a huge size_t, so one comparison drops it too: {8, -1} leaves
    // nothing, and the call answers 0 with the layer still transparent.
    std::erase_if(types, [](int type) { return size_t(type) >= EliminateTypeToCardIndices.size(); });
    if (types.empty()) return 0;

    Content->SetAlpha(1);
    _mainSequence = Sequence::Create(this);
    auto untouched = Cards;
    for (int type : types) AddLine(type, untouched);
    for (auto& card : untouched) card->HideCard();
    PlayScreenShake(types.size() == 1   ? ShakeWeakStrength
                    : types.size() == 2 ? ShakeMediumStrength
                                        : ShakeStrongStrength);
    // The third place starts at 2 * 0.1 = 0.2 s and fades for 0.3 s, which gives 0.5 s however
    // many lines there are.
    return 2 * BlockLightStaggerDelay + CardFadeDuration;
}

// Takes the line's cards out of those that are waiting.
void CardEraseEffectView::AddLine(int type, std::vector<Ref<EraseCardEffect>>& waiting) {
    for (auto& line : Lines)
        if (line->LineEraseType == type) line->PlayAnimation();

    for (int place = 0; place < 3; ++place) {
        int cell = EliminateTypeToCardIndices[size_t(type)][size_t(place)];
        auto found = std::ranges::find_if(waiting, [cell](auto& card) { return card->CardFixedIndex == cell; });
        if (found == waiting.end()) continue;
        auto card = *found;
        waiting.erase(found);
        _mainSequence.InsertCallback(BlockLightStaggerDelay * place, [card] { card->PlaySanlianGlow(); })
            .Join(card->FadeTween(CardFadeDuration))
            .InsertCallback(ExplodeStartDelay + ExplodeStaggerDelay * place, [card] { card->PlaySanlianLizi(); });
    }
}

void CardEraseEffectView::PlayScreenShake(float strength) {
    if (!ShakeTarget) return;
    _shake =
        Sequence::Create(ShakeTarget)
            .Append(Tweens::Shake(ShakeTarget, {strength, strength}, ShakeDuration, int(ShakeSteps / ShakeDuration)));
}

void CardEraseEffectView::StopAndResetEffect() {
    Content->SetAlpha(0);
    // Can be cut off midway, as ResetView below restores each copy; it must end first, or it would
    // go on changing them.
    _mainSequence.Kill();
    // A shake ends where it began.
    _shake.Complete();
    for (auto& card : Cards) card->ResetView();
    for (auto& line : Lines) line->ResetView();
}

} // namespace Zorvik
