/*
 * Tests the encoding and decoding of clips and the timekeeping of voices. The clip tests send a
 * generated tone or noise through an encoder and compare length or samples, also after the bytes
 * were cut or padded. The voice tests step the frame by hand, so positions, gains and reports can
 * be checked against exact times without opening a sound device.
 */
#include "engine/media/Voice.h"
#include "engine/tasks/Frame.h"
#include "engine/testing/Folders.h"
#include "engine/testing/Stepping.h"
#include <cmath>
#include <fstream>
#include <gmock/gmock.h>
#include <random>

using namespace Engine;
using testing::ElementsAre;

namespace {

Held<AudioClip> Tone(double seconds, int channels = 1) {
    std::vector<int16_t> samples(size_t(44100 * seconds) * channels);
    // The division is in whole numbers, so samples 6 and 7 of a stereo clip both take sine step 3
    // and the channels are equal.
    for (size_t i = 0; i < samples.size(); ++i) samples[i] = int16_t(32767 * std::sin(double(i / channels) * 0.05));
    return std::make_shared<AudioClip>(std::move(samples), channels, 44100);
}

TEST(AudioClip, EveryFormatKeepsLengthAndSoundAtFullScale) {
    auto tone = Tone(0.5, 2);
    for (AudioFormat format : EnumValues<AudioFormat>()) {
        SCOPED_TRACE(EnumName(format));
        auto clip = AudioClip::Decode(tone->Encode(format));
        EXPECT_EQ(clip->Channels(), 2);
        ASSERT_NEAR(clip->Length(), 0.5, 0.001);
        for (size_t i = 10'000; i < 30'000; ++i) ASSERT_NEAR(clip->Samples()[i], tone->Samples()[i], 4000) << i;
    }
}

TEST(AudioClip, AFileIsToldByItsContent) {
    Testing::TempFolder folder;
    std::ofstream(folder / "song.mp3", std::ios::binary) << Tone(0.25)->Encode(AudioFormat::Wav);
    EXPECT_DOUBLE_EQ(AudioClip::Load(folder / "song.mp3")->Length(), 0.25);
    EXPECT_THROW(AudioClip::Load(folder / "missing.mp3"), Error);
}

TEST(AudioClip, AnMp3IsWholeWithoutItsLengthHeaderAndBehindPadding) {
    // Noise and then silence: by the first frames' bit rate the file would be far shorter.
    std::vector<int16_t> samples(44100 * 3);
    std::generate_n(samples.begin(), 8000, [random = std::mt19937(1)] mutable { return int16_t(random()); });
    std::string whole = AudioClip(samples, 1, 44100).Encode(AudioFormat::Mp3);
    // Drops everything before the first frame header after the encoder's LAME mark, and with it
    // the header that tells the length.
    std::string headless = whole.substr(whole.find("\xff\xfb", whole.find("LAME")));
    // The tag's last byte declares 10 bytes of content, so 1990 of the 2000 zeros lie beyond the
    // tag and must be passed over as well. The explicit length keeps the zeros inside the literal.
    std::string tag("ID3\3\0\0\0\0\0\x0a", 10), padding(2000, 0);

    Testing::TempFolder folder;
    for (auto& bytes : {headless, tag + padding + whole, tag + padding + headless}) {
        EXPECT_NEAR(AudioClip::Decode(bytes)->Length(), 3, 0.06);
        std::ofstream(folder / "song", std::ios::binary) << bytes;
        EXPECT_NEAR(AudioClip::Load(folder / "song")->Length(), 3, 0.06);
    }
    EXPECT_THROW(AudioClip::Decode(tag + padding + "<html>Not found</html>"), Error);
}

TEST(AudioClip, DamagedDataIsRefusedOrShorter) {
    std::string wav = Tone(1)->Encode(AudioFormat::Wav);
    for (std::string bytes : {std::string(), std::string("<html>Not found</html>"), wav.substr(0, 44)})
        EXPECT_THROW(AudioClip::Decode(bytes), Error);
    EXPECT_NEAR(AudioClip::Decode(wav.substr(0, wav.size() / 2))->Length(), 0.5, 0.001);
}

class VoiceTest : public testing::Test {
protected:
    void Play(Playback playback = {}) {
        voice.Play(Tone(1), playback, [this](bool finished) { ends.push_back(finished); });
    }

    Voice voice;
    std::vector<bool> ends;
};

TEST_F(VoiceTest, EndsInTheFrameInWhichItsTimeIsUp) {
    struct Case {
        Playback playback;
        int frames;
        double position;
    };
    frame.SetTimeScale(0);
    // Frames are sixtieths of a second: 0.1 to 0.2 played three times takes 0.3 seconds, or 18
    // frames. A start of 5 is clamped to the clip's end, which leaves an empty part that ends in
    // the first frame even when endless.
    for (auto [playback, frames, position] : {Case{{}, 60, 1},
                                              {{.start = 0.25, .end = 0.75}, 30, 0.75},
                                              {{.start = 0.5, .end = -1}, 30, 1},
                                              {{.start = 0.5, .end = 9}, 30, 1},
                                              {{.start = 5, .repeats = Playback::Endless}, 1, 1},
                                              {{.start = 0.1, .end = 0.2, .repeats = 2}, 18, 0.2}}) {
        SCOPED_TRACE(frames);
        ends.clear();
        Play(playback);
        Testing::StepFrames(frames - 1);
        EXPECT_THAT(ends, ElementsAre());
        Testing::StepFrames(1);
        EXPECT_THAT(ends, ElementsAre(true));
        EXPECT_DOUBLE_EQ(voice.Position(), position);
    }
}

TEST_F(VoiceTest, EveryPlayIsReportedOnce) {
    Play({.repeats = Playback::Endless});
    Testing::StepSeconds(3.5);
    EXPECT_NEAR(voice.Position(), 0.5, 1e-6);
    Play();
    EXPECT_THAT(ends, ElementsAre(false));
    voice.Stop();
    voice.Stop();
    Play();
    frame.Shutdown();
    // One report each for the play that was replaced, the one stopped and the one cut off by the
    // shutdown; the second Stop adds none.
    EXPECT_THAT(ends, ElementsAre(false, false, false));
}

TEST_F(VoiceTest, PauseHoldsPositionAndFades) {
    Play({.fadeIn = 0.5, .fadeOut = 0.25});
    voice.FadeTo(0.5, 0.5);
    frame.Step(0.25);
    voice.Pause();
    Testing::StepSeconds(2);
    voice.Resume();
    EXPECT_DOUBLE_EQ(voice.Position(), 0.25);
    // After 0.25 of 0.5 seconds the volume is halfway from 1 to 0.5, at 0.75, and the fade-in is
    // at 0.5; the two paused seconds count for neither.
    EXPECT_FLOAT_EQ(voice.Gain(), 0.75 * 0.5);
    frame.Step(0.25);
    EXPECT_FLOAT_EQ(voice.Gain(), 0.5);
    voice.Seek(0.875);
    EXPECT_FLOAT_EQ(voice.Gain(), 0.25);
    voice.Stop();
}

TEST_F(VoiceTest, TheReportMayDestroyVoices) {
    auto first = std::make_unique<Voice>(), second = std::make_unique<Voice>();
    // Both voices are due in the same step, so the second is destroyed before its turn and must
    // not report.
    first->Play(Tone(0.1), {}, [&](bool) { first = nullptr, second = nullptr; });
    second->Play(Tone(0.1), {}, [](bool) { ADD_FAILURE(); });
    frame.Step(0.2);
    EXPECT_FALSE(first);
}

} // namespace
