/*
 * Lists the types that Voskar makes known to the engine, with its model tied to its context and
 * the back button's handler given by name.
 */
#include "VoskarApp/Scripts/VoskarTypes.h"
#include "VoskarApp/Scripts/GameContext/VoskarContext.h"
#include "VoskarApp/Scripts/GameContext/VoskarModel.h"
#include "VoskarApp/Scripts/TestUI.h"
#include "VoskarApp/Scripts/VoskarLightChange.h"
#include "engine/ui/controls/Button.h"

namespace Voskar {

const TypeList& VoskarTypes() {
    // Built on the first call and shared afterwards.
    static const TypeList types{
        Types<VoskarContext>(),
        Declare<VoskarModel>(ContextModelAttribute(typeid(VoskarContext))),
        Types<VoskarLightChange>(),
        Declare<TestUI>(Operation("OnClickBackBtn", &TestUI::OnClickBackBtn)),
    };
    return types;
}

} // namespace Voskar
