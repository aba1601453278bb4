#pragma once
#include "standins/songbook/Song.h"
#include <string_view>

namespace StandIns {

// One stroke or note of one player, in the song's beats.
struct BandNote {
    // As a score defines an instrument.
    std::string_view instrument;
    double beat, beats;
    // None for a drum.
    std::optional<int> pitch;
    float strength;
};

// Bass, chords and drums for the beats from `from` up to `to`, worked out from the song's chords, which are moved by
// `transpose` semitones. The players stay in their registers.
std::vector<BandNote> Accompany(const Song& song, Flavour flavour, double from, double to, int transpose);
// The chord of that beat, struck once and held.
std::vector<BandNote> ClosingChord(const Song& song, Flavour flavour, double beat, double beats, int transpose);
// The instrument that has the tune in the intro.
std::string_view Soloist(Flavour flavour);

} // namespace StandIns
