#include "standins/songbook/Band.h"
#include <algorithm>
#include <cmath>

namespace StandIns {
namespace {

constexpr int LowestBass = 33, LowestChordNote = 57;

enum class Job { Bass, Chords, Drum };

// A pattern has a sign for each half beat of a bar. "x" is a stroke or the whole chord, and "o" a soft one; a digit is
// that note of the chord, counted upwards; "-" holds what sounds, and "." is a rest.
struct Bandsman {
    Job job;
    std::string_view instrument, inFour, inThree;
};

struct LineUp {
    std::string_view soloist;
    Bandsman players[5];
};

const LineUp& LineUpOf(Flavour flavour) {
    using enum Job;
    static constexpr LineUp lineUps[] = {
        // A picked guitar and claps, under a ringtone.
        {"marimba decay=.35 volume=1.2",
         {{Bass, "bass volume=.47", "1--13-1-", "1---3-"},
          {Chords, "pluck volume=.62 pan=.4", "13231323", "123232"},
          {Drum, "kick volume=.66", "x..ox...", "x....."},
          {Drum, "clap volume=.48 pan=.2", "..x...x.", "..o.o."},
          {Drum, "hat volume=.13 pan=-.4", "xoxoxoxo", "xoxoxo"}}},
        // A ballad on the electric piano.
        {"flute volume=.75",
         {{Bass, "bass volume=.47", "1--11---", "1----1"},
          {Chords, "keys volume=.38 pan=.35", "x-o-x-o-", "x-o-o-"},
          {Drum, "kick volume=.72", "x...xo..", "x....."},
          {Drum, "snare volume=.36", "..x...x.", "....x."},
          {Drum, "hat volume=.12 pan=-.4", "x.o.x.oo", "x.o.oo"}}},
        // A dance hall's organ on the off-beats.
        {"brass volume=1.3",
         {{Bass, "bass volume=.47", "1-3-1-3-", "1-----"},
          {Chords, "sine partials=1:1,2:.7,4:.3 release=.04 volume=.29 pan=.35", ".x.x.x.x", "..x-x-"},
          {Drum, "kick volume=.62", "x.x.x.x.", "x....."},
          {Drum, "snare volume=.31", "..x...x.", "..o.o."},
          {Drum, "hat decay=.05 volume=.14 pan=-.4", ".x.x.x.x", "..x.x."}}},
        // Soft synthesisers over a broken beat.
        {"musicbox decay=.6 release=.3 volume=.95",
         {{Bass, "bass partials=1:1,2:.4 sustain=.6 volume=.25", "1--1--1-", "1--1--"},
          {Chords, "pad partials=1:1,2:.3,3:.12 attack=.08 release=.2 volume=.29 pan=.3", "x--x--x-", "x--x--"},
          {Drum, "kick volume=.73", "x..x....", "x....o"},
          {Drum, "wood volume=.45 pan=-.3", "..o...x.", "..o.x."},
          {Drum, "hat volume=.17 pan=-.4", "xooxooxo", "xooxoo"}}},
    };
    return lineUps[int(flavour)];
}

// Null in the upbeat.
const SongChord* ChordAt(const Song& song, double beat) {
    auto found = std::ranges::find_if(song.chords, [&](auto& chord) { return beat < chord.beat + chord.beats; });
    return found == song.chords.end() || beat < found->beat ? nullptr : &*found;
}

int InOctaveFrom(int lowest, int pitch) { return lowest + ((pitch - lowest) % 12 + 12) % 12; }

// The bass builds the chord on its root. The others fold it into one octave, so that each chord lies near the last.
std::vector<int> Voicing(Job job, const SongChord& chord, int transpose) {
    std::vector<int> pitches;
    int root = chord.root + transpose;
    for (int step : chord.steps)
        pitches.push_back(job == Job::Bass ? InOctaveFrom(LowestBass, root) + step
                                           : InOctaveFrom(LowestChordNote, root + step));
    std::ranges::sort(pitches);
    return pitches;
}

void Strike(std::vector<BandNote>& notes, const Bandsman& player, char sign, const SongChord& chord, double beat,
            double beats, int transpose) {
    BandNote note{player.instrument, beat, beats, std::nullopt, sign == 'o' ? 0.6f : 1};
    if (player.job == Job::Drum) return notes.push_back(note);
    auto pitches = Voicing(player.job, chord, transpose);
    // The bass greets each chord with its root.
    if (player.job == Job::Bass && beat == chord.beat) sign = '1';
    if (std::isdigit(sign)) pitches = {pitches[sign - '1']};
    for (int pitch : pitches) notes.emplace_back(note).pitch = pitch;
}

} // namespace

std::vector<BandNote> Accompany(const Song& song, Flavour flavour, double from, double to, int transpose) {
    auto beatOf = [&](int half) { return song.upbeat + half / 2 + half % 2 * (song.lilts ? 2. / 3 : 0.5); };
    std::vector<BandNote> notes;
    for (auto& player : LineUpOf(flavour).players) {
        auto pattern = song.metre == 3 ? player.inThree : player.inFour;
        for (int half = 0; beatOf(half) < to; ++half) {
            double beat = beatOf(half);
            char sign = pattern[half % pattern.size()];
            auto* chord = ChordAt(song, beat);
            // What is held when the chord changes is struck anew.
            if (sign == '-' && chord && beat == chord->beat) sign = 'x';
            if (beat < from || !chord || sign == '.' || sign == '-') continue;
            int next = half + 1;
            while (pattern[next % pattern.size()] == '-') ++next;
            double end = std::min({beatOf(next), chord->beat + chord->beats, to});
            Strike(notes, player, sign, *chord, beat, (end - beat) * 0.9, transpose);
        }
    }
    return notes;
}

std::vector<BandNote> ClosingChord(const Song& song, Flavour flavour, double beat, double beats, int transpose) {
    std::vector<BandNote> notes;
    auto* chord = ChordAt(song, beat);
    for (auto& player : LineUpOf(flavour).players)
        if (chord && player.job != Job::Drum)
            Strike(notes, player, player.job == Job::Bass ? '1' : 'o', *chord, beat, beats, transpose);
    return notes;
}

std::string_view Soloist(Flavour flavour) { return LineUpOf(flavour).soloist; }

} // namespace StandIns
