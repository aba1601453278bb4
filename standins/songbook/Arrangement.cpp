/*
 * Lays the takes of a recipe out as passages, each a stretch of beats of one song, and turns them
 * into timings in milliseconds and a score for the synthesiser. The constructor settles where each
 * passage sits, in which key and octave, and who leads; Times and Write then only read that. Beats
 * become seconds by the first song's tempo, whatever song the passage comes from. An overlaid take
 * has a tune but gets no band of its own.
 */
#include "standins/songbook/Arrangement.h"
#include "engine/core/Error.h"
#include "engine/core/Format.h"
#include "standins/songbook/Band.h"
#include "standins/songbook/Vowels.h"
#include <algorithm>
#include <cmath>
#include <map>

namespace StandIns {
namespace {

constexpr int InstrumentsMiddle = 70;
// It holds all that the band plays, and takes half the usual time to make and to encode.
constexpr int SampleRate = 22050;
// A breath before each syllable sets notes of one pitch apart, and a deeper one sets lines apart.
constexpr double SyllableBreath = 0.07, LineBreath = 0.22;
constexpr double SpokenSeconds = 0.16;

// Each note counts once, however long it is. The song needs at least one note, or the division
// gives no number.
double MiddleOf(const Song& song) {
    double sum = 0, count = 0;
    for (auto& line : song.lines) {
        for (auto& note : line.notes) sum += note.pitch;
        count += line.notes.size();
    }
    return sum / count;
}

// Rounds to the nearest whole octave: from 62 to 70 is 0.67 octaves and gives 1, from 66 to 70 is
// 0.33 and gives 0.
int OctavesBetween(double from, double to) { return int(std::lround((to - from) / 12)); }

int Milliseconds(double seconds) { return int(std::lround(seconds * 1000)); }

// In both languages the syllable before goes on.
bool IsHeld(const SongNote& note) { return note.syllable.en.empty() && note.syllable.zh.empty(); }

// A syllable that is held at one pitch becomes one note.
std::vector<SongNote> JoinHeld(const std::vector<SongNote>& notes) {
    std::vector<SongNote> joined;
    for (auto& note : notes) {
        // The new length reaches from the first note's start to the held one's end, so a gap
        // between them is filled: beat 4 for 1 beat and a held note at 5.5 for 0.5 become 2 beats.
        // A held note at another pitch stays a note of its own.
        if (!joined.empty() && IsHeld(note) && note.pitch == joined.back().pitch)
            joined.back().beats = note.beat + note.beats - joined.back().beat;
        else
            joined.push_back(note);
    }
    return joined;
}

} // namespace

Arrangement::Arrangement(const Recipe& recipe, const Songbook& songbook)
    : _recipe(recipe), _song(songbook.Get(recipe.take.song).shared_from_this()) {
    if (recipe.introBars) Append(Intro());
    // No lines together with an intro means the intro alone. Without an intro they still go to
    // PassageOf, which raises the Error.
    if (recipe.take.lines || !recipe.introBars) Append(PassageOf(recipe.take, *_song));
    // This may push the last passage back, so it must come before the next Append, which starts
    // where that passage ends.
    if (recipe.over) LayOver(PassageOf(*recipe.over, songbook.Get(recipe.over->song)));
    if (recipe.then) Append(PassageOf(*recipe.then, songbook.Get(recipe.then->song)));
    // Times and AddBand take the last note of the last passage without asking whether there is
    // one.
    if (_passages.back().Notes().empty()) throw Error("Nothing sounds in that part of the intro");
}

// A note belongs to the passage in which it begins, and is cut at the passage's end: with `to` at
// 8, a note at 7 for 2 beats keeps 1. One that began before `from` is left out.
std::vector<SongNote> Arrangement::Passage::Notes() const {
    std::vector<SongNote> notes;
    for (auto& line : song->lines) {
        for (auto& note : line.notes)
            if (note.beat >= from && note.beat < to)
                notes.emplace_back(note).beats = std::min(note.beats, to - note.beat);
    }
    return notes;
}

Instrument Arrangement::Passage::Lead(char vowel, float pitch) const {
    auto lead = singer ? VoiceOn(*singer, vowel, pitch) : ReadInstrument(instrument);
    lead.pan = pan;
    if (spoken) lead.vibrato = 0;
    return lead;
}

Arrangement::Passage Arrangement::PassageOf(const Take& take, const Song& song) const {
    int end = take.firstLine + take.lines;
    if (take.firstLine < 0 || take.lines < 1 || end > Song::LineCount)
        throw Error(Format("A song has no {} lines from line {} on", take.lines, take.firstLine));
    Passage passage{
        .song = song.shared_from_this(), .from = song.lines[take.firstLine].beat, .to = song.lines[end - 1].endBeat};
    // The passage ends where the first note too many begins, so a rest before that note still
    // counts. For 5 notes it ends at the beat of the sixth; if there are no more than 5, it stays
    // whole.
    if (take.notes > 0)
        if (auto notes = passage.Notes(); take.notes < std::ssize(notes)) passage.to = notes[take.notes].beat;

    auto& singer = SingerOf(take.singer ? take.singer : song.singer);
    bool sung = take.lead == Lead::Singer || take.lead == Lead::Speaker;
    if (sung)
        passage.singer = &singer;
    else
        passage.instrument = take.lead == Lead::Piano ? "piano volume=1.5" : "chip volume=1.2";
    passage.spoken = take.lead == Lead::Speaker;
    // The song is moved into the first song's key, then by whole octaves towards the lead: a
    // middle of 64, raised by 3, lies 10 above a singer's 57, which gives -1. The recipe's own
    // transposition is left out here, so it never changes the octave.
    passage.octaves = OctavesBetween(MiddleOf(song) + _song->key - song.key, sung ? singer.middle : InstrumentsMiddle);
    passage.transpose = _song->key - song.key + _recipe.transpose;
    return passage;
}

// With an upbeat the intro stops short of its second bar's end, and so leaves the upbeat to the singer.
Arrangement::Passage Arrangement::Intro() const {
    // A shorter intro keeps the last bars and drops the first ones.
    int bars = std::clamp(_recipe.introBars, 1, Recipe::WholeIntro);
    return {.song = _song,
            .from = double(Recipe::WholeIntro - bars) * _song->metre,
            .to = double(Recipe::WholeIntro) * _song->metre,
            .transpose = _recipe.transpose,
            .octaves = OctavesBetween(MiddleOf(*_song), InstrumentsMiddle),
            .instrument = Soloist(_recipe.band.value_or(_song->flavour)),
            .isIntro = true};
}

void Arrangement::Append(Passage passage) {
    if (!_passages.empty()) passage.at = _passages.back().End();
    _passages.push_back(passage);
}

// Their bar lines fall together, so the one with the shorter upbeat waits.
void Arrangement::LayOver(Passage passage) {
    // The beats from the passage's start to its next bar line, from 0 up to less than a bar. With
    // an upbeat of 1, a start at beat 16 and four beats to the bar, -15 is raised by 16 to 1.
    auto upbeat = [](const Passage& of) {
        double beats = of.song->upbeat - of.from;
        return beats - std::floor(beats / of.song->metre) * of.song->metre;
    };
    auto& under = _passages.back();
    double ahead = upbeat(passage) - upbeat(under);
    // Must be worked out before `under` moves. If `ahead` is 1, the new passage has the longer
    // upbeat and starts at the old place, while the one under it waits a beat.
    passage.at = under.at + std::max(-ahead, 0.);
    under.at += std::max(ahead, 0.);
    under.pan = -0.8;
    passage.pan = 0.8;
    _over = passage;
}

double Arrangement::Seconds(const Passage& passage, double beat) const {
    // A passage from beat 16 that is laid at 8 has its beat 18 at the recording's beat 10. The
    // speed shortens the music but not the lead-in.
    return Timing::LeadInMs / 1000. + _song->Seconds(passage.at + beat - passage.from) / _recipe.speed;
}

Timing Arrangement::Times() const {
    auto endOf = [&](const Passage& passage, const SongNote& note) {
        return Milliseconds(Seconds(passage, std::min(note.beat + note.beats, passage.to)));
    };
    Timing timing;
    for (auto& passage : _passages) {
        for (auto& line : passage.song->lines)
            if (!passage.isIntro && line.beat >= passage.from && line.beat < passage.to)
                timing.lines.push_back({Milliseconds(Seconds(passage, line.beat)), endOf(passage, line.notes.back())});
    }
    // Taken from the notes rather than the lines, so that a take cut within a line, or an intro
    // alone, ends with what sounds last.
    int end = endOf(_passages.back(), _passages.back().Notes().back());
    if (_over) end = std::max(end, endOf(*_over, _over->Notes().back()));
    timing.lengthMs = end + Timing::TailMs;
    return timing;
}

Score Arrangement::Write() const {
    Score score{.rate = SampleRate, .reverb = 0.1};
    for (auto& passage : _passages) AddTune(score, passage);
    if (_over) AddTune(score, *_over);
    if (_recipe.band)
        for (auto& passage : _passages) AddBand(score, passage);
    return score;
}

// Up to the breath before the next note, which a rest may give already.
double Arrangement::SoundingSeconds(const Passage& passage, const SongNote& note, const SongNote* next) const {
    double start = Seconds(passage, note.beat), length = Seconds(passage, note.beat + note.beats) - start;
    double breath = next && IsHeld(*next) ? 0 : SyllableBreath;
    // Before a new line the silence should be LineBreath in all, so a rest of 0.1 seconds leaves
    // 0.12 to take from the note. After a rest of 0.3 only the syllable's breath is left.
    if (next && std::ranges::count(passage.song->lines, next->beat, &SongLine::beat))
        breath = std::max(breath, start + length + LineBreath - Seconds(passage, next->beat));
    // At least half of the note sounds: one of 0.1 seconds keeps 0.05, not 0.03.
    return std::max(length - breath, length / 2);
}

void Arrangement::AddTune(Score& score, const Passage& passage) const {
    // A voice's overtones depend on what it sings, so each vowel has a track for each pitch.
    std::map<std::pair<char, float>, Score::Track> tracks;
    double middle = MiddleOf(*passage.song);
    char vowel = 0;
    auto notes = JoinHeld(passage.Notes());
    for (size_t i = 0; i < notes.size(); ++i) {
        auto& note = notes[i];
        // Speech keeps a third of the tune's rise and fall: around a middle of 66, a 72 becomes
        // 68.
        float pitch = passage.spoken ? middle + (note.pitch - middle) / 3 : note.pitch;
        pitch += passage.transpose + 12 * passage.octaves;
        // A note without an English syllable keeps the vowel before it, so a held syllable does
        // not change its sound.
        if (!note.syllable.en.empty()) vowel = VowelOf(note.syllable.en);
        auto& track = tracks[{vowel, pitch}];
        if (track.notes.empty()) track.instrument = passage.Lead(vowel, pitch);

        double length = SoundingSeconds(passage, note, i + 1 < notes.size() ? &notes[i + 1] : nullptr);
        if (passage.spoken) length = std::min(length, SpokenSeconds);
        track.notes.push_back({Seconds(passage, note.beat), length, pitch, pitch, 1});
    }
    for (auto& [sung, track] : tracks) score.tracks.push_back(std::move(track));
}

// The band comes in on a bar's first beat, and ends with a chord under the recording's last note.
void Arrangement::AddBand(Score& score, const Passage& passage) const {
    auto& song = *passage.song;
    // Compares addresses, so `passage` must be the element of _passages itself and not a copy.
    bool begins = &passage == &_passages.front(), ends = &passage == &_passages.back();
    // With an upbeat of 1 and four beats to the bar, a start at beat 6 has the band wait for 9.
    // Later passages don't wait, or the band would fall silent at each join.
    double firstBar = song.upbeat + std::ceil((passage.from - song.upbeat) / song.metre) * song.metre;
    double from = begins ? firstBar : passage.from, to = ends ? passage.Notes().back().beat : passage.to;
    auto notes = Accompany(song, *_recipe.band, from, to, passage.transpose);
    if (ends)
        std::ranges::copy(ClosingChord(song, *_recipe.band, to, passage.Notes().back().beats, passage.transpose),
                          std::back_inserter(notes));

    for (auto& note : notes) {
        // Passages share one track for each instrument. The tune's tracks have no names, so they
        // are not found here.
        auto track = std::ranges::find(score.tracks, note.instrument, &Score::Track::name);
        if (track == score.tracks.end())
            track = score.tracks.insert(track, {std::string(note.instrument), ReadInstrument(note.instrument)});
        double start = Seconds(passage, note.beat);
        // A drum note brings no pitch and takes the one its instrument was defined with.
        float pitch = note.pitch ? *note.pitch : track->instrument.pitch;
        track->notes.push_back({start, Seconds(passage, note.beat + note.beats) - start, pitch, pitch, note.strength});
    }
}

} // namespace StandIns
