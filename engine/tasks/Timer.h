#pragma once
#include "engine/core/Subscription.h"

namespace Engine {

enum class Clock { Scaled, Real };

// Callbacks in the frame's task step, never inside the call that sets them up. One may end its own subscription.
namespace Timer {

Subscription After(double seconds, std::function<void()> callback, Clock clock = Clock::Scaled);

// First after one period, and at most once a frame: ticks that a long frame has missed are dropped.
Subscription Every(double period, std::function<void()> callback, Clock clock = Clock::Scaled);

} // namespace Timer

} // namespace Engine
