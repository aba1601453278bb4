#pragma once
#include "Zorvik/Scripts/Views/PopupOptionsView/PopupOptionsData.h"
#include "Zorvik/Scripts/Views/PopupPurchaseItemView/ItemPurchaseDefines.h"
#include "framework/mvs/BaseCommand.h"
#include "framework/view/BaseMediator.h"

namespace Zorvik {

class PopupOptionsMediator;

// Each shows its pop-up under the parent inside the call, or hides the one that is open.

// Hiding gives ExceptionCancellation.
class PopupOptionsViewCommand
    : public BaseCommandResult<std::pair<Task<EnumPopupOptionType>, Held<PopupOptionsMediator>>, bool,
                               Held<BaseMediator>, const PopupOptionsData&> {
    std::pair<Task<EnumPopupOptionType>, Held<PopupOptionsMediator>> ExecuteCore(bool isShow, Held<BaseMediator> parent,
                                                                                 const PopupOptionsData& data) override;
};

// None after hiding, and for a product that the table lacks, of which the user is told.
class PopupPurchaseItemViewCommand
    : public BaseCommandResult<std::optional<ItemPurchaseDefines::CommandResult>, bool, Held<BaseMediator>,
                               const ItemPurchaseDefines::PurchaseOptionsData&> {
    std::optional<ItemPurchaseDefines::CommandResult>
    ExecuteCore(bool isShow, Held<BaseMediator> parent, const ItemPurchaseDefines::PurchaseOptionsData& data) override;
};

} // namespace Zorvik
