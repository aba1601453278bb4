/*
 * Runs the control service against the fixture's host and checks three things: the calls the host
 * receives, the sources it is left playing and how each play's task ends. Most cases start audio,
 * let frames or seconds pass, then compare. The end of a task tells the causes apart: 0 for an
 * ordinary end or nothing to start, -1 for an audio stopped, displaced or lost with the room, and
 * Cancelled for the caller's token or the end of the game.
 */
#include "engine/assets/testing/MemoryPackage.h"
#include "engine/core/Strings.h"
#include "foundation/Lang/Languages.h"
#include "setup/testing/VoiceRoomFixture.h"

namespace GameLauncher {
namespace {

using std::string;
using Testing::Await;
using testing::ElementsAre;
using testing::IsEmpty;
using Testing::StepFrames;
using Testing::StepSeconds;

// Short stops 20 milliseconds into the audio, so a test can wait for its ordinary end.
constexpr PlayOptions Loop{.loopCount = PlayOptions::Endless}, Short{.endTime = 20};

struct TRTCControlServiceTest : VoiceRoomFixture {
    // Holds one id for each call that reached the host, in order and with repeats, so it also
    // shows which requests started nothing.
    std::vector<int> PlayedIds() {
        std::vector<int> ids;
        for (auto& call : world.host.calls.Calls("playAudio")) ids.push_back(call.arguments[0].As<int>());
        return ids;
    }
};

TEST_F(TRTCControlServiceTest, AFileKeepsItsIdAndAUrlGetsANewOne) {
    auto url = Upload("song"), file = File("Ding");
    for (auto& source : {file, url, file, url, "file://" + file, "file://" + file})
        EXPECT_EQ(Await(control->PlayAudio(source, "Net", Short)), 0);
    EXPECT_THAT(PlayedIds(), ElementsAre(1, 2, 1, 3, 4, 4));
    EXPECT_EQ(control->PlayAudio("", "Net").Result(), 0);
}

TEST_F(TRTCControlServiceTest, StoppingEndsEveryPlayOfAnAudioThoughTheHostNeverAnswers) {
    // With the answers held back, no play can end by itself, so only the stop can finish these
    // tasks.
    answers.Inject("playAudio", {.held = true});
    CancellationSource caller;
    auto first = control->PlayLocalSound("Ding", caller.Token()), second = control->PlayLocalSound("Ding");
    std::vector<string> stopped;
    auto listening = control->OnStopLocalAudioEvent().Subscribe([&](auto& name) { stopped.push_back(name); });
    control->StopLocalAudio("Ding");
    EXPECT_FALSE(control->IsPlayLoadAudio("Ding"));

    // Neither the old plays' end nor their token touches the next one.
    auto third = control->PlayLocalAudio("Ding", Loop);
    caller.Cancel();
    StepFrames(2);
    // The stop came before the caller's cancelling, so this is -1 and not a cancelled task.
    EXPECT_EQ(first.Result(), -1);
    EXPECT_EQ(second.Result(), -1);
    EXPECT_TRUE(control->IsPlayLoadAudio("Ding") && !third.Finished());
    EXPECT_THAT(host.audio.Sources(), ElementsAre(File("Ding")));
    EXPECT_THAT(stopped, ElementsAre("Ding"));
}

TEST_F(TRTCControlServiceTest, OneBackgroundMusicPlaysAtATime) {
    answers.SetAtOnce(true);
    auto url = Upload("song");
    auto theme = control->PlayLocalAudio("Theme", Loop);
    // Asking for the music that is already playing starts nothing: the task is finished with 0,
    // the loop goes on, and the host gets no second call for id 1.
    EXPECT_EQ(control->PlayLocalAudio("Theme", Short).Result(), 0);
    CancellationSource caller;
    auto song = control->PlayAudio(url, "Bgm", Loop, caller.Token());
    EXPECT_FALSE(theme.Finished()) << "its caller must not run inside another's call";
    EXPECT_EQ(Await(theme), -1);
    EXPECT_THAT(host.audio.Sources(), ElementsAre(url));

    caller.Cancel();
    // The caller's own token gives Cancelled, whereas the theme, displaced by other music, ended
    // with -1.
    EXPECT_EQ(song.Status(), TaskStatus::Cancelled);
    song = control->PlayAudio(url, "Bgm", Loop);
    // Cancelling removed the song's entry, so the same URL comes back as 3 instead of 2.
    EXPECT_THAT(PlayedIds(), ElementsAre(1, 2, 3));
}

TEST_F(TRTCControlServiceTest, TheHostPausesOnlyTheMusicAndTheGameAnything) {
    Forget(control->PlayLocalAudio("Theme", Loop));
    Forget(control->PlayLocalAudio("Ding", Loop));
    auto &theme = Heard(File("Theme")), &ding = Heard(File("Ding"));
    // Gives one letter for each paused audio, after two frames in which the pause can take effect.
    auto paused = [&] { return StepFrames(2), Format("{}{}", theme.Paused() ? "T" : "", ding.Paused() ? "D" : ""); };
    host.Tell("pauseBGM");
    EXPECT_EQ(paused(), "T");
    control->PauseAllAudio();
    // The host's resume lifts only the host's pause, so the theme stays silent under the game's
    // PauseAllAudio.
    host.Tell("resumeBGM");
    EXPECT_EQ(paused(), "TD");
    control->ResumeAllAudio();
    EXPECT_EQ(paused(), "");

    control->StopAudioByType("Sound");
    EXPECT_THAT(host.audio.Sources(), ElementsAre(File("Theme")));
    control->StopAllAudio();
    EXPECT_THAT(host.audio.Sources(), IsEmpty());
}

TEST_F(TRTCControlServiceTest, MusicSoundsWhenNeitherTheHostNorTheGameHasPausedIt) {
    Enter("A");
    auto play = [this](std::string name) { Forget(control->PlayAudio(File(name), "Bgm", Loop)); };
    // Each step starts from the state the earlier ones left, and the flag says whether music is
    // heard after it. The host's pause outlasts new music and a lost room until the host resumes.
    // The game's own pause outlasts the host's resume and a lost room, and asking for the same
    // music lifts it.
    const std::tuple<const char*, std::function<void()>, bool> steps[] = {
        {"the host pauses", [this] { host.Tell("pauseBGM"); }, false},
        {"the game asks again", [&] { play("Theme"); }, false},
        {"the game resumes", [this] { control->ResumeBgm(); }, false},
        {"other music", [&] { play("Ding"); }, false},
        {"the room goes", [this] { host.Drop(); }, false},
        {"the host resumes", [this] { host.Tell("resumeBGM"); }, true},
        {"the game pauses", [this] { control->PauseBgm(); }, false},
        {"the host resumes again", [this] { host.Tell("resumeBGM"); }, false},
        {"another room goes", [this] { Enter("B"), host.Drop(); }, false},
        {"the game asks for the same", [&] { play("Ding"); }, true},
    };
    play("Theme");
    for (auto& [name, step, sounds] : steps) {
        step();
        StepFrames(4);
        // Exactly one source after every step also proves that new music displaces the old and
        // that a lost room brings the loop back.
        ASSERT_EQ(host.audio.Sources().size(), 1u) << name;
        EXPECT_EQ(!Heard(host.audio.Sources()[0]).Paused(), sounds) << name;
    }
}

TEST_F(TRTCControlServiceTest, TheHostsPauseHoldsUntilItResumesWhicheverGameRuns) {
    // "pause" and "resume" of the host, "end" and "next" of a game, and "|" for the frames that pass.
    auto soundsAfter = [this](const string& events) {
        for (auto& event : SplitWords(events)) {
            if (event == "end") game->Destroy();
            if (event == "next") game->Start();
            if (event == "|") StepFrames(2);
            if (event == "pause" || event == "resume") host.Tell(event + "BGM");
        }
        StepFrames(2);
        Forget(control->PlayLocalAudio("Theme", Loop));
        return !Heard(File("Theme")).Paused();
    };
    // The cases share one host and run in order, so a pause carries over: the second case contains
    // none and is silent because of the first. In the fifth, a single resume undoes all the pauses
    // before it.
    for (auto& [events, sounds] : {std::pair{"pause | end next", false},
                                   {"end | next", false},
                                   {"end | resume | next", true},
                                   {"end | pause | next", false},
                                   {"pause | pause | end | resume next", true},
                                   // It is told to the last game's listener.
                                   {"pause end | next", false},
                                   {"resume end next", true}})
        EXPECT_EQ(soundsAfter(events), sounds) << events;
}

TEST_F(TRTCControlServiceTest, WhenTheRoomGoesLoopsBeginAgainAsTheyWereLastAskedFor) {
    auto url = Upload("rain");
    CancellationSource past, present;
    Await(control->PlayLocalAudio("Theme", Short, past.Token()));
    // That play has already ended, so its token must not reach the next play of the same entry.
    past.Cancel();
    Enter("A");
    auto theme = control->PlayLocalAudio("Theme", Loop, present.Token());
    // The theme is already playing, so this starts nothing and leaves the loop's options in place;
    // otherwise the theme would not begin again below.
    Forget(control->PlayLocalAudio("Theme", Short));
    Forget(control->PlayAudio(url, "Net", Loop));
    // A thousand loops are still not Endless, so this one is not begun again when the room goes.
    auto ding = control->PlayLocalAudio("Ding", {.loopCount = 1000});

    host.Drop();
    // The caller's task ends with -1 even though the loop itself begins again.
    EXPECT_EQ(Await(theme), -1);
    EXPECT_EQ(Await(ding), -1);
    // Before the drop these are the short theme, the looped theme, the rain and the ding. After it
    // the theme returns under its 1, and the rain, being a URL, gets the new id 4.
    EXPECT_THAT(PlayedIds(), ElementsAre(1, 1, 2, 3, 1, 4));
    EXPECT_TRUE(control->IsPlayAudio(url));
    control->PauseBgm();
    EXPECT_TRUE(Heard(File("Theme")).Paused());
    // The token given for the lost play also stops the one that began in its place.
    present.Cancel();
    EXPECT_THAT(host.audio.Sources(), ElementsAre(url));
}

TEST_F(TRTCControlServiceTest, ATypesVolumeReachesWhatPlaysAndWhatWillAndOutlastsMuting) {
    control->SetAudioTypeVolume("Bgm", 60);
    Forget(control->PlayLocalAudio("Theme", Loop));
    control->SetAudioTypeMute("Sound", true);
    Forget(control->PlayLocalAudio("Ding", Loop));
    auto &theme = Heard(File("Theme")), &ding = Heard(File("Ding"));
    EXPECT_FLOAT_EQ(theme.Volume(), 0.6f);

    control->SetAudioTypeVolume("Sound", 0, 2);
    // The next call replaces this change before a frame has passed, so the theme climbs from 60 to
    // 100 in two seconds and stands at 80 after one.
    control->SetAudioTypeVolume("Bgm", 0, 1);
    control->SetAudioTypeVolume("Bgm", 100, 2);
    StepSeconds(1);
    EXPECT_NEAR(theme.Volume(), 0.8, 0.015);
    // The muted type's change runs on unheard: from 100 to 0 in two seconds it has reached 50,
    // which is what unmuting lets through.
    EXPECT_EQ(ding.Volume(), 0);
    control->SetAudioTypeMute("Sound", false);
    EXPECT_NEAR(ding.Volume(), 0.5, 0.015);

    // Set at once, this ends the climb to 100, so the volume is still 10 after the wait. The
    // sound's change has meanwhile run out at 0.
    control->SetAudioTypeVolume("Bgm", 10);
    StepSeconds(1.1);
    EXPECT_FLOAT_EQ(theme.Volume(), 0.1f);
    EXPECT_EQ(ding.Volume(), 0);
}

TEST_F(TRTCControlServiceTest, OneRemoteVolumeChangesSmoothlyAtATime) {
    control->SetRemoteAudioVolume(6, 20);
    control->SetRemoteAudioVolume(5, 0, 2);
    StepSeconds(1);
    // Takes out the calls made so far, so that the list compared below holds only those of the
    // last change.
    NewCalls();
    control->SetRemoteAudioVolume(6, 22, 1);
    StepSeconds(1.5);
    // User 5 was halfway from 100 to 0 when user 6's smooth change ended that one, so it stays
    // near 50.
    EXPECT_NEAR(host.RemoteVolume(5), 50, 1);
    EXPECT_THAT(NewCalls(), ElementsAre("setRemoteAudioVolume(6, 20)", "setRemoteAudioVolume(6, 21)",
                                        "setRemoteAudioVolume(6, 22)"));
}

TEST_F(TRTCControlServiceTest, ANameIsLookedUpInTheCurrentLanguageThenInTheDefaultOne) {
    struct Case {
        string language, name, file, error;
    };
    // A case without a file expects nothing to play. Falling back to the default language logs an
    // error although the sound plays, while an empty name is turned away without one. The double
    // spaces arise because Log puts a space between pieces that begin with one themselves.
    for (auto& [language, name, file, error] : {
             Case{"ja", "Win", "Languages/ja/Win"},
             Case{"ko", "Ding", "Ding"},
             Case{"en", "Win", "Languages/zh/Win", "language: en  audioName: Win  not find!"},
             Case{"en", "Lose", "", "getLocalDataByAudioName audioName: Lose  not find!"},
             Case{"zh", "", ""},
         }) {
        SCOPED_TRACE(language + " " + name);
        log.Clear();
        Languages::Instance()->SetLang(language);
        auto played = control->PlayLocalSound(name);
        if (file.empty())
            EXPECT_EQ(played.Result(), 0);
        else
            EXPECT_THAT(host.audio.Sources(), ElementsAre(File(file)));
        EXPECT_EQ(log.Errors().size(), error.empty() ? 0u : 1u);
        EXPECT_TRUE(error.empty() || log.Contains(error));
        control->StopAllAudio();
    }
}

TEST_F(TRTCControlServiceTest, WithoutAReadableConfigurationOnlyNamesFail) {
    game->Destroy();
    // The lone brace is not complete JSON, so the next game starts without a list of names.
    Testing::MemoryPackage("Damaged").AddText("AudioConfig", "{").MakeDefault();
    game->Start();
    EXPECT_EQ(control->PlayLocalSound("Ding").Result(), 0);
    // The lookup logs this once; the other one was there before it.
    EXPECT_EQ(log.Count("AudioConfig is null or AudioNameToPathList is null!"), 2);
    EXPECT_EQ(Await(control->PlayAudio(File("Ding"), "Sound", Short)), 0);
}

TEST_F(TRTCControlServiceTest, TheEndOfTheGameCancelsPlaysAndFadesAndRestartsNothing) {
    Enter("A");
    auto theme = control->PlayLocalAudio("Theme", Loop), stopped = control->PlayLocalSound("Ding");
    control->SetAudioTypeVolume("Bgm", 0, 5);
    control->SetRemoteAudioVolume(5, 0, 5);
    // Stopped in the same frame as the game ends, so its -1 has not been delivered yet and the
    // task ends as cancelled instead.
    control->StopLocalAudio("Ding");
    game->Destroy();
    // The context is gone, so the name is not even looked up and no error is logged.
    control->StopLocalAudio("Theme");
    game->Start();
    // Discards the calls made by ending and starting, so a call found later would come from an old
    // fade or loop.
    NewCalls();
    StepSeconds(0.5);
    EXPECT_EQ(theme.Status(), TaskStatus::Cancelled);
    EXPECT_EQ(stopped.Status(), TaskStatus::Cancelled);
    EXPECT_THAT(NewCalls(), IsEmpty());
    EXPECT_THAT(log.Errors(), IsEmpty());
}

} // namespace
} // namespace GameLauncher
