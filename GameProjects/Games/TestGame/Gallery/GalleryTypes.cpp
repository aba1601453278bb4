#include "GameProjects/Games/TestGame/Gallery/GalleryTypes.h"
#include "GameProjects/GameLauncher/Common/RedPoint/RedPointModel.h"
#include "GameProjects/GameLauncher/Service/TRTCControlService.h"
#include "GameProjects/Games/TestGame/Gallery/NoticeMediator.h"
#include "GameProjects/Games/TestGame/Gallery/PeopleMediator.h"
#include "GameProjects/Games/TestGame/Gallery/PicturePoolService.h"
#include "GameProjects/Games/TestGame/Gallery/PicturesMediator.h"
#include "GameProjects/Games/TestGame/Gallery/RedDotsMediator.h"
#include "GameProjects/Games/TestGame/Gallery/Sample/SampleMediator.h"
#include "GameProjects/Games/TestGame/Gallery/SeatsMediator.h"
#include "GameProjects/Games/TestGame/Gallery/ShowcaseKeys.h"
#include "GameProjects/Games/TestGame/Gallery/Studio/ControlsPage.h"
#include "GameProjects/Games/TestGame/Gallery/Studio/FiguresPage.h"
#include "GameProjects/Games/TestGame/Gallery/Studio/ModelPage.h"
#include "GameProjects/Games/TestGame/Gallery/Studio/ShadersPage.h"
#include "GameProjects/Games/TestGame/Gallery/Studio/StudioMediator.h"
#include "GameProjects/Games/TestGame/Gallery/Studio/TextPage.h"
#include "GameProjects/Games/TestGame/Gallery/VoiceRoom/VoiceRoomMediator.h"
#include "GameProjects/Games/TestGame/Gallery/WidgetsMediator.h"
#include "GameProjects/Games/TestGame/TestGameContext.h"

namespace TestGame {
namespace {

// For a mediator whose layout has the name of its view, and takes the place of the home screen.
template <class View> ViewInfoAttribute Fullscreen() {
    return {
        .AssetAddress = TypeOf<View>().Name(), .ViewType = &TypeOf<View>(), .HideParent = true, .IsFullscreen = true};
}

} // namespace

TypeList WithGalleryTypes(TypeList types) {
    const TypeList gallery{
        Declare<PicturePoolService>(ContextServiceAttribute(typeid(TestGameContext))),
        Declare<TRTCService>(ContextServiceAttribute(typeid(TestGameContext))),
        Declare<TRTCControlService>(ContextServiceAttribute(typeid(TestGameContext))),
        Declare<NoticeModel>(ContextModelAttribute(typeid(TestGameContext))),
        Declare<RedPointModel>(ContextModelAttribute(typeid(TestGameContext))),
        Declare<ShowcaseKey>(),
        Declare<ShowcaseKeys>(),
        Declare<SampleView>(),
        Declare<SampleMediator>(Fullscreen<SampleView>()),
        Declare<StudioView>(),
        Declare<StudioMediator>(Fullscreen<StudioView>()),
        Declare<ModelPage>(),
        Declare<ShadersPage>(),
        Declare<TextPage>(),
        Declare<FiguresPage>(),
        Declare<ControlsPage>(),
        Declare<VoiceRoomView>(),
        Declare<VoiceRoomMediator>(Fullscreen<VoiceRoomView>()),
        Declare<PeopleView>(),
        Declare<PeopleMediator>(ViewInfoAttribute{"PeopleView", &TypeOf<PeopleView>()}),
        Declare<NoticeMediator>(ViewInfoAttribute{"NoticeView", &TypeOf<BaseNoticeView>()}),
        Declare<PicturesView>(),
        Declare<PicturesMediator>(ViewInfoAttribute{"PicturesView", &TypeOf<PicturesView>()}),
        Declare<RedDotsView>(),
        Declare<RedDotsMediator>(ViewInfoAttribute{"RedDotsView", &TypeOf<RedDotsView>()}),
        Declare<SeatsView>(),
        Declare<SeatsMediator>(ViewInfoAttribute{"SeatsView", &TypeOf<SeatsView>()}),
        Declare<WidgetsView>(),
        Declare<WidgetsMediator>(ViewInfoAttribute{"WidgetsView", &TypeOf<WidgetsView>()}),
    };
    types.insert(types.end(), gallery.begin(), gallery.end());
    return types;
}

} // namespace TestGame
