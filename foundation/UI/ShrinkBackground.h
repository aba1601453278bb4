#pragma once
#include "engine/scene/Component.h"
#include "foundation/FoundationModule.h"

namespace AOT {

// Each time it is enabled, makes its rectangle just cover the canvas, keeping its proportions.
class ShrinkBackground : public Component {
private:
    void OnEnable() override;
};

} // namespace AOT
