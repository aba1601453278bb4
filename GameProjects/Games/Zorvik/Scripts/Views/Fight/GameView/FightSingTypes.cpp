#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/ChallengeCardView/ChallengeCardView.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/GameChallengeView/GameChallengeMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/GameChallengeView/GameChallengeView.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/SingCardView/SingCardView.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/SingingView/SingingView.h"
#include "GameProjects/Games/Zorvik/Scripts/ZorvikTypes.h"
#include "framework/view/ViewInfoAttribute.h"

namespace Zorvik {

TypeList FightSingTypes() {
    return {
        Declare<GameChallengeView>(),
        Declare<GameChallengeMediator>(ViewInfoAttribute{"GameChallengeView", &TypeOf<GameChallengeView>()}),
        Declare<SingCardView>(),
        Declare<ChallengeCardView>(),
        Declare<SingingView>(),
    };
}

} // namespace Zorvik
