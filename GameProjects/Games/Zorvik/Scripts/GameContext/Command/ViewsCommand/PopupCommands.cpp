/*
 * Shows or hides two pop-ups within the call itself. Showing loads a mediator as a sub-view of the
 * parent, with the token the data carry in OpenedFor, and hands it the data. Hiding looks up the
 * open mediator and passes it the flag false. The result comes from the mediator, except where
 * there is none to ask.
 */
#include "Zorvik/Scripts/GameContext/Command/ViewsCommand/PopupCommands.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/ViewElement/Shop/ShopCommands.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "Zorvik/Scripts/Views/PopupOptionsView/PopupOptionsMediator.h"
#include "Zorvik/Scripts/Views/PopupPurchaseItemView/PopupPurchaseItemMediator.h"
#include "framework/view/ViewHelper.h"

namespace Zorvik {

PopupOptionsMediator::Showing PopupOptionsViewCommand::ExecuteCore(bool isShow, Held<BaseMediator> parent,
                                                                   const PopupOptionsData& data) {
    auto popup = isShow ? ViewHelper::LoadSubView<PopupOptionsMediator>(parent, {.token = data.OpenedFor})
                        : ViewHelper::GetMediator<PopupOptionsMediator>();
    // Without a mediator the caller still gets a finished task, so awaiting the answer ends at
    // once, but the mediator beside it is null.
    if (popup) return popup->SetDataAndGetMediator(isShow, data);
    return {CompletedTask(EnumPopupOptionType::ExceptionCancellation), nullptr};
}

std::optional<ItemPurchaseDefines::CommandResult>
PopupPurchaseItemViewCommand::ExecuteCore(bool isShow, Held<BaseMediator> parent,
                                          const ItemPurchaseDefines::PurchaseOptionsData& data) {
    if (!isShow) {
        // Hiding comes before the check of DbShopItem because it needs no product: empty data are
        // enough to close the pop-up.
        if (auto popup = ViewHelper::GetMediator<PopupPurchaseItemMediator>()) popup->SetDataAndGetMediator(false, {});
        return std::nullopt;
    }
    if (!data.DbShopItem) {
        Game::Toast(LanguageKey::NotOnSale);
        return std::nullopt;
    }
    // The preview is not awaited, so the pop-up does not wait for its answer.
    Forget(Game::Command<PostProductPreviewCommand>()->Execute(data.ProductId));
    auto popup = ViewHelper::LoadSubView<PopupPurchaseItemMediator>(parent, {.token = data.OpenedFor});
    return popup ? popup->SetDataAndGetMediator(true, data) : std::nullopt;
}

} // namespace Zorvik
