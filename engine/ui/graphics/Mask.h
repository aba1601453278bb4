#pragma once
#include "engine/scene/Component.h"

namespace Engine {

// Cuts the drawing and the touches of all below its object off at its rectangle. It costs nothing; where the rectangle
// is turned, the upright box around it cuts the drawing.
class RectMask : public Component {};

// Shows all below its object only where the graphic on its object is opaque, with that graphic's soft edges, and lets
// it be touched only inside the rectangle. It costs a pass of its own.
class Mask : public Component {
public:
    // Whether the graphic is drawn too.
    bool ShowGraphic() const { return _showGraphic; }
    void SetShowGraphic(bool show);

    FIELDS(_showGraphic)

private:
    bool _showGraphic = false;
};

} // namespace Engine
