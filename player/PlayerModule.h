#pragma once

namespace Engine {}

namespace Player {
using namespace Engine;
} // namespace Player
