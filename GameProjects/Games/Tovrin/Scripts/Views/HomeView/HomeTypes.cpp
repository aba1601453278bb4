#include "GameProjects/Games/Tovrin/Scripts/TovrinTypes.h"

namespace Tovrin {

TypeList HomeTypes() { return {}; }

} // namespace Tovrin
