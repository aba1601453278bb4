#pragma once

namespace StandIns::Marsh {

// Numbered as in rewards and in the user's record.
enum Item {
    Marker = 1,
    Magnifier,
    Broom,
    Gramophone,
    Frost,
    NewSong,
    MoreTime,
    Skip,
    Unlimited5,
    Unlimited10,
    Unlimited15,
    Unlimited20,
    Unlimited30,
    Unlimited60,
    Energy1,
    Energy5,
    Energy30,
    Acorns,
};

// Those of the bar below the board.
constexpr Item Props[] = {Marker, Magnifier, Broom, Gramophone, Frost, NewSong};

// The levels after the guide teach a prop each. 0 for the other items.
constexpr int TeachingLevel(Item item) { return item <= NewSong ? item + 3 : 0; }

constexpr int FullEnergy = 30;

} // namespace StandIns::Marsh
