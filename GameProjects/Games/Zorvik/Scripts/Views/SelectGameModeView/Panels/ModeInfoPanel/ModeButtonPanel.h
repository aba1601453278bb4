#pragma once
#include "Zorvik/Scripts/GameContext/ViewElement/SelectGame/SelectGameModel.h"
#include "Zorvik/Scripts/Views/Common/ZorvUIButton.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/LevelGroups.h"
#include "engine/ui/text/Text.h"

namespace Zorvik {

// The key that opens a room on a level. It is grey while the level is locked or has no tries left, and answers even so.
class ModeButton : public Component {
public:
    // A key may have neither a tip nor the lock that stands in its place.
    Ref<Text> Label, TipText, ChallengeNumText;
    Ref<SceneObject> LockIcon;
    FIELDS(Label, TipText, ChallengeNumText, LockIcon)

    void Show(const LevelConfigData& level, std::function<void(const LevelConfigData&)> onClick);
};

// One key for a page with one level; survival and conquest for the page with two.
class ModeButtonPanel : public Component {
public:
    Ref<ModeButton> ChallengeModeButton, AliveModeButton, ConquerorModeButton;
    Ref<SceneObject> ModeButtonGroup;
    FIELDS(ChallengeModeButton, AliveModeButton, ConquerorModeButton, ModeButtonGroup)

    void Init(std::function<void(const LevelConfigData&)> onClick) { _onModeButtonClick = std::move(onClick); }
    void SetDataWithUpdateView(const LevelGroup& levels, SelectGameModel::EStatus status);

private:
    std::function<void(const LevelConfigData&)> _onModeButtonClick;
};

} // namespace Zorvik
