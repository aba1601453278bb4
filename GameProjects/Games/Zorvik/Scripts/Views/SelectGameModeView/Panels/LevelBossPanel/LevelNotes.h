#pragma once
#include "Zorvik/Scripts/GameContext/ViewElement/SelectGame/LevelStates.h"
#include "Zorvik/Scripts/Views/Common/ZorvUIButton.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/text/Text.h"

// What a page of the select screen says about its level.
namespace Zorvik {

struct GameStageConfigData;
struct LevelConfigData;

using GameStageClick = std::function<void(Ref<SceneObject> chip, const GameStageConfigData&)>;

// The chip of one moon.
class LevelStageBuffItem : public Component {
public:
    Ref<Image> IconImage;
    Ref<Text> BuffText;
    Ref<ZorvUIButton> BackGroundButton;
    FIELDS(IconImage, BuffText, BackGroundButton)

    void SetData(const GameStageConfigData& moon, GameStageClick onClick);
};

// The moons of an endless page.
class LevelStageInfo : public Component {
public:
    Ref<LevelStageBuffItem> LevelStageBuffItemTemplate;
    FIELDS(LevelStageBuffItemTemplate)

    void Init(const std::vector<const GameStageConfigData*>& moons, GameStageClick onClick);

private:
    std::vector<Ref<LevelStageBuffItem>> _activeItems;
};

// How the reward for the day's first win stands.
class LevelPassInfo : public Component {
public:
    Ref<Text> PassInfoText;
    Ref<CanvasGroup> IconImage;
    FIELDS(PassInfoText, IconImage)

    void Init(std::function<void()> onClick) { Get<ZorvUIButton>()->OnClick(std::move(onClick)); }
    void SetData(EDailyFirstClean state);
};

// What opens a locked level.
class UnLockTipInfo : public Component {
public:
    Ref<Text> UnLockDesText;
    FIELDS(UnLockDesText)

    void SetData(const LevelConfigData& level);
};

} // namespace Zorvik
