#pragma once
#include "standins/Kept.h"

namespace StandIns {

// The user's gold, which all games share. It tells the game nothing: HostApp::TellGold does.
class Wallet {
public:
    // The number with which a server refuses a price that Spend has refused.
    static constexpr int TooLittleGold = 450003;

    explicit Wallet(const UserRecord& user) : _kept("Wallet", user) {}

    int64_t Gold() const { return _kept->gold; }
    void SetGold(int64_t gold) { _kept.Replace({gold}); }
    void Add(int64_t gold) { SetGold(Gold() + gold); }
    // False, and nothing is taken, when there is less.
    [[nodiscard]] bool Spend(int64_t price) {
        if (price < 0 || price > Gold()) return false;
        Add(-price);
        return true;
    }

private:
    struct Record {
        int64_t gold = 100;
        FIELDS(gold)
    };

    Kept<Record> _kept;
};

} // namespace StandIns
