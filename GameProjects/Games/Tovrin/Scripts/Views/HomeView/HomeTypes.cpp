#include "GameProjects/Games/Tovrin/Scripts/TovrinTypes.h"
#include "GameProjects/Games/Tovrin/Scripts/Views/HomeView/DressUp/HomeDressUp.h"
#include "GameProjects/Games/Tovrin/Scripts/Views/HomeView/HomeMediator.h"
#include "GameProjects/Games/Tovrin/Scripts/Views/NoticeView/NoticeMediator.h"
#include "GameProjects/Games/Tovrin/Scripts/Views/SceneUnlockView/SceneUnlockMediator.h"
#include "GameProjects/Games/Tovrin/Scripts/Views/SpriteDetailsView/SpriteDetailsMediator.h"
#include "GameProjects/Games/Tovrin/Scripts/Views/SpriteUnlockView/SpriteUnlockMediator.h"
#include "framework/view/ViewInfoAttribute.h"

namespace Tovrin {

TypeList HomeTypes() {
    return {
        Declare<HomeDressUpRes>(),
        Declare<HomeDressUpLayerNode>(),
        Declare<HomeDressUp>(),
        Declare<HomeNavigationBtn>(),
        Declare<HomeView>(),
        Declare<HomeMediator>(ViewInfoAttribute{"HomeView", &TypeOf<HomeView>()}),
        Declare<SpriteDetailsView>(),
        Declare<SpriteDetailsMediator>(ViewInfoAttribute{"SpriteDetailsView", &TypeOf<SpriteDetailsView>()}),
        Declare<SpriteUnlockView>(),
        Declare<SpriteUnlockMediator>(ViewInfoAttribute{"SpriteUnlockView", &TypeOf<SpriteUnlockView>()}),
        Declare<SceneUnlockView>(),
        Declare<SceneUnlockMediator>(ViewInfoAttribute{"SceneUnlockView", &TypeOf<SceneUnlockView>()}),
        Declare<NoticeMediator>(ViewInfoAttribute{"NoticeView", &TypeOf<BaseNoticeView>()}),
    };
}

} // namespace Tovrin
