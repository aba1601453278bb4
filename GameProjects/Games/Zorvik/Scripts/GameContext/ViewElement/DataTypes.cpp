#include "GameProjects/Games/Zorvik/Scripts/Config/Tables.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/ZorvikContext.h"
#include "GameProjects/Games/Zorvik/Scripts/ZorvikTypes.h"

namespace Zorvik {

TypeList DataTypes() {
    ContextModelAttribute model{typeid(ZorvikContext)};
    return {
        Declare<Tables>(model),
    };
}

} // namespace Zorvik
