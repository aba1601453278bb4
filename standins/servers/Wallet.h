#pragma once
#include "standins/Kept.h"
#include <functional>

namespace StandIns {

// The user's gold, which all games share. It tells the game nothing: HostApp::TellGold does.
//
// Its file holds what the user has ever received. What was spent stands in the records of the games, each beside what
// it has sold. So a purchase is a single write, and whatever ends the program, it has happened or it has not:
//     world.wallet.AddSpending([this] { return _user->goldSpent; });
//     _user.Change([&](auto& user) { if (world.wallet.Spend(price, user.goldSpent)) ++user.hats; });
class Wallet {
public:
    // The number with which a server refuses a price that Spend has refused.
    static constexpr int TooLittleGold = 450003;

    explicit Wallet(const UserRecord& user) : _kept("Wallet", user) {}

    // How much the user has ever spent in a record that sells for gold. One that forgets its user keeps this number.
    void AddSpending(std::function<int64_t()> spent) { _spendings.push_back(std::move(spent)); }

    int64_t Gold() const { return Received() - Spent(); }
    void SetGold(int64_t gold) { _kept.Replace({gold + Spent()}); }
    void Add(int64_t gold) { SetGold(Gold() + gold); }
    // Inside a change of the record that `spent` belongs to. False, and nothing is taken, when there is less.
    [[nodiscard]] bool Spend(int64_t price, int64_t& spent) const {
        if (price < 0 || price > Gold()) return false;
        spent += price;
        return true;
    }

private:
    struct Record {
        std::optional<int64_t> received;
        FIELDS((received, "gold"))
    };

    int64_t Received() const {
        constexpr int64_t NewUsersGold = 100;
        if (!_kept->received) _kept.Replace({NewUsersGold + Spent()});
        return *_kept->received;
    }
    int64_t Spent() const {
        int64_t sum = 0;
        for (auto& spent : _spendings) sum += spent();
        return sum;
    }

    mutable Kept<Record> _kept;
    std::vector<std::function<int64_t()>> _spendings;
};

} // namespace StandIns
