#pragma once
#include "engine/ui/layout/LayoutComponent.h"

namespace Engine {

ENUM(SizeFit, Free, Min, Preferred)

// Gives its rectangle the size that the text, image or group on the same object asks for. It grows about its pivot.
class SizeFitter : public LayoutComponent, public ILayoutController {
public:
    void SetFitWidth(SizeFit fit) { Change(_fitWidth, fit); }
    void SetFitHeight(SizeFit fit) { Change(_fitHeight, fit); }

    // The size that it will give the rectangle; the present one on a free axis.
    float FittedSize(int axis) const;
    void Arrange(int axis) override;

    FIELDS(_fitWidth, _fitHeight)

private:
    SizeFit _fitWidth = SizeFit::Free, _fitHeight = SizeFit::Free;
};

} // namespace Engine
