#pragma once
#include "Quillmarsh/Scripts/Data/UserData.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/text/Text.h"

namespace Quillmarsh {

// One reward: its icon, its count and, for unlimited energy, how long that lasts.
class RewardIconItem : public Component {
public:
    Ref<Image> IconImage;
    Ref<Text> NumText, TimeText;
    Ref<SceneObject> TimeParent;
    FIELDS(IconImage, NumText, TimeParent, TimeText)

    // The address of a sprite, for every item; an unknown one looks like a postcard.
    static std::string GetItemUrl(ItemTypeEnum type);
    // How much it is, where there is no room for a badge: the energy of packs, which share one icon, the time of
    // unlimited energy, else the count.
    static std::string GetAmount(ItemTypeEnum type, int64_t count);
    static bool IsAcorn(ItemTypeEnum type) { return IsAcornItem(type); }
    static bool IsPower(ItemTypeEnum type) { return IsPowerItem(type); }

    void SetData(const ItemDataCount& data);
    bool IsAcornType() const { return IsAcorn(_data.itemType); }
    bool IsPowerType() const { return IsPower(_data.itemType); }

private:
    ItemDataCount _data;
};

} // namespace Quillmarsh
