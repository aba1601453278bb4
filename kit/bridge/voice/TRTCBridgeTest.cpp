#include "kit/bridge/voice/TRTCBridge.h"
#include "engine/core/Format.h"
#include "engine/interop/HostProxy.h"
#include "engine/interop/HostRegistry.h"
#include "engine/media/AudioClip.h"
#include "engine/testing/LogCapture.h"
#include "engine/testing/Stepping.h"
#include "kit/bridge/voice/Humming.h"
#include "standins/World.h"
#include <gmock/gmock.h>

namespace Kesto::Kit::TRTCBridge {
namespace {

using std::string;
using testing::ElementsAre;

// A host that takes any call and says only what the test makes it say.
struct PuppetHost : HostRuntime {
    struct Plugin : HostTarget {
        std::vector<string> calls;
        std::shared_ptr<HostProxy> listener, callback;

        HostValue Call(std::string_view method, const HostValues& arguments, std::string_view) override {
            calls.emplace_back(method);
            // Both proxy interfaces have "callback" in their names. The one from "initialize" is
            // kept as the listener; any other replaces `callback`, so a test answers the latest
            // call that brought one.
            if (!arguments.empty() && arguments.back().TypeName().contains("callback"))
                (method == "initialize" ? listener : callback) = arguments.back().As<std::shared_ptr<HostProxy>>();
            return {};
        }
    };

    // Class and object lookups give the same plug-in, so a single list holds the calls in order.
    std::shared_ptr<Plugin> plugin = std::make_shared<Plugin>();
    std::shared_ptr<HostTarget> FindClass(const string&) override { return plugin; }
    std::shared_ptr<HostTarget> NewObject(const string&) override { return plugin; }
};

// The order of the members matters: the puppet is installed before Create looks for the plug-in,
// and the bridge is destroyed before the puppet is taken away.
struct VoiceRoom : testing::Test {
    Testing::LogCapture log;
    PuppetHost puppet;
    Subscription installed = puppet.Install();
    PuppetHost::Plugin& host = *puppet.plugin;
    Held<TRTCBridge> bridge = TRTCBridge::Create();
    std::vector<string> heard;

