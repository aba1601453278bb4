#pragma once
#include "engine/ui/graphics/Graphic.h"

namespace Engine {

// A line through points of its own space, with round joints and ends and a smooth edge. It takes no touches.
class LineGraphic : public Graphic {
public:
    LineGraphic() { _raycastTarget = false; }

    const std::vector<Vec2>& Points() const { return _points; }
    void SetPoints(std::vector<Vec2> points);
    // The share of its length that is drawn, in 0..1.
    float Progress() const { return _progress; }
    void SetProgress(float progress);

    FIELDS_OF(Graphic, _points, _thickness, _progress)

protected:
    void BuildMesh(MeshBuilder& mesh) override;

private:
    std::vector<Vec2> DrawnPoints() const;

    std::vector<Vec2> _points;
    float _thickness = 8, _progress = 1;
};

} // namespace Engine
