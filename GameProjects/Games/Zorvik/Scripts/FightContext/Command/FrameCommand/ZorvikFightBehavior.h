#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/core/Enum.h"

namespace Zorvik {

// The kinds of the fight's state messages, which are the codes of their frames. MemberChange has no frame.
ENUM(ZorvikFightBehavior, GameStart = 1, RoundStart = 2, PickedCard = 3, PreparePlayCard = 4, SelectSnippet = 5,
     StartSing = 6, SongquizProgress = 7, SingerProgress = 8, PropUsed = 9, ChallengeFinished = 10, Dying = 11,
     GameOver = 12, MemberChange = 13, GamePause = 14, GameContinue = 15, GameInterrupt = 16)

// The action of that kind's room message.
std::string ActionOf(ZorvikFightBehavior behavior);

} // namespace Zorvik
