#include "GameProjects/Games/Quillmarsh/Scripts/QuillmarshTypes.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/Common/FlyItemView/FlyItemMediator.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/GetItemView/GetItemMediator.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/PurchaseAcornView/PurchaseAcornMediator.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/PurchaseEnergyView/PurchaseEnergyMediator.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/PurchasePropView/PurchasePropMediator.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/SettingView/SettingMediator.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/TaskView/TaskMediator.h"
#include "framework/view/ViewInfoAttribute.h"

namespace Quillmarsh {

TypeList ShopTypes() {
    return {
        Declare<GetItem>(),
        Declare<GetItemView>(),
        Declare<GetItemMediator>(ViewInfoAttribute{"GetItemView", &TypeOf<GetItemView>()}),
        Declare<FlyItemView>(),
        Declare<FlyItemMediator>(ViewInfoAttribute{"FlyItemView", &TypeOf<FlyItemView>()}),
        Declare<SettingView>(),
        Declare<SettingMediator>(ViewInfoAttribute{"SettingView", &TypeOf<SettingView>()}),
        Declare<PurchasePropView>(),
        Declare<PurchasePropMediator>(ViewInfoAttribute{"PurchasePropView", &TypeOf<PurchasePropView>()}),
        Declare<AcornItem>(),
        Declare<PurchaseAcornView>(),
        Declare<PurchaseAcornMediator>(ViewInfoAttribute{"PurchaseAcornView", &TypeOf<PurchaseAcornView>(), true}),
        Declare<EnergyItem>(),
        Declare<PurchaseEnergyView>(),
        Declare<PurchaseEnergyMediator>(ViewInfoAttribute{"PurchaseEnergyView", &TypeOf<PurchaseEnergyView>(), true}),
        Declare<TaskItem>(),
        Declare<TaskView>(),
        Declare<TaskMediator>(ViewInfoAttribute{"TaskView", &TypeOf<TaskView>()}),
    };
}

} // namespace Quillmarsh
