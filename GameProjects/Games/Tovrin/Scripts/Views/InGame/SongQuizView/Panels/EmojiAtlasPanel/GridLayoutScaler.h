#pragma once
#include "Tovrin/Scripts/TovrinModule.h"
#include "engine/ui/controls/ScrollView.h"
#include "engine/ui/layout/GridGroup.h"

namespace Tovrin {

// Zooms a grid's cells with two fingers or the wheel. The scroll view below it rests during a pinch.
class GridLayoutScaler : public Component {
public:
    // The grid of its own object, unless another is set.
    Ref<GridGroup> gridLayoutGroup;
    float minCellSize = 50, maxCellSize = 300;
    float zoomSpeed = 0.5, mouseWheelSensitivity = 10, touchZoomSpeed = 0.001;
    // The cells grow into their size in some `smoothTime` seconds. Init switches that off.
    bool useSmoothZoom = true;
    float smoothTime = 0.1;
    FIELDS(gridLayoutGroup, minCellSize, maxCellSize, zoomSpeed, mouseWheelSensitivity, touchZoomSpeed, useSmoothZoom,
           smoothTime)

    // Without a grid, which is logged, nothing zooms.
    void Init();
    // Back to the size that the cells had at first.
    void ResetCellSize();
    void SetZoomRange(float min, float max);
    // 0.1 is a tenth larger.
    void ApplyZoom(float amount) { SetCellSize(_targetCellSize * (1 + amount)); }
    void SetCellSize(Vec2 size);
    Vec2 ClampCellSize(Vec2 size) const;
    Vec2 GetCurrentCellSize() const { return gridLayoutGroup ? gridLayoutGroup->CellSize() : Vec2(); }
    Vec2 GetTargetCellSize() const { return _targetCellSize; }
    // Brings a content back that has shrunk away from an edge.
    void EnsureContentVisible();
    bool IsZooming() const { return _fingerDistance.has_value(); }
    // From a second finger's touch until all have been lifted: what ends so is no tap.
    bool IsPinchTouch() const { return _isPinchTouch; }

private:
    void Update() override;
    void OnDisable() override;
    void FollowPinch();

    Ref<ScrollView> _scrollRect;
    Vec2 _targetCellSize, _oriCellSize;
    // In pixels, during a pinch.
    std::optional<float> _fingerDistance;
    bool _isPinchTouch = false;
};

} // namespace Tovrin
