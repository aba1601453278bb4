#pragma once
#include "Zorvik/Scripts/Views/Common/CardTypeLook.h"
#include "engine/ui/graphics/RawImage.h"

namespace Zorvik {

class DB_AwardItem;
class DB_ShopItem;
class ShownItem;

// The picture of a product or a reward, in a window of its kind's colour: the part ShopStyle.
class ShopStyle : public Component {
public:
    Ref<Image> Window, IconImage;
    Ref<RawImage> IconRawImage;
    Ref<OutfitCard> Card;
    // One for each ShopItemType.
    std::vector<Held<Sprite>> Windows;
    FIELDS(Window, IconImage, IconRawImage, Card, Windows)

    void SetData(const DB_ShopItem& product);
    // One of the kind kd leaves the window empty.
    void SetData(const DB_AwardItem& reward);
    // A sprite's address, a URL, or empty for none. No other picture is seen while it loads; the same one stays.
    void UpdateIconView(const std::string& icon, bool isUrl);

private:
    void Show(const ShownItem& item, ZorvikDefines::ShopItemType kind);
    void ShowWindow(ZorvikDefines::ShopItemType kind, const std::string& icon, bool isUrl);
    Task<> ShowUrl(std::string url);

    std::string _icon;
    CancellationSource _loading;
};

// "7d", or the word for a skin that is kept for good.
std::string DurationWords(int days);

} // namespace Zorvik
