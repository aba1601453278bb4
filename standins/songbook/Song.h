#pragma once
#include "engine/core/Enum.h"
#include "standins/StandInsModule.h"
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace StandIns {

// The two languages that songs have words in. The Chinese is simplified.
ENUM(Tongue, English, Chinese)
// Of a user whose language requests call that: "zh-TW".
inline Tongue TongueFor(std::string_view language) {
    return language.starts_with("zh") ? Tongue::Chinese : Tongue::English;
}

template <class T> struct Bilingual {
    T en, zh;

    const T& In(Tongue tongue) const { return tongue == Tongue::Chinese ? zh : en; }
    T& In(Tongue tongue) { return tongue == Tongue::Chinese ? zh : en; }
};

// How the band plays, in the order of the puzzle's four styles.
ENUM(Flavour, Noughties, Nineties, Seventies, NewSounds)

// Beats count from the song's first note.
struct SongNote {
    // 60 is the middle C.
    int pitch;
    double beat, beats;
    // "Morn-", "ing,", "早". Empty where the syllable before is held over this note.
    Bilingual<std::string> syllable;
};

struct SongChord {
    double beat, beats;
    // 0 is C, 11 is B.
    int root;
    // Semitones above the root, beginning with 0.
    std::vector<int> steps;
};

struct SongLine {
    static constexpr size_t FewestTiles = 4, MostTiles = 12, LongestTile = 7;
    static constexpr double LeastSeconds = 2;

    std::vector<SongNote> notes;
    // With the rests that follow its last note.
    double beat = 0, endBeat = 0;

    // As it is printed: "Morning comes, and I wake".
    std::string Text(Tongue tongue) const;
    // Without punctuation, in small letters but for "I": "morning", "comes". In Chinese, its characters.
    std::vector<std::string> Words(Tongue tongue) const;
    // The words, of which one of more than five letters breaks at its syllables: "morn-", "ing", "comes".
    std::vector<std::string> Tiles(Tongue tongue) const;
};

// A song's first two lines, with "____" for the last word, or in Chinese for the last two characters.
struct RhymeGap {
    std::string firstLine, secondLine, answer;
};

struct Song : std::enable_shared_from_this<Song> {
    // The snippet is the first lines.
    static constexpr int LineCount = 8, SnippetLines = 2;

    int id = 0;
    Bilingual<std::string> title;
    // The id of a Singer.
    int singer = 0;
    // The band that suits it best.
    Flavour flavour = Flavour::Noughties;

    // The keynote of its major scale: 0 is C.
    int key = 0;
    // Beats in a minute, in a bar, and before the first full bar.
    double tempo = 0;
    int metre = 0;
    double upbeat = 0;
    // Its beats divide in three, not in two.
    bool lilts = false;
    std::vector<SongLine> lines;
    // Chords follow each other without a gap, from the first full bar on.
    std::vector<SongChord> chords;

    // A traditional tune that everybody knows, not one of ours.
    bool known = false;
    bool knownByRhythm = false;
    // The ids of the songs that open much like it.
    std::vector<int> lookAlikes;
    // None, or the names of three pictures that spell the title: "riddle_star".
    std::vector<std::string> riddle;
    // None, or three wrong answers for the Gap.
    Bilingual<std::vector<std::string>> decoys;

    double Seconds(double beats) const { return beats * 60 / tempo; }
    std::vector<SongNote> Notes(int firstLine = 0, int lineCount = LineCount) const;
    RhymeGap Gap(Tongue tongue) const;
};

} // namespace StandIns
