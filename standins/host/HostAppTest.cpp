#include "engine/core/Strings.h"
#include "engine/interop/HostObject.h"
#include "engine/io/Encoding.h"
#include "engine/io/Files.h"
#include "engine/render/Screen.h"
#include "engine/testing/Folders.h"
#include "engine/testing/LogCapture.h"
#include "engine/testing/Stepping.h"
#include "standins/World.h"
#include "standins/host/HostCommands.h"
#include <gmock/gmock.h>
#include <thread>

namespace StandIns {
namespace {

using namespace Testing;
using namespace testing;
using std::string;

// Plays the game layer: everything that the host says to it becomes a line in `heard`.
class HostAppTest : public Test {
protected:
    std::shared_ptr<HostProxy> Proxy(const string& interface) {
        return HostProxy::Create("com.zv.libostrel.callback." + interface);
    }
    template <class... A> std::shared_ptr<HostProxy> Hear(std::shared_ptr<HostProxy> proxy, const string& method) {
        proxy->On(method, [this, method](A... values) {
            heard.push_back(Join({method, HostValue(values).Describe()...}, " "));
        });
        return proxy;
    }
    template <class... A> std::shared_ptr<HostProxy> Callback(const string& method) {
        return Hear<A...>(Proxy("IPluginCallback"), method);
    }
    std::vector<string> Take() {
        StepFrames(1);
        return std::exchange(heard, {});
    }
    string Next() {
        EXPECT_TRUE(StepUntil([&] { return !heard.empty(); }));
        return Join(std::exchange(heard, {}), "; ");
    }

    std::shared_ptr<HostProxy> Initialise() {
        auto listener = Proxy("IAppToOstrelMessage");
        listener->On("onStartGame", [this](string game, int language, string, string given, string, string, string) {
            heard.push_back("start " + game + " " + std::to_string(language));
            token = given;
        });
        Hear<string>(Hear<int64_t>(listener, "onNotifyGoldChange"), "onCloseGame");
        Hear(Hear(listener, "onOstrelPageCreated"), "onBackPressed");
        common.Call("initialize", listener);
        common.Call("changeState", 1, "");
        return listener;
    }
    string Request(const char* method, const char* parameters) {
        auto callback = Hear<int, string>(Callback<string, int64_t>("onRequestSuccessResult"), "onRequestFailedResult");
        common.Call("request", method, "/echo", parameters, "", "", true, callback);
        return Next();
    }
    HostObject Member(const char* group) {
        HostObject plugin(MessagePlugin::ClassName);
        auto listener = Hear<string>(Proxy("IAppToOstrelIMListener"), "onReceivedIMMessage");
        for (auto method : {"onJoinRoomSucceed", "onJoinRoomFailed", "onDisconnected"}) Hear(listener, method);
        plugin.Call("initialize", listener);
        plugin.Call("joinRoom", group, false, "");
        return plugin;
    }
    void Play(int id, const string& source, int loops, int64_t start = 0, int64_t end = 0) {
        auto callback =
            Hear<int, int>(Hear<int>(Proxy("IOstrelToAppTrtcCallback"), "onAudioStarted"), "onAudioComplete");
        voice.Call("playAudio", id, source, loops, 50, false, start, end, false, callback);
    }

