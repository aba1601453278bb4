#pragma once
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/LoadSaveView/LoadSaveView.h"
#include "framework/view/BaseMediator.h"
#include "framework/view/ViewHelper.h"

namespace Zorvik {

// PENDING
class LoadSaveMediator : public MediatorOf<LoadSaveView> {
public:
    Task<> Show(CancellationToken /*token*/) {
        ViewHelper::Remove(Self());
        return CompletedTask();
    }
};

} // namespace Zorvik
