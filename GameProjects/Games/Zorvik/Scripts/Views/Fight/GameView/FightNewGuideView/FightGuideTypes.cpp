/*
 * Lists the guide's step base, view and mediator as the types of this module.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/FightNewGuideView/FightNewGuideMediator.h"
#include "Zorvik/Scripts/ZorvikTypes.h"

namespace Zorvik {

TypeList FightGuideTypes() {
    return {
        Types<NewGuideStepBase, FightNewGuideView, FightNewGuideMediator>(),
    };
}

} // namespace Zorvik
