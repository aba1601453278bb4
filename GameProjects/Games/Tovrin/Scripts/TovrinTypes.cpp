/*
 * Joins the seven lists on the first call and returns that same object from then on.
 */
#include "Tovrin/Scripts/TovrinTypes.h"

namespace Tovrin {

const TypeList& TovrinTypes() {
    static const TypeList types{ContextTypes(), FightTypes(),  WidgetTypes(), BoardTypes(),
                                MatchTypes(),   SettleTypes(), HomeTypes()};
    return types;
}

} // namespace Tovrin
