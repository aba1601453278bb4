#pragma once
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/GameChallengeView/ChallengeViewBase.h"

namespace Zorvik {

// PENDING
class ChallengeCardView : public ChallengeViewBase {};

} // namespace Zorvik
