#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/motion/Tween.h"
#include "engine/ui/text/Text.h"

namespace Zorvik {

// The seconds left to a deadline, as "12s". The last five are urgent: they bounce in another colour, and may sound.
class TimerCount : public Component {
public:
    static constexpr int UrgentThreshold = 5;

    // That of its own object when absent. Its colour is the normal one.
    Ref<Text> Text_Timecount;
    Color ColorUrgent = Color::Rgb(0xFF644B);
    Ease BounceEase = Ease::OutBack;
    // The "s".
    bool ShowsUnit = true;
    FIELDS(Text_Timecount, ColorUrgent, BounceEase, ShowsUnit)

    // Times are the server's milliseconds; it never shows more than their span. At the end it hides the parent, or
    // without one the text, which is all that a new count shows again. A pause of the fight stops it where it stands.
    // The token ends only the bouncing.
    void ShowTimerCount(int64_t startTime, int64_t endTime, CancellationToken token, bool isPlayCountdownSound = false,
                        Ref<SceneObject> timerCountParent = {});
    // Stops, and its sound too. The number stays.
    void DisposeTimerCount();
    // The count that is running goes on in silence.
    void StopSound();

private:
    void OnDisable() override { DisposeTimerCount(); }

    int64_t SecondsLeft() const;
    void Tick();
    void ShowNumber(int64_t seconds);
    void BeUrgent(int seconds);
    void Hide();

    std::optional<Color> _colorNormal;
    int64_t _startTime = 0, _endTime = 0, _timeCount = -1;
    bool _soundIsDue = false;
    Ref<SceneObject> _parent;
    CancellationToken _token;
    Subscription _tick, _sound;
    Tween _bounce;
};

} // namespace Zorvik
