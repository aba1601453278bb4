#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/BroadcastView/JoinPractice.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/BroadcastView/ObtainBanner.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/ChallengeCardView/ChallengeCardView.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/Common/VoicePrint.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/GameChallengeView/GameChallengeMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/SingCardView/SingCardView.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/SingingView/SingingGuideVocalBtn.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/SingingView/SingingView.h"
#include "GameProjects/Games/Zorvik/Scripts/ZorvikTypes.h"
#include "framework/view/ViewInfoAttribute.h"

namespace Zorvik {

TypeList FightSingTypes() {
    return {
        Declare<GameChallengeView>(),
        Declare<GameChallengeMediator>(ViewInfoAttribute{"GameChallengeView", &TypeOf<GameChallengeView>()}),
        Declare<ChallengeProgressItem>(),
        Declare<VoicePrint>(),
        Declare<SingCardView>(),
        Declare<SingCardOptionItem>(),
        Declare<ChallengeCardView>(),
        Declare<ChallengeCardOptionItem>(),
        Declare<SingingView>(),
        Declare<SingingGuideVocalBtn>(),
        Declare<JoinPractice>(),
        Declare<ObtainBanner>(),
    };
}

} // namespace Zorvik
