#include "GameProjects/Games/Tovrin/Scripts/Skeleton/ElfControl.h"
#include "GameProjects/Games/Tovrin/Scripts/Tools/Components/AppRectComponents.h"
#include "GameProjects/Games/Tovrin/Scripts/Tools/Components/Interactive/SongQuizCombinePointerHandler.h"
#include "GameProjects/Games/Tovrin/Scripts/Tools/Components/SliderCountdown.h"
#include "GameProjects/Games/Tovrin/Scripts/TovrinTypes.h"
#include "GameProjects/Games/Tovrin/Scripts/Views/Common/GlobalClickView/GlobalClickMediator.h"
#include "GameProjects/Games/Tovrin/Scripts/Views/Common/GuideView/GuideMediator.h"
#include "GameProjects/Games/Tovrin/Scripts/Views/Common/OptionView/OptionMediator.h"
#include "GameProjects/Games/Tovrin/Scripts/Views/Common/UserPortraitView/UserPortraitMediator.h"
#include "GameProjects/Games/Tovrin/Scripts/Views/InGame/SettleView/SettlementAnim.h"
#include "framework/view/ViewInfoAttribute.h"

namespace Tovrin {

TypeList WidgetTypes() {
    return {
        Declare<ElfSkeleton>(),
        Declare<ElfEffect>(),
        Declare<ElfActionVisual>(),
        Declare<ElfControl>(),
        Declare<SliderCountdown>(),
        Declare<SongQuizComClickAnim>(),
        Declare<SongQuizComClickAudio>(),
        Declare<SongQuizCombinePointerHandler>(),
        Declare<AppRectBottomHeight>(),
        Declare<MaskRectUseAppTopRect>(),
        Declare<SettlementAnim>(),
        Declare<UserPortraitView>(),
        Declare<UserPortraitMediator>(ViewInfoAttribute{"UserPortraitView", &TypeOf<UserPortraitView>()}),
        Declare<GlobalClickView>(),
        Declare<GlobalClickMediator>(ViewInfoAttribute{"GlobalClickView", &TypeOf<GlobalClickView>()}),
        Declare<GuideView>(),
        Declare<GuideMediator>(ViewInfoAttribute{"GuideView", &TypeOf<GuideView>()}),
        Declare<OptionToggle>(),
        Declare<OptionView>(),
        Declare<OptionMediator>(ViewInfoAttribute{"OptionView", &TypeOf<OptionView>()}),
    };
}

} // namespace Tovrin
