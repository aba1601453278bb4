/*
 * Turns the text of one song into a Song, and refuses text that breaks the rules. ReadSong cuts it
 * into rows and hands each to a SongReader, which takes headings until the first notes, and from
 * then on four rows for each sung line. The notes move a clock of beats; the chords and Finish
 * measure against it, and the syllables are laid on the notes just read, so the order of rows
 * matters. The checks throw Errors that say what is wrong, and ReadSong adds where.
 */
#include "standins/songbook/SongFile.h"
#include "engine/assets/packing/Score.h"
#include "engine/core/Error.h"
#include "engine/core/Format.h"
#include "engine/core/Numbers.h"
#include "engine/core/Strings.h"
#include "standins/songbook/Singer.h"
#include <algorithm>
#include <cmath>

namespace StandIns {
namespace {

using Row = std::vector<std::string>;

int WholeNumber(std::string_view text, int least, int most) {
    auto number = ParseInt(text);
    if (!number || *number < least || *number > most)
        throw Error(Format("'{}' is no number from {} to {}", text, least, most));
    return *number;
}

// "C", "F#" or "Bb".
int PitchClass(const std::string& name) { return ReadPitch(name + "4") % 12; }

// "C", "F#m", "Bb7" or "Dm7".
SongChord ReadChord(std::string name, double beat, double beats) {
    std::vector steps{0, 4, 7};
    // Suffixes come off from the right, so the 7 goes before the m: "Dm7" gives root 2 and steps
    // 0, 3, 7, 10.
    if (name.ends_with('7')) {
        steps.push_back(10);
        name.pop_back();
    }
    if (name.ends_with('m')) {
        steps[1] = 3;
        name.pop_back();
    }
    return {beat, beats, PitchClass(name), steps};
}

int SingerNamed(std::string_view name) {
    auto singers = Singers();
    auto found = std::ranges::find(singers, name, &Singer::english);
    if (found == singers.end()) throw Error(Format("there is no singer '{}'", name));
    return found->id;
}

Flavour FlavourNamed(std::string_view name) {
    if (auto flavour = ParseEnum<Flavour>(name)) return *flavour;
    throw Error(Format("there is no band '{}'", name));
}

// "English | 中文".
Bilingual<std::string> BothTongues(std::string_view text) {
    auto halves = Split(text, '|');
    if (halves.size() != 2) throw Error("the English and the Chinese have a '|' between them");
    return {std::string(Trim(halves[0])), std::string(Trim(halves[1]))};
}

Row Three(std::string_view text) {
    auto words = SplitWords(text);
    if (words.size() != 3) throw Error(Format("three are needed, not {}", words.size()));
    return words;
}

void CheckTiles(const Row& tiles, Tongue tongue) {
    if (tiles.size() < SongLine::FewestTiles || tiles.size() > SongLine::MostTiles)
        throw Error(
            Format("a line has {} to {} tiles, not {}", SongLine::FewestTiles, SongLine::MostTiles, tiles.size()));
    // Whole tiles are compared, not letters: four times "row" is refused.
    if (std::equal(tiles.begin(), tiles.end(), tiles.rbegin())) throw Error("the line reads the same backwards");
    for (auto& tile : tiles) {
        auto letters = ToCodePoints(tile);
        // A Chinese tile is one character. In English the size in bytes is the number of letters,
        // since nothing beyond ASCII passes; a hyphen takes up one of the seven.
        bool fits = tongue == Tongue::Chinese
                        ? letters.size() == 1 && letters[0] >= U'一' && letters[0] <= U'鿿'
                        : !tile.empty() && tile.size() <= SongLine::LongestTile &&
                              tile.find_first_not_of("abcdefghijklmnopqrstuvwxyzI'-") == tile.npos;
        if (!fits) throw Error(Format("'{}' does not fit on a tile", tile));
    }
}

// Holds the song as far as it is read. Finish moves it out, so each reader serves for one song.
class SongReader {
public:
    void Read(const std::string& keyword, std::string_view rest) {
        static constexpr std::string_view rows[] = {"notes", "en", "zh", "chords"};
        // Headings come in any order, but end for good with the first notes row.
        if (_rowsRead == 0 && keyword != rows[0]) return ReadHeading(keyword, rest);
        // The four rows take turns: the fifth has index 4 % 4 = 0 and must be notes again.
        if (auto due = rows[_rowsRead++ % std::size(rows)]; keyword != due) throw Error(Format("'{}' is due", due));
        if (keyword == "notes")
            ReadNotes(SplitWords(rest));
        else if (keyword == "chords")
            ReadChords(rest);
        else
            ReadSyllables(SplitWords(rest), keyword == "zh" ? Tongue::Chinese : Tongue::English);
    }

