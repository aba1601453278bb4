#include "GameProjects/Games/Zorvik/Scripts/Views/LoadGameView/LoadGameMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/SelectGameModeView/SelectGameModeMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/UnLockLevelView/UnLockLevelMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/ZorvikTypes.h"
#include "framework/view/ViewInfoAttribute.h"

namespace Zorvik {

TypeList SelectTypes() {
    return {
        Declare<SelectGameModeMediator>(ViewInfoAttribute{"PendingView", &TypeOf<PendingView>()}),
        Declare<LoadGameMediator>(ViewInfoAttribute{"PendingView", &TypeOf<PendingView>()}),
        Declare<UnLockLevelMediator>(ViewInfoAttribute{"PendingView", &TypeOf<PendingView>()}),
    };
}

} // namespace Zorvik
