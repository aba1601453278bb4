#pragma once
#include "engine/motion/AnimatedProperty.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Component.h"

namespace Engine {

// A tween that a layout describes, on the component's own object:
//     property="Rotation" by="0 0 -360" duration="1.6" ease="Linear" loops="-1"
class TweenAnimation : public Component {
public:
    AnimatedProperty Property = AnimatedProperty::Position;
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
    // Goes back to the start value first.
    void Restart();
    void Pause() { _tween.Pause(); }
    void Kill() { _tween.Kill(); }
    bool IsPlaying() const { return _tween.IsPlaying(); }

private:
    void Awake() override;

    Tween _tween;
};

} // namespace Engine
