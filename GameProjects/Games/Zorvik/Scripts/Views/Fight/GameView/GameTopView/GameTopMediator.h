#pragma once
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/GameTopView/GameTopView.h"
#include "framework/view/BaseMediator.h"

namespace Zorvik {

// PENDING
class GameTopMediator : public MediatorOf<GameTopView> {};

} // namespace Zorvik
