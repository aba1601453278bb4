/*
 * Runs the choices of the purchase pop-up: how many, for how long and in which currency. The count
 * and duration panels report through the callback from Init, also inside SetCount and SetData, so
 * Init has to come first. The payment panel keeps the price of one piece and the count, and its
 * keys are redrawn from both in UpdateView. The panels don't know each other; whoever passes the
 * callbacks connects them.
 */
#include "Zorvik/Scripts/Views/PopupPurchaseItemView/PurchaseChoicePanels.h"
#include "Zorvik/Scripts/GameContext/ViewElement/Shop/DB_ShopItem.h"
#include "Zorvik/Scripts/Views/ShopView/Panel/ShopStyle.h"
#include "engine/core/Numbers.h"
#include "engine/motion/Tweens.h"
#include "kits/viewhelpers/MethodExtension.h"
#include <algorithm>

namespace Zorvik {

void BuyItemCountPanel::Init(std::function<void(int)> onUpdateCount) {
    _onUpdateCount = std::move(onUpdateCount);
    MinusButton->OnClick([this] { SetCount(_currentCount - 1); });
    AddButton->OnClick([this] { SetCount(_currentCount + 1); });
    // Emptied text counts as 1, and text that is no number keeps the current count. A typed 250
    // becomes 99 in SetCount.
    Keep(InputNumField->Changed.Subscribe([this](const std::string& typed) {
        SetCount(typed.empty() ? MinValue : ParseInt(typed).value_or(_currentCount));
    }));
}

void BuyItemCountPanel::SetCount(int count) {
    auto offer = [](Ref<ZorvUIButton> key, bool isOffered) {
        key->SetEnable(isOffered);
        key->SetGreyed(!isOffered);
    };
    _currentCount = std::clamp(count, MinValue, MaxValue);
    // A notification here would come back into SetCount through Changed.
    InputNumField->SetTextWithoutNotify(std::to_string(_currentCount));
    offer(MinusButton, _currentCount > MinValue);
    offer(AddButton, _currentCount < MaxValue);
    _onUpdateCount(_currentCount);
}

void DateInfoItem::SetSelectState(bool isSelected) {
    // A fade that still runs from an earlier choice would pull against the new one.
    Tweens::Kill(SelectImage);
    Tweens::Fade(SelectImage, isSelected, 0.15).SetEase(Ease::Linear).SetClock(Clock::Real);
}

void DateSelectPanel::SetData(const std::vector<PriceEntry>& prices) {
    ClearItems();
    // Select reads this copy, also at later clicks, so it must be in place before the first Select
    // below.
    _prices = prices;
    for (size_t i = 0; i < prices.size(); i++) {
        auto item = _dateInfoItems.emplace_back(MethodExtension::CopyTargetComponent(TemplateItem));
        item->InfoText->SetText(DurationWords(prices[i].Expiry));
        item->MainButton->OnClick([this, i] { Select(i); });
    }
    auto last = std::ranges::find(prices, _lastSelectedExpiry, &PriceEntry::Expiry);
    // Without prices nothing is selected or reported, and the last choice is kept for the next
    // product.
    if (!prices.empty()) Select(last == prices.end() ? 0 : last - prices.begin());
}

void DateSelectPanel::ClearItems() {
    for (auto& item : std::exchange(_dateInfoItems, {})) Destroy(item->Owner());
}

void DateSelectPanel::Select(size_t index) {
    for (size_t i = 0; i < _dateInfoItems.size(); i++) _dateInfoItems[i]->SetSelectState(i == index);
    _lastSelectedExpiry = _prices[index].Expiry;
    _onSelect(_prices[index]);
}

void BuyButtonPanel::Init(std::function<void(ZorvikDefines::EnumCurrencyType)> onClickBuy) {
    for (auto& key : Buttons) key.Button->OnClick([onClickBuy, currency = key.CurrencyType] { onClickBuy(currency); });
}

void BuyButtonPanel::SetData(const DB_ShopItem& product) {
    // Set before the price, because that call ends in UpdateView, which reads it.
    _isOwned = product.IsOwnedSkin();
    auto* first = product.PriceData.FirstPriceEntry();
    UpdateViewByPriceEntry(first ? *first : PriceEntry());
}

void BuyButtonPanel::ShowOwned() {
    _isOwned = true;
    UpdateView(_count);
}

void BuyButtonPanel::UpdateView(int count) {
    _count = count;
    HasGotButton->SetActive(_isOwned);
    for (auto& key : Buttons) {
        int64_t total = GetTotalPrice(key.CurrencyType);
        // A total of 0 means that the product isn't sold for this currency, so its key is hidden.
        key.Button->Owner()->SetActive(!_isOwned && total > 0);
        key.NumText->SetText(std::to_string(total));
    }
}

void BuyButtonPanel::UpdateViewByPriceEntry(const PriceEntry& price) {
    _currentPriceEntry = price;
    // A new price starts again at one piece, whatever count was shown before.
    UpdateView(1);
}

int64_t BuyButtonPanel::GetTotalPrice(ZorvikDefines::EnumCurrencyType currency) const {
    // Widened before the multiplication: 30,000,000 for 99 pieces is 2,970,000,000, more than a
    // 32-bit int can hold.
    return int64_t(_currentPriceEntry.In(currency)) * _count;
}

} // namespace Zorvik
