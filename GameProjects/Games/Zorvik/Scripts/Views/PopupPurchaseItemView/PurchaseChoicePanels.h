#pragma once
#include "Zorvik/Scripts/GameContext/ViewElement/Shop/ShopPriceData.h"
#include "Zorvik/Scripts/Views/Common/ZorvUIButton.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "engine/ui/text/InputField.h"
#include "engine/ui/text/Text.h"

namespace Zorvik {

class DB_ShopItem;

// How many of a prop to buy: by two keys, or typed.
class BuyItemCountPanel : public Component {
public:
    static constexpr int MinValue = 1, MaxValue = 99;

    Ref<InputField> InputNumField;
    Ref<ZorvUIButton> MinusButton, AddButton;
    FIELDS(InputNumField, MinusButton, AddButton)

    void Init(std::function<void(int count)> onUpdateCount);
    // Brings it into the range, and reports it inside the call.
    void SetCount(int count);

private:
    int _currentCount = MinValue;
    std::function<void(int)> _onUpdateCount;
};

class DateInfoItem : public Component {
public:
    Ref<CanvasGroup> SelectImage;
    Ref<Text> InfoText;
    Ref<ZorvUIButton> MainButton;
    FIELDS(SelectImage, InfoText, MainButton)

    void SetSelectState(bool isSelected);
};

// For how long to buy a skin.
class DateSelectPanel : public Component {
public:
    Ref<DateInfoItem> TemplateItem;
    FIELDS(TemplateItem)

    void Init(std::function<void(const PriceEntry&)> onSelect) { _onSelect = std::move(onSelect); }
    // Selects the duration that was chosen last, else the first, and reports it inside the call.
    void SetData(const std::vector<PriceEntry>& prices);
    void ClearItems();

private:
    void Select(size_t index);

    std::vector<PriceEntry> _prices;
    std::vector<Ref<DateInfoItem>> _dateInfoItems;
    std::function<void(const PriceEntry&)> _onSelect;
    int _lastSelectedExpiry = -1;
};

// A key for each currency that the product is sold for, with the total.
class BuyButtonPanel : public Component {
public:
    struct BuyButtonInfo {
        ZorvikDefines::EnumCurrencyType CurrencyType{};
        Ref<ZorvUIButton> Button;
        Ref<Text> NumText;
        FIELDS(CurrencyType, Button, NumText)
    };

    std::vector<BuyButtonInfo> Buttons;
    Ref<SceneObject> HasGotButton;
    FIELDS(Buttons, HasGotButton)

    void Init(std::function<void(ZorvikDefines::EnumCurrencyType)> onClickBuy);
    // One piece at its first price; for a skin that is owned, the mark in place of the keys.
    void SetData(const DB_ShopItem& product);
    // Replaces the keys with the mark.
    void ShowOwned();
    void UpdateView(int count);
    // One piece at that price.
    void UpdateViewByPriceEntry(const PriceEntry& price);

    // Of one piece.
    const PriceEntry& CurrentPriceEntry() const { return _currentPriceEntry; }
    int Count() const { return _count; }
    int64_t GetTotalPrice(ZorvikDefines::EnumCurrencyType currency) const;

private:
    PriceEntry _currentPriceEntry;
    int _count = 1;
    bool _isOwned = false;
};

} // namespace Zorvik
