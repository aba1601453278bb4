/*
 * Gathers the types of the home screen and of the views around it into one list for the module.
 */
#include "Zorvik/Scripts/Views/CampInfoView/CampInfoMediator.h"
#include "Zorvik/Scripts/Views/ChooseCampView/ChooseCampMediator.h"
#include "Zorvik/Scripts/Views/DailyTaskView/DailyTaskMediator.h"
#include "Zorvik/Scripts/Views/NoticeView/NoticeBtn.h"
#include "Zorvik/Scripts/Views/NoticeView/NoticeMediator.h"
#include "Zorvik/Scripts/Views/ZorvHomeView/ZorvHomeMediator.h"
#include "Zorvik/Scripts/ZorvikTypes.h"
#include "framework/view/ViewInfoAttribute.h"

namespace Zorvik {

// A mediator that goes through Declare brings its view settings along: NoticeMediator names its
// asset, and ZorvHomeMediator is marked as fullscreen. The others, such as DailyTaskMediator,
// stand among the plain types with their views and get no settings here.
TypeList HomeTypes() {
    return {
        Declare<NoticeMediator>(ViewInfoAttribute{.AssetAddress = "NoticeView"}),
        Types<NoticeBtn>(),
        Declare<ZorvHomeMediator>(ViewInfoAttribute{.IsFullscreen = true}),
        Types<ZorvHomeView, StageButtonsPanel, BackGroundLands, StageSwipeController, MainStagesPanel, MainStagePage,
              StageFixedUI, StageDynamicUI, StageDynamicEffectPools, DailyTaskMediator, DailyTaskView, TaskAward,
              DailyChallengeItem, DailyChallengePanel, DailyTaskItem, DailyTaskPanel, FishCurrencyRewardReceiveAnim,
              FlyEffectTools, ChooseCampMediator, ChooseCampView, CampItem, SelectCampPanel, MBTITestPanel,
              MBTIResultPanel, CampInfoMediator, CampInfoView, CampCard>(),
    };
}

} // namespace Zorvik
