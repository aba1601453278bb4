/*
 * Declares the function that hands out Voskar's list of types.
 */
#pragma once
#include "VoskarApp/Scripts/VoskarModule.h"
#include "engine/core/TypeRegistry.h"

namespace Voskar {

const TypeList& VoskarTypes();

} // namespace Voskar
