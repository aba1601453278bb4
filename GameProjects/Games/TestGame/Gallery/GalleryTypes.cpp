/*
 * Gathers what the gallery needs registered into one list: its picture service, keys, pages, views
 * and mediators. Some carry attributes that tie them to a context or say how their view is shown.
 */
#include "TestGame/Gallery/GalleryTypes.h"
#include "TestGame/Gallery/PicturePoolService.h"
#include "TestGame/Gallery/PicturesMediator.h"
#include "TestGame/Gallery/ShowcaseKeys.h"
#include "TestGame/Gallery/Studio/ControlsPage.h"
#include "TestGame/Gallery/Studio/FiguresPage.h"
#include "TestGame/Gallery/Studio/ModelPage.h"
#include "TestGame/Gallery/Studio/ShadersPage.h"
#include "TestGame/Gallery/Studio/StudioMediator.h"
#include "TestGame/Gallery/Studio/TextPage.h"
#include "TestGame/TestGameContext.h"

namespace TestGame {

// A type that needs an attribute has its own Declare; the plain ones share a call to Types.
TypeList GalleryTypes() {
    return {
        Declare<PicturePoolService>(ContextServiceAttribute(typeid(TestGameContext))),
        Types<ShowcaseKey, ShowcaseKeys, StudioView>(),
        Declare<StudioMediator>(ViewInfoAttribute{.HideParent = true, .IsFullscreen = true}),
        Types<ModelPage, ShadersPage, TextPage, FiguresPage, ControlsPage, PicturesView, PicturesMediator>(),
    };
}

} // namespace TestGame
