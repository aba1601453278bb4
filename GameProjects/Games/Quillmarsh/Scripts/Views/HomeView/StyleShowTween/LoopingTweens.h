#pragma once
#include "Quillmarsh/Scripts/QuillmarshModule.h"
#include "engine/motion/Sequence.h"
#include "engine/scene/Component.h"

namespace Quillmarsh {

// Two ways for an icon to ask for a look, again and again while its object is on.

// Hops twice from its parent's middle, and rests.
class PostcardBtnTween : public Component {
    void OnEnable() override;
    void OnDisable() override { _hops.Kill(); }

    Sequence _hops;
};

// Swings twice between two angles, goes back to the first, and rests.
class RotateTween : public Component {
public:
    float InitZ = 0, MinZ = 0, MaxZ = 0;
    // Seconds for one swing, and for the rest.
    float RotateDuration = 0, IntervalTime = 0;
    FIELDS(InitZ, MinZ, MaxZ, RotateDuration, IntervalTime)

private:
    void OnEnable() override;
    void OnDisable() override { _swings.Kill(); }

    Sequence _swings;
};

} // namespace Quillmarsh
