/*
 * Gathers the types of the home, its square and its pop-ups into one list for registration.
 * NoticeMediator is declared apart from the others because its asset address, "NoticeView", is
 * given here.
 */
#include "Tovrin/Scripts/TovrinTypes.h"
#include "Tovrin/Scripts/Views/HomeView/DressUp/HomeDressUp.h"
#include "Tovrin/Scripts/Views/HomeView/HomeMediator.h"
#include "Tovrin/Scripts/Views/NoticeView/NoticeMediator.h"
#include "Tovrin/Scripts/Views/SceneUnlockView/SceneUnlockMediator.h"
#include "Tovrin/Scripts/Views/SpriteDetailsView/SpriteDetailsMediator.h"
#include "Tovrin/Scripts/Views/SpriteUnlockView/SpriteUnlockMediator.h"
#include "framework/view/ViewInfoAttribute.h"

namespace Tovrin {

// A new view or mediator of the home has to be added to this list as well.
TypeList HomeTypes() {
    return {
        Types<HomeDressUpRes, HomeDressUpLayerNode, HomeDressUp, HomeNavigationBtn, HomeView, HomeMediator,
              SpriteDetailsView, SpriteDetailsMediator, SpriteUnlockView, SpriteUnlockMediator, SceneUnlockView,
              SceneUnlockMediator>(),
        Declare<NoticeMediator>(ViewInfoAttribute{.AssetAddress = "NoticeView"}),
    };
}

} // namespace Tovrin