    std::vector<string> heard;
    string token;
    World world;
    HostApp& host = world.host;
    HostClass common{CommonPlugin::ClassName};
    HostObject voice{VoicePlugin::ClassName};
    string oneSecond = AudioClip(std::vector<int16_t>(8000), 1, 8000).Encode(AudioFormat::Wav);
};

TEST_F(HostAppTest, AStartWaitsForTheGameLayerAndAnnouncesThePageOnce) {
    host.language.Set(HostLanguage::Korean);
    host.StartGame("Tovrin");
    StepSeconds(1);
    Initialise();
    EXPECT_THAT(Take(), ElementsAre("start Tovrin 5", "onOstrelPageCreated"));
    EXPECT_EQ(world.server.accounts.UserOf(token), world.settings.user.userId);
    StepSeconds(0.3);
    common.Call("changeState", 2, "Tovrin");
    EXPECT_THAT(Take(), IsEmpty());

    common.Call("closeGame", true, "It broke");
    StepSeconds(1);
    EXPECT_THAT(Take(), IsEmpty());
    host.screen.AnswerDialog(true);
    EXPECT_THAT(Take(), ElementsAre("onCloseGame \"Tovrin\""));
}

TEST_F(HostAppTest, IsStrictAndRecordsWithoutCredentials) {
    EXPECT_THROW(common.Call("setVibrate", 5), HostError);
    EXPECT_THROW(common.Call<string>("getCacheDir", "other"), HostError);
    EXPECT_THAT(host.calls.TakeNewLines(), SizeIs(2));
    common.Call("setVibrate", int64_t(5));
    voice.Call("initAudioModule", 1, "signature", "secret", "{}", Proxy("IOstrelToAppTrtcCallback"));
    EXPECT_THAT(host.calls.TakeNewLines(),
                ElementsAre("setVibrate(5L)", "initAudioModule(1, ***, ***, \"{}\", <IOstrelToAppTrtcCallback>)"));
}

TEST_F(HostAppTest, AnswersFromAnotherThreadAtOnceTwiceOrNever) {
    auto ask = [&] { common.Call("requestMicPermission", Callback<bool>("onMicPermissionResult")); };
    ask();
    EXPECT_THAT(heard, IsEmpty());
    EXPECT_THAT(Take(), SizeIs(1));

    host.answers.SetAtOnce(true);
    host.answers.Inject("requestMicPermission", {.repeats = 1}, 1);
    ask();
    EXPECT_THAT(std::exchange(heard, {}), SizeIs(2));
    host.answers.Inject("onMicPermissionResult", {.held = true});
    ask();
    EXPECT_THAT(Take(), IsEmpty());
}

TEST_F(HostAppTest, RequestsGoToTheGameServerAndComeBackUnwrapped) {
    for (auto method : {"GET", "DELETE"}) {
        world.server.On(method, "/echo", [](const ApiRequest& request) { return request.parameters; });
        EXPECT_THAT(Request(method, R"({"b":"歌 &=","a":""})"),
                    StartsWith(R"(onRequestSuccessResult "{"b":"歌 &=","a":""}" 1)"));
        world.server.accounts.ExpireTokens();
    }
    world.server.Fail("/echo", ApiError(453007, "over"));
    EXPECT_EQ(Request("GET", ""), "onRequestFailedResult 453007 \"over\"");
    world.server.http.Inject("/echo", {.instead = ServerReply{"<html>", 502}}, 1);
    EXPECT_THAT(Request("GET", ""), StartsWith("onRequestFailedResult 502"));
    world.server.http.Inject("/echo", {.instead = ServerReply{R"({"errno":"x","Data":{}})"}}, 1);
    EXPECT_THAT(Request("GET", ""), StartsWith("onRequestFailedResult -4"));
    host.SetOnline(false);
    EXPECT_THAT(Request("GET", ""), StartsWith("onRequestFailedResult 3"));
}

TEST_F(HostAppTest, FollowsThroughTheServer) {
    common.Call("followUsers", R"([{"userId":5},{"userId":6}])", "s", "r", "m", Callback<bool>("onFollowResult"));
    EXPECT_EQ(Next(), "onFollowResult true");
    for (auto [id, status] : {std::pair{"6", 1}, {"7", 0}, {"10001", 2}})
        EXPECT_EQ(common.Call<int>("getFollowStatus", id), status);
}

TEST_F(HostAppTest, DownloadsAppearWholeOrNotAtAll) {
    TempFolder folder;
    auto url = world.cdn.Upload("a.png", "picture");
    world.cdn.http.Inject("*", {.cutAfter = 3}, 1);
    for (bool done : {false, true}) {
        common.Call("downloadFile", url, folder / "new/a.png", Callback<bool, string>("onDownloadResult"));
        EXPECT_THAT(Next(), HasSubstr(done ? "true" : "false"));
        EXPECT_THAT(Files::List(folder / "new"), SizeIs(done));
    }
    EXPECT_EQ(Files::Read(folder / "new/a.png"), "picture");
    common.Call("loadImageFromUrl", url, Callback<string>("onLoadImageResult"));
    EXPECT_THAT(Next(), HasSubstr(ToBase64("picture")));
}

TEST_F(HostAppTest, TheBackKeyClosesWhatLiesOnTop) {
    Initialise();
    common.Call("openRecharge");
    for (bool cancelable : {true, false})
        common.Call("showDialog", cancelable, "Sure?", "Yes", "No", Callback<bool>("onShowDialogResult"));
    host.PressBack();
    host.PressBack();
    host.screen.AnswerDialog(true);
    host.PressBack();
    EXPECT_THAT(host.screen.Pages(), IsEmpty());
    host.PressBack();
    EXPECT_THAT(Take(), ElementsAre("onShowDialogResult false", "onShowDialogResult true", "onBackPressed"));

    common.Call("showToast", common.Call<string>("convertTextS2T", "开始游戏 1"));
    EXPECT_EQ(host.screen.Toast().Value(), "開始遊戲 1");
    StepSeconds(HostScreen::ToastSeconds + 0.1);
    EXPECT_EQ(host.screen.Toast().Value(), "");
}

TEST_F(HostAppTest, MessagesReachOnlyMembersThatAreOnLine) {
    auto old = Member("a"), member = Member("b");
    old.Call("release");
    EXPECT_THAT(Take(), ElementsAre("onJoinRoomSucceed", "onJoinRoomSucceed"));

    auto callback =
        Hear<int, string>(Hear(Proxy("IOstrelToAppIMCallback"), "onSendMessageSucceed"), "onSendMessageFailed");
    world.server.rooms.SendText("a", "for the old one");
    for (auto group : {"b", "a"}) member.Call("sendMessage", group, "hello", true, callback);
    EXPECT_THAT(Take(), ElementsAre("onSendMessageSucceed", "onReceivedIMMessage \"hello\"",
                                    StartsWith("onSendMessageFailed")));

    host.SetOnline(false);
    world.server.rooms.SendText("b", "lost");
    member.Call("joinRoom", "c", false, "");
    EXPECT_THAT(Take(), ElementsAre("onDisconnected", "onJoinRoomFailed"));
}

TEST_F(HostAppTest, TheVoiceRoomConnectsOnlyAfterItsModule) {
    voice.Call("initialize", Hear<string, int>(Proxy("IAppToOstrelTrtcListener"), "onRtcConnectStatusChanged"));
    EXPECT_THROW(voice.Call("connect", "r", true), HostError);
    voice.Call("initAudioModule", 1, "signature", "", "", Hear(Proxy("IOstrelToAppTrtcCallback"), "onInitialSucceed"));
    voice.Call("connect", "r", true);
    EXPECT_TRUE(voice.Call<bool>("sendCustomCmdMsg", 1, "x"));
    voice.Call("disconnect");
    EXPECT_FALSE(voice.Call<bool>("sendCustomCmdMsg", 1, "x"));
    EXPECT_THAT(Take(), ElementsAre("onInitialSucceed", EndsWith("\"r\" 1"), EndsWith("\"r\" 2"), EndsWith("\"r\" 0")));
}

TEST_F(HostAppTest, APlayEndsExactlyAfterItsRangeAndLoops) {
    auto url = world.cdn.Upload("song.wav", oneSecond);
    Play(1, url, 1, 200, 700);
    voice.Call("pauseAudio", 1);
    EXPECT_EQ(Next(), "onAudioStarted 1");
    StepSeconds(2);
    EXPECT_FLOAT_EQ(host.voice.audio.Find(url)->Volume(), 0.5);

    voice.Call("resumeAudio", 1);
    StepSeconds(0.97);
    EXPECT_THAT(heard, IsEmpty());
    StepSeconds(0.05);
    EXPECT_THAT(heard, ElementsAre("onAudioComplete 1 0"));
}

TEST_F(HostAppTest, EveryPlayEndsOnce) {
    LogCapture log;
    TempFolder folder;
    Play(1, folder / "song.wav", 0);
    EXPECT_EQ(Next(), "onAudioComplete 1 -2");

    Files::Write(folder / "song.wav", oneSecond);
    Play(2, folder / "song.wav", 0);
    Play(2, folder / "song.wav", INT_MAX);
    EXPECT_TRUE(StepUntil([&] { return heard.size() == 2; }));
    StepSeconds(5);
    voice.Call("stopAudio", 2);
    voice.Call("stopAudio", 2);
    EXPECT_THAT(Take(), ElementsAre("onAudioComplete 2 -1", "onAudioStarted 2", "onAudioComplete 2 -1"));
}

TEST_F(HostAppTest, RecognitionAndScoringFollowTheScript) {
    auto listener =
        Hear<string, string, int, int, string, int64_t, string>(Proxy("IAppToOstrelTrtcListener"), "onRealtimeDetect");
    Hear<bool, string, string, string, string, int, int, int, int64_t, string>(listener, "onSingingSingerWorksStopped");
    voice.Call("initialize", Hear<int, string, int, string>(listener, "onMidiScoreStopped"));
    host.voice.listening.recognise = [](auto&) { return "la"; };
    host.voice.listening.score = [](const Scoring& scoring) { return Score{scoring.snippetId + 1, "hm"}; };

    voice.Call("startAcrRecognition", "r", "p", 1, 2, "song", int64_t(500), true);
    frame.Step(0.6);
    voice.Call("stopAcrRecognition");
    voice.Call("startMidiRecognition", 94, "midi", true);
    voice.Call("stopMidiRecognition");
    StepSeconds(2);
    EXPECT_THAT(heard, ElementsAre(R"(onRealtimeDetect "r" "p" 1 2 "song" 600L "la")",
                                   EndsWith(R"("r" "p" 1 10001 2 600L "la")"), EndsWith(R"(snippet-94.wav" 95 "hm")")));
}

TEST_F(HostAppTest, ARunningGameIsToldItsAreaAndWhenAPageCoversIt) {
    Hear<bool, bool>(Hear<int, int, int, int>(Initialise(), "onChangeOstrelShowArea"), "onNotifyOstrelActive");
    host.StartGame("Tovrin");
    Take();
    common.Call("changeState", 2, "Tovrin");
    Screen::SetSafeInsets({0, 90, 0, 30});
    EXPECT_THAT(Take(), ElementsAre("onChangeOstrelShowArea 0 0 750 1624", "onChangeOstrelShowArea 0 90 750 1504"));

    host.pages.OpenQuickLines([this](string, string group) { heard.push_back(group); });
    EXPECT_TRUE(host.screen.PressRow(0));
    EXPECT_FALSE(host.screen.PressRow(0));
    EXPECT_THAT(Take(), ElementsAre("greet"));

    auto watching = host.pages.linkOpening.Subscribe(
        [this](auto& link, HostPage& page) { page.onClosed = [this, link] { heard.push_back("left " + link); }; });
    common.Call("openHyperLink", ToBase64("ostrel://charts"));
    common.Call("openRecharge");
    host.screen.PressRow(2);
    host.PressBack();
    RunHostCommand(host, {"focus", "off", "camera"});
    host.SetFocus(true);
    EXPECT_THAT(Take(), ElementsAre("onNotifyOstrelActive false false", "onNotifyGoldChange 400L",
                                    "onNotifyOstrelActive false true", "onNotifyOstrelActive false false"));
    host.PressBack();
    EXPECT_THAT(Take(), ElementsAre("left ostrel://charts", "onNotifyOstrelActive true false"));
}

TEST_F(HostAppTest, APageStaysWhenItsGameClosesAndGoesWhenTheNextStarts) {
    Initialise();
    host.StartGame("Quillmarsh");
    common.Call("openHyperLink", ToBase64("ostrel://charts"));
    host.CloseGame();
    EXPECT_TRUE(host.screen.Covered().Value());
    host.StartGame("Tovrin");
    EXPECT_THAT(host.screen.Pages(), IsEmpty());
}

TEST_F(HostAppTest, AMessageToTheUserNeedsNoGroupAndAFollowUpWaitsForItsReply) {
    auto member = Member("room");
    Take();
    world.server.On("GET", "/echo", [this](const ApiRequest&) {
        world.server.followUps.AfterReply(0.5, [this] { world.server.rooms.SendToUser("FOUND", {}); }).Detach();
        world.server.followUps.AfterReply(0.5, [this] { world.server.rooms.SendToUser("CALLED_OFF", {}); }).Dispose();
    });
    world.server.http.Inject("/echo", {.held = true});
    common.Call("request", "GET", "/echo", "", "", "", true, Callback<string, int64_t>("onRequestSuccessResult"));
    ASSERT_TRUE(StepUntil([&] { return world.server.http.HeldCount() == 1; }));
    StepSeconds(2);
    EXPECT_THAT(Take(), IsEmpty());
    world.server.http.ReleaseHeld();
    EXPECT_THAT(Next(), StartsWith("onRequestSuccessResult"));
    world.situations.Run({"message", "FOUND", "twice"});
    StepSeconds(0.6);
    EXPECT_THAT(Take(), ElementsAre(HasSubstr("FOUND"), HasSubstr("FOUND")));
}

TEST_F(HostAppTest, AMoodChangesWhenAndHowThingsComeButNotWhatTheySay) {
    auto member = Member("room");
    Take();
    world.server.On("GET", "/echo", [this](const ApiRequest&) -> Json {
        world.server.followUps.AfterReply(0.5, [this] { world.server.rooms.SendToUser("FOUND", {}); }).Detach();
        return Json::Object{{"text", ""}, {"list", Json::Array{Json::Object{{"number", 0}}}}, {"map", Json::Object()}};
    });
    auto ask = [this] {
        common.Call("request", "GET", "/echo", "", "", "", true, Callback<string, int64_t>("onRequestSuccessResult"));
    };
    for (auto words : {"mood hasty", "mood sparse"}) world.situations.Run(SplitWords(words));
    ask();
    EXPECT_THAT(Next(), HasSubstr("FOUND"));
    EXPECT_THAT(Next(), AnyOf(HasSubstr(R"({"list":[{"number":0}]})"),
                              HasSubstr(R"({"text":null,"list":[{"number":0}],"map":null})")));

    for (auto words : {"mood none", "late /echo 3"}) world.situations.Run(SplitWords(words));
    ask();
    EXPECT_THAT(Next(), HasSubstr("FOUND"));
    StepSeconds(2);
    EXPECT_THAT(Take(), IsEmpty());
    EXPECT_THAT(Next(), HasSubstr(R"("text":"")"));
}

TEST_F(HostAppTest, ASilentHostKeepsSomeCallbacksOfTheChosenCalls) {
    world.situations.Run(SplitWords("mood silent 1 requestMicPermission"));
    std::vector<std::weak_ptr<HostProxy>> callbacks;
    auto ask = [&](const char* call, const char* answer) {
        auto callback = Callback<bool>(answer);
        common.Call(call, callback);
        callbacks.push_back(callback);
    };
    for (int i = 0; i < 20; ++i) {
        ask("requestMicPermission", "onMicPermissionResult");
        ask("requestAlbumPermission", "onAlbumPermissionResult");
    }
    StepSeconds(100);
    EXPECT_EQ(std::ranges::count(heard, "onAlbumPermissionResult true"), 20);
    int kept = std::ranges::count_if(callbacks, [](auto& callback) { return !callback.expired(); });
    EXPECT_THAT(kept, AllOf(Gt(0), Lt(20)));
    EXPECT_EQ(heard.size(), 40 - kept);
}

TEST_F(HostAppTest, SomebodyInTheVoiceRoomSpeaksWhileTheirSoundPlays) {
    auto url = world.cdn.Upload("take.wav", oneSecond);
    auto& others = host.voice.others;
    EXPECT_FALSE(others.Play(7, url));
    voice.Call("initialize", Hear<int, bool, bool>(Proxy("IAppToOstrelTrtcListener"), "onUserSpeakingStatusChanged"));
    voice.Call("initAudioModule", 1, "signature", "", "{}", Proxy("IOstrelToAppTrtcCallback"));
    voice.Call("connect", "room", false);

    others.Play(7, url, {.repeats = Playback::Endless});
    EXPECT_EQ(Next(), "onUserSpeakingStatusChanged 7 true true");
    voice.Call("setRemoteAudioVolume", 7, 25);
    EXPECT_EQ(others.Find(url)->Volume(), 0.25f);
    others.SetPaused(7, true);
    others.SetPaused(7, false);
    voice.Call("disconnect");
    EXPECT_THAT(Take(), ElementsAre(EndsWith("false"), EndsWith("true"), EndsWith("false")));
    EXPECT_FALSE(others.Find(url));
}

TEST_F(HostAppTest, InTheBackgroundWhatPlaysGoesOnUnheard) {
    TempFolder folder;
    auto early = folder / "early.wav", late = folder / "late.wav";
    for (auto& path : {early, late}) Files::Write(path, oneSecond);
    auto volume = [this](auto& source) { return host.voice.audio.Find(source)->Volume(); };
    Play(1, early, INT_MAX);
    EXPECT_EQ(Next(), "onAudioStarted 1");
    host.SetFocus(false);
    EXPECT_EQ(volume(early), 0);
    Play(2, late, 0);
    EXPECT_EQ(Next(), "onAudioStarted 2");
    voice.Call("setAudioVolume", 2, 80);
    EXPECT_EQ(volume(late), 0);
    EXPECT_EQ(Next(), "onAudioComplete 2 0");
    voice.Call("setAudioVolume", 1, 80);
    host.SetFocus(true);
    EXPECT_EQ(volume(early), 0.8f);
}

TEST_F(HostAppTest, IsPlayedByWords) {
    Initialise();
    host.announcesPage = false;
    for (auto line : {"language en", "start Tovrin", "onNotifyGoldChange 5000000000", "close"})
        RunHostCommand(host, SplitWords(line));
    EXPECT_THAT(Take(), ElementsAre("start Tovrin 2", "onNotifyGoldChange 5000000000L", "onCloseGame \"Tovrin\""));

    for (auto [line, complaint] : {std::pair{"focus", "focus on|off"},
                                   {"onNotifyGoldChange x", "not a long"},
                                   {"answer yes", "no dialog"},
                                   {"dance", "start, "},
                                   {"", "start, "}})
        EXPECT_THAT([&] { RunHostCommand(host, SplitWords(line)); }, ThrowsMessage<Error>(HasSubstr(complaint)));
}

TEST(WorldTest, MayEndInTheMiddleOfEverything) {
    std::optional<World> world(std::in_place);
    HostClass common(CommonPlugin::ClassName);
    HostObject voice(VoicePlugin::ClassName);
    bool refused = false;
    auto callback = HostProxy::Create("com.zv.libostrel.callback.IOstrelToAppTrtcCallback");
    callback->On("onAudioStarted", [lastWords = std::make_shared<Subscription>([&] {
                                        LogCapture log;
                                        refused = !Guard([&] { voice.Call("stopAudio", 1); });
                                    })](int) {});

    world->cdn.http.Inject("*", {.held = true});
    voice.Call("playAudio", 1, world->cdn.Upload("a", "b"), 0, 100, false, int64_t(0), int64_t(0), false,
               std::move(callback));
    EXPECT_TRUE(StepUntil([&] { return world->cdn.http.HeldCount() == 1; }));
    common.Call("request", "GET", "/a", "", "", "", true,
                HostProxy::Create("com.zv.libostrel.callback.IPluginCallback"));
    common.Call("showToast", "bye");
    world->host.StartGame("Tovrin");
    while (world->server.http.Count() == 0) std::this_thread::yield();

    world.reset();
    StepSeconds(3);
    EXPECT_TRUE(refused);
}

} // namespace
} // namespace StandIns
