#pragma once

namespace Engine {}

namespace Setup {
using namespace Engine;
} // namespace Setup
