/*
 * Lists the types of the quiz card, the singer card, the function bar and the broadcast for
 * registration, in one group without view settings.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/BroadcastView/BroadcastMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/BroadcastView/JoinPractice.h"
#include "Zorvik/Scripts/Views/Fight/GameView/BroadcastView/ObtainBanner.h"
#include "Zorvik/Scripts/Views/Fight/GameView/FunctionView/FunctionView.h"
#include "Zorvik/Scripts/Views/Fight/GameView/FunctionView/PropBtnItem.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameChallengeView/ChallengeProgressItem.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SingerCardView/ScrollRouletteAnim.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SingerCardView/SingerCardPlayer.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SingerCardView/SingerCardView.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SongQuizCardView/OptionItem.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SongQuizCardView/SongQuizCardView.h"
#include "Zorvik/Scripts/ZorvikTypes.h"

namespace Zorvik {

// Not all that is included is listed: JoinPractice, ObtainBanner and ChallengeProgressItem are in
// FightSingTypes. Look through the sibling lists before adding a type here, as the includes do not
// show where it is registered.
TypeList FightSingerTypes() {
    return {
        Types<SongQuizCardView, OptionItem, SingerCardView, SingerCardPlayer, ScrollRouletteAnim, SingerTextItem,
              FunctionView, PropBtnItem, SingResultStrip, BroadcastView, BroadcastMediator>(),
    };
}

} // namespace Zorvik
