#pragma once
#include "engine/core/TypeRegistry.h"
#include "kits/KitsModule.h"

namespace Orbel::Kit {

// The components that layouts can name.
const TypeList& KitsTypes();

} // namespace Orbel::Kit
