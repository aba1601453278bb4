#pragma once
#include "Zorvik/Scripts/Views/Common/ZorvUIButton.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/text/Text.h"
#include <span>

namespace Zorvik {

struct LevelConfigData;

ENUM(ELevelStatus, Unlock, Lock, NoPlayCount)

// The key of one level in the switch list.
class BaseLevelItem : public Component {
public:
    using Click = std::function<void(const LevelConfigData&)>;

    // Without a level it hides.
    void SetData(const LevelConfigData* level, ELevelStatus status, Click onClick);

    FIELDS(_bossImage, _levelName, _levelDifficulty, _difficultyTag, _lockIcon)

private:
    Ref<Image> _bossImage, _difficultyTag;
    Ref<Text> _levelName, _levelDifficulty;
    Ref<SceneObject> _lockIcon;
};

// A row of them.
class LevelItemGroup : public Component {
public:
    // The keys that are left over hide.
    void SetData(std::span<const LevelConfigData* const> levels, BaseLevelItem::Click onClick);

    FIELDS(_levelItemList)

private:
    std::vector<Ref<BaseLevelItem>> _levelItemList;
};

} // namespace Zorvik
