#pragma once
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/Views/Fight/GameView/GameTopView/GameTopView.h"
#include "framework/view/BaseMediator.h"

namespace Zorvik {

// What stays within reach over the table and the challenge alike: the players' bonuses. The guide has none.
class GameTopMediator : public MediatorOf<GameTopView> {
    void OnLoaded() override {
        bool isShown = !ZorvikFightModel::Ins()->IsNewGuide;
        for (auto& panel : {View()->FirstPlayerDamageBonus, View()->SecondPlayerDamageBonus}) {
            if (isShown) panel->SetData();
            panel->Owner()->SetActive(isShown);
        }
    }
};

} // namespace Zorvik
