/*
 * Adds both currencies to the player's data with refreshing turned off.
 */
#include "Quillmarsh/Scripts/FightLogic/LevelReward.h"
#include "Quillmarsh/Scripts/Data/GameDataEx.h"
#include "Quillmarsh/Scripts/Data/GameDataHander.h"
#include <algorithm>

namespace Quillmarsh {

void CreditLevelReward(int64_t acorns, int64_t energy) {
    auto& owned = GameDataHander::Ins()->BaseData();
    // Were MaxEnergy 30, owning 28 would leave room for 2 of a reward of 5; owning 35 gives 0
    // rather than -5, so no energy is taken away.
    int64_t room = std::max<int64_t>(BaseData::MaxEnergy - owned.PowerN, 0);
    GameDataEx::AlterCurrency(owned, EconomyType::Acorn, acorns, {.needRefresh = false});
    GameDataEx::AlterCurrency(owned, EconomyType::Power, std::min(energy, room), {.needRefresh = false});
}

} // namespace Quillmarsh
