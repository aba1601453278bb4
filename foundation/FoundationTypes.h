#pragma once
#include "engine/core/TypeRegistry.h"
#include "foundation/FoundationModule.h"

namespace AOT {

// The components that layouts can name.
const TypeList& FoundationTypes();

} // namespace AOT
