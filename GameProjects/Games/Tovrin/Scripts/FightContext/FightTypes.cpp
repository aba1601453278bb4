#include "GameProjects/Games/Tovrin/Scripts/TovrinTypes.h"

namespace Tovrin {

TypeList FightTypes() { return {}; }

} // namespace Tovrin
