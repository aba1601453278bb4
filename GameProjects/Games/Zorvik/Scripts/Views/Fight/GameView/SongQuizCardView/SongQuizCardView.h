#pragma once
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/GameChallengeView/ChallengeViewBase.h"

namespace Zorvik {

// PENDING
class SongQuizCardView : public ChallengeViewBase {};

} // namespace Zorvik
