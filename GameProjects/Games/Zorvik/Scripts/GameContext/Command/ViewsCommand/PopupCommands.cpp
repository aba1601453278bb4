#include "GameProjects/Games/Zorvik/Scripts/GameContext/Command/ViewsCommand/PopupCommands.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/Band.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/ViewElement/Shop/ShopCommands.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/PopupOptionsView/PopupOptionsMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/PopupPurchaseItemView/PopupPurchaseItemMediator.h"
#include "framework/view/ViewHelper.h"

namespace Zorvik {

PopupOptionsMediator::Showing PopupOptionsViewCommand::ExecuteCore(bool isShow, Held<BaseMediator> parent,
                                                                   const PopupOptionsData& data) {
    if (isShow) return ViewHelper::LoadSubView<PopupOptionsMediator>(parent, false)->SetDataAndGetMediator(true, data);
    if (auto popup = ViewHelper::GetMediator<PopupOptionsMediator>()) return popup->SetDataAndGetMediator(false, data);
    return {CompletedTask(EnumPopupOptionType::ExceptionCancellation), nullptr};
}

std::optional<ItemPurchaseDefines::CommandResult>
PopupPurchaseItemViewCommand::ExecuteCore(bool isShow, Held<BaseMediator> parent,
                                          const ItemPurchaseDefines::PurchaseOptionsData& data) {
    if (!isShow) {
        if (auto popup = ViewHelper::GetMediator<PopupPurchaseItemMediator>()) popup->SetDataAndGetMediator(false, {});
        return std::nullopt;
    }
    if (!data.DbShopItem) {
        Band::Toast(Band::Text("L_Context_NotOnSale"));
        return std::nullopt;
    }
    Forget(Band::Command<PostProductPreviewCommand>()->Execute(data.ProductId));
    return ViewHelper::LoadSubView<PopupPurchaseItemMediator>(parent, false)->SetDataAndGetMediator(true, data);
}

} // namespace Zorvik
