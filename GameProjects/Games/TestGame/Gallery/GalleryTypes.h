/*
 * Offers the gallery's types as a single list for registration.
 */
#pragma once
#include "TestGame/TestGameModule.h"
#include "engine/core/TypeRegistry.h"

namespace TestGame {

TypeList GalleryTypes();

} // namespace TestGame
