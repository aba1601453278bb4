#pragma once
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/GameChallengeView/ChallengeViewBase.h"

namespace Zorvik {

// PENDING
class SingCardView : public ChallengeViewBase {};

} // namespace Zorvik
