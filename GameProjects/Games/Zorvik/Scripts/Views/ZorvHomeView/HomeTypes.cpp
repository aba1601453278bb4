#include "GameProjects/Games/Zorvik/Scripts/Views/CampInfoView/CampInfoMediator.h"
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

        Declare<DailyTaskMediator>(ViewInfoAttribute{"DailyTaskView", &TypeOf<DailyTaskView>()}),
        Declare<DailyTaskView>(),
        Declare<TaskAward>(),
        Declare<DailyChallengeItem>(),
        Declare<DailyChallengePanel>(),
        Declare<DailyTaskItem>(),
        Declare<DailyTaskPanel>(),
        Declare<FishCurrencyRewardReceiveAnim>(),
        Declare<FlyEffectTools>(),

        Declare<ChooseCampMediator>(ViewInfoAttribute{"ChooseCampView", &TypeOf<ChooseCampView>()}),
        Declare<ChooseCampView>(),
        Declare<CampItem>(),
        Declare<SelectCampPanel>(),
        Declare<MBTITestPanel>(),
        Declare<MBTIResultPanel>(),
        Declare<CampInfoMediator>(ViewInfoAttribute{"CampInfoView", &TypeOf<CampInfoView>()}),
        Declare<CampInfoView>(),
        Declare<CampCard>(),
    };
}

} // namespace Zorvik
