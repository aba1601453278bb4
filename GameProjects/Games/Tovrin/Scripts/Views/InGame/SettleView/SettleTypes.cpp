#include "GameProjects/Games/Tovrin/Scripts/TovrinTypes.h"

namespace Tovrin {

TypeList SettleTypes() { return {}; }

} // namespace Tovrin
