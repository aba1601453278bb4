#pragma once
#include "Tovrin/Scripts/TovrinModule.h"
#include "engine/motion/Tween.h"
#include "engine/ui/controls/Slider.h"
#include "engine/ui/text/Text.h"

namespace Tovrin {

// A bar that empties in real time, with the seconds left. The last ones tick and pulse. <Use layout="CountdownBar"/>
class SliderCountdown : public Component {
public:
    Event<> OnCountdownFinished;
    bool IsPlayWarningSound = true;

    // From the full time.
    void StartCountdown();
    void StartCountdown(float seconds);
    // To a Unix second of the server's clock. One that is not ahead finishes inside the call.
    void StartCountdownUntil(int64_t endTimestamp);
    // A time that is not positive is warned of and changes nothing.
    void SetCountdownTime(float seconds);
    // Sets the layout's default time.
    void InitializeSlider() { SetCountdownTime(_defaultCountdownTime); }

    // Only the display rests: the time in between counts as gone.
    void PauseCountdown() { _ticking.reset(); }
    void ResumeCountdown();
    void ResetCountdown();

    float GetRemainingTime() const { return _remainingTime; }
    bool IsCountingDown() const { return _ticking.has_value(); }

    FIELDS(_countdownSlider, _timeDisplayText, _defaultCountdownTime, _scaleIntensity, _scaleDuration,
           _warningThreshold)

private:
    void OnDestroy() override { PauseCountdown(); }
    Ref<Slider> Bar() const { return _countdownSlider ? _countdownSlider : Get<Slider>(); }
    void Run();
    void UpdateCountdown();
    void ShowRemaining(float seconds);
    void Warn(int second);
    void FinishCountdown();

    Ref<Slider> _countdownSlider;
    Ref<Text> _timeDisplayText;
    float _defaultCountdownTime = 10, _scaleIntensity = 1.5, _scaleDuration = 0.5, _warningThreshold = 5;

    float _totalTime = 0, _remainingTime = 0;
    double _startTime = 0;
    int _warnedSecond = -1;
    std::optional<Subscription> _ticking;
    Tween _pulse;
};

} // namespace Tovrin
