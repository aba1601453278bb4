#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/core/TypeRegistry.h"

namespace Zorvik {

// All of the lists below, each of which stands in a file of its name beside its classes.
const TypeList& ZorvikTypes();

TypeList ContextTypes();
TypeList CastTypes();
TypeList DataTypes();
TypeList FightModelTypes();
TypeList WidgetTypes();
TypeList HomeTypes();
TypeList SelectTypes();
TypeList MatchTypes();
TypeList ShopTypes();
TypeList LoadGameTypes();
TypeList FightGuideTypes();
TypeList FightPopupTypes();
TypeList FightRuntimeTypes();
TypeList FightSingTypes();
TypeList FightSingerTypes();
TypeList FightStageTypes();
TypeList FightTableTypes();

} // namespace Zorvik
