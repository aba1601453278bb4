#pragma once
#include "Zorvik/Scripts/GameContext/Command/BridgeCommand/PropResInfo.h"
#include "Zorvik/Scripts/ZorvikDefines.h"
#include <optional>

namespace Zorvik {

struct CardSkinConfigData;
struct CatSkinConfigData;

// A prop, cat or outfit as a screen shows it, be it on sale or a reward.
class ShownItem {
public:
    virtual ~ShownItem() = default;

    // Empty where the tables or the host do not know the item. A prop's icon is a URL, any other a sprite's name.
    virtual std::string GetItemIcon() const;
    virtual std::string GetItemName() const;
    std::string GetItemDesc() const;

    // Asking an item of another kind is logged. The answer is then none, as it is for an unknown item.
    virtual std::optional<PropResInfo> GetPropResInfo() const = 0;
    const CatSkinConfigData* GetCatSkinConfigData() const;
    const CardSkinConfigData* GetCardSkinConfigData() const;
    ZorvikCardType GetCardType() const;

protected:
    // None for a kind that has no look.
    virtual std::optional<ZorvikDefines::ShopItemType> Kind() const = 0;
    virtual const std::string& TableId() const = 0;
    // `what` is the icon, the name or the description, in the log's words.
    virtual void LogUnknownKind(const char* what) const = 0;

private:
    struct Look {
        std::string icon, name, description;
    };
    Look LookFor(const char* what) const;
};

} // namespace Zorvik
