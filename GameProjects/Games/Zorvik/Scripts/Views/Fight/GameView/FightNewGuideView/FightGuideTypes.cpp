#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/FightNewGuideView/FightNewGuideMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/ZorvikTypes.h"
#include "framework/view/ViewInfoAttribute.h"

namespace Zorvik {

TypeList FightGuideTypes() {
    return {
        Declare<NewGuideStepBase>(),
        Declare<FightNewGuideView>(),
        Declare<FightNewGuideMediator>(ViewInfoAttribute{"FightNewGuideView", &TypeOf<FightNewGuideView>()}),
    };
}

} // namespace Zorvik
