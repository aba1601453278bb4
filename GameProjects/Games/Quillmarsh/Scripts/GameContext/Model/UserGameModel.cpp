/*
 * Fills the watched currencies from the player's record and works out the unlimited energy left.
 */
#include "Quillmarsh/Scripts/GameContext/Model/UserGameModel.h"
#include "engine/core/Format.h"
#include "foundation/Log.h"
#include <algorithm>

namespace Quillmarsh {

int64_t UserGameModel::PowerInfiniteRemaining() const {
    // With an end at 1000, a clock of 940 gives 60 and one of 1100 gives 0.
    return std::max<int64_t>(PowerInfinite.Value() - SystemClock::UnixSeconds(), 0);
}

UserGameModel& UserGameModel::SetUserData(const BaseData& data, std::optional<bool> canBuyToken) {
    // Without a value the earlier permission stays.
    if (canBuyToken) {
        IsCanBuyToken = *canBuyToken;
        Log::Error(Format("canBuyToken:{0}", IsCanBuyToken ? "True" : "False"));
    }
    SetAcorn(data.AcornN).SetGold(data.GoldN).SetEnergy(data.PowerN);
    return SetPowerInfinite(data.PowerInfinite()).SetRecoveryPowerTime(data.RecoveryPowerTime());
}

} // namespace Quillmarsh
