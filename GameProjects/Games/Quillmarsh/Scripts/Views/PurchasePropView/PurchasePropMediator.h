#pragma once
#include "Quillmarsh/Scripts/Config/StableConfig.h"
#include "Quillmarsh/Scripts/Views/PopUpBase/PopUpMediator.h"
#include "Quillmarsh/Scripts/Views/Tools/LyricsPointerHandler.h"
#include "framework/mvs/BaseCommandAsync.h"

namespace Quillmarsh {

// One piece of the prop for so many acorns, as a ChangeKeyItemsCommand.
class PurchasePropCommand : public BaseCommandResultAsync<bool, int, ItemDataConfig> {
    Task<bool> ExecuteCore(int consumeValue, ItemDataConfig propConfig) override;
};

class PurchasePropView : public PopUpBaseView {
public:
    Ref<Text> Text_PropName, Text_PropNum, Text_Desc, Text_Acorn;
    Ref<Image> Img_PropIcon;
    Ref<LyricsPointerHandler> Btn_Purchase;
    FIELDS_OF(PopUpBaseView, Text_PropName, Text_PropNum, Text_Desc, Text_Acorn, Img_PropIcon, Btn_Purchase)
};

// Sells one piece of a prop during a level. LyricsFightController::OpenPurchasePropView opens and closes it.
class PurchasePropMediator : public PopUpOf<PurchasePropView> {
public:
    // Raises an Error for a prop that has no price.
    void SetData(const ItemDataConfig& config);

private:
    void OnOpen() override;
    void OnClickCloseBtn() override;
    Task<> Purchase(CancellationToken token);

    ItemDataConfig _itemDataConfig;
    ItemPricingConfig _itemPricingConfig;
    Task<> _purchase = CompletedTask();
};

} // namespace Quillmarsh
