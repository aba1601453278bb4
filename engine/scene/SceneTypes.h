#pragma once
#include "engine/core/TypeRegistry.h"

namespace Engine {

// The components that layouts can name.
const TypeList& SceneTypes();

} // namespace Engine
