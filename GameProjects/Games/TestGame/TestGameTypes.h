/*
 * Offers the game's types as one list for registration.
 */
#pragma once
#include "TestGame/TestGameModule.h"
#include "engine/core/TypeRegistry.h"

namespace TestGame {

const TypeList& TestGameTypes();

} // namespace TestGame
