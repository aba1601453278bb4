#pragma once
#include "standins/games/quillmarsh/maps/MapMaker.h"
#include <optional>

namespace StandIns::Marsh {

constexpr int StyleCount = 4, LevelsInAStyle = 20;

// What a band of levels has in common.
struct Difficulty {
    int lastLevel;
    size_t lines;
    MapRecipe recipe;
    double secondsForATile;
    // By which of its three rules the game gives stars.
    int starRule;
};

struct LevelTerms {
    int energyCost, energyWon, acornsAtFirstTry, acornsAfterFailure;
};

// Style and number count from 1.
struct Level {
    int style, number;

    int Id() const { return style * 100 + number; }
    bool IsGuide() const { return style == 1 && number <= 3; }
    bool IsHard() const { return number % 10 == 0; }
    const Difficulty& Band() const;
    // Whether it takes its lines from the song's beginning, and not from its end.
    bool StartsWithTheSong() const { return number % 4 <= 1; }

    LevelTerms Terms() const;
    // "ITEM,COUNT;ITEM,COUNT", or empty.
    std::string ItemsWon() const;
    // 0 for none.
    int PostcardWon() const;

    // Every language has the same ids, since the user's record holds them.
    std::vector<int> MapIds() const;
    // Whether its row names its maps; else the game draws one by the difficulty.
    bool NamesItsMaps() const;
};

// Style by style.
std::vector<Level> AllLevels();

// Where a map belongs.
struct MapPlace {
    Level level;
    // In the style's order, from 0.
    int song;

    static std::optional<MapPlace> Of(int64_t mapId);
};

} // namespace StandIns::Marsh
