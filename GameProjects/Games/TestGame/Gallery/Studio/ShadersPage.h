#pragma once
#include "TestGame/TestGameModule.h"
#include "engine/ui/controls/Slider.h"
#include "engine/ui/graphics/LineGraphic.h"

namespace TestGame {

// A tile for each shader and mask. One slider moves them all; it swings by itself until it is touched.
class ShadersPage : public Component {
public:
    Ref<Slider> Amount;
    Ref<Graphic> Rounded, Grey, Silhouette, Sweep, Window, Blur, Additive;
    Ref<Transform> Hole, Masked;
    Ref<Image> Filled;
    Ref<LineGraphic> Line;
    FIELDS(Amount, Rounded, Grey, Silhouette, Sweep, Window, Blur, Additive, Hole, Masked, Filled, Line)

private:
    void Awake() override;
    void Show(float amount);
};

} // namespace TestGame
