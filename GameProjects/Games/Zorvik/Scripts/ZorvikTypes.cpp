#include "GameProjects/Games/Zorvik/Scripts/ZorvikTypes.h"

namespace Zorvik {

const TypeList& ZorvikTypes() {
    static const TypeList types = TypeRegistry::Join({
        DataTypes(),
        FightModelTypes(),
        CastTypes(),
    });
    return types;
}

} // namespace Zorvik
