#pragma once
#include "Quillmarsh/Scripts/QuillmarshModule.h"
#include "engine/motion/skeleton/SkeletonGraphic.h"
#include "engine/ui/graphics/ParticleSystem.h"

namespace Quillmarsh {

// Spindle, who crawls along the board's edge as the lines are cleared, and sings each.
class SingingSnail : public Component {
public:
    Ref<SkeletonGraphic> Figure;
    Ref<ParticleSystem> Notes;
    // From the board's middle to either end of the way.
    float Reach = 0;
    FIELDS(Figure, Notes, Reach)

    // Silent, at the start of the way.
    void ResetView();
    // `progress` is the share of the way, 0 to 1.
    void Sing(double seconds, float progress);

private:
    void Rest();
};

} // namespace Quillmarsh
