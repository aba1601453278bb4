/*
 * Sets one axis of the rectangle at a time to a size measured on its own object.
 */
#include "engine/ui/layout/SizeFitter.h"

namespace Engine {

float SizeFitter::FittedSize(int axis) const {
    SizeFit fit = axis ? _fitHeight : _fitWidth;
    if (fit == SizeFit::Free) return GetTransform()->Size()[axis];
    SizeWish wish = Layout::Measure(*Owner(), axis);
    return fit == SizeFit::Min ? wish.min : wish.preferred;
}

void SizeFitter::Arrange(int axis) {
    Vec2 size = GetTransform()->Size();
    float fitted = FittedSize(axis);
    // The exchange returns the old size, so an unchanged one sets nothing.
    if (std::exchange(size[axis], fitted) != fitted) GetTransform()->SetSize(size);
}

} // namespace Engine