    // Also serves callbacks that take a bool, which is then written as 0 or 1.
    auto Note(string what) {
        return [this, what](int code) { heard.push_back(Format("{} {}", what, code)); };
    }
    void Enter(TRTCBridge::Done done) { bridge->EenterTRTC("room", "sig", 1, std::move(done), "", ""); }
    void Status(int status) { host.listener->Invoke("onRtcConnectStatusChanged", {"room", status}); }
};

TEST_F(VoiceRoom, TheAudioModuleIsStartedUntilItHasSucceededOnce) {
    Enter(Note("first"));
    host.callback->Invoke("onInitialFailed");
    Status(0);
    // The first try failed, so this one sends "initAudioModule" again. Its callback enters once
    // more from inside the status report.
    Enter([this](int code) { Note("second")(code), Enter(Note("third")); });
    host.callback->Invoke("onInitialRepeat");
    // A repeated answer must not connect a second time.
    host.callback->Invoke("onInitialRepeat");
    // Status 1 ends nothing. The first 2 ends the second enter, whose callback starts the third;
    // that goes straight to "connect" and is ended by the next 2. The last 2 finds nobody waiting.
    for (int status : {1, 2, 2, 2}) Status(status);
    EXPECT_THAT(heard, ElementsAre("first -1", "second 0", "third 0"));
    EXPECT_THAT(host.calls, ElementsAre("initialize", "initAudioModule", "initAudioModule", "connect", "connect"));
    EXPECT_EQ(bridge->GetStatus(), TRTCStatus::Connected);
}

TEST_F(VoiceRoom, LosingTheConnectionEndsTheEnterThenTheLeaveWhateverTheyRaise) {
    bridge->TrtcStatusChanged = Note("status");
    // The error must keep neither the leave nor the status from being told.
    Enter([this](int code) { Note("enter")(code), throw Error("broken"); });
    bridge->ExitTRTC(Note("leave"));
    Status(0);
    // Enter and leave have both ended by now, so this report reaches the status slot alone.
    Status(0);
    EXPECT_THAT(heard, ElementsAre("enter -1", "leave 0", "status 0", "status 0"));
}

TEST_F(VoiceRoom, TheFormerRoomsFarewellEndsItsOwnLeaveAndNothingElse) {
    Enter(nullptr);
    host.callback->Invoke("onInitialSucceed");
    Status(2);
    bridge->ExitTRTC(Note("leave"));
    bridge->EenterTRTC("next", "sig", 1, Note("enter next"), "", "");
    // Names "room", which became the former room when "next" was asked for. It ends the leave from
    // "room" but does not fail the enter of "next".
    Status(0);
    bridge->ExitTRTC(Note("leave next"));
    // The same farewell again, now with a leave from "next" pending, which it must not end.
    Status(0);
    EXPECT_THAT(heard, ElementsAre("leave 0"));
}

TEST_F(VoiceRoom, BadArgumentsNeverReachTheHost) {
    bridge->EenterTRTC("", "", 1, Note("room"), "", "");
    bridge->EenterTRTC("room", "", 1, nullptr, "", "");
    bridge->StartPlayAudio("", 1, 0, 100, false, false, 0, 0, Note("play"));
    bridge->PreloadAudios("");
    EXPECT_THAT(heard, ElementsAre("room -1", "play -1"));
    // One error for each call: the first has two empty arguments but is refused at the room.
    EXPECT_EQ(log.Errors().size(), 4u);
    EXPECT_THAT(host.calls, ElementsAre("initialize"));
}

TEST_F(VoiceRoom, RecognitionResultsReachTheTwoNewestTurnsAndTheStopIsToldOnce) {
    for (int turn : {1, 2, 3}) {
        auto note = [this, turn](int64_t, const string& song) { Note(song)(turn); };
        bridge->StartAcrRecognition({"room", "play", 5, turn}, "", 1000, true, note);
    }
    // Turn 1 was pushed out by turn 3 and stays silent. Turn 3 reports twice and is heard twice,
    // as a result does not use up its callback.
    for (int turn : {1, 2, 3, 3})
        host.listener->Invoke("onRealtimeDetect", {"room", "play", 5, turn, "any", int64_t(9), "song"});
    bridge->StopAcrRecognition([this](const SingerWorks& works) {
        EXPECT_TRUE((works.turn == SingingTurn{"room", "play", 5, 3}));
        Note(works.audioFile)(works.singerId);
    });
    for (int singer : {40, 41}) {
        host.listener->Invoke("onSingingSingerWorksStopped",
                              {true, "file", "record", "room", "play", 5, singer, 3, int64_t(9), "song"});
    }
    EXPECT_THAT(heard, ElementsAre("song 2", "song 3", "song 3", "file 40"));
}

TEST_F(VoiceRoom, ASnippetTakesTwoScoresAndAPlayingEndsOnce) {
    bridge->StartMidiRecognition(8, true, "midi", [this](int, auto&, int score, auto&) { Note("score")(score); });
    // Snippet 9 was never started, so its score goes nowhere.
    host.listener->Invoke("onMidiScoreStopped", {9, "file", 1, ""});
    for (int score : {70, 80, 90}) host.listener->Invoke("onMidiScoreStopped", {8, "file", score, ""});
    bridge->StartPlayAudio("song", 7, 0, 100, false, false, 0, -1, Note("play"));
    for (int code : {3, 4}) host.callback->Invoke("onAudioComplete", {7, code});
    EXPECT_THAT(heard, ElementsAre("score 70", "score 80", "play 3"));
}

TEST_F(VoiceRoom, TheBridgeMayGoInsideACallbackAndTheHostMayTalkOn) {
    bridge->SetOpen(true, 0, Note("microphone"));
    bridge->TrtcStatusChanged = Note("status");
    // Takes the fixture's reference away and disposes while the report is still being handled.
    // WhileOpen holds the bridge until the handler returns.
    bridge->ExitTRTC([this](int) { std::exchange(bridge, nullptr)->Dispose(); });
    Status(0);
    // From here on the bridge is gone, and its weak references no longer lock.
    Status(2);
    host.callback->Invoke("onEnableMicrophone", {true});
    EXPECT_THAT(heard, ElementsAre());
    // Dispose and the destructor have both run, yet "release" was sent once.
    EXPECT_THAT(host.calls, ElementsAre("initialize", "enableMicrophone", "disconnect", "release"));
}

TEST(VoiceRoomOfTheHost, UnderstandsEveryCallOfAnEveningsSinging) {
    Testing::LogCapture log;
    StandIns::World world;
    auto& room = world.host.voice;
    auto bridge = TRTCBridge::Create();
    std::vector<string> heard;
    // Steps the world until the text has been heard at least once; order and repetition are not
    // checked here.
    auto expect = [&](const string& next) {
        EXPECT_TRUE(Testing::StepUntil([&] { return std::ranges::count(heard, next) > 0; })) << next;
    };
    auto note = [&](string what) { return [&, what](int code) { heard.push_back(Format("{} {}", what, code)); }; };

    bridge->EenterTRTC("room", "secret-sig", 1400, note("entered"), "{}", "{}");
    expect("entered 0");
    bridge->SetOpen(true, 0, note("microphone"));
    bridge->StartLocalAudio();
    bridge->SetRemoteAudioVolume(5, 40);
    expect("microphone 1");
    EXPECT_TRUE(room.MicrophoneOn() && room.Publishing() && room.RemoteVolume(5) == 40);
    EXPECT_TRUE(bridge->SendCustomCmdMsg(1, "hello"));

    bridge->OnRemoteUserEnterRoom = [&](const string&, int user) { note("joined")(user); };
    bridge->TrtcUserSpeakingStatusChanged = [&](int user, bool, bool) { note("speaks")(user); };
    bridge->OnReceivedCustomCmdMsg = [&](int id, int64_t, const string& data) { note(data)(id); };
    bridge->OnRemoteUserLeaveRoom = [&](const string&, int, int reason) { note("left")(reason); };
    *bridge->OnPlayingBgm = note("music");
    room.UserEnters(5);
    room.UserSpeaks(5, true);
    room.UserSends(2, "bravo");
    room.UserLeaves(5, 3);
    room.Tell("pauseBGM");
    room.Tell("resumeBGM");
    for (auto event : {"joined 5", "speaks 5", "bravo 2", "left 3", "music 0", "music 1"}) expect(event);

    auto song = world.cdn.Upload("song.wav", AudioClip(std::vector<int16_t>(800), 1, 8000).Encode(AudioFormat::Wav));
    bridge->PreloadAudios(Json(Json::Array{song}).Write());
    bridge->StartPlayAudio(song, 7, 0, 100, true, false, 0, 50, note("played"));
    bridge->PauseAudio(7);
    bridge->SetAudioVolume(7, 50);
    bridge->ResumeAudio(7);
    expect("played 0");
    // The playing has already ended, so this checks that a late stop raises no error.
    bridge->StopPlayAudio(7);
    bridge->DeletePreloadAudios();

    bridge->StartAcrRecognition({"room", "play", 1, 2}, "song", 10, true, [&](int64_t, auto& song) { note(song)(0); });
    expect("song 0");
    bridge->StopAcrRecognition([&](const SingerWorks& works) { note("turn")(works.turn.singerTurn); });
    expect("turn 2");
    bridge->StartMidiRecognition(8, true, "midi", [&](int, auto&, int score, auto&) { note("score")(score); });
    bridge->StopMidiRecognition();
    expect("score 80");

    bridge->StopLocalAudio();
    bridge->ExitTRTC(note("gone"));
    expect("gone 0");
    bridge->Dispose();
    bridge->Dispose();
    // Two calls of Dispose make one "release".
    EXPECT_EQ(world.host.calls.Count("release"), 1);
    EXPECT_THAT(log.Errors(), ElementsAre());
    EXPECT_FALSE(log.Contains("secret-sig"));
}

TEST(Humming, NamesTheSongItsArtistsAndItsAlbum) {
    EXPECT_EQ((HummingOne{"A", "zh", {{"B"}, {"C"}}, {"D"}}).ToString(), "A-B,C(D)");
    // The separators stay even when there is no artist and no album.
    EXPECT_EQ((HummingOne{"A"}).ToString(), "A-()");
}

} // namespace
} // namespace Kesto::Kit::TRTCBridge
