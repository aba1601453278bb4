#include "GameProjects/Games/Tovrin/Scripts/TovrinTypes.h"
#include "GameProjects/Games/Tovrin/Scripts/Views/HomeView/HomeMediator.h"
#include "framework/view/ViewInfoAttribute.h"

namespace Tovrin {

TypeList HomeTypes() { return {Declare<HomeMediator>(ViewInfoAttribute{"HomeView"})}; }

} // namespace Tovrin
