#pragma once
#include "GameProjects/Games/Zorvik/Scripts/GameContext/ViewElement/SelectGame/SelectGameModel.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/PendingView.h"

namespace Zorvik {

// PENDING
class SelectGameModeMediator : public MediatorOf<PendingView> {
public:
    void Show(const LevelConfigData*, SelectGameModel::EStatus, bool /*playAnimation*/) {}
    void ReUpdateView() {}
};

} // namespace Zorvik
