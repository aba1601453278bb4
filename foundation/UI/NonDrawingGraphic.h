#pragma once
#include "engine/ui/graphics/Graphic.h"
#include "foundation/FoundationModule.h"

namespace AOT {

// Takes touches in its rectangle, and costs nothing to draw.
class NonDrawingGraphic : public Graphic {};

} // namespace AOT
