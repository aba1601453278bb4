#pragma once
#include "engine/core/Enum.h"

namespace Kesto::Kit::AppBridge {

// What the game layer is doing, as it tells the host.
ENUM(EOstrelState, None, Initialized, StartGame, CloseGame)

} // namespace Kesto::Kit::AppBridge
