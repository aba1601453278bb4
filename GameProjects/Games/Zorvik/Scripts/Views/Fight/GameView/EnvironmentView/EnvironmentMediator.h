#pragma once
#include "Zorvik/Scripts/FightContext/Model/Data/ZorvikFightDefine.h"
#include "Zorvik/Scripts/Views/Fight/GameView/EnvironmentView/EnvironmentView.h"
#include "framework/view/BaseMediator.h"

namespace Zorvik {

// Lays a moon's light over the fight.
class EnvironmentMediator : public MediatorOf<EnvironmentView> {
public:
    // With the moon's badge. An effect that is missing is logged, and the one before stays.
    void Show(ZorvikGameStageType type);

private:
    void OnLoaded() override { ShowOnly({}); }
    void ShowEffect(const std::string& location);
    void ShowOnly(const std::string& name);

    ZorvikGameStageType _gameStageType{};
};

} // namespace Zorvik
