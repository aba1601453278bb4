#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/scene/Component.h"

namespace Zorvik {

// Marks a key at the gallery's bottom that looks otherwise than its template. It has no behaviour.
class BottomButtonOverride : public Component {};

} // namespace Zorvik
