#include "GameProjects/Games/Zorvik/Scripts/Views/ChooseCampView/ChooseCampMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/DailyTaskView/DailyTaskMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/NoticeView/NoticeMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/ZorvHomeView/ZorvHomeMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/ZorvikTypes.h"
#include "framework/view/ViewInfoAttribute.h"

namespace Zorvik {

TypeList HomeTypes() {
    return {
        Declare<NoticeMediator>(ViewInfoAttribute{"NoticeView", &TypeOf<BaseNoticeView>()}),
        Declare<ZorvHomeMediator>(ViewInfoAttribute{"PendingView", &TypeOf<PendingView>()}),
        Declare<DailyTaskMediator>(ViewInfoAttribute{"PendingView", &TypeOf<PendingView>()}),
        Declare<ChooseCampMediator>(ViewInfoAttribute{"PendingView", &TypeOf<PendingView>()}),
    };
}

} // namespace Zorvik
