#include "GameProjects/Games/Tovrin/Scripts/TovrinTypes.h"

namespace Tovrin {

TypeList MatchTypes() { return {}; }

} // namespace Tovrin
