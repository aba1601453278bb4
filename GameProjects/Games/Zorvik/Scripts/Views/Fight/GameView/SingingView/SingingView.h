#pragma once
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/GameChallengeView/ChallengeViewBase.h"

namespace Zorvik {

// PENDING
class SingingView : public ChallengeViewBase {};

} // namespace Zorvik
