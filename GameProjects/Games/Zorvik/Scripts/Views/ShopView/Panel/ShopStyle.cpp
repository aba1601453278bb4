#include "GameProjects/Games/Zorvik/Scripts/Views/ShopView/Panel/ShopStyle.h"
#include "GameProjects/GameLauncher/Common/CommonLanguage/CommonLanguages.h"
#include "GameProjects/GameLauncher/Common/ImagePool/LoadBridgeImagePool.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/Band.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/ViewElement/Shop/DB_AwardItem.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/ViewElement/Shop/DB_ShopItem.h"
#include "GameProjects/Games/Zorvik/Scripts/LanguageKey.h"
#include "foundation/Log.h"
#include "kits/viewhelpers/MethodExtension.h"

namespace Zorvik {

void ShopStyle::SetData(const DB_ShopItem& product) { Show(product, product.ShopItemType); }

void ShopStyle::SetData(const DB_AwardItem& reward) {
    using Kind = ZorvikDefines::ShopItemType;
    switch (reward.ItemType) {
    case ZorvikItemType::cat: return Show(reward, Kind::cat);
    case ZorvikItemType::cardOutfit: return Show(reward, Kind::cardOutfit);
    case ZorvikItemType::kd: return Clear(Kind::prop);
    case ZorvikItemType::driedFish: Clear(Kind::prop); return ShowSprite(reward.GetItemIcon());
    default: return Show(reward, Kind::prop);
    }
}

void ShopStyle::Show(const ShownItem& item, ZorvikDefines::ShopItemType kind) {
    using enum ZorvikDefines::ShopItemType;
    Clear(kind);
    switch (kind) {
    case prop: return Forget(ShowUrl(item.GetItemIcon()));
    case cat: return ShowSprite(item.GetItemIcon());
    case cardOutfit: return Card->Show(item.GetItemIcon(), item.GetCardType());
    }
}

// A cell is used again while its last picture may still be on its way.
void ShopStyle::Clear(ZorvikDefines::ShopItemType kind) {
    _loading.Cancel();
    Window->SetSprite(Windows.at(int(kind)));
    IconImage->Owner()->SetActive(false);
    IconRawImage->Owner()->SetActive(false);
    Card->Owner()->SetActive(false);
}

void ShopStyle::ShowSprite(const std::string& address) {
    IconImage->Owner()->SetActive(true);
    MethodExtension::UpdateImageSprite(IconImage, address, [image = IconImage, address](bool success) {
        image->SetEnabled(success);
        if (!success) Log::Error("Assets图标加载失败:" + address);
    });
}

Task<> ShopStyle::ShowUrl(std::string url) {
    auto texture = co_await LoadBridgeImagePool::Instance()->LoadImageFromUrl(url, _loading.Renew({Token()}));
    IconRawImage->SetTexture(texture);
    IconRawImage->Owner()->SetActive(bool(texture));
}

std::string DurationWords(int days) {
    if (days == 0) return Band::Text(ZorvikDefines::LanguageKey::Permanent);
    return std::to_string(days) + CommonLanguages::Get("13004");
}

} // namespace Zorvik
