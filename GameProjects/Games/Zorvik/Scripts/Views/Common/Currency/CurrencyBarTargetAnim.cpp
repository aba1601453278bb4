/*
 * Shows a currency count and animates its growth. _displayedCurrencyCount holds the total to end
 * on, and _animatingProgressCount the value that the roll has reached. PlayReceiveFeedback bounces
 * the icon and rolls the second towards the first; when they meet, OnNumberRollComplete writes the
 * exact total and bounces the number. SetDisplayedCurrencyCount sets both at once and stops the
 * roll.
 */
#include "Zorvik/Scripts/Views/Common/Currency/CurrencyBarTargetAnim.h"
#include "engine/core/Numbers.h"
#include "engine/motion/Tweens.h"

namespace Zorvik {

void CurrencyBarTargetAnim::Awake() {
    std::erase_if(CurrencyCountTexts, [](auto& text) { return !text; });
    _icon.node = CurrencyIcon;
    _number.node = CurrencyCountBounceRoot;
    // Without a root of its own, the first text that isn't empty does the bouncing.
    if (!_number.node && !CurrencyCountTexts.empty()) _number.node = CurrencyCountTexts.front()->GetTransform();
    // The rest scales must be read before the first bounce, since every bounce starts from them
    // and returns to them.
    for (auto* bouncer : {&_icon, &_number})
        if (bouncer->node) bouncer->rest = bouncer->node->LocalScale();
    SyncDisplayedCountFromText();
}

void CurrencyBarTargetAnim::PlayReceiveFeedback(int64_t targetTotal) {
    KillAllTextTweens();
    _displayedCurrencyCount = targetTotal;
    _icon.Bounce(MyCurrencyBounceScale, MyCurrencyBounceDuration);
    // With nothing left to roll, the number only bounces.
    if (int64_t(RoundToEven(_animatingProgressCount)) == targetTotal) return OnNumberRollComplete();
    auto show = [this](double count) {
        _animatingProgressCount = count;
        UpdateAllCurrencyTexts(int64_t(RoundToEven(count)));
    };
    // Starts from the value on screen: if a roll to 120 has reached 115 when a total of 150
    // arrives, it goes on from 115 to 150.
    _roll = Tweens::Value(this, _animatingProgressCount, double(targetTotal), NumberRollDuration, show)
                .SetEase(NumberRollEase)
                .OnComplete([this] { OnNumberRollComplete(); });
}

void CurrencyBarTargetAnim::OnNumberRollComplete() {
    // Goes by the stored total, so the last text doesn't depend on the rounding of the roll.
    SetDisplayedCurrencyCount(_displayedCurrencyCount);
    _number.Bounce(NumberBounceScale, NumberBounceDuration);
}

void CurrencyBarTargetAnim::SetDisplayedCurrencyCount(int64_t count) {
    _roll.Kill();
    _displayedCurrencyCount = count;
    _animatingProgressCount = double(count);
    UpdateAllCurrencyTexts(count);
}

void CurrencyBarTargetAnim::UpdateAllCurrencyTexts(int64_t value) {
    for (auto& text : CurrencyCountTexts)
        if (text) text->SetText(std::to_string(value));
}

void CurrencyBarTargetAnim::SyncDisplayedCountFromText() {
    if (CurrencyCountTexts.empty()) return;
    // Text that isn't a number leaves the count as it was.
    if (auto count = ParseInt64(CurrencyCountTexts.front()->GetText())) SetDisplayedCurrencyCount(*count);
}

void CurrencyBarTargetAnim::KillAllTextTweens() {
    _roll.Kill();
    _number.Stop();
}

void CurrencyBarTargetAnim::KillAllActiveTweens() {
    KillAllTextTweens();
    _icon.Stop();
}

void CurrencyBarTargetAnim::Bouncer::Bounce(float scale, double seconds) {
    if (!node) return;
    // Back to rest first, or a bounce that interrupts another would start from a swollen scale.
    Stop();
    // The icon grows to 1.42 times its rest in 0.28 s and takes 0.168 s to return, 0.448 s in all.
    motion = Sequence::Create(node)
                 .Append(Tweens::Scale(node, rest * scale, seconds).SetEase(Ease::OutBack))
                 .Append(Tweens::Scale(node, rest, 0.168));
}

void CurrencyBarTargetAnim::Bouncer::Stop() {
    motion.Kill();
    if (node) node->SetLocalScale(rest);
}

} // namespace Zorvik
