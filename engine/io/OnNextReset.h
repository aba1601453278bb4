#pragma once
#include <functional>

namespace Engine {

// Runs `undo` once, on the main thread, when the frame is next reset. Any thread may ask.
void OnNextReset(std::function<void()> undo);

} // namespace Engine
