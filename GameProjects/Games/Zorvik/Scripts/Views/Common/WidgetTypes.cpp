#include "Zorvik/Scripts/FightContext/ZorvikFightContext.h"
#include "Zorvik/Scripts/Views/Common/Animations/PressEffectAnim.h"
#include "Zorvik/Scripts/Views/Common/Animations/TaskClaimHintShakeAnim.h"
#include "Zorvik/Scripts/Views/Common/Animations/UITransitionAnim.h"
#include "Zorvik/Scripts/Views/Common/BitmapFontSpacing.h"
#include "Zorvik/Scripts/Views/Common/Currency/ResBoxItem.h"
#include "Zorvik/Scripts/Views/Common/ShowCatImage.h"
#include "Zorvik/Scripts/Views/Fight/GameView/Common/TimerCount.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameCard/GameCardPool.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameCard/SharedCardsMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameMaskView/GameMaskMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameMaskView/GameMaskModel.h"
#include "Zorvik/Scripts/Views/PopupOptionsView/PopupOptionsMediator.h"
#include "Zorvik/Scripts/ZorvikTypes.h"

namespace Zorvik {

TypeList WidgetTypes() {
    return {
        Types<ZorvUIButton, PressEffectAnim, PopupAnim, UITransitionAnim, TaskClaimHintShakeAnim, BitmapFontSpacing,
              ShowCatImage, CurrencyBarTargetAnim, ResBoxItem, ResBoxItemPanel, PopupOptionsView, PopupOptionsMediator,
              TimerCount, GameCard, GameCardPool, SharedCardsView, SharedCardsMediator>(),
        Declare<GameMaskModel>(ContextModelAttribute{typeid(ZorvikFightContext)}),
        Types<GameMaskView, GameMaskMediator>(),
    };
}

} // namespace Zorvik
