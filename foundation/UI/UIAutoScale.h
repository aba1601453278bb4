#pragma once
#include "engine/ui/graphics/CanvasScaler.h"
#include "foundation/FoundationModule.h"

namespace AOT {

ENUM(EMatchType, Height, Width)

// Scales its object by how much higher, or wider, the canvas is than the design; again when the screen's size changes.
class UIAutoScale : public Component {
public:
    Vec2 designResolution;
    EMatchType matchType = EMatchType::Height;
    // Takes the design resolution from a canvas scaler that matches width or height.
    bool isAutoGetCanvasDesignResolution = false;

    FIELDS(designResolution, matchType, isAutoGetCanvasDesignResolution)

private:
    void Start() override;
    void Update() override;
    void UpdateScale();

    Ref<CanvasScaler> _canvasScaler;
    Vec2 _screenSize;
};

} // namespace AOT
