#include "GameProjects/Games/TestGame/Gallery/GalleryTypes.h"
#include "GameProjects/Games/TestGame/Gallery/PicturePoolService.h"
#include "GameProjects/Games/TestGame/Gallery/PicturesMediator.h"
#include "GameProjects/Games/TestGame/Gallery/ShowcaseKeys.h"
#include "GameProjects/Games/TestGame/Gallery/Studio/ControlsPage.h"
#include "GameProjects/Games/TestGame/Gallery/Studio/FiguresPage.h"
#include "GameProjects/Games/TestGame/Gallery/Studio/ModelPage.h"
#include "GameProjects/Games/TestGame/Gallery/Studio/ShadersPage.h"
#include "GameProjects/Games/TestGame/Gallery/Studio/StudioMediator.h"
#include "GameProjects/Games/TestGame/Gallery/Studio/TextPage.h"
#include "GameProjects/Games/TestGame/TestGameContext.h"

namespace TestGame {

TypeList WithGalleryTypes(TypeList types) {
    const TypeList gallery{
        Declare<PicturePoolService>(ContextServiceAttribute(typeid(TestGameContext))),
        Declare<ShowcaseKey>(),
        Declare<ShowcaseKeys>(),
        Declare<StudioView>(),
        Declare<StudioMediator>(ViewInfoAttribute{
            .AssetAddress = "StudioView", .ViewType = &TypeOf<StudioView>(), .HideParent = true, .IsFullscreen = true}),
        Declare<ModelPage>(),
        Declare<ShadersPage>(),
        Declare<TextPage>(),
        Declare<FiguresPage>(),
        Declare<ControlsPage>(),
        Declare<PicturesView>(),
        Declare<PicturesMediator>(ViewInfoAttribute{"PicturesView", &TypeOf<PicturesView>()}),
    };
    types.insert(types.end(), gallery.begin(), gallery.end());
    return types;
}

} // namespace TestGame
