#pragma once
#include "standins/StandInsModule.h"
#include <array>
#include <vector>

namespace StandIns::Snapper {

enum class Side { User, Rival };

// One match. Two take turns to press a tooth, and whoever presses the sore one is bitten. That tooth is pulled, and the
// bitten one begins the next round. Two bites lose.
class SoreTooth {
public:
    // The teeth are numbered from 1.
    static constexpr int Teeth = 10;
    static constexpr int BitesThatLose = 2;

    // The pressed teeth stand again.
    void BeginRound() { _pressed.clear(); }
    // Each round needs one. Raises an Error for a tooth that does not stand.
    void SetSore(int tooth);
    // By the side whose turn it is; true for a bite. Raises an Error for a tooth that does not stand, and after a bite.
    bool Press(int tooth);

    // After a bite, the bitten side.
    Side Turn() const { return _turn; }
    // 0 from a bite until the next is set.
    int Sore() const { return _sore; }
    bool Stands(int tooth) const;
    std::vector<int> Standing() const;
    // In this round, the sore one too.
    const std::vector<int>& Pressed() const { return _pressed; }
    const std::vector<int>& Pulled() const { return _pulled; }

    // How often the other side was bitten.
    int Points(Side side) const { return _points[int(side)]; }
    bool IsOver() const { return Points(Side::User) == BitesThatLose || Points(Side::Rival) == BitesThatLose; }

private:
    void RequireStanding(int tooth) const;

    Side _turn = Side::User;
    int _sore = 0;
    std::vector<int> _pressed, _pulled;
    std::array<int, 2> _points{};
};

} // namespace StandIns::Snapper
