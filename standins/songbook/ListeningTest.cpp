/*
 * Makes recordings from recipes and measures pitch, loudness and silence in them. HeardPitch picks
 * the likeliest note of a short stretch, and ExpectTheTune compares these with the song's written
 * notes. Recordings come through Listen, which also checks their level and their silent ends, so
 * the test of the tune checks those as well. VoiceAboveBand works without a recording: it
 * synthesises a score twice, with the band and without.
 */
#include "engine/assets/packing/Synthesiser.h"
#include "engine/assets/testing/PackedContent.h"
#include "engine/testing/Stepping.h"
#include "standins/songbook/Arrangement.h"
#include "standins/songbook/Recordings.h"
#include <cmath>
#include <gmock/gmock.h>
#include <numbers>

// What a listener would notice, measured on the decoded MP3.
namespace StandIns {
namespace {

using namespace Testing;
using namespace testing;

// How strongly the frequency sounds in that time, on the left.
double Strength(const AudioClip& clip, double from, double seconds, double hertz) {
    // Left and right samples alternate. Doubling after the cut to a whole number makes the stretch
    // begin on a left one.
    auto samples =
        clip.Samples().subspan(size_t(from * clip.SampleRate()) * 2, size_t(seconds * clip.SampleRate()) * 2);
    // Goertzel's method: two running values are enough for a single frequency, with no need for a
    // whole spectrum.
    double turn = 2 * std::cos(2 * std::numbers::pi * hertz / clip.SampleRate()), last = 0, before = 0;
    for (size_t i = 0; i < samples.size(); i += 2) {
        // The window fades the stretch in and out, so that its cut edges don't spill into
        // neighbouring pitches.
        double along = double(i) / samples.size(), window = along * (1 - along);
        before = std::exchange(last, samples[i] * window + turn * last - before);
    }
    return std::sqrt(last * last + before * before - turn * last * before);
}

// The pitch whose first harmonics are strongest, of all from the bass's lowest up.
int HeardPitch(const AudioClip& clip, double from, double seconds) {
    constexpr int Lowest = 33, Highest = 96;
    std::map<int, double> strengths, salience;
    for (int pitch = Lowest; pitch <= Highest; ++pitch)
        strengths[pitch] = Strength(clip, from, seconds, 440 * std::exp2((pitch - 69) / 12.));
    // The second harmonic lies 12 semitones up and the third about 19: for 57 they are 69 and 76.
    // Above Highest the map answers 0, so the top pitches are judged by fewer harmonics.
    for (int pitch = Lowest; pitch <= Highest; ++pitch)
        salience[pitch] = strengths[pitch] + 0.6 * strengths[pitch + 12] + 0.4 * strengths[pitch + 19];
    return std::ranges::max_element(salience, {}, [](auto& entry) { return entry.second; })->first;
}

struct Level {
    double loudness = 0, peak = 0;
};

Level LevelOf(const AudioClip& clip, double from, double to) {
    Level level;
    // Stops one pair of samples early, so that a stretch up to the clip's very end stays inside
    // it.
    size_t first = from * clip.SampleRate() * 2, end = to * clip.SampleRate() * 2 - 2;
    for (double sample : clip.Samples().subspan(first, end - first)) {
        level.loudness += sample * sample / (end - first);
        level.peak = std::max(level.peak, std::abs(sample) / 32768);
    }
    // Decibels below full scale: a root mean square of about 4125 gives -18. Pure silence gives
    // minus infinity, which is why the silent ends are judged by their peak.
    return {20 * std::log10(std::sqrt(level.loudness) / 32768), level.peak};
}

// In decibels.
double VoiceAboveBand(Score score) {
    auto whole = Synthesise(score);
    // Only the band's tracks have names, so the tune is what stays. The score is a copy, and the
    // caller's keeps its band.
    std::erase_if(score.tracks, [](auto& track) { return !track.name.empty(); });
    auto alone = Synthesise(score);
    auto mix = whole->Samples(), voice = alone->Samples();
    size_t length = std::min(mix.size(), voice.size());

    // Each clip is as loud as it can be, so the voice has another gain in the mix. What that leaves over is the band.
    double shared = 0, voicePower = 0, bandPower = 0;
    for (size_t i = 0; i < length; ++i) {
        shared += double(mix[i]) * voice[i];
        voicePower += double(voice[i]) * voice[i];
    }
    // The gain at which the voice fits the mix best. Voice samples 2, 0 in a mix of 1, 3 give 2 /
    // 4 = 0.5, and the 0, 3 left over is the band.
    double gain = shared / voicePower;
    for (size_t i = 0; i < length; ++i) bandPower += std::pow(mix[i] - gain * voice[i], 2);
    return 10 * std::log10(gain * gain * voicePower / bandPower);
}

class ListeningTest : public Test {
protected:
    Held<AudioClip> Listen(const Recipe& recipe) {
        auto clip = Await(recordings.Clip(recipe));
        double length = clip->Length();
        // The silence of the lead-in and the tail would pull the average down, so it is left out.
        auto level = LevelOf(*clip, Timing::LeadInMs / 1000., length - Timing::TailMs / 1000.);
        // Speech sounds in short pieces with gaps between them, so its average varies more.
        EXPECT_NEAR(level.loudness, -18, recipe.take.lead == Lead::Speaker ? 4 : 1.5);
        EXPECT_LT(level.peak, 0.95);
        EXPECT_LT(LevelOf(*clip, 0, 0.2).peak, 0.001);
        EXPECT_LT(LevelOf(*clip, length - 0.05, length).peak, 0.001);
        return clip;
    }

