/*
 * Builds the list through which the game's context, its service and model, its views and mediators
 * and the gallery's types become known to the registry.
 */
#include "TestGame/TestGameTypes.h"
#include "TestGame/AboutMediator.h"
#include "TestGame/Gallery/GalleryTypes.h"
#include "TestGame/HomeMediator.h"
#include "TestGame/MainSceneMediator.h"
#include "TestGame/TestGameContext.h"
#include "TestGame/VersionModel.h"
#include "TestGame/VersionService.h"

namespace TestGame {

const TypeList& TestGameTypes() {
    // Built on the first call and kept, so the returned reference stays valid.
    static const TypeList types{
        Types<TestGameContext>(),
        Declare<VersionService>(ContextServiceAttribute(typeid(TestGameContext))),
        Declare<VersionModel>(ContextModelAttribute(typeid(TestGameContext))),
        Types<MainSceneView, HomeView, HomeMediator, AboutView, AboutMediator>(),
        GalleryTypes(),
    };
    return types;
}

} // namespace TestGame
