#pragma once
#include "GameProjects/Games/TestGame/TestGameModule.h"
#include "engine/core/TypeRegistry.h"

namespace TestGame {

const TypeList& TestGameTypes();

} // namespace TestGame
