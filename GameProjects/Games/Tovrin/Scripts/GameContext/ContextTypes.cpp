#include "GameProjects/Games/Tovrin/Scripts/TovrinTypes.h"

namespace Tovrin {

TypeList ContextTypes() { return {}; }

} // namespace Tovrin
