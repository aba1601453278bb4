#pragma once
#include "GameProjects/Games/Zorvik/Scripts/GameContext/ViewElement/Shop/DB_AwardItem.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/PendingView.h"

namespace Zorvik {

// PENDING
class ReceiveAwardMediator : public MediatorOf<PendingView> {
public:
    void ReLoadStageData(const std::vector<DB_AwardItem>&) {}
    void SetDisable(bool /*isShow*/) {}
};

} // namespace Zorvik