    Song Finish() {
        if (_rowsRead != 4 * Song::LineCount)
            throw Error(Format("a song has {} lines, each with notes, en, zh and chords", Song::LineCount));
        // The last bar gives up what the upbeat took: with a metre of 4 and an upbeat of 1 it
        // holds 3 beats. Without an upbeat, nothing may follow the last bar line.
        if (!Same(_beat - _barBegan, _song.upbeat ? _song.metre - _song.upbeat : 0))
            throw Error("the last bar is not full: it ends with a bar line, or lacks just the upbeat");
        return std::move(_song);
    }

private:
    static bool Same(double a, double b) { return std::abs(a - b) < 1e-6; }

    void ReadHeading(const std::string& keyword, std::string_view rest) {
        if (keyword == "song")
            _song.id = WholeNumber(rest, 1, 9999);
        else if (keyword == "title")
            _song.title = BothTongues(rest);
        else if (keyword == "singer")
            _song.singer = SingerNamed(rest);
        else if (keyword == "band")
            _song.flavour = FlavourNamed(rest);
        else if (keyword == "key")
            _song.key = PitchClass(std::string(rest));
        else if (keyword == "tempo")
            _song.tempo = WholeNumber(rest, 40, 240);
        else if (keyword == "metre")
            _song.metre = WholeNumber(rest, 3, 4);
        else if (keyword == "upbeat")
            _song.upbeat = ReadBeats(rest);
        else if (keyword == "lilts")
            _song.lilts = true;
        else
            ReadForQuiz(keyword, rest);
    }

    void ReadForQuiz(const std::string& keyword, std::string_view rest) {
        if (keyword == "known" && (rest.empty() || rest == "by rhythm")) {
            _song.known = true;
            _song.knownByRhythm = !rest.empty();
        } else if (keyword == "like") {
            for (auto& id : SplitWords(rest)) _song.lookAlikes.push_back(WholeNumber(id, 1, 9999));
        } else if (keyword == "riddle") {
            _song.riddle = Three(rest);
        } else if (keyword == "decoys") {
            auto [en, zh] = BothTongues(rest);
            _song.decoys = {Three(en), Three(zh)};
        } else {
            throw Error(Format("'{} {}' means nothing here", keyword, rest));
        }
    }

    void Begin() {
        // Seconds divides by the tempo and ReadChords by the metre, so neither may be 0. Band, key
        // and upbeat keep their defaults if not given.
        if (!_song.id || _song.title.en.empty() || !_song.singer || !_song.tempo || !_song.metre)
            throw Error("song, title, singer, tempo and metre come before the first notes");
        // The first bar is treated as begun before beat 0: metre 4 and upbeat 1 give -3, so that
        // at beat 1 it counts as full.
        if (_song.upbeat) _barBegan = _song.upbeat - _song.metre;
    }

    void ReadNotes(const Row& words) {
        if (_song.lines.empty()) Begin();
        auto& line = _song.lines.emplace_back(SongLine{.beat = _beat});
        for (auto& word : words) word == "|" ? EndBar() : AddNote(line, word);
        line.endBeat = _beat;
        // The first note takes its beat from the clock unchanged, so an exact comparison holds; a
        // rest before it would have moved the clock on.
        if (line.notes.empty() || line.notes[0].beat != line.beat) throw Error("a line begins with a note");
        auto& last = line.notes.back();
        if (_song.Seconds(last.beat + last.beats - line.beat) < SongLine::LeastSeconds)
            throw Error(Format("a line lasts at least {} seconds", SongLine::LeastSeconds));
    }

