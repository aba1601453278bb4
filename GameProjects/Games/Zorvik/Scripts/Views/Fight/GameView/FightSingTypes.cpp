/*
 * Lists the view types used for the challenge and for singing, together with their items, for
 * registration.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/BroadcastView/JoinPractice.h"
#include "Zorvik/Scripts/Views/Fight/GameView/BroadcastView/ObtainBanner.h"
#include "Zorvik/Scripts/Views/Fight/GameView/ChallengeCardView/ChallengeCardView.h"
#include "Zorvik/Scripts/Views/Fight/GameView/Common/VoicePrint.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameChallengeView/GameChallengeMediator.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SingCardView/SingCardView.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SingingView/SingingGuideVocalBtn.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SingingView/SingingProgressItem.h"
#include "Zorvik/Scripts/Views/Fight/GameView/SingingView/SingingView.h"
#include "Zorvik/Scripts/ZorvikTypes.h"

namespace Zorvik {

// JoinPractice and ObtainBanner stand here although their headers lie with the broadcast view,
// which FightSingerTypes lists. None of these types carries view settings, so a single group is
// enough; one that needs them takes a Declare, as in FightPopupTypes.
TypeList FightSingTypes() {
    return {
        Types<GameChallengeView, GameChallengeMediator, ChallengeProgressItem, VoicePrint, SingCardView,
              SingCardOptionItem, ChallengeCardView, ChallengeCardOptionItem, SingingView, SingingProgressItem,
              SingingGuideVocalBtn, JoinPractice, ObtainBanner>(),
    };
}

} // namespace Zorvik
