#pragma once
#include "GameProjects/Games/Zorvik/Scripts/GameContext/ViewElement/SelectGame/SelectGameModel.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Common/ZorvUIButton.h"

namespace Zorvik {

// PENDING
class ModeInfoPanel : public Component {
public:
    // The screen gives these their handlers.
    Ref<ZorvUIButton> ShopButton, RankButton, SwitchLevelButton;
    FIELDS(ShopButton, RankButton, SwitchLevelButton)

    void Init() {}
    void SetDataWithUpdateView(const LevelConfigData&, const LevelConfigData* /*second*/, SelectGameModel::EStatus) {}
    // When the room opens.
    void FadeInDifficulty(double /*seconds*/) {}
};

} // namespace Zorvik
