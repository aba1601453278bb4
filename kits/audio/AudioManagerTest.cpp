/*
 * Drives AudioManager with clips of silence from an in-memory package and steps time forward to
 * compare volume, position and callbacks with the expected moments. The fixture's note collects
 * callback values in ends, so an empty ends means that no callback ran.
 */
#include "kits/audio/AudioManager.h"
#include "engine/assets/testing/MemoryPackage.h"
#include "engine/io/Application.h"
#include "engine/testing/LogCapture.h"
#include "engine/testing/Stepping.h"
#include <gmock/gmock.h>

namespace Orbel::Kit::OstrelSupport {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using Testing::StepSeconds;

// Mono at 8000 Hz is 8 samples per millisecond: Silence(200) holds 1600 samples, or 0.2 s.
Held<AudioClip> Silence(int milliseconds) {
    return std::make_shared<AudioClip>(std::vector<int16_t>(milliseconds * 8), 1, 8000);
}

class AudioManagerTest : public testing::Test {
protected:
    void SetUp() override { Testing::MemoryPackage("Game").Add("song", song).Add("ding", Silence(200)).MakeDefault(); }
    static Ref<AudioSource> Music() { return AudioManager::GetSoundUnit(AudioManager::DEFAULT_MUSIC)->Source(); }

