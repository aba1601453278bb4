/*
 * Builds an endless sequence whenever the object is switched on, which OnDisable kills again. Each
 * OnEnable first resets the pose, because the kill may have stopped the icon in mid-move.
 */
#include "Quillmarsh/Scripts/Views/HomeView/StyleShowTween/LoopingTweens.h"
#include "engine/motion/Tweens.h"
#include "engine/scene/Transform.h"

namespace Quillmarsh {

void PostcardBtnTween::OnEnable() {
    GetTransform()->SetAnchoredPosition({0, 0});
    GetTransform()->SetLocalScale({1, 1, 1});
    _hops = Sequence::Create(this);
    // A hop takes 0.2 s up and 0.25 s down, so two hops and the rest of 3.2 s make a round of 4.1
    // s.
    for (int hop = 0; hop < 2; hop++) {
        _hops.Append(Tweens::Scale(this, Vec3{0.94f, 1.06f, 1}, 0.2).SetEase(Ease::OutSine))
            .Join(Tweens::Slide(this, {0, 12}, 0.2).SetEase(Ease::OutSine))
            .Append(Tweens::Scale(this, 1, 0.25))
            .Join(Tweens::Slide(this, {0, 0}, 0.25));
    }
    _hops.AppendInterval(3.2).SetLoops(Tween::Forever);
}

void RotateTween::OnEnable() {
    GetTransform()->SetLocalEulerAngles({0, 0, InitZ});
    _swings = Sequence::Create(this);
    // With InitZ 0, MinZ -10 and MaxZ 10, the angle runs 0, 10, -10, 10, -10 and, by the line
    // after the loop, back to 0. That is five turns of RotateDuration each before the rest.
    for (float angle : {MaxZ, MinZ, MaxZ, MinZ})
        _swings.Append(Tweens::RotateZ(this, angle, RotateDuration).SetEase(Ease::InOutSine));
    _swings.Append(Tweens::RotateZ(this, InitZ, RotateDuration)).AppendInterval(IntervalTime).SetLoops(Tween::Forever);
}

} // namespace Quillmarsh
