#include "GameProjects/Games/TestGame/TestGameTypes.h"
#include "GameProjects/GameLauncher/Common/RedPoint/RedPointModel.h"
#include "GameProjects/GameLauncher/Service/TRTCControlService.h"
#include "GameProjects/Games/TestGame/Gallery/NoticeMediator.h"
#include "GameProjects/Games/TestGame/Gallery/PeopleMediator.h"
#include "GameProjects/Games/TestGame/Gallery/PicturesMediator.h"
#include "GameProjects/Games/TestGame/Gallery/RedDotsMediator.h"
#include "GameProjects/Games/TestGame/Gallery/SeatsMediator.h"
#include "GameProjects/Games/TestGame/Gallery/WidgetsMediator.h"
#include "GameProjects/Games/TestGame/HomeMediator.h"
#include "GameProjects/Games/TestGame/Sample/SampleMediator.h"
#include "GameProjects/Games/TestGame/Studio/ControlsPage.h"
#include "GameProjects/Games/TestGame/Studio/FiguresPage.h"
#include "GameProjects/Games/TestGame/Studio/ModelPage.h"
#include "GameProjects/Games/TestGame/Studio/ShadersPage.h"
#include "GameProjects/Games/TestGame/Studio/StudioMediator.h"
#include "GameProjects/Games/TestGame/Studio/TextPage.h"
#include "GameProjects/Games/TestGame/TestGameContext.h"
#include "GameProjects/Games/TestGame/VersionModel.h"
#include "GameProjects/Games/TestGame/VersionService.h"
#include "GameProjects/Games/TestGame/VoiceRoom/VoiceRoomMediator.h"

namespace TestGame {

const TypeList& TestGameTypes() {
    static const TypeList types{
        Declare<TestGameContext>(),
        Declare<VersionService>(ContextServiceAttribute(typeid(TestGameContext))),
        Declare<TRTCService>(ContextServiceAttribute(typeid(TestGameContext))),
        Declare<TRTCControlService>(ContextServiceAttribute(typeid(TestGameContext))),
        Declare<VersionModel>(ContextModelAttribute(typeid(TestGameContext))),
        Declare<NoticeModel>(ContextModelAttribute(typeid(TestGameContext))),
        Declare<RedPointModel>(ContextModelAttribute(typeid(TestGameContext))),
        Declare<MainSceneView>(),
        Declare<HomeView>(),
        Declare<ShowcaseKey>(),
        Declare<HomeMediator>(ViewInfoAttribute{.AssetAddress = "HomeView", .ViewType = &TypeOf<HomeView>()}),
        Declare<SampleView>(),
        Declare<SampleMediator>(ViewInfoAttribute{
            .AssetAddress = "SampleView", .ViewType = &TypeOf<SampleView>(), .HideParent = true, .IsFullscreen = true}),
        Declare<StudioView>(),
        Declare<StudioMediator>(ViewInfoAttribute{
            .AssetAddress = "StudioView", .ViewType = &TypeOf<StudioView>(), .HideParent = true, .IsFullscreen = true}),
        Declare<ModelPage>(),
        Declare<ShadersPage>(),
        Declare<TextPage>(),
        Declare<FiguresPage>(),
        Declare<ControlsPage>(),
        Declare<VoiceRoomView>(),
        Declare<VoiceRoomMediator>(ViewInfoAttribute{.AssetAddress = "VoiceRoomView",
                                                     .ViewType = &TypeOf<VoiceRoomView>(),
                                                     .HideParent = true,
                                                     .IsFullscreen = true}),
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
    return types;
}

} // namespace TestGame
