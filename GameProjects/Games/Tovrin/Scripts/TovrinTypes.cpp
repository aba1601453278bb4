#include "GameProjects/Games/Tovrin/Scripts/TovrinTypes.h"

namespace Tovrin {

const TypeList& TovrinTypes() {
    static const TypeList types = TypeRegistry::Join(
        {ContextTypes(), FightTypes(), WidgetTypes(), BoardTypes(), MatchTypes(), SettleTypes(), HomeTypes()});
    return types;
}

} // namespace Tovrin
