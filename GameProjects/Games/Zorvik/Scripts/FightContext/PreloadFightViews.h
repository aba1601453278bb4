#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"

namespace Zorvik {

// The fight's screens all open in one frame. This has other threads decode their pictures before it, and keeps them
// loaded while the subscription lasts.
Subscription PreloadFightViews();

} // namespace Zorvik
