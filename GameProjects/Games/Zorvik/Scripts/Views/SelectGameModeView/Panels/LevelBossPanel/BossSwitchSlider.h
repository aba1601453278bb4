#pragma once
#include "GameProjects/Games/Zorvik/Scripts/ZorvikModule.h"
#include "engine/scene/Component.h"

namespace Zorvik {

// PENDING
class BossSwitchSlider : public Component {
public:
    Event<int> OnPageChanged;

    void SwitchTo(int index, bool /*animate*/) { OnPageChanged(index); }
    void SwitchNext() {}
    void SwitchPrev() {}
};

} // namespace Zorvik
