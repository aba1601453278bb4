#pragma once
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/GameChallengeView/ChallengeViewBase.h"

namespace Zorvik {

// PENDING
class SingerCardView : public ChallengeViewBase {};

} // namespace Zorvik
