#pragma once
#include "engine/core/Subscription.h"

namespace Engine {

// For an answer that may never come: calls back after so many real seconds, unless the subscription has ended. The time
// in the background is not counted, since the answer may have come meanwhile.
Subscription Patience(int seconds, std::function<void()> giveUp);

} // namespace Engine
