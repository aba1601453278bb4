#include "GameProjects/Games/Zorvik/Scripts/ZorvikTypes.h"

namespace Zorvik {

const TypeList& ZorvikTypes() {
    static const TypeList types = TypeRegistry::Join({
        DataTypes(),
        FightModelTypes(),
        CastTypes(),
        WidgetTypes(),
    });
    return types;
}

} // namespace Zorvik
