#include "GameProjects/Games/Tovrin/Scripts/TovrinTypes.h"

namespace Tovrin {

TypeList WidgetTypes() { return {}; }

} // namespace Tovrin
