#include "GameProjects/Games/VoskarApp/Scripts/VoskarTypes.h"
#include "GameProjects/Games/VoskarApp/Scripts/GameContext/VoskarContext.h"
#include "GameProjects/Games/VoskarApp/Scripts/GameContext/VoskarModel.h"
#include "GameProjects/Games/VoskarApp/Scripts/TestUI.h"
#include "GameProjects/Games/VoskarApp/Scripts/VoskarLightChange.h"
#include "engine/ui/controls/Button.h"

namespace Voskar {

const TypeList& VoskarTypes() {
    static const TypeList types{
        Declare<VoskarContext>(),
        Declare<VoskarModel>(ContextModelAttribute(typeid(VoskarContext))),
        Declare<VoskarLightChange>(),
        Declare<TestUI>(Operation("OnClickBackBtn", &TestUI::OnClickBackBtn)),
    };
    return types;
}

} // namespace Voskar
