/*
 * Gathers the types of the game's shared widgets, which are components, views and mediators from
 * many headers, into one TypeList that is built anew at each call. The types are template
 * arguments, so a new widget needs both its header included here and its name in the list; a view
 * and its mediator are entered separately.
 */
#include "Tovrin/Scripts/Skeleton/ElfControl.h"
#include "Tovrin/Scripts/Tools/Components/AppRectComponents.h"
#include "Tovrin/Scripts/Tools/Components/Interactive/SongQuizCombinePointerHandler.h"
#include "Tovrin/Scripts/Tools/Components/SliderCountdown.h"
#include "Tovrin/Scripts/TovrinTypes.h"
#include "Tovrin/Scripts/Views/Common/GlobalClickView/GlobalClickMediator.h"
#include "Tovrin/Scripts/Views/Common/GuideView/GuideMediator.h"
#include "Tovrin/Scripts/Views/Common/OptionView/OptionMediator.h"
#include "Tovrin/Scripts/Views/Common/UserPortraitView/UserPortraitMediator.h"
#include "Tovrin/Scripts/Views/InGame/SettleView/SettlementAnim.h"

namespace Tovrin {

TypeList WidgetTypes() {
    return {
        Types<ElfSkeleton, ElfEffect, ElfActionVisual, ElfControl, SliderCountdown, SongQuizComClickAnim,
              SongQuizComClickAudio, SongQuizCombinePointerHandler, AppRectBottomHeight, MaskRectUseAppTopRect,
              SettlementAnim, UserPortraitView, UserPortraitMediator, GlobalClickView, GlobalClickMediator, GuideView,
              GuideMediator, OptionToggle, OptionView, OptionMediator>(),
    };
}

} // namespace Tovrin
