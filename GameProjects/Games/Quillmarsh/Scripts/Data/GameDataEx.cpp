/*
 * Changes currencies, items and the time of unlimited energy, and spreads the news. A change goes
 * into the record first, then to UserGameModel if it is a currency, and then out as an event, so
 * that a listener finds the new value. Functions that are given the data work on that object; the
 * others fetch the player's record from GameDataHander. UseUp and Grant raise the key items'
 * version last, so what is sent holds the change.
 */
#include "Quillmarsh/Scripts/Data/GameDataEx.h"
#include "Quillmarsh/Scripts/Config/GlobalConfig.h"
#include "Quillmarsh/Scripts/Data/GameDataHander.h"
#include "Quillmarsh/Scripts/Data/GameEvents.h"
#include "Quillmarsh/Scripts/Data/items/ItemDataHelper.h"
#include "Quillmarsh/Scripts/GameContext/Model/UserGameModel.h"
#include <algorithm>

namespace Quillmarsh {
namespace {
void ShowCurrency(const BaseData& data, EconomyType type) {
    auto shown = UserGameModel::Ins();
    // Types are matched whole, so combined flags such as Power | Acorn show nothing.
    if (type == EconomyType::Gold) shown->SetGold(data.GoldN);
    if (type == EconomyType::Acorn) shown->SetAcorn(data.AcornN);
    if (type == EconomyType::Power) shown->SetEnergy(data.PowerN).SetRecoveryPowerTime(data.RecoveryPowerTime());
}
} // namespace

void GameDataEx::AlterCurrency(BaseData& data, EconomyType type, int64_t change, CurrencyEffects effects) {
    data.Alter(type, change, effects.isRefreshTime);
    ShowCurrency(data, type);
    if (type == EconomyType::Gold) GameDataHander::Ins()->Save();
    if (effects.needRefresh) DataEventListener::Hander()->Sender(RefreshEconomyEvent{.economyType = type});
}

void GameDataEx::SetCurrency(BaseData& data, EconomyType type, int64_t value) {
    value = std::max<int64_t>(value, 0);
    if (type == EconomyType::Gold) data.GoldN = value;
    if (type == EconomyType::Acorn) data.AcornN = value;
    // The time at which energy is full stays as it was; GetPowerRecoverRemaining brings the two
    // together again.
    if (type == EconomyType::Power) data.PowerN = value;
    ShowCurrency(data, type);
}

int64_t GameDataEx::GetPowerRecoverRemaining(BaseData& data) {
    int64_t now = SystemClock::UnixSeconds();
    if (data.PowerN >= BaseData::MaxEnergy) {
        data.SetRecoveryPowerTime(now);
        return 0;
    }
    int64_t unit = GlobalConfig::Ins()->PowerRecoverUnit;
    int64_t remaining = unit > 0 ? data.RecoveryPowerTime() - now : 0;
    // Rounded up, because a unit that has only begun to come back is still missing. With a maximum
    // of 30, a unit of 300 and 601 seconds left, 3 are pending and 27 are due; a player with 25 is
    // credited 2. A unit of 0 or less fills the energy at once.
    int64_t pending = remaining > 0 ? (remaining + unit - 1) / unit : 0;
    int64_t due = BaseData::MaxEnergy - pending;
    // The credit comes from the time that has passed, so the time itself must not move, or the
    // same wait would count twice.
    if (due > data.PowerN) AlterCurrency(data, EconomyType::Power, due - data.PowerN, {.isRefreshTime = false});
    if (due >= data.PowerN) return remaining;
    // The device's clock was set back. Time never takes energy.
    data.SetRecoveryPowerTime(now + (BaseData::MaxEnergy - data.PowerN) * unit);
    return data.RecoveryPowerTime() - now;
}

int64_t GameDataEx::GetPowerInfiniteRemaining(const BaseData& data) {
    return data.PowerInfinite() - SystemClock::UnixSeconds();
}

int64_t GameDataEx::GetItemsCountByType(const GameData& data, ItemTypeEnum type) {
    auto found = std::ranges::find(data.Items, type, &ItemDataCount::itemType);
    return found == data.Items.end() ? 0 : found->count;
}

int64_t GameDataEx::AlterCount(std::vector<ItemDataCount>& items, ItemTypeEnum type, int64_t change) {
    auto found = std::ranges::find(items, type, &ItemDataCount::itemType);
    // Even a negative change makes an entry for a new type. Entries stay in the list at 0 once
    // they are used up.
    auto& item = found == items.end() ? items.emplace_back(type) : *found;
    return item.count = std::max<int64_t>(item.count + change, 0);
}

void GameDataEx::AddItem(GameData& data, ItemTypeEnum type, int64_t count) {
    DataEventListener::Hander()->Sender(
        ItemOwnerCountData{.count = AlterCount(data.Items, type, count), .itemType = type});
}

void GameDataEx::SubItem(GameData& data, ItemTypeEnum type) {
    // Asks for an entry, not for a count above 0: an item at 0 stays there, but its event is still
    // sent.
    if (std::ranges::count(data.Items, type, &ItemDataCount::itemType)) AddItem(data, type, -1);
}

void GameDataEx::UseUp(ItemTypeEnum type) {
    auto data = GameDataHander::Ins();
    SubItem(data->GameData(), type);
    data->AddVersion(true);
}

void GameDataEx::Grant(const ItemCounts& rewards) {
    auto data = GameDataHander::Ins();
    for (auto& [type, count] : rewards) {
        // Only Acorn itself goes to the currency. Other types, Acorn_600 among them, are counted
        // as items to be used later.
        if (type == ItemTypeEnum::Acorn)
            AlterCurrency(data->BaseData(), EconomyType::Acorn, count);
        else
            AddItem(data->GameData(), type, count);
    }
    data->AddVersion(true);
}

std::optional<ItemDataConfig> GameDataEx::HeldInfinitePower() {
    auto& items = GameDataHander::Ins()->GameData().Items;
    auto held =
        std::ranges::find_if(items, [](auto& item) { return IsInfinitePowerItem(item.itemType) && item.count > 0; });
    return held == items.end() ? std::nullopt : ItemDataHelper::Ins()->GetItemData(held->itemType);
}

void GameDataEx::UseInfinitePower(const ItemDataConfig& item) {
    auto data = GameDataHander::Ins();
    int64_t seconds = int64_t(item.PropParameter) * 60, now = SystemClock::UnixSeconds();
    int64_t until = data->BaseData().PowerInfinite();
    if (until < now) DataEventListener::Hander()->Sender(EconomyInfiniteTimeDataEvent{.time = seconds});
    // Time left is kept, and time long past is not counted. At 1000, ten minutes turn an end of
    // 1300 into 1900, and one of 400 into 1600. This comes before UseUp, which sends the key items
    // with the new end in them.
    data->BaseData().SetPowerInfinite(std::max(until, now) + seconds);
    UseUp(item.PropId);
}

void GameDataEx::ClearInfinitTimeItem(GameData& data) {
    // Unlimited energy that already runs is left alone, and no event tells of the zeros.
    for (auto& item : data.Items)
        if (IsInfinitePowerItem(item.itemType)) item.count = 0;
    GameDataHander::Ins()->Save();
}

} // namespace Quillmarsh
