#pragma once
#include "Zorvik/Scripts/GameContext/ViewElement/SelectGame/SelectGameModel.h"
#include "Zorvik/Scripts/Views/Common/ZorvUIButton.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/Panels/ModeInfoPanel/BestRecordNodes.h"
#include "Zorvik/Scripts/Views/SelectGameModeView/Panels/ModeInfoPanel/DifficultyNodeAlphaCtrl.h"

namespace Zorvik {

// The top of the select screen: the level's name and difficulty, the player's best, and the keys at the sides.
class ModeInfoPanel : public Component {
public:
    Ref<Text> ModeNameText, DifficultyText;
    Ref<DifficultyNodeAlphaCtrl> DifficultyNode;
    // The screen gives these their handlers.
    Ref<ZorvUIButton> ShopButton, RankButton, SwitchLevelButton;
    // The first two keys' column, and where it rises to when it has both.
    Ref<Transform> LeftButtonGroup, LeftButtonGroupTopPoint;
    Ref<SceneObject> BestRecordNode;
    Ref<Zorvik::BestScoreNode> BestScoreNode;
    // The most damage: of the two levels while browsing, and in a room of its level.
    Ref<BestDamageNode> BestAllDamageNode, BestAliveDamageNode, BestConguestDamageNode;
    FIELDS(ModeNameText, DifficultyText, DifficultyNode, ShopButton, RankButton, SwitchLevelButton, LeftButtonGroup,
           LeftButtonGroupTopPoint, BestRecordNode, BestScoreNode, BestAllDamageNode, BestAliveDamageNode,
           BestConguestDamageNode)

    void Init() { _buttonGroupPosition = LeftButtonGroup->AnchoredPosition(); }
    // `second` is the page's other level, which an endless one must have.
    void SetDataWithUpdateView(const LevelConfigData& level, const LevelConfigData* second,
                               SelectGameModel::EStatus status);

private:
    void ShowDifficulty(const LevelConfigData& level, bool isInRoom);
    void ShowRecords(const LevelConfigData& level, const LevelConfigData* second, bool isInRoom);

    Vec2 _buttonGroupPosition;
};

} // namespace Zorvik
