#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/scene/Component.h"

namespace Zorvik {

// Marks a scene's object as one for trying things out. It has no behaviour.
class ZorvikTest : public Component {};

} // namespace Zorvik
