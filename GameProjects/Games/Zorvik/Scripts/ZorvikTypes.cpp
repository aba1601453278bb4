/*
 * Gathers the type lists of the game's parts into a single list, built on the first call and
 * returned by reference from then on.
 */
#include "Zorvik/Scripts/ZorvikTypes.h"

namespace Zorvik {

const TypeList& ZorvikTypes() {
    static const TypeList types{
        ContextTypes(),    DataTypes(),      FightModelTypes(),  FightRuntimeTypes(), FightGuideTypes(),
        FightPopupTypes(), FightSingTypes(), FightSingerTypes(), FightStageTypes(),   FightTableTypes(),
        CastTypes(),       WidgetTypes(),    HomeTypes(),        SelectTypes(),       MatchTypes(),
        ShopTypes(),       LoadGameTypes(),
    };
    return types;
}

} // namespace Zorvik
