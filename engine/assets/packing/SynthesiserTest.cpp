/*
 * Checks the score reader and the synthesiser from score text alone. Play turns the first score of
 * a text into a clip, and Left and Hertz measure that clip, so pitch, timing and loudness are
 * judged from the samples themselves. The Score tests stop at the parsed notes or at the error's
 * line number and make no sound.
 */
#include "engine/assets/packing/Synthesiser.h"
#include "engine/assets/packing/PackageWriter.h"
#include <gtest/gtest.h>

namespace Engine {
namespace {

Held<AudioClip> Play(const std::string& text) { return Synthesise(ReadScores(text).at(0)); }

int Left(const AudioClip& clip, size_t frame) { return clip.Samples()[frame * 2]; }

// Counts the rises of the left channel through zero, one per cycle for a plain tone. It reads one
// frame ahead, so the range must end before the clip does. Over 0.7 s one miscounted rise shifts
// the result by about 1.4 Hz, within the tolerance of 2.
double Hertz(const AudioClip& clip, double from, double to) {
    int rises = 0;
    for (size_t frame = from * clip.SampleRate(); frame < to * clip.SampleRate(); ++frame)
        rises += Left(clip, frame) < 0 && Left(clip, frame + 1) >= 0;
    return rises / (to - from);
}

TEST(Score, ReadsLengthsChordsRepeatsAndSharedLines) {
    auto scores = ReadScores("tempo 60 # slow\nsound A\npiano: (C4:1/2 (F#4)x2)x2 | -\npiano: Bb3+D4>E4:2!\n"
                             "sound B\ntempo 120\nkick: x");
    auto& notes = scores.at(0).tracks.at(0).notes;
    std::vector<float> pitches;
    for (auto& note : notes) pitches.push_back(note.pitch);
    EXPECT_EQ(pitches, (std::vector<float>{60, 66, 66, 60, 66, 66, 58, 62}));
    // A note or rest without a length takes the one before it: six notes and a rest of 1/2 make
    // 3.5 beats, which are seconds at tempo 60.
    EXPECT_EQ(notes.back().start, 3.5);
    EXPECT_EQ(notes.back().length, 2);
    EXPECT_EQ(notes.back().endPitch, 64);
    EXPECT_GT(notes.back().strength, notes.front().strength);
    EXPECT_EQ(scores.at(1).tracks.size(), 1u);
    EXPECT_EQ(scores.at(1).tracks[0].end, 0.5);
}

TEST(Score, MistakesNameTheirLine) {
    // The last two are well formed but too long: 9 times 1000 beats, and 256 to the fourth power
    // repeats.
    for (std::string line : {"tuba: C4", "piano C4", "piano: C", "piano: C4:0", "piano: (C4", "piano: C4)x2", "tempo 0",
                             "piano: C4+", "instrument a piano decoy=1", "instrument a piano decay=0", "sound",
                             "piano: (C4:1000)x9", "piano: ((((C4)x256)x256)x256)x256"}) {
        try {
            ReadScores("\n" + line);
            ADD_FAILURE() << line;
        } catch (const SourceError& error) {
            EXPECT_EQ(error.Line, 2) << line;
        }
    }
}

TEST(Synthesiser, PlaysInTuneAndInTime) {
    auto clip = Play("tempo 60\nreverb 0\nsine: A4 A5");
    EXPECT_NEAR(Hertz(*clip, 0.2, 0.9), 440, 2);
    EXPECT_NEAR(Hertz(*clip, 1.2, 1.9), 880, 2);
    EXPECT_NEAR(clip->Length(), 2.08, 0.02);
}

TEST(Synthesiser, EveryInstrumentKeepsItsLevelAndNeitherBeginsNorEndsWithAClick) {
    for (std::string name :
         {"piano", "keys", "marimba", "bell", "musicbox", "pluck", "bass", "pad", "flute",  "brass", "chip",
          "voice", "pop",  "wood",    "kick", "tom",      "snare", "clap", "hat", "cymbal", "whoosh"}) {
        auto clip = Play("level 0.5\nreverb 0\n" + name + ": x:1/4");
        int peak = 0;
        for (int sample : clip->Samples()) peak = std::max(peak, std::abs(sample));
        // Level 0.5 is half of the 16-bit full scale of 32768.
        EXPECT_NEAR(peak, 16384, 1) << name;
        EXPECT_LT(std::abs(clip->Samples().front()), peak / 20) << name;
        EXPECT_EQ(clip->Samples().back(), 0) << name;
    }
}

TEST(Synthesiser, ALoopIsAsLongAsItsNotesAndHasNoSeam) {
    auto clip = Play("loop\npad: C3:2 G3");
    // Exactly the notes' length, with no tail added: G3 inherits the 2 beats of C3.
    EXPECT_EQ(clip->Length(), 2);
    EXPECT_NE(Left(*clip, 0), 0) << "the last note rings into the first";
    EXPECT_NEAR(Left(*clip, 2 * clip->SampleRate() - 1), Left(*clip, 0), 1000);
}

} // namespace
} // namespace Engine
