#pragma once
#include "engine/media/Bitmap.h"

namespace Engine {

// Half as wide and high, rounded down but at least 1, and filtered as a graphics device does it. The colours must be
// multiplied by their alpha.
Bitmap NextMipmap(const Bitmap& larger);

} // namespace Engine
