#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/BroadcastView/BroadcastMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/BroadcastView/JoinPractice.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/BroadcastView/ObtainBanner.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/FunctionView/FunctionView.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/FunctionView/PropBtnItem.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/GameChallengeView/ChallengeProgressItem.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/SingerCardView/ScrollRouletteAnim.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/SingerCardView/SingerCardPlayer.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/SingerCardView/SingerCardView.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/SongQuizCardView/OptionItem.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/SongQuizCardView/SongQuizCardView.h"
#include "GameProjects/Games/Zorvik/Scripts/ZorvikTypes.h"
#include "framework/view/ViewInfoAttribute.h"

namespace Zorvik {

TypeList FightSingerTypes() {
    return {
        Declare<SongQuizCardView>(),
        Declare<OptionItem>(),
        Declare<SingerCardView>(),
        Declare<SingerCardPlayer>(),
        Declare<ScrollRouletteAnim>(),
        Declare<SingerTextItem>(),
        Declare<FunctionView>(),
        Declare<PropBtnItem>(),
        Declare<SingResultStrip>(),
        Declare<BroadcastView>(),
        Declare<BroadcastMediator>(ViewInfoAttribute{"BroadcastView", &TypeOf<BroadcastView>()}),
    };
}

} // namespace Zorvik
