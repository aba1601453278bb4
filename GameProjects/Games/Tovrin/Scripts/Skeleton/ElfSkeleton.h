#pragma once
#include "Tovrin/Scripts/TovrinModule.h"
#include "engine/core/Slot.h"
#include "engine/ui/input/PointerHandler.h"
#include "kits/skeleton/SkeletonGraphicControl.h"

namespace Tovrin {

// The figure in one of a sprite's animation assets. It has one motion, and can be tapped.
class ElfSkeleton : public Orbel::Kit::SkeletonExtension::SkeletonGraphicControl,
                    public IPressHandler,
                    public IClickHandler {
public:
    // The rig's animation.
    std::string Motion = "default";
    FIELDS_OF(SkeletonGraphicControl, Motion)

    Slot<ElfSkeleton&> OnPointerDownEvent, OnPointerUpEvent, OnPointerClickEvent;

    // From its start.
    void Play(bool isLoop) { PlayAnimation(Motion, true, isLoop); }
    void ResetAndPauseAnimation() override;

    // The seconds that one pass takes.
    float Duration() const { return GetAnimationDuration(Motion) / _speed; }
    void SetDuration(float seconds);

private:
    void OnPointerDown(const PointerEvent&) override { OnPointerDownEvent(*this); }
    void OnPointerUp(const PointerEvent&) override { OnPointerUpEvent(*this); }
    void OnPointerClick(const PointerEvent&) override { OnPointerClickEvent(*this); }

    // TimeScale cannot stand in for it: that is 0 while the figure is paused.
    float _speed = 1;
};

} // namespace Tovrin
