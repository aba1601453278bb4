/*
 * Turns the text of a score into Score values, one line at a time, after reading a built-in band
 * of instruments with the same code. A command changes the current score; a line of notes is
 * unfolded into words, and each word adds its notes at the end of a track and moves that end on.
 * What stands before the first `sound` gathers in a shared score, of which each sound starts as a
 * copy. Order matters: a tempo holds for the notes after it, and a track copies its instrument
 * when its first word is read.
 */
#include "engine/assets/packing/Score.h"
#include "engine/assets/packing/PackageWriter.h"
#include "engine/core/Format.h"
#include "engine/core/Numbers.h"
#include "engine/core/Strings.h"
#include <algorithm>

namespace Engine {

namespace {

constexpr double LongestSeconds = 600;
// Nested repeats multiply: three of x256 around a single note would make over 16 million words.
constexpr size_t MostNotesInALine = 100'000;

// After the command come the new name and the instrument it starts from; `none` has the default
// values. These lines pass through the same checks as a score's own and become part of the text of
// every score, so a change here changes those texts too.
constexpr const char* Band = R"(
instrument sine     none     partials=1:1 attack=.008 sustain=1
instrument piano    none     partials=1:1,2:.45,3:.22,4.01:.12,5.02:.06,6.03:.03 decay=.9 damping=.5 release=.12 chorus=.02
instrument keys     none     partials=1:1,2:.25,3:.05,7:.04 decay=.8 damping=.7 release=.15 chorus=.04
instrument marimba  none     partials=1:1,4:.3,9.9:.07 attack=.002 decay=.2 damping=1.2 release=.25
instrument bell     none     partials=1:1,2:.4,2.99:.22,4.2:.12,5.4:.06 attack=.002 decay=.6 damping=.45 release=.9
instrument musicbox none     partials=1:1,3:.12,6.27:.1 attack=.002 decay=.4 damping=.6 release=.6
instrument pluck    none     partials=1:1,2:.6,3:.4,4:.2,5:.12,6:.06 attack=.003 decay=.35 damping=.9 release=.1
instrument bass     none     partials=1:1,2:.55,3:.25,4:.1 attack=.006 decay=.45 sustain=.25 damping=.5 release=.06
instrument pad      none     partials=1:1,2:.35,3:.18,4:.07,5:.03 attack=.35 sustain=1 release=.6 chorus=.1 volume=.3
instrument flute    none     partials=1:1,2:.2,3:.07 attack=.05 sustain=.8 vibrato=.14 noise=.05 noise-pitch=2 volume=.7
instrument brass    none     partials=1:1,2:.75,3:.55,4:.35,5:.2,6:.1,7:.05 attack=.03 sustain=.7 vibrato=.08 chorus=.06 bend=-.6 volume=.7
instrument chip     none     partials=1:1,3:.33,5:.18,7:.1 decay=.15 sustain=.5 release=.04 volume=.6
instrument voice    none     partials=1:.6,2:1,3:.6,4:.2,5:.08 attack=.04 sustain=.8 vibrato=.3 bend=-2 volume=.8
instrument pop      none     partials=1:1,2:.1 attack=.002 decay=.04 bend=-9 pitch=79
instrument wood     none     partials=1:1,2.6:.35 attack=.001 decay=.025 damping=.5 noise=.2 noise-pitch=3 noise-decay=.006 pitch=81
instrument kick     none     partials=1:1,2:.15 attack=.001 decay=.11 bend=22 release=.15 pitch=33 volume=1.2
instrument tom      none     partials=1:1,1.6:.25 attack=.001 decay=.15 bend=6 release=.2 noise=.15 noise-pitch=8 noise-decay=.015 pitch=48
instrument snare    none     partials=1:1 attack=.001 decay=.06 bend=5 noise=1.3 noise-pitch=14 release=.15 pitch=55 volume=.5
instrument clap     none     attack=.006 decay=.05 noise=1 release=.12 pitch=88 volume=.6
instrument hat      none     attack=.001 decay=.022 noise=1 pitch=118 volume=.2
instrument cymbal   none     attack=.003 decay=.45 noise=1 release=1.2 pitch=116 volume=.25
instrument whoosh   none     attack=.12 decay=.2 sustain=.3 noise=1 release=.15 pitch=84 volume=.7
)";

double Number(std::string_view text, double least, double most) {
    auto number = ParseDouble(text);
    // Asked this way round, the test also refuses a NaN, for which both comparisons are false.
    if (!number || !(*number >= least && *number <= most))
        throw Error(Format("'{}' is no number from {} to {}", text, least, most));
    return *number;
}

// "x" is the instrument's own pitch.
float Pitch(std::string_view text, const Instrument& instrument) {
    return text == "x" ? instrument.pitch : ReadPitch(text);
}

// Takes "name=value". The table leads from the name to a member of Instrument and its range;
// `partials` is a list and so is handled apart.
void SetProperty(Instrument& instrument, const std::string& setting) {
    struct Property {
        std::string_view name;
        float Instrument::* field;
        float least, most;
    };
    using I = Instrument;
    // Attack, decay and release stay above 0 because the synthesiser's envelope divides by them. A
    // noise-decay of 0 is allowed, since it is used there only when greater.
    static constexpr Property properties[] = {
        {"attack", &I::attack, 0.0005, 10},
        {"decay", &I::decay, 0.001, 60},
        {"sustain", &I::sustain, 0, 1},
        {"release", &I::release, 0.005, 10},
        {"damping", &I::damping, 0, 10},
        {"vibrato", &I::vibrato, 0, 12},
        {"chorus", &I::chorus, 0, 1},
        {"bend", &I::bend, -48, 48},
        {"noise", &I::noise, 0, 10},
        {"noise-pitch", &I::noisePitch, 0.1, 100},
        {"noise-decay", &I::noiseDecay, 0, 10},
        {"pitch", &I::pitch, 0, 127},
        {"volume", &I::volume, 0, 10},
        {"pan", &I::pan, -1, 1},
    };
    auto parts = Split(setting, '=');
    if (parts.size() == 2 && parts[0] == "partials") {
        // A new list replaces the one taken over from the instrument it is like. In "1:1,2:.45"
        // the second partial has twice the frequency at a gain of 0.45; without a colon the gain
        // is 1.
        instrument.partials.clear();
        for (auto& partial : Split(parts[1], ',')) {
            auto numbers = Split(partial, ':');
            float gain = numbers.size() > 1 ? Number(numbers[1], 0, 10) : 1;
            instrument.partials.push_back({float(Number(numbers[0], 0.1, 100)), gain});
        }
        return;
    }
    auto property = std::ranges::find(properties, parts[0], &Property::name);
    if (parts.size() != 2 || property == std::end(properties)) throw Error(Format("'{}' is no property", setting));
    instrument.*property->field = Number(parts[1], property->least, property->most);
}

// Writes "( ... )x3" out, inner ones first, and drops bar lines.
std::vector<std::string> Unfold(std::string_view line) {
    // `opened` holds, for each repeat still open, the index in `words` where it begins. Words are
    // added only at the end, so the indices of outer repeats stay right while inner ones are
    // written out.
    std::vector<std::string> words;
    std::vector<size_t> opened;
    // Spaces go around "(" but only before ")", which keeps the count attached: "(C4 D4)x2"
    // becomes the words "(", "C4", "D4" and ")x2".
    for (auto& word : SplitWords(ReplaceAll(ReplaceAll(ReplaceAll(line, "|", " "), "(", " ( "), ")", " )"))) {
        if (word == "(") {
            opened.push_back(words.size());
        } else if (word.starts_with(')')) {
            if (opened.empty() || !word.starts_with(")x")) throw Error("a repeat is written ( ... )x2");
            // A copy, because inserting a part of `words` into itself would read through iterators
            // that the insertion invalidates. The group already stands there once, so x3 appends
            // it twice.
            std::vector group(words.begin() + opened.back(), words.end());
            int times = int(Number(word.substr(2), 1, 256));
            if (opened.back() + group.size() * times > MostNotesInALine)
                throw Error(Format("a line has at most {} notes", MostNotesInALine));
            while (--times > 0) words.insert(words.end(), group.begin(), group.end());
            opened.pop_back();
        } else {
            words.push_back(word);
        }
    }
    if (!opened.empty()) throw Error("a repeat is not closed");
    return words;
}

void AddNotes(Score::Track& track, std::string word, double tempo) {
    float strength = word.ends_with('!') ? 1.4 : word.ends_with('?') ? 0.55 : 1;
    if (strength != 1) word.pop_back();
    if (auto colon = word.find(':'); colon != word.npos) {
        // Kept in the track, so the words that follow have the same length until one names
        // another, even on a later line.
        track.noteBeats = ReadBeats(word.substr(colon + 1));
        word.resize(colon);
    }
    double length = track.noteBeats * 60 / tempo;
    // A rest adds no note, yet still moves the end of the track on by its length.
    for (auto& note : word == "-" ? std::vector<std::string>() : Split(word, '+')) {
        // "C4>E4" glides. Without a ">" the front and the back are the same piece, and the pitch
        // stays put.
        auto ends = Split(note, '>');
        track.notes.push_back(
            {track.end, length, Pitch(ends.front(), track.instrument), Pitch(ends.back(), track.instrument), strength});
    }
    track.end += length;
    if (track.end > LongestSeconds) throw Error(Format("a sound lasts at most {} seconds", LongestSeconds));
}

// Holds the state between lines: the shared beginning, the instruments known at this point and the
// sounds so far. It serves for one text, as Read moves the scores out.
class Reader {
public:
    std::vector<Score> Read(const std::string& text) {
        ReadLines(Band);
        ReadLines(text);
        // A text without a `sound` line is itself one sound, with an empty name.
        if (_scores.empty()) _scores.push_back(_shared.score);
        return std::move(_scores);
    }

private:
    // Counts anew for each text, so the band's lines don't shift the numbers in error messages.
    // The space put before a line lets a comment start in its first column, and makes the place
    // found the index of the # in the line itself: "F#4 #x" is cut at 4.
    void ReadLines(std::string_view text) {
        int number = 0;
        for (auto& line : Split(text, '\n')) {
            ++number;
            // A sharp inside a note begins no comment.
            auto code = std::string(Trim(line.substr(0, (" " + line).find(" #"))));
            try {
                if (!code.empty()) ReadLine(code);
            } catch (const Error& error) {
                throw SourceError(number, error.what());
            }
        }
    }

