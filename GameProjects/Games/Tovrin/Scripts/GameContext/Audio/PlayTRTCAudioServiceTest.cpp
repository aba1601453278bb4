/*
 * Runs the audio service inside a started game and judges it by what reaches the fixture's host:
 * the recorded calls, the sources still playing and their volumes. The tests cover the
 * completeness of the sound tables, the choice of language, the volume rules, and plays that
 * replace each other under one audio id.
 */
#include "Tovrin/Scripts/GameContext/Audio/PlayTRTCAudioService.h"
#include "GameLauncher/Model/OptionModel.h"
#include "Tovrin/Scripts/Config/Tables.h"
#include "Tovrin/Scripts/GameContext/Audio/AudioCommands.h"
#include "Tovrin/Scripts/GameContext/Config/ConfigTableModel.h"
#include "Tovrin/Scripts/GameContext/TovrinContext.h"
#include "Tovrin/Testing/TovrinFixture.h"
#include "engine/io/Files.h"
#include "engine/media/AudioClip.h"
#include <set>

namespace Tovrin {
namespace {

class TovrinSounds : public TovrinFixture {
protected:
    // What the game itself plays at its start is stopped, so that the tests meet only their own
    // sounds. The click is uploaded under another name, by which the network sound can be told
    // from the packaged one.
    void SetUp() override {
        Start();
        hand.Wait(0.2);
        sounds = Game::Service<PlayTRTCAudioService>();
        sounds->StopAllAudio();
        url = world.cdn.Upload("tick.wav", Files::Read(AudioConfig::Folder() + "/Audio/Normal_Click.wav"));
    }
    // Counts starts over the whole test; a stop does not lower the number.
    int PlaysOfUrl() {
        return std::ranges::count_if(world.host.calls.Lines("playAudio"),
                                     [](auto& line) { return line.contains("tick.wav"); });
    }

