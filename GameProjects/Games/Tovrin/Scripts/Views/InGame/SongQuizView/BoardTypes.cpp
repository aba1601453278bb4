#include "GameProjects/Games/Tovrin/Scripts/TovrinTypes.h"

namespace Tovrin {

TypeList BoardTypes() { return {}; }

} // namespace Tovrin
