#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/BroadcastView/BroadcastMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/BroadcastView/BroadcastView.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/FunctionView/FunctionView.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/SingerCardView/SingerCardView.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/SongQuizCardView/SongQuizCardView.h"
#include "GameProjects/Games/Zorvik/Scripts/ZorvikTypes.h"
#include "framework/view/ViewInfoAttribute.h"

namespace Zorvik {

TypeList FightSingerTypes() {
    return {
        Declare<SongQuizCardView>(),
        Declare<SingerCardView>(),
        Declare<FunctionView>(),
        Declare<BroadcastView>(),
        Declare<BroadcastMediator>(ViewInfoAttribute{"BroadcastView", &TypeOf<BroadcastView>()}),
    };
}

} // namespace Zorvik
