#pragma once
#include "Quillmarsh/Testing/LevelFixture.h"
#include "setup/testing/ChancyFixture.h"
#include "setup/testing/Storm.h"

namespace Quillmarsh {

// For the tests in which chance has a hand. What must always hold in Quillmarsh is a line in the constructor.
class ChancyPuzzleFixture : public ChancyFixture<LevelFixture> {
protected:
    ChancyPuzzleFixture();

    // A good player's moves, and the ways into the next level, between random taps. A game that is left is started
    // again.
    void Play(double seconds);
    // Plays while network and focus come and go, the host opens its pages, and replies are slow. Whenever the app is
    // left, the player takes up another device.
    void PlayInStorm(double seconds);
    // At the next start.
    void ExpectAllThatWasWonElsewhere();

    // The app is in the background, or a page of the host's covers the game.
    bool IsAway() const { return !world.host.Focused().Value() || world.host.screen.Covered().Value(); }

private:
    bool GoOn();
    void BuyAcorns();
    void Disturb(Setup::Storm& storm);
    void WinElsewhere();

    // Empty outside a level.
    static Held<LyricsMediator> ShownLevel();
    static int SecondsLeft() { return Rules()->GameTimeData.nowTime + Rules()->GameTimeData.frozenTime; }
    bool AreGoodsAsSaved();
    bool IsCovered() const;
    bool IsTimed() const;
    void WatchClock();
    void CountBoughtAcorns();
    bool IsPaidForAsBought();

    bool _hasRunCovered = false;
    double _coveredSince = 0;
    int _secondsLeft = 0;
    std::string _song;
    // Those that the player has, from the first play on, and the price of all that were bought since.
    std::optional<int64_t> _acorns;
    int64_t _goldForAcorns = 0;
    int _wonElsewhere = 0;
    Subscription _watching;
};

} // namespace Quillmarsh
