#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/motion/Tween.h"
#include "engine/ui/text/Text.h"

namespace Zorvik {

// The number of a balance, and how it greets a reward.
class CurrencyBarTargetAnim : public Component {
public:
    static constexpr double MyCurrencyBounceDuration = 0.28, NumberRollDuration = 0.9, NumberBounceDuration = 0.24;
    static constexpr float MyCurrencyBounceScale = 1.42f, NumberBounceScale = 1.32f;
    static constexpr Ease NumberRollEase = Ease::OutQuad;

    Ref<Transform> CurrencyIcon;
    // All show the count. The first bounces, unless there is a root to do that.
    std::vector<Ref<Text>> CurrencyCountTexts;
    Ref<Transform> CurrencyCountBounceRoot;
    FIELDS(CurrencyIcon, CurrencyCountTexts, CurrencyCountBounceRoot)

    // The icon bounces; the number rolls on from where it stands, then bounces too.
    void PlayReceiveFeedback(int64_t targetTotal);
    // At once; a roll under way ends.
    void SetDisplayedCurrencyCount(int64_t count);
    // Only the texts.
    void UpdateAllCurrencyTexts(int64_t value);
    // Takes the count from the first text, if that is a number.
    void SyncDisplayedCountFromText();
    void KillAllTextTweens();
    void KillAllActiveTweens();

private:
    struct Bouncer {
        Ref<Transform> node;
        Vec3 rest{1, 1, 1};
        Tween motion;

        void Bounce(float scale, double seconds);
        void Stop();
    };

    void Awake() override;
    void OnNumberRollComplete();

    Bouncer _icon, _number;
    Tween _roll;
    int64_t _displayedCurrencyCount = 0;
    double _animatingProgressCount = 0;
};

} // namespace Zorvik
