/*
 * Checks the audio table against the names the code can ask for, and then the music and the
 * countdown as the player would hear them. Time passes through hand. Music is judged by the volume
 * of the playing sound, the countdown by the playAudio calls that the fixture's host has recorded.
 */
#include "Zorvik/Scripts/GameContext/Service/GameAudioService.h"
#include "GameLauncher/Model/GameStartParamsModel.h"
#include "GameLauncher/Model/OptionModel.h"
#include "GameLauncher/Service/TRTCControlService.h"
#include "Zorvik/Scripts/Config/Tables.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/Sounds.h"
#include "Zorvik/Scripts/GameContext/ZorvikContext.h"
#include "Zorvik/Testing/ZorvikFixture.h"
#include "engine/core/Strings.h"
#include "engine/media/AudioClip.h"

namespace Zorvik {
namespace {

class ZorvikSounds : public ZorvikFixture {
protected:
    void SetUp() override {
        StartAsVeteran();
        audio = Game::Service<GameAudioService>();
    }
    // How many ticks of the countdown are heard meanwhile.
    int Ticks(double seconds) {
        hand.Wait(seconds);
        int all = std::ranges::count_if(world.host.calls.Lines("playAudio"),
                                        [](auto& line) { return line.contains("Countdown"); });
        // The record grows over the whole test, so the former total is taken off: 7 calls after 4
        // give 3. A tick that played just before the wait counts too.
        return all - std::exchange(ticksBefore, all);
    }

    Held<GameAudioService> audio;
    int ticksBefore = 0;
};

TEST_F(ZorvikSounds, EveryNameHasAFileAndOnlyMusicIsLong) {
    std::vector<std::string> names;
    for (auto name : EnumValues<ELocalAudioName>()) names.push_back(EnumName(name));
    for (auto& boss : Game::Model<Tables>()->TbBossConfig.DataList())
        for (auto type : EnumValues<EBossAudioType>())
            if (type != EBossAudioType::None) names.push_back(BossAudioName(boss.BossMusic, type));

    auto sounds = AudioConfig::Load().AudioNameToPathList;
    auto folder = Launcher::Model<GameStartParamsModel>()->GameDirectoryPath() + "/Zorvik";
    for (auto& name : names) {
        auto sound = std::ranges::find(sounds, name, &LocalAudioData::AudioName);
        // This has to end the test, because the lines below read through the iterator.
        ASSERT_NE(sound, sounds.end()) << name;
        // Lower case lets one ending cover both "GameBGM" and "tock_bgm".
        bool isMusic = ToLower(name).ends_with("bgm");
        EXPECT_EQ(sound->AudioType, isMusic ? "Bgm" : "Sound") << name;
        EXPECT_EQ(AudioClip::Load(folder + sound->AudioPath)->Length() > 5, isMusic) << name;
    }
}

TEST_F(ZorvikSounds, MusicFollowsItsSwitchAndTheBackground) {
    PlayBossMusic("tock");
    // PlayBgm does not wait for the tune, so the test must, before it reads a volume.
    hand.WaitUntil([&] { return bool(Sound("tock_bgm")); }, "the boss's tune does not play");
    auto isHeard = [&] { return Sound("tock_bgm")->Volume() > 0; };
    auto& isBackground = Game::Context().As<ZorvikContext>()->IsIOSBackground;
    auto options = Game::Model<OptionModel>();

    options->SetIsOnByType(OptionType::Sound, false);
    // An empty name is turned away early and must leave the present tune playing; the switch for
    // sounds must not touch it either.
    audio->PlayBgm("");
    EXPECT_TRUE(isHeard());
    isBackground.Set(true);
    EXPECT_FALSE(isHeard());
    // Switched off while in the background, the music has to stay silent on the return.
    options->SetIsOnByType(OptionType::Music, false);
    isBackground.Set(false);
    EXPECT_FALSE(isHeard());
    options->SetIsOnByType(OptionType::Music, true);
    EXPECT_TRUE(isHeard());
}

TEST_F(ZorvikSounds, TheCountdownIsSharedAndEndsWithItsTimeItsOwnersOrItsSound) {
    int first = 0, second = 0;
    audio->PlayCountdownSound(0, &second);
    audio->PlayCountdownSound(3.5, &first);
    // Ticks at 0, 1, 2 and 3 seconds make four. The call with 0 seconds before it has started
    // nothing.
    EXPECT_EQ(Ticks(5), 4);

    audio->PlayCountdownSound(9, &first);
    audio->PlayCountdownSound(1, &second);
    audio->StopCountdownSound(&first);
    // The second owner's 1 second did not shorten the 9, and the first owner's leaving did not
    // stop them: ticks at 0, 1 and 2.
    EXPECT_EQ(Ticks(2.5), 3);
    audio->StopCountdownSound(&second);
    EXPECT_EQ(Ticks(1.5), 0);

    audio->PlayCountdownSound(9);
    EXPECT_EQ(Ticks(0.5), 1);
    // Nobody owns this countdown; the stop event of its sound has to end the timer with most of
    // the 9 seconds left.
    StopSound(ELocalAudioName::Countdown);
    EXPECT_EQ(Ticks(1.5), 0);
}

} // namespace
} // namespace Zorvik
