#pragma once
#include "GameProjects/Games/Zorvik/Scripts/GameContext/ViewElement/SelectGame/SelectGameModel.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/Common/ZorvUIButton.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/SelectGameModeView/LevelGroups.h"

namespace Zorvik {

// PENDING
class ModeButtonPanel : public Component {
public:
    Ref<ZorvUIButton> ChallengeModeButton;
    FIELDS(ChallengeModeButton)

    void Init(std::function<void(const LevelConfigData&)> onClick) {
        ChallengeModeButton->OnClick([this, onClick] { onClick(*_levels.at(0)); });
    }
    void SetDataWithUpdateView(const LevelGroup& levels, SelectGameModel::EStatus status) {
        _levels = levels;
        ChallengeModeButton->Owner()->SetActive(status == ESelectGameStatus::SelectLevel);
    }

private:
    LevelGroup _levels;
};

} // namespace Zorvik
