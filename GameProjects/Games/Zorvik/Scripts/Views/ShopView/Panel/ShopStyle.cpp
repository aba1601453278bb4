/*
 * Draws the window, picture or card of a shop product or reward. Both SetData overloads settle on
 * a window kind and an icon, and ShowWindow then resets the card and updates the picture. Icons
 * come from a local sprite or from a URL, and _icon remembers the last one requested so that
 * refilling a cell with the same icon does not load it again.
 */
#include "Zorvik/Scripts/Views/ShopView/Panel/ShopStyle.h"
#include "GameLauncher/Common/CommonLanguage/CommonLanguages.h"
#include "GameLauncher/Common/ImagePool/LoadBridgeImagePool.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/ViewElement/Shop/DB_AwardItem.h"
#include "Zorvik/Scripts/GameContext/ViewElement/Shop/DB_ShopItem.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "foundation/Log.h"
#include "kits/viewhelpers/MethodExtension.h"

namespace Zorvik {

void ShopStyle::SetData(const DB_ShopItem& product) { Show(product, product.ShopItemType); }

void ShopStyle::SetData(const DB_AwardItem& reward) {
    using Kind = ZorvikDefines::ShopItemType;
    // Rewards are mapped to a shop kind first. For kd only the window is drawn, dried fish uses a
    // local sprite, and unlisted types are treated as props with a URL.
    switch (reward.ItemType) {
    case ZorvikItemType::cat: return Show(reward, Kind::cat);
    case ZorvikItemType::cardOutfit: return Show(reward, Kind::cardOutfit);
    case ZorvikItemType::kd: return ShowWindow(Kind::prop, "", false);
    case ZorvikItemType::driedFish: return ShowWindow(Kind::prop, reward.GetItemIcon(), false);
    default: return Show(reward, Kind::prop);
    }
}

void ShopStyle::Show(const ShownItem& item, ZorvikDefines::ShopItemType kind) {
    using enum ZorvikDefines::ShopItemType;
    // Only props load by URL. A card outfit passes an empty icon, which clears the picture, and
    // its icon goes to Card instead.
    ShowWindow(kind, kind == cardOutfit ? "" : item.GetItemIcon(), kind == prop);
    if (kind == cardOutfit) Card->Show(item.GetItemIcon(), item.GetCardType());
}

void ShopStyle::ShowWindow(ZorvikDefines::ShopItemType kind, const std::string& icon, bool isUrl) {
    // The kind's number is the index, so Windows must follow the order of the enum.
    Window->SetSprite(Windows.at(int(kind)));
    // Hidden for every kind, so Card->Show has to come after this call.
    Card->Owner()->SetActive(false);
    UpdateIconView(icon, isUrl);
}

void ShopStyle::UpdateIconView(const std::string& icon, bool isUrl) {
    // The exchange stores the new icon and returns the old one; if they match, the picture or a
    // load under way is left alone.
    if (std::exchange(_icon, icon) == icon) return;
    // A cell is used again while its last picture may still be on its way.
    _loading.Cancel();
    IconRawImage->Owner()->SetActive(false);
    // The image stays disabled until its sprite has loaded, so the previous one does not show
    // meanwhile.
    IconImage->SetEnabled(false);
    IconImage->Owner()->SetActive(!isUrl && !icon.empty());
    if (icon.empty()) return;
    if (isUrl) return Forget(ShowUrl(icon));
    MethodExtension::UpdateImageSprite(IconImage, icon, [image = IconImage, icon](bool success) {
        image->SetEnabled(success);
        if (!success) Log::Error("Assets图标加载失败:" + icon);
    });
}

// The URL is taken by value so that it lives on while the coroutine is suspended.
Task<> ShopStyle::ShowUrl(std::string url) {
    auto texture = co_await LoadBridgeImagePool::Instance()->LoadImageFromUrl(url, _loading.Renew({Token()}));
    IconRawImage->SetTexture(texture);
    IconRawImage->Owner()->SetActive(bool(texture));
    // The next filling tries again.
    if (!texture) _icon.clear();
}

// Zero days means permanent; 7 gives "7" followed by the shared text.
std::string DurationWords(int days) {
    if (days == 0) return Game::Text(LanguageKey::Permanent);
    return std::to_string(days) + CommonLanguages::Get("13004");
}

} // namespace Zorvik