    // `argument` is empty unless exactly one word follows the command, which is how Begin notices
    // a missing or a split name.
    void ReadLine(const std::string& line) {
        auto words = SplitWords(line);
        auto& command = words[0];
        auto argument = words.size() == 2 ? words[1] : "";
        // Leaves before the line is added to a score's text, so the text doesn't contain the
        // sound's name.
        if (command == "sound") return Begin(argument);

        auto& score = _scores.empty() ? _shared.score : _scores.back();
        score.text += line + '\n';
        if (command == "tempo")
            score.tempo = Number(argument, 10, 2000);
        else if (command == "rate")
            score.rate = int(Number(argument, 8000, 48000));
        else if (command == "reverb")
            score.reverb = Number(argument, 0, 1);
        else if (command == "level")
            score.level = Number(argument, 0, 1);
        else if (line == "loop")
            score.loops = true;
        else if (command == "instrument")
            Define(words);
        else if (command.ends_with(':'))
            for (auto& word : Unfold(line.substr(command.size())))
                AddNotes(TrackOf(score, command.substr(0, command.size() - 1)), word, score.tempo);
        else
            throw Error(Format("'{}' is no command; an instrument's notes follow its name and a colon", command));
    }

    // What stands before the first sound holds for all of them.
    void Begin(const std::string& name) {
        if (name.empty()) throw Error("a sound has one word for a name");
        // The first sound freezes the shared instruments. Later ones go back to that state, so
        // what one sound defines is unknown to the next.
        if (_scores.empty()) _shared.instruments = _instruments;
        _instruments = _shared.instruments;
        _scores.push_back(_shared.score);
        _scores.back().name = name;
    }

