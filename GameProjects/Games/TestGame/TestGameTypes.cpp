#include "GameProjects/Games/TestGame/TestGameTypes.h"
#include "GameProjects/Games/TestGame/Gallery/GalleryTypes.h"
#include "GameProjects/Games/TestGame/HomeMediator.h"
#include "GameProjects/Games/TestGame/MainSceneMediator.h"
#include "GameProjects/Games/TestGame/TestGameContext.h"
#include "GameProjects/Games/TestGame/VersionModel.h"
#include "GameProjects/Games/TestGame/VersionService.h"

namespace TestGame {

const TypeList& TestGameTypes() {
    static const TypeList types = WithGalleryTypes({
        Declare<TestGameContext>(),
        Declare<VersionService>(ContextServiceAttribute(typeid(TestGameContext))),
        Declare<VersionModel>(ContextModelAttribute(typeid(TestGameContext))),
        Declare<MainSceneView>(),
        Declare<HomeView>(),
        Declare<HomeMediator>(ViewInfoAttribute{"HomeView", &TypeOf<HomeView>()}),
    });
    return types;
}

} // namespace TestGame
