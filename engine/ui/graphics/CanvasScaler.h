#pragma once
#include "engine/core/Geometry.h"
#include "engine/scene/Component.h"

namespace Engine {

// Expand shows at least the reference resolution, Shrink at most.
ENUM(ScreenMatchMode, MatchWidthOrHeight, Expand, Shrink)

// Says how many pixels a layout unit of the root canvas on its object takes; without a scaler it takes one.
// The canvas follows a change inside the call.
class CanvasScaler : public Component {
public:
    Vec2 ReferenceResolution() const { return _referenceResolution; }
    void SetReferenceResolution(Vec2 resolution);
    ScreenMatchMode MatchMode() const { return _matchMode; }
    void SetMatchMode(ScreenMatchMode mode);
    // For MatchWidthOrHeight: 0 keeps the width, 1 the height; between them the two factors blend logarithmically.
    float MatchWidthOrHeight() const { return _match; }
    void SetMatchWidthOrHeight(float match);

    float ScaleFactorFor(Vec2 pixels) const;

    FIELDS(_referenceResolution, _matchMode, _match)

protected:
    void OnEnable() override { FitCanvas(); }
    void OnDisable() override { FitCanvas(); }

private:
    void FitCanvas();

    Vec2 _referenceResolution{750, 1624};
    ScreenMatchMode _matchMode = ScreenMatchMode::Expand;
    float _match = 0;
};

} // namespace Engine
