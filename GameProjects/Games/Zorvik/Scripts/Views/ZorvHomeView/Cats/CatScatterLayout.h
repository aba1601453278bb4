#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/scene/Transform.h"

namespace Zorvik {

// Scatters cats over a rectangle, from its middle outwards and apart from each other as far as there is room.
class CatScatterLayout : public Component {
public:
    // The cats' parent; this object, unless another is set.
    Ref<RectTransform> Container;
    // The half axes of the ellipse that each cat keeps to itself.
    float minDistanceX = 60, minDistanceY = 75;
    float padding = 60;
    // How far cats stray from their ring.
    float spreadFactor = 1;

    void FillCatActorList(const std::vector<Ref<SceneObject>>& cats);
    // It lies outside the ellipses of all cats placed so far.
    bool IsPositionValid(Vec2 position) const;
    // Lower cats are drawn over higher ones.
    void SortChildrenByY();
    static float NextGaussian(float mean, float standardDeviation);

    FIELDS(Container, minDistanceX, minDistanceY, padding, spreadFactor)

private:
    Ref<RectTransform> Area() const { return Container ? Container : GetTransform(); }
    // The radius is a share of the padded area's.
    Vec2 FindPlace(float radius) const;

    std::vector<Vec2> _placedPositions;
};

} // namespace Zorvik
