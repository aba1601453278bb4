#include "Zorvik/Scripts/Views/DailyTaskView/Panel/TaskAward.h"
#include "GameLauncher/Common/ImagePool/LoadBridgeImagePool.h"
#include "Zorvik/Scripts/GameContext/Command/BridgeCommand/GetPropResInfoCommand.h"
#include "Zorvik/Scripts/GameContext/ZorvLobbyManager.h"
#include "Zorvik/Scripts/ZorvikDefines.h"
#include "engine/core/Numbers.h"
#include "foundation/Log.h"
#include "kits/viewhelpers/MethodExtension.h"

namespace Zorvik {

void TaskAward::SetAwards(const std::vector<AwardInfo>& awards) {
    ItemIconImage->SetEnabled(false);
    ItemIconRawImage->SetEnabled(false);
    if (awards.empty()) return Log::Error("挑战任务奖励未配置");
    auto& award = awards.front();
    ItemNumberText->SetText(Sign + std::to_string(award.number));
    switch (award.itemType) {
    case ZorvikItemType::driedFish:
        return ShowSprite(ZorvikDefines::GetResBoxIconName(ZorvikDefines::EnumCurrencyType::DriedFish));
    case ZorvikItemType::cat:
        if (auto cat = ZorvLobbyManager::FindCatSkinConfigData(award.itemId)) return ShowSprite(cat->CatImage);
        return Log::Error("找不到猫咪皮肤配置表 awardInfo.itemId:" + award.itemId);
    case ZorvikItemType::cardOutfit:
        if (auto card = ZorvLobbyManager::FindCardSkinConfigData(award.itemId)) ShowSprite(card->ResourcesCard);
        return;
    case ZorvikItemType::hammer:
    case ZorvikItemType::eraser:
    case ZorvikItemType::marrowbeckGuide:
    case ZorvikItemType::marrowbeckSwap: return Forget(ShowProp(award.itemId));
    default: return;
    }
}

void TaskAward::ShowSprite(const std::string& address) {
    MethodExtension::UpdateImageSprite(ItemIconImage, address,
                                       [this](bool success) { ItemIconImage->SetEnabled(success); });
}

Task<> TaskAward::ShowProp(std::string itemId) {
    auto token = Token();
    std::optional<PropResInfo> prop;
    if (auto propId = ParseInt(itemId)) prop = co_await Game::Command<GetPropResInfoCommand>(token)->Execute(*propId);
    token.ThrowIfCancelled();
    if (!prop) co_return Log::Error("找不到 PropResInfo 道具配置表 awardInfo.itemId:" + itemId);
    auto picture = co_await LoadBridgeImagePool::Instance()->LoadImageFromUrl(prop->preview, token);
    ItemIconRawImage->SetTexture(picture);
    ItemIconRawImage->SetEnabled(bool(picture));
}

} // namespace Zorvik
