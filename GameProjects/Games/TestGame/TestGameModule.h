#pragma once

namespace Engine {}

namespace TestGame {
using namespace Engine;
}