    // The take must begin with the song's first line, in the song's own voice.
    void ExpectTheTune(const Song& song, const Recipe& recipe) {
        SCOPED_TRACE(song.title.en);
        auto clip = Listen(recipe);
        double start = recordings.TimingOf(recipe).lines[0].startMs / 1000.;
        std::vector<int> written, heard;
        bool isForgiven = false;
        // Pitches and times are compared as written, so the recipe must neither transpose the song
        // nor change its speed.
        for (auto& note : song.Notes(0, recipe.take.lines)) {
            written.push_back(note.pitch);
            // Listening starts 0.04 seconds into the note, past its onset, and stops by its
            // written end: a note of 0.18 seconds is heard for 0.14.
            double seconds = std::min(song.Seconds(note.beats) - 0.04, 0.2);
            heard.push_back(HeardPitch(*clip, start + song.Seconds(note.beat) + 0.04, seconds));
            // A vowel may favour an overtone: once in a song.
            bool isOvertone = heard.back() == note.pitch + 12 || heard.back() == note.pitch + 24;
            // The exchange runs only for an overtone, so the first one uses up the pardon and a
            // second one fails the test.
            if (isOvertone && !std::exchange(isForgiven, true)) heard.back() = note.pitch;
        }
        EXPECT_THAT(heard, Pointwise(Eq(), written));
    }

    // The recordings are made from the book and the Cdn, so both must be declared before them.
    Songbook book{PackedContent()};
    Cdn cdn{""};
    Recordings recordings{book, cdn};
};

TEST_F(ListeningTest, APitchTrackerFindsTheTuneAndNotTheBand) {
    for (auto* song : book.Songs()) ExpectTheTune(*song, Recipe::Snippet(*song));
    auto& guide = book.Get(Songbook::GuideSong);
    ExpectTheTune(guide, Recipe::WholeSong(guide, guide.flavour));
}

TEST_F(ListeningTest, TheVoiceStandsInFrontOfABandThatIsHeard) {
    for (int song : {1, 2, 4, 10}) {
        auto recipe = Recipe::Snippet(book.Get(song));
        // Too low a figure means a voice lost in the band, too high a one a band that is hardly
        // heard.
        EXPECT_THAT(VoiceAboveBand(Arrangement(recipe, book).Write()), AllOf(Gt(2), Lt(8))) << song;
    }
}

TEST_F(ListeningTest, EveryKindOfRecordingIsAsLoudAsTheOthers) {
    // Between them they take in each kind of lead, a cut take, a changed key and speed, an intro
    // alone (no lines, two bars) and two songs in one recording.
    const Recipe recipes[] = {
        {.take = {1}},
        {.take = {.song = 4, .notes = 5}},
        {.take = {.song = 2, .lead = Lead::Speaker}},
        {.take = {.song = 3, .lines = 1, .lead = Lead::Piano}},
        {.take = {.song = 7, .firstLine = 2, .lead = Lead::Chip}, .transpose = 7, .speed = 1.25},
        {.take = {.song = 13, .lines = 0}, .band = Flavour::Noughties, .introBars = 2},
        {.take = {12}, .band = Flavour::NewSounds, .introBars = 1},
        Recipe::OneIntoAnother(book.Get(9), book.Get(14)),
        Recipe::TwoAtOnce(book.Get(6), book.Get(8)),
    };
    for (auto& recipe : recipes) {
        SCOPED_TRACE(WriteJson(recipe));
        Listen(recipe);
    }
}

} // namespace
} // namespace StandIns
