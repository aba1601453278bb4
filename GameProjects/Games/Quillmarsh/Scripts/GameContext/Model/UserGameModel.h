#pragma once
#include "Quillmarsh/Scripts/Data/UserData.h"
#include "Quillmarsh/Scripts/GameContext/Game.h"
#include <algorithm>

namespace Quillmarsh {

// The currencies of the player's record, for the screens to watch. GameDataEx keeps it up to date.
class UserGameModel : public GameModel<UserGameModel> {
public:
    static constexpr int MaxEnergy = BaseData::MaxEnergy;

    Property<int64_t> Acorn, Gold, Power;
    // Unix seconds: until when energy is unlimited, and when it is full again.
    Property<int64_t> PowerInfinite, RecoveryPowerTime;
    // Whether the acorn shop is open to the player.
    bool IsCanBuyToken = false;

    bool IsInfinitePower() const { return PowerInfiniteRemaining() > 0; }
    // Seconds, never below 0.
    int64_t PowerInfiniteRemaining() const;

    UserGameModel& SetUserData(const BaseData& data, std::optional<bool> canBuyToken = {});
    // What is owned never goes below 0.
    UserGameModel& SetAcorn(int64_t value) { return Set(Acorn, std::max<int64_t>(value, 0)); }
    UserGameModel& SetEnergy(int64_t value) { return Set(Power, std::max<int64_t>(value, 0)); }
    UserGameModel& SetGold(int64_t value) { return Set(Gold, std::max<int64_t>(value, 0)); }
    UserGameModel& SetPowerInfinite(int64_t time) { return Set(PowerInfinite, time); }
    UserGameModel& SetRecoveryPowerTime(int64_t time) { return Set(RecoveryPowerTime, time); }

private:
    UserGameModel& Set(Property<int64_t>& shown, int64_t value) {
        shown.Set(value);
        return *this;
    }
};

} // namespace Quillmarsh
