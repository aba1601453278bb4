/*
 * Stores the flag and reports a changed order to the canvas layers.
 */
#include "engine/ui/graphics/Mask.h"
#include "engine/ui/graphics/CanvasLayers.h"

namespace Engine {

void Mask::SetShowGraphic(bool show) {
    _showGraphic = show;
    CanvasLayers::OrderChanged();
}

} // namespace Engine
