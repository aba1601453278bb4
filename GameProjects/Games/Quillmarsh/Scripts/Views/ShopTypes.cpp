/*
 * Gathers the components, views and mediators of the shops and their neighbouring pop-ups into one
 * TypeList. The two purchase mediators are declared apart from the others because they carry a
 * ViewInfoAttribute: HideParent takes the view beneath off the screen, as when the acorn shop
 * opens over the energy shop. A new pop-up of this group is added here.
 */
#include "Quillmarsh/Scripts/QuillmarshTypes.h"
#include "Quillmarsh/Scripts/Views/Common/FlyItemView/FlyItemMediator.h"
#include "Quillmarsh/Scripts/Views/GetItemView/GetItemMediator.h"
#include "Quillmarsh/Scripts/Views/PurchaseAcornView/PurchaseAcornMediator.h"
#include "Quillmarsh/Scripts/Views/PurchaseEnergyView/PurchaseEnergyMediator.h"
#include "Quillmarsh/Scripts/Views/PurchasePropView/PurchasePropMediator.h"
#include "Quillmarsh/Scripts/Views/SettingView/SettingMediator.h"
#include "Quillmarsh/Scripts/Views/TaskView/TaskMediator.h"
#include "framework/view/ViewInfoAttribute.h"

namespace Quillmarsh {

TypeList ShopTypes() {
    return {
        Types<GetItem, GetItemView, GetItemMediator, FlyItemView, FlyItemMediator, SettingView, SettingMediator,
              PurchasePropView, PurchasePropMediator, AcornItem, PurchaseAcornView>(),
        Declare<PurchaseAcornMediator>(ViewInfoAttribute{.HideParent = true}),
        Types<EnergyItem, PurchaseEnergyView>(),
        Declare<PurchaseEnergyMediator>(ViewInfoAttribute{.HideParent = true}),
        Types<TaskItem, TaskView, TaskMediator>(),
    };
}

} // namespace Quillmarsh
