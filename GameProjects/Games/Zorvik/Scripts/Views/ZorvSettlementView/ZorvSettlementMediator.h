#pragma once
#include "GameProjects/Games/Zorvik/Scripts/FightContext/Model/Data/IMMessages.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/ZorvSettlementView/ZorvSettlementView.h"
#include "framework/view/BaseMediator.h"

namespace Zorvik {

// PENDING
class ZorvSettlementMediator : public MediatorOf<ZorvSettlementView> {
public:
    void Show(const IM_GameOverInfo& /*gameOverInfo*/) {}
};

} // namespace Zorvik
