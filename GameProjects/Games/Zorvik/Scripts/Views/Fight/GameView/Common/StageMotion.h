#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/motion/Sequence.h"
#include "engine/ui/graphics/CanvasGroup.h"

namespace Zorvik {

// A part of a screen that slides and fades. Its home is where it stood when this was made.
struct SlidingPart {
    SlidingPart() = default;
    explicit SlidingPart(Ref<Component> part);

    Ref<Transform> Rect;
    Ref<CanvasGroup> Group;
    Vec2 Home;

    // At home, and opaque.
    void Rest() const;
    // Comes home out of nothing from that far away, where it is put inside the call.
    Sequence Enter(Vec2 offset, double seconds = 0.4, Ease ease = Ease::OutCubic, double fadeSeconds = 0.28) const;
};

// A blow: 0.4 s of jerks about `rest`, which die down from the amplitude and end there.
Sequence Jolt(Ref<Transform> part, Vec2 rest, float amplitude);

} // namespace Zorvik
