#pragma once
#include "Quillmarsh/Scripts/Config/StableConfig.h"
#include "Quillmarsh/Scripts/Data/UserData.h"

namespace Quillmarsh {

// The one way to change currencies and items in the player's record: it keeps the bounds and the energy's clock, and
// tells UserGameModel and the bus. It saves nothing unless it says so. What the server must confirm first goes through
// ChangeKeyItemsCommand.
namespace GameDataEx {

struct CurrencyEffects {
    // A RefreshEconomyEvent follows.
    bool needRefresh = true;
    // The time at which energy is full moves with the change. Without it, energy only follows that time.
    bool isRefreshTime = true;
};
// Never below 0. A change of gold saves the whole record.
void AlterCurrency(BaseData& data, EconomyType type, int64_t change, CurrencyEffects effects = {});
// Without the clock, the event or a save.
void SetCurrency(BaseData& data, EconomyType type, int64_t value);

// Credits the energy that has come back, which nothing else does, and gives the seconds until it is full: 0 or less
// when it is. When the device's clock was set back, that time is counted anew from the energy that there is.
int64_t GetPowerRecoverRemaining(BaseData& data);
// Seconds; below 0 once it is over.
int64_t GetPowerInfiniteRemaining(const BaseData& data);

int64_t GetItemsCountByType(const GameData& data, ItemTypeEnum type);
// Sends an ItemOwnerCountData.
void AddItem(GameData& data, ItemTypeEnum type, int64_t count);
// Takes one, as AddItem does. Nothing happens for an item that was never owned.
void SubItem(GameData& data, ItemTypeEnum type);
// Takes one from the player, and sends the key items.
void UseUp(ItemTypeEnum type);
// Credits the rewards of a task or a postcard, writes the key items to the device and sends them.
void Grant(const ItemCounts& rewards);
// The first item of unlimited energy that the player has, or none. Using it begins its time, or adds to what is left,
// and sends the key items.
std::optional<ItemDataConfig> HeldInfinitePower();
void UseInfinitePower(const ItemDataConfig& item);
// Takes away all items of unlimited energy, and saves the whole record.
void ClearInfinitTimeItem(GameData& data);

// The arithmetic of AddItem, of which nobody is told. Gives the new count.
int64_t AlterCount(std::vector<ItemDataCount>& items, ItemTypeEnum type, int64_t change);

} // namespace GameDataEx

} // namespace Quillmarsh
