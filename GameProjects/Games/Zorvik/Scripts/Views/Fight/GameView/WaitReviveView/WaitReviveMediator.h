#pragma once
#include "GameProjects/Games/Zorvik/Scripts/FightContext/Model/Data/IMMessages.h"
#include "GameProjects/Games/Zorvik/Scripts/FightContext/Model/Data/IMRecords.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Fight/GameView/WaitReviveView/WaitReviveView.h"
#include "framework/view/BaseMediator.h"

namespace Zorvik {

// PENDING
class WaitReviveMediator : public MediatorOf<WaitReviveView> {
public:
    void RefreshView(const IM_DyingInfo& /*dyingInfo*/) {}
    void RefreshView() {}
    void RefreshPlayerGold(const std::vector<PlayerGold>& /*playersGold*/) {}
};

} // namespace Zorvik
