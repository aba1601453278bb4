#pragma once
#include "Tovrin/Scripts/TovrinModule.h"
#include "engine/scene/Component.h"

namespace Tovrin {

// Widens its rectangle by as much as the screen has more pixels across than the design has units.
class ForceWidthMatch : public Component {
public:
    Vec2 referenceResolution{750, 1624};
    FIELDS(referenceResolution)

    // Nothing outside a scaled canvas.
    void AdaptWidthBasedOnScreen();

private:
    void Update() override { AdaptWidthBasedOnScreen(); }

    std::optional<float> _designWidth;
};

} // namespace Tovrin
