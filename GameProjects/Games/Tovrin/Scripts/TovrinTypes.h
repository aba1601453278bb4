#pragma once
#include "Tovrin/Scripts/TovrinModule.h"
#include "engine/core/TypeRegistry.h"

namespace Tovrin {

// All of the lists below, each of which stands in a file of its name beside its classes.
const TypeList& TovrinTypes();

TypeList ContextTypes();
TypeList FightTypes();
TypeList WidgetTypes();
TypeList BoardTypes();
TypeList MatchTypes();
TypeList SettleTypes();
TypeList HomeTypes();

} // namespace Tovrin
