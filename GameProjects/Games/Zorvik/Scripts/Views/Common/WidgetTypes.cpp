#include "GameProjects/Games/Zorvik/Scripts/FightContext/ZorvikFightContext.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Common/Animations/PressEffectAnim.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Common/Animations/TaskClaimHintShakeAnim.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Common/Animations/UITransitionAnim.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Common/BitmapFontSpacing.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Common/Currency/ResBoxItem.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Common/ShowCatImage.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/Common/TimerCount.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/GameCard/GameCardPool.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/GameCard/SharedCardsMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/GameMaskView/GameMaskMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/GameMaskView/GameMaskModel.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/PopupOptionsView/PopupOptionsMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/ZorvikTypes.h"

namespace Zorvik {

TypeList WidgetTypes() {
    return {
        Declare<ZorvUIButton>(),
        Declare<PressEffectAnim>(),
        Declare<PopupAnim>(),
        Declare<UITransitionAnim>(),
        Declare<TaskClaimHintShakeAnim>(),
        Declare<BitmapFontSpacing>(),
        Declare<ShowCatImage>(),
        Declare<CurrencyBarTargetAnim>(),
        Declare<ResBoxItem>(),
        Declare<ResBoxItemPanel>(),
        Declare<PopupOptionsView>(),
        Declare<PopupOptionsMediator>(ViewInfoAttribute{"PopupOptionsView", &TypeOf<PopupOptionsView>()}),

        Declare<TimerCount>(),
        Declare<GameCard>(),
        Declare<GameCardPool>(),
        Declare<SharedCardsView>(),
        Declare<SharedCardsMediator>(ViewInfoAttribute{"SharedCardsView", &TypeOf<SharedCardsView>()}),
        Declare<GameMaskModel>(ContextModelAttribute{typeid(ZorvikFightContext)}),
        Declare<GameMaskView>(),
        Declare<GameMaskMediator>(ViewInfoAttribute{"GameMaskView", &TypeOf<GameMaskView>()}),
    };
}

} // namespace Zorvik