    Held<PlayTRTCAudioService> sounds;
    std::string url;
};

TEST_F(TovrinSounds, EveryNameThatTheGameUsesHasAFileAndAnIdOfItsOwn) {
    auto config = AudioConfig::Load();
    for (auto name : EnumValues<EAudioName>()) EXPECT_TRUE(config.Find(EnumName(name)));
    for (auto& [id, sprite] : Game::Model<ConfigTableModel>()->ElfSpriteTables()) {
        for (auto& voice : {sprite->VoicePickRes, sprite->VoiceVictoryRes, sprite->VoiceDefeatRes})
            EXPECT_TRUE(config.Find(voice));
        // Exactly one: this would also fail if one sprite's code were the beginning of another's.
        EXPECT_EQ(config.SkillSounds(sprite->Code).size(), 1u);
    }
    for (auto& item : Game::Model<Tables>()->TbDressUpResConfig.DataList())
        EXPECT_TRUE(item.MusicPatch.empty() || config.Find(item.MusicPatch));

    std::set<int> ids;
    for (auto& sound : config.AudioNameToPathList) {
        // Rows and voices share one range of ids, and a play replaces whatever plays under the
        // same id, so a duplicate would let two sounds cut each other off.
        EXPECT_TRUE(ids.insert(sound.AudioId).second) << sound.ToString();
        auto clip = AudioClip::Load(AudioConfig::Folder() + sound.AudioPath);
        // Sounds that come near a question are short.
        if (sound.Type() == EAudioType::QuestionSound || sound.Type() == EAudioType::ElfSkillSound ||
            sound.AudioName.starts_with("GamePlayPage"))
            EXPECT_LT(clip->Length(), 2) << sound.AudioName;
    }
}

TEST_F(TovrinSounds, ALanguageThatIsMissingFallsBackOnChinese) {
    AudioConfig config;
    // The current language is en. "a" has no such row and falls back on zh with a logged error;
    // "b" has one, and its ko row is passed over.
    for (std::string path : {"/Languages/ko/a", "/Languages/zh/a", "/Languages/ko/b", "/Languages/en/b"}) {
        auto& sound = config.AudioNameToPathList.emplace_back();
        sound.AudioName = path.back();
        sound.SetAudioPath(path);
    }
    ExpectError("getDataByAudioName language:");
    EXPECT_EQ(config.Find("a")->Language, "zh");
    EXPECT_EQ(config.Find("b")->Language, "en");
    ExpectError("nothing");
    EXPECT_EQ(Await(sounds->PlayLocalSound("nothing")), 0);
}

TEST_F(TovrinSounds, VolumesFollowSwitchesFadesAndTheBackground) {
    // Endless, so that all three still sound at the last check. They stand for music, a sound with
    // a type, and a network sound with its own volume of 80.
    for (auto name : {"bgm", "Dress_Water"}) Forget(sounds->PlayLocalSound(name, {.loopCount = PlayOptions::Endless}));
    Forget(sounds->PlayNetSound(url, {.loopCount = PlayOptions::Endless}, 80));
    hand.WaitUntil([&] { return Sound("bgm") && Sound("Dress_Water") && Sound("tick"); }, "not all are playing");
    auto volumes = [&] {
        std::vector<long> all;
        for (auto name : {"bgm", "Dress_Water", "tick"}) all.push_back(std::lround(Sound(name)->Volume() * 100));
        return all;
    };
    Game::Model<OptionModel>()->SetIsOnByType(OptionType::Sound, false);
    // Only the middle one falls silent: music has a switch of its own, and the network sound
    // follows none.
    EXPECT_THAT(volumes(), testing::ElementsAre(100, 0, 80));
    Game::Model<OptionModel>()->SetIsOnByType(OptionType::Sound, true);

    sounds->SetLocalAudioVolume(EAudioType::Music, 20, 1);
    sounds->SetLocalAudioVolume(EAudioType::DressUpSound, 0, 2);
    hand.Wait(0.5);
    // Halfway through a linear second from 100 to 20: 100 - 80 * 0.5 = 60. The margin allows for
    // the length of a frame.
    EXPECT_NEAR(volumes()[0], 60, 4);
    // Breaks off the fade to 0. Had that gone on, it would have reached 0 within the wait below,
    // and not 50.
    sounds->SetLocalAudioVolume(EAudioType::DressUpSound, 50);
    hand.Wait(2);
    EXPECT_THAT(volumes(), testing::ElementsAre(20, 50, 80));
    sounds->SetRemoteAudioVolume(7, PlayTRTCAudioService::FullVolume, 1);
    hand.Wait(1.1);
    // The fade runs from the default 100 to 100, so only its first value is sent.
    EXPECT_EQ(world.host.calls.Count("setRemoteAudioVolume"), 1);

    auto& background = Game::Context().As<TovrinContext>()->IsIOSBackground;
    background.Set(true);
    EXPECT_THAT(volumes(), testing::Each(0));
    background.Set(false);
    world.host.voice.Tell("pauseBGM");
    hand.Wait(0.1);
    EXPECT_THAT(volumes(), testing::ElementsAre(0, 50, 80));
    world.host.voice.Tell("resumeBGM");
    hand.Wait(0.1);
    // Music comes back at 20, the volume it had been faded to, and not at 100.
    EXPECT_THAT(volumes(), testing::ElementsAre(20, 50, 80));
}

// Both plays have the same id. When the first ends, its cleanup must leave the entry of the
// second, or StopSoundByType would find nothing and the sound would play on.
TEST_F(TovrinSounds, ASoundThatWasStartedOverCanStillBeStopped) {
    auto first = sounds->PlayLocalSound("Dress_Water");
    auto second = sounds->PlayLocalSound("Dress_Water");
    Await(first);
    EXPECT_TRUE(sounds->IsPlayLoadSound("Dress_Water"));
    sounds->StopSoundByType(EAudioType::DressUpSound);
    EXPECT_THAT(world.host.voice.audio.Sources(), testing::IsEmpty());
}

// The first play sounds once and is stopped during its pause of two seconds; the second sounds
// three times, which makes 4. The two pauses of the second outlast the one of the first, so the
// first has woken and returned by then.
TEST_F(TovrinSounds, AUrlIsRepeatedByItsLastPlayAlone) {
    auto first = sounds->PlayNetSound(url, {.loopCount = 5}, 100, 2000);
    hand.WaitUntil([&] { return world.host.voice.audio.Sources().empty(); }, "it has not ended");
    hand.Wait(0.5);
    sounds->StopNetSound(url);
    EXPECT_EQ(Await(sounds->PlayNetSound(url, {.loopCount = 3}, 100, 2000)), 0);
    EXPECT_TRUE(first.Finished());
    EXPECT_EQ(PlaysOfUrl(), 4);
}

} // namespace

} // namespace Tovrin
