/*
 * Works out the pixels in a layout unit from the picture's size and the reference resolution, and
 * refits the canvas after a change of its settings.
 */
#include "engine/ui/graphics/CanvasScaler.h"
#include "engine/ui/graphics/Canvas.h"
#include <cmath>

namespace Engine {

void CanvasScaler::SetReferenceResolution(Vec2 resolution) {
    _referenceResolution = resolution;
    FitCanvas();
}

void CanvasScaler::SetMatchMode(ScreenMatchMode mode) {
    _matchMode = mode;
    FitCanvas();
}

void CanvasScaler::SetMatchWidthOrHeight(float match) {
    _match = match;
    FitCanvas();
}

float CanvasScaler::ScaleFactorFor(Vec2 pixels) const {
    // The floor of 1 keeps an empty resolution from dividing by zero.
    float byWidth = pixels.x / std::max(_referenceResolution.x, 1.f);
    float byHeight = pixels.y / std::max(_referenceResolution.y, 1.f);
    switch (_matchMode) {
    case ScreenMatchMode::Expand: return std::min(byWidth, byHeight);
    case ScreenMatchMode::Shrink: return std::max(byWidth, byHeight);
    // Factors of 2.048 and 1.261 at a match of 0.5 give their geometric mean, 1.607; a plain
    // average would give 1.655.
    default: return std::exp2(Lerp<double>(std::log2(double(byWidth)), std::log2(double(byHeight)), Clamp01(_match)));
    }
}

void CanvasScaler::FitCanvas() {
    if (auto canvas = Get<Canvas>(); canvas && Owner()->ActiveInScene()) canvas->Fit();
}

} // namespace Engine
