#pragma once
#include "TestGame/TestGameModule.h"
#include "engine/core/TypeRegistry.h"

namespace TestGame {

// The list, followed by the classes of the gallery.
TypeList WithGalleryTypes(TypeList types);

} // namespace TestGame
