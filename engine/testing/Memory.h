#pragma once
#include <cstddef>

namespace Engine::Testing {

// What the program holds on the heap right now.
size_t AllocatedBytes();

} // namespace Engine::Testing
