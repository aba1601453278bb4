#pragma once
#include "GameProjects/Games/Zorvik/Scripts/FightContext/Model/Data/ZorvikFightDefine.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/EnvironmentView/EnvironmentView.h"
#include "framework/view/BaseMediator.h"

namespace Zorvik {

// PENDING
class EnvironmentMediator : public MediatorOf<EnvironmentView> {
public:
    void Show(ZorvikGameStageType /*type*/) {}
};

} // namespace Zorvik
