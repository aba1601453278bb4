#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/scene/Component.h"

namespace Zorvik {

// Stands on a key that closes what lies over the fight's table. While it can be seen, the back key presses it.
class PressedByBackKey : public Component {
public:
    // Only the topmost one. False when there is none.
    static bool PressTopmost();
};

} // namespace Zorvik