    // Set before SetUp runs, which puts this same object into the package; a test can therefore
    // compare it with a source's clip.
    Held<AudioClip> song = Silence(2000);
    std::vector<bool> ends;
    PlayUnit::Complete note = [this](bool ended) { ends.push_back(ended); };
};

TEST_F(AudioManagerTest, ASegmentFadesInAndOutAndLeavesTheVolumeAsItWas) {
    AudioManager::SetVolume(80, AudioManager::DEFAULT_MUSIC);
    // Plays from 500 to 1500 ms, with the fade-out starting at 1500 - 400 = 1100 ms.
    AssetHandle handle = AudioManager::PlayMusicSegmentOnce("song", "", false, note, {500, 1500, 200, 400});
    EXPECT_EQ(Music()->Volume(), 0);
    StepSeconds(0.1);
    // After 100 ms the position is 500 + 100 ms, and half of the 200 ms fade-in gives 0.8 / 2 =
    // 0.4.
    EXPECT_NEAR(Music()->Position(), 0.6, 0.02);
    EXPECT_NEAR(Music()->Volume(), 0.4, 0.01);
    StepSeconds(0.7);
    // At 1300 ms, 200 of the 400 ms fade-out have passed, so the volume is near 0.4 again.
    EXPECT_NEAR(Music()->Volume(), 0.4, 0.07);
    EXPECT_THAT(ends, IsEmpty());
    StepSeconds(0.25);
    EXPECT_THAT(ends, ElementsAre(true));
    EXPECT_FALSE(Music()->IsPlaying() || handle);
    EXPECT_FLOAT_EQ(Music()->Volume(), 0.8);
}

TEST_F(AudioManagerTest, ASegmentThatDoesNotFitIsCutToTheClipAndEndsEvenAfterLoopingMusic) {
    // With the 2000 ms clip, the first start falls back to 0 and its end to 2000; the second end,
    // before its start, becomes 2000; the third has its end cut to 2000 and both fades to 500.
    for (auto [segment, seconds] :
         {std::pair{Segment{9000, 0}, 2.0}, {{1500, 1000}, 0.5}, {{1500, 9000, 9000, 9000}, 0.5}}) {
        ends.clear();
        // Leaves the source looping, so the segment must switch that off to stop at the clip's
        // end.
        AudioManager::PlayMusic("song", "", false);
        AudioManager::PlayMusicSegmentOnce(song, "", note, segment);
        StepSeconds(seconds - 0.05);
        EXPECT_THAT(ends, IsEmpty());
        StepSeconds(0.1);
        EXPECT_THAT(ends, ElementsAre(true)) << segment.start;
    }
}

TEST_F(AudioManagerTest, MusicThatReplacesAFadingSegmentIsNeitherFadedNorCut) {
    // The fade-out fills the whole segment, so the volume is already falling when the music takes
    // over at 200 ms.
    AudioManager::PlayMusicSegmentOnce(song, "", note, {0, 500, 0, 500});
    StepSeconds(0.2);
    AudioManager::PlayMusic("song");
    // Longer than the 2 s clip, so the music must have looped to be playing still.
    StepSeconds(3);
    EXPECT_TRUE(Music()->IsPlaying());
    EXPECT_EQ(Music()->Volume(), 1);
    EXPECT_THAT(ends, IsEmpty());
}

TEST_F(AudioManagerTest, ASegmentThatIsStoppedWhileItFadesLeavesTheVolumeAsItWas) {
    AudioManager::PlayMusicSegmentOnce(song, "", note, {0, 500, 0, 500});
    StepSeconds(0.2);
    AudioManager::Stop(AudioManager::DEFAULT_MUSIC);
    StepSeconds(0.1);
    EXPECT_EQ(Music()->Volume(), 1);
}

TEST_F(AudioManagerTest, StopEndsSoundsWithFalseSegmentsSilentlyAndLoadsBeforeTheyPlay) {
    // Lasts 200 ms and ends within the 300 ms step, which gives the true in ends.
    AudioManager::PlaySound("ding", "", true, note);
    StepSeconds(0.3);
    AssetHandle sound = AudioManager::PlaySound("ding", "", false, note);
    AudioManager::PlayMusicSegmentOnce(song, "line", note);
    AudioManager::PlayMusic("song");
    AudioManager::StopAll();
    StepSeconds(3);
    EXPECT_THAT(ends, ElementsAre(true, false));
    EXPECT_FALSE(sound || Music()->IsPlaying());
}

TEST_F(AudioManagerTest, APausedUnitStaysSilentAndTheBackgroundChangesNoSetting) {
    AudioManager::SetPause(true, "quiet");
    EXPECT_FALSE(AudioManager::PlaySound("ding", "quiet", false, note));
    // Unlike a sound, music on a paused unit is loaded and set on the source, then held.
    AudioManager::PlayMusic("song", "quiet", false);
    AudioManager::PlayMusic("song", "", false);
    auto quiet = AudioManager::GetSoundUnit("quiet");
    EXPECT_EQ(quiet->Source()->Clip(), song);

    Application::Paused().Set(true);
    EXPECT_FALSE(Music()->IsPlaying());
    Application::Paused().Set(false);
    StepSeconds(0.5);
    EXPECT_TRUE(Music()->IsPlaying() && quiet->Pause());
    EXPECT_FALSE(quiet->Source()->IsPlaying());
    EXPECT_THAT(ends, IsEmpty());

    // Both settings change in the background, where nothing may play; they show on return.
    Application::Paused().Set(true);
    AudioManager::SetPause(true, AudioManager::DEFAULT_MUSIC);
    AudioManager::SetPause(false, "quiet");
    EXPECT_FALSE(quiet->Source()->IsPlaying());
    Application::Paused().Set(false);
    EXPECT_TRUE(!Music()->IsPlaying() && quiet->Source()->IsPlaying()) << "What was set last holds.";
}

TEST_F(AudioManagerTest, MusicThatArrivesInTheBackgroundOrOnAPausedUnitStartsAfterwards) {
    AudioManager::PlayMusic("song");
    Application::Paused().Set(true);
    AudioManager::PlaySound("ding", "", true, note);
    StepSeconds(0.1);
    EXPECT_FALSE(Music()->IsPlaying() ||
                 AudioManager::GetSoundUnit(AudioManager::DEFAULT_SOUND)->Source()->IsPlaying());
    Application::Paused().Set(false);
    // The music starts from 0 on return, so it stands at 0.5 s. The sound's wait runs by real
    // time, heard or not, and calls back with true.
    StepSeconds(0.5);
    EXPECT_NEAR(Music()->Position(), 0.5, 0.02);
    EXPECT_THAT(ends, ElementsAre(true));

    AudioManager::SetPause(true, AudioManager::DEFAULT_MUSIC);
    AudioManager::PlayMusic("ding", "", false);
    EXPECT_FALSE(Music()->IsPlaying());
    AudioManager::SetPause(false, AudioManager::DEFAULT_MUSIC);
    EXPECT_TRUE(Music()->IsPlaying());
}

TEST_F(AudioManagerTest, ASegmentPlaysOnAPausedUnitButNotInTheBackground) {
    AudioManager::SetPause(true, AudioManager::DEFAULT_MUSIC);
    AudioManager::PlayMusicSegmentOnce(song, "", note, {0, 500});
    Application::Paused().Set(true);
    // Twice the segment's length, yet it does not end, because its wait follows the source's
    // position.
    StepSeconds(1);
    EXPECT_THAT(ends, IsEmpty());
    Application::Paused().Set(false);
    StepSeconds(0.6);
    EXPECT_THAT(ends, ElementsAre(true));
}

TEST_F(AudioManagerTest, UnitsKeepTheirSettingsForTheNextManager) {
    AudioManager::SetVolume(150, AudioManager::DEFAULT_MUSIC);
    AudioManager::SetMute(true, AudioManager::DEFAULT_MUSIC);
    AudioManager::PlayMusicSegmentOnce(song, "", note);
    AudioManager::Destroy();
    // Makes a new manager and source, to which the unit applies its stored volume and mute.
    AudioManager::PlayMusic("song");
    StepSeconds(3);
    EXPECT_TRUE(Music()->IsPlaying() && Music()->Mute());
    EXPECT_EQ(Music()->Volume(), 1);
    EXPECT_THAT(ends, IsEmpty());
}

TEST_F(AudioManagerTest, MissingClipsAreLoggedAndNeverCallBack) {
    Testing::LogCapture log;
    AssetHandle segment = AudioManager::PlayMusicSegmentOnce("none", "", true, note);
    AssetHandle sound = AudioManager::PlaySound("none", "", true, note);
    AudioManager::PlayMusicSegmentOnce(Held<AudioClip>(), "", note);
    StepSeconds(0.1);
    EXPECT_TRUE(log.Contains("PlaySegment not find AudioClip:none") &&
                log.Contains("PlayMusicSegmentOnce clip is null!"));
    EXPECT_FALSE(segment || sound);
    EXPECT_THAT(ends, IsEmpty());
}

} // namespace
} // namespace Orbel::Kit::OstrelSupport