    void Define(const std::vector<std::string>& words) {
        if (words.size() < 3) throw Error("an instrument has a name, and another that it is like");
        // A copy, stored under its name only after all settings are read. So "instrument piano
        // piano volume=.5" can alter an instrument by its own name, and the one it is like stays
        // as it was.
        auto instrument = Find(words[2]);
        for (auto& setting : std::span(words).subspan(3)) SetProperty(instrument, setting);
        _instruments[words[1]] = instrument;
    }

    const Instrument& Find(const std::string& name) const {
        if (!_instruments.contains(name)) throw Error(Format("there is no instrument '{}'", name));
        return _instruments.at(name);
    }

    // A track keeps its own copy of the instrument, which a later definition under the same name
    // doesn't change. The reference may dangle once another track is added, so it is fetched again
    // for each word.
    Score::Track& TrackOf(Score& score, const std::string& name) const {
        auto track = std::ranges::find(score.tracks, name, &Score::Track::name);
        return track != score.tracks.end() ? *track : score.tracks.emplace_back(name, Find(name));
    }

    using Instruments = std::map<std::string, Instrument>;
    struct {
        Score score;
        Instruments instruments;
    } _shared;
    // The root of the band: without this entry its first line would have nothing to be like.
    Instruments _instruments{{"none", {}}};
    std::vector<Score> _scores;
};

} // namespace

std::vector<Score> ReadScores(const std::string& text) { return Reader().Read(text); }

// The place of a letter in the string is its distance from C in semitones, with the spaces
// standing for the black keys: F is at 5, so "F#4" is 12 * 5 + 5 + 1 = 66. A text of three
// characters needs a # or a b in the middle, and the octave is a single digit.
int ReadPitch(std::string_view text) {
    auto step = text.empty() ? text.npos : std::string_view("C D EF G A B").find(text[0]);
    int shift = text.size() != 3 ? 0 : text[1] == '#' ? 1 : text[1] == 'b' ? -1 : 0;
    if (step == text.npos || text.size() != (shift ? 3 : 2) || !std::isdigit(uint8_t(text.back())))
        throw Error(Format("'{}' is no note", text));
    return 12 * (text.back() - '0' + 1) + int(step) + shift;
}

// The divisor is at least 1, so there is no division by zero.
double ReadBeats(std::string_view text) {
    auto parts = Split(text, '/');
    if (parts.size() > 2) throw Error(Format("'{}' is no length", text));
    return Number(parts[0], 0.001, 1000) / (parts.size() == 2 ? Number(parts[1], 1, 1000) : 1);
}

// Goes through a small score, so the text obeys the same rules as an `instrument` line. The note
// "x" is there to make a track, from which the finished instrument is taken.
Instrument ReadInstrument(std::string_view text) {
    return ReadScores(Format("instrument it {}\nit: x", text))[0].tracks.at(0).instrument;
}

} // namespace Engine
