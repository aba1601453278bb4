#include "GameProjects/Games/Zorvik/Scripts/Views/ChooseCampView/ChooseCampMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/DailyTaskView/DailyTaskMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/NoticeView/NoticeBtn.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/NoticeView/NoticeMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/ZorvHomeView/ZorvHomeMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/ZorvikTypes.h"
#include "framework/view/ViewInfoAttribute.h"

namespace Zorvik {

TypeList HomeTypes() {
    return {
        Declare<NoticeMediator>(ViewInfoAttribute{"NoticeView", &TypeOf<BaseNoticeView>()}),
        Declare<NoticeBtn>(),
        Declare<ZorvHomeMediator>(ViewInfoAttribute{
            .AssetAddress = "ZorvHomeView", .ViewType = &TypeOf<ZorvHomeView>(), .IsFullscreen = true}),
        Declare<ZorvHomeView>(),
        Declare<StageButtonsPanel>(),
        Declare<BackGroundLands>(),
        Declare<StageSwipeController>(),
        Declare<MainStagesPanel>(),
        Declare<MainStagePage>(),
        Declare<StageFixedUI>(),
        Declare<StageDynamicUI>(),
        Declare<StageDynamicEffectPools>(),
        Declare<DailyTaskMediator>(ViewInfoAttribute{"PendingView", &TypeOf<PendingView>()}),
        Declare<ChooseCampMediator>(ViewInfoAttribute{"PendingView", &TypeOf<PendingView>()}),
    };
}

} // namespace Zorvik