    void AddNote(SongLine& line, const std::string& word) {
        auto colon = word.find(':');
        // A length holds for all that follows until the next colon, on later lines too.
        if (colon != word.npos) _noteBeats = ReadBeats(word.substr(colon + 1));
        // A "-" is a rest: time goes on without a note.
        if (auto name = word.substr(0, colon); name != "-") line.notes.push_back({ReadPitch(name), _beat, _noteBeats});
        // Thirds of a beat must add up to whole ones.
        _beat = std::round((_beat + _noteBeats) * 48) / 48;
        // A bar that is just full passes; whatever comes next needs a "|" first.
        if (_beat - _barBegan > _song.metre) throw Error(Format("the bar is over before '{}' ends", word));
    }

    void EndBar() {
        if (!Same(_beat - _barBegan, _song.metre))
            throw Error(Format("a bar has {:g} beats of {}", _beat - _barBegan, _song.metre));
        _barBegan = _beat;
    }

    void ReadSyllables(const Row& syllables, Tongue tongue) {
        auto& line = _song.lines.back();
        // Held notes need a "~" of their own. ReadNotes refuses a line without notes, so front()
        // and back() below have something to read.
        if (syllables.size() != line.notes.size())
            throw Error(Format("{} syllables stand below {} notes", syllables.size(), line.notes.size()));
        if (syllables.front() == "~" || syllables.back().ends_with('-')) throw Error("a word runs over two lines");
        for (size_t i = 0; i < syllables.size(); ++i)
            if (syllables[i] != "~") line.notes[i].syllable.In(tongue) = syllables[i];
        // Has to wait until all syllables are in, since Tiles joins them into words.
        CheckTiles(line.Tiles(tongue), tongue);
    }

    void ReadChords(std::string_view text) {
        auto bars = Split(text, '|');
        // Bars count for the line in which they begin, even if they end in the next. With metre 4,
        // upbeat 1 and a line up to beat 8, (8 - 1) / 4 = 1.75 makes 2 bars; at beat 16 there are
        // 4, less the 2 that have chords.
        auto begun = std::ceil((_beat - _song.upbeat) / _song.metre) - _barsWithChords;
        if (bars.size() != begun) throw Error(Format("{} bars begin in this line, not {}", begun, bars.size()));
        for (auto& bar : bars) {
            auto names = SplitWords(bar);
            // Four beats take 1, 2 or 4 chords, and three take 1 or 3, so the whole-number
            // division below leaves no remainder.
            if (names.empty() || _song.metre % names.size()) throw Error("a bar's chords share its beats evenly");
            // With metre 4 and upbeat 1 the third bar starts at beat 9, and two chords fall on 9
            // and 11.
            double beat = _song.upbeat + _barsWithChords++ * _song.metre, beats = _song.metre / names.size();
            for (size_t i = 0; i < names.size(); ++i)
                _song.chords.push_back(ReadChord(names[i], beat + i * beats, beats));
        }
    }

    Song _song;
    int _rowsRead = 0, _barsWithChords = 0;
    // These outlive the line, so a bar or a note length can run on into the next.
    double _beat = 0, _barBegan = 0, _noteBeats = 1;
};

} // namespace

Song ReadSong(const std::string& name, const std::string& text) {
    SongReader reader;
    int number = 0, lastRead = 1;
    try {
        for (auto& line : Split(text, '\n')) {
            ++number;
            auto row = Trim(line);
            if (row.empty() || row.starts_with('#')) continue;
            lastRead = number;
            // Without a space, find gives npos and the whole row is the keyword, as in "lilts".
            std::string keyword(row.substr(0, row.find(' ')));
            reader.Read(keyword, Trim(row.substr(keyword.size())));
        }
        return reader.Finish();
    } catch (const Error& error) {
        throw Error(Format("{}:{}: {}", name, lastRead, error.what()));
    }
}

} // namespace StandIns
