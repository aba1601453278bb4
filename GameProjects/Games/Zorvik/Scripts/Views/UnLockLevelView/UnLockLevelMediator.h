#pragma once
#include "GameProjects/Games/Zorvik/Scripts/Config/LevelRows.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/PendingView.h"

namespace Zorvik {

// PENDING
class UnLockLevelMediator : public MediatorOf<PendingView> {
public:
    void ReLoadStageData(const LevelConfigData&, std::function<void(const LevelConfigData&)>) {}
    void SetDisable(bool /*isShow*/) {}
};

} // namespace Zorvik
