#pragma once
#include "GameLauncher/Common/BasePanel/IMediatorAndroidBackPressedEvent.h"
#include "Zorvik/Scripts/Views/Common/AskingPopup.h"
#include "Zorvik/Scripts/Views/PopupPurchaseItemView/ItemPurchaseDefines.h"

namespace Zorvik {

class PopupPurchaseItemView;

// Shows one product and buys it. In the shop it stays until the player closes it; in a fight it closes with the
// purchase's outcome, unless diamonds are lacking.
class PopupPurchaseItemMediator
    : public AskingPopup<PopupPurchaseItemView, ItemPurchaseDefines::EnumPurchaseResultType>,
      public IMediatorAndroidBackPressedEvent {
public:
    using Result = ItemPurchaseDefines::EnumPurchaseResultType;

    // The task ends when the pop-up has gone; with ExceptionCancellation when it was replaced or removed. Without
    // isShow the open one closes with Cancel, and there is no result.
    std::optional<ItemPurchaseDefines::CommandResult>
    SetDataAndGetMediator(bool isShow, const ItemPurchaseDefines::PurchaseOptionsData& data);
    // Comes in as it is filled, and ends as that task does.
    Task<Result> SetDataWhitVisible();
    // Closes it with that result.
    void ExecuteButtonClick(Result result);
    bool OnAndroidBackPressed() override { return true; }

private:
    void OnLoaded() override;
    void UpdateView();
    void Cancel();
    void ShowBought();
    Task<> AsyncPostProduct(ZorvikDefines::EnumCurrencyType currency);

    ItemPurchaseDefines::PurchaseOptionsData _data;
    bool _isBuying = false;
};

} // namespace Zorvik
