#pragma once
#include "engine/motion/Tweens.h"

namespace Engine {

ENUM(TweenedProperty, Position, Scale, Rotation, Alpha)

// A tween that a layout describes, on the component's own object:
//     property="Rotation" by="0 0 -360" duration="1.6" ease="Linear" loops="-1"
class TweenAnimation : public Component {
public:
    // The anchored position, the scale, the local angles, or the alpha of the object's group, else of its graphic.
    TweenedProperty Property = TweenedProperty::Position;
    // One number or a vector. It starts `From` the present value unless told otherwise, and goes `To` a value or `By`
    // one.
    std::vector<float> From, To, By;
    float Duration = 1, Delay = 0;
    Engine::Ease Ease = Engine::Ease::OutQuad;
    // -1 is for ever.
    int Loops = 1;
    Engine::LoopType LoopType = Engine::LoopType::Restart;
    bool RealTime = false;
    // Plays when the component wakes.
    bool AutoPlay = true;
    FIELDS(Property, From, To, By, Duration, Delay, Ease, Loops, LoopType, RealTime, AutoPlay)

    // Goes on after a pause; starts again after its end.
    void Play();
    void Pause() { _tween.Pause(); }
    void Kill() { _tween.Kill(); }
    bool IsPlaying() const { return _tween.IsPlaying(); }

private:
    void Awake() override;
    Tween Make();

    Tween _tween;
};

} // namespace Engine
