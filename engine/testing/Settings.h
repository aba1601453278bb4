#pragma once
#include "engine/core/Numbers.h"
#include <cstdlib>

namespace Engine::Testing {

// A number from the environment, such as OSTREL_SEED for the tests that play at random.
inline int Setting(const char* name, int fallback) {
    auto* text = std::getenv(name);
    return ParseInt(text ? text : "").value_or(fallback);
}

} // namespace Engine::Testing
