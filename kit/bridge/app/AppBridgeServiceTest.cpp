#include "kit/bridge/app/AppBridgeService.h"
#include "engine/core/Format.h"
#include "engine/io/Encoding.h"
#include "engine/io/SystemClock.h"
#include "engine/testing/LogCapture.h"
#include "engine/testing/Stepping.h"
#include "foundation/TimeHelper.h"
#include "framework/mvs/Contexts.h"
#include "standins/World.h"
#include <gmock/gmock.h>

namespace Kesto::Kit::AppBridge {
namespace {

using namespace Engine::Testing;
using std::string;
using testing::ElementsAre;
using testing::IsEmpty;

struct Launcher : BaseContext {};

// The last parameter of an intercepted host method. The interface name has to be the one
// AndroidBridgeCallback creates its proxy with.
struct PluginCallback {
    static constexpr auto Interface = "com.zv.libostrel.callback.IPluginCallback";
    std::shared_ptr<HostProxy> proxy;
};

struct Bridge : testing::Test {
    LogCapture log;
    StandIns::World world;
    StandIns::HostApp& host = world.host;
    Held<AppBridgeService> bridge = std::make_shared<AppBridgeService>();
    std::vector<string> heard;

    Bridge() {
        Contexts::Start<Launcher>(true)->AddService(bridge);
        bridge->ChangeState(EOstrelState::Initialized, "");
        // Starting the service and changing the state call the host too. Without this the tests
        // could not compare the complete list of calls.
        host.calls.Clear();
    }

    // Makes the host keep its answer to a call, and gives the test the callback to answer with.
    template <class... A> std::shared_ptr<HostProxy>& Intercept(const char* method) {
        // A... are the types of the arguments before the callback and have to be spelled out, such
        // as <int> for isJoinedPractice.
        host.registry.Statics(StandIns::CommonPlugin::ClassName).Add(method, [this](A..., PluginCallback callback) {
            intercepted = callback.proxy;
        });
        // A reference to the member, so a test that keeps it sees the newest callback after each
        // further call.
        return intercepted;
    }
    std::shared_ptr<HostProxy> intercepted;
};

TEST_F(Bridge, TheHostUnderstandsEveryPlainCall) {
    bridge->SetAppCurrentGame("Tovrin");
    bridge->OpenWebView("https://example.com");
    bridge->CloseAllWebView();
    bridge->OpenHyperLink("bGluaw==");
    bridge->OpenRecharge();
    // Prop is the seventh enumerator, counted from 0, hence openBackpack(6) below.
    bridge->OpenBackpack(EBackpackPageType::Prop);
    // The two sources must not show up in the recorded call, which has only the JSON and the flag.
    bridge->OpenUserPanel("{}", "38", "zorvik", true);
    bridge->SetVibrate(-1);
    bridge->ShowToast("hi");
    bridge->ShowLoading(true);
    bridge->ShowAppOperate(true, false);
    bridge->UpdateStatusBarText(true);
    bridge->RealNameAuth();
    bridge->CloseAllDialogs();
    bridge->ReportCairnel("{}");
    bridge->ReportBusiness("b");
    bridge->CloseGame();
    // Compares the full list in order, so an extra, missing or swapped call fails the test, as
    // does a changed default argument.
    EXPECT_THAT(host.calls.Lines(),
                ElementsAre(R"(checkCurrentGameResult("Tovrin"))",
                            R"(openWebView("https://example.com", false, -1, "", "#F2000000"))", "closeAllWebView()",
                            R"(openHyperLink("bGluaw=="))", "openRecharge()", "openBackpack(6)",
                            R"(openUserPanel("{}", true))", "setVibrate(-1L)", R"(showToast("hi"))",
                            "showLoading(true)", "showAppOperate(true, false)", "updateStatusBarText(true)",
                            "startRealNameAuth()", "closeAllDialogs()", R"(reportInfo("{}"))", R"(reportBusiness("b"))",
                            R"(closeGame(false, ""))"));
    EXPECT_TRUE(bridge->IsShowAppOperate().Value());
    EXPECT_THAT(log.Errors(), IsEmpty());
}

TEST_F(Bridge, TheHostAnswersEveryQuestion) {
    host.language.Set(StandIns::HostLanguage::ChineseHongKong);
    world.server.accounts.Block(world.settings.user.userId, 7000000001);
    EXPECT_EQ(bridge->GetLanguage(), "zh-hk");
    EXPECT_EQ(bridge->GetToken(), host.requests.Token());
    EXPECT_EQ(bridge->GetEnvironment(), "TEST");
    EXPECT_EQ(bridge->GetCacheDir(ECacheDirType::temp), host.common.TempFolder());
    EXPECT_EQ(bridge->GetUserData().nickname, world.settings.user.nickname);
    EXPECT_EQ(bridge->GetUserFollowStatus(7000000001), EUserFollowStatus::Black);
    EXPECT_EQ(bridge->ConvertTextS2T("乐"), "樂");
    EXPECT_TRUE(bridge->IsRealName() && bridge->CheckResVersion("", "", false) && !bridge->GetIsRoomAdmin());
}

TEST_F(Bridge, AnswersComeFromAnotherThreadOrAtOnceAndMayComeTwice) {
    auto picture = ToBase64("picture");
    host.common.emotes[1] = "emotes";
    // Answers are sent a second time, which must neither change a finished task nor log an error.
    host.answers.Inject("*", {.repeats = 1});
    for (bool atOnce : {false, true}) {
        host.answers.SetAtOnce(atOnce);
        auto permission = bridge->RequestMicPermission();
        // Right after the call the task has ended only if the host answered inside it; otherwise
        // the answer is still on its way.
        EXPECT_EQ(permission.Finished(), atOnce);
        EXPECT_TRUE(Await(permission) && Await(bridge->RequestAlbumPermission()));
        // Both give the host's message, so the joined text is empty only if both succeeded.
        EXPECT_EQ(Await(bridge->SaveImage(picture)) + Await(bridge->ShareImage(picture)), "");
        EXPECT_TRUE(Await(bridge->ShareRecordImage(picture, "play", "", "")) &&
                    Await(bridge->SharePostcard(3)).success);
        EXPECT_EQ(Await(bridge->LoadImageFromUrl(world.cdn.Upload("a.png", "picture"))), "picture");
        EXPECT_EQ(Await(bridge->GetEmotionResource(1, "win.png")).resultFile, "emotes/win.png");
        EXPECT_TRUE(
            Await(bridge->FollowUser(R"({"userId":5})", FollowSource::Zorvik, FollowReasonType::ZorvikSave, "")));
        EXPECT_TRUE(
            Await(bridge->FollowUsers(R"([{"userId":6}])", FollowSource::Tovrin, FollowReasonType::Tovrin, "")));
        // After a success errorNo holds the id of the joined snippet.
        EXPECT_EQ(Await(bridge->JoinPractice(12)).errorNo, 12);
        EXPECT_TRUE(Await(bridge->IsJoinedPractice(12)));

        auto dialog = bridge->ShowDialog("Leave?", true, "Yes", "No");
        EXPECT_TRUE((host.screen.Dialog().Value() == StandIns::HostDialog{"Leave?", "Yes", "No", true}));
        // Nobody answers a dialog by itself, so the test plays the user before it waits for the
        // task.
        host.screen.AnswerDialog(true);
        EXPECT_TRUE(Await(dialog));
    }
    EXPECT_THAT(log.Errors(), IsEmpty());
}

TEST_F(Bridge, EmptyArgumentsAreAnsweredWithoutTheHost) {
    bridge->ShowToast("");
    bridge->ReportCairnel("");
    bridge->OpenHyperLink("");
    bridge->OpenUserPanel("");
    // Result is read without waiting, which works because these tasks are finished when they are
    // returned.
    EXPECT_FALSE(bridge->FollowUser("", "", "", "").Result() || bridge->FollowUsers("", "", "", "").Result() ||
                 bridge->ShareRecordImage("", "", "", "").Result());
    EXPECT_EQ(bridge->LoadImageFromUrl("").Result() + bridge->ConvertTextS2T(""), "");
    EXPECT_THAT(host.calls.Lines(), IsEmpty());
    // One each from ShowToast, OpenHyperLink, OpenUserPanel, FollowUser, FollowUsers and
    // ShareRecordImage. OpenUserPanel stops at the missing user and so does not complain about its
    // sources. ReportCairnel, LoadImageFromUrl and ConvertTextS2T stay silent.
    EXPECT_EQ(log.Count("is null or empty!"), 6);
}

TEST_F(Bridge, OddAnswersAreNotTakenAtTheirWord) {
    auto& callback = Intercept<int>("isJoinedPractice");
    auto joined = bridge->IsJoinedPractice(7);
    // An answer that the call did not ask for has no handler and leaves the task open.
    callback->Invoke("onMicPermissionResult", {true});
    EXPECT_FALSE(joined.Finished());
    // The wrong snippet settles the task as false; the right one after it comes too late to change
    // that.
    callback->Invoke("onGetPracticeStatusResult", {8, true});
    callback->Invoke("onGetPracticeStatusResult", {7, true});
    EXPECT_FALSE(joined.Result());

    Intercept<int, string>("getEmotionResource");
    auto emote = bridge->GetEmotionResource(1, "");
    // Neither answer has an animation, so the first is held back and the second is taken.
    callback->Invoke("onEmotionResourceReceived", {"", "early"});
    callback->Invoke("onEmotionResourceReceived", {"", "final"});
    EXPECT_EQ(emote.Result().resultFile, "final");

    Intercept<string>("loadImageFromUrl");
    auto image = bridge->LoadImageFromUrl("https://example.com/a.png");
    // The text cannot be decoded, and the error has to reach the caller through the task.
    callback->Invoke("onLoadImageResult", {"not*base64"});
    EXPECT_THROW(image.Result(), Error);
}

TEST_F(Bridge, ARequestsRoundTripIgnoresTheWallClockAndAFailureNeedsNoNumber) {
    constexpr int64_t ServerTime = 1'900'000'000'000;
    auto& callback = Intercept<string, string, string, string, string, bool>("request");
    // With the clock frozen, time passes only through Advance and the sums below are exact.
    SystemClock::Freeze();
    auto reply = bridge->HttpRequest("GET", "/time");
    SystemClock::Advance(2);
    // Sets the wall clock back an hour during the request. A round trip measured with it would
    // come out negative.
    SystemClock::SetUnixMilliseconds(SystemClock::UnixMilliseconds() - 3'600'000);
    callback->Invoke("onRequestSuccessResult", {"{}", ServerTime});
    EXPECT_TRUE(reply.Result().success);
    // The round trip took 2000 ms. Half of it, 1000 ms, is added for the way back from the server.
    EXPECT_EQ(TimeHelper::TimestampMs(), ServerTime + 1000);

    reply = bridge->HttpRequest("GET", "/time");
    // Error number 0 must not be read as success; only the success flag decides.
    callback->Invoke("onRequestFailedResult", {0, "No reason"});
    EXPECT_FALSE(reply.Result().success);
}

TEST_F(Bridge, ACallThatCannotBeAnsweredDoesNotLeaveItsCallerWaiting) {
    // The host lets go of the callback without an answer, which cancels the task.
    host.answers.Inject("requestMicPermission", {.dropped = true});
    EXPECT_THROW(Await(bridge->RequestMicPermission()), CancelledError);

    // Without the plug-in class no call can be made. A call with a task logs this and fails the
    // task, while a plain call raises the error directly.
    host.registry.Remove(StandIns::CommonPlugin::ClassName);
    EXPECT_THROW(bridge->ShareImage("x").Result(), HostError);
    EXPECT_EQ(log.Count("ShareImage Failed:"), 1);
    EXPECT_THROW(bridge->ShowAppOperate(true, true), HostError);
    // Still the false from OnStart, since the call failed before the property was set.
    EXPECT_FALSE(bridge->IsShowAppOperate().Value());
}

TEST_F(Bridge, TheHostsEventsReachWhoeverHoldsTheSlotWhenTheyArrive) {
    auto note = [this](string what) { return [=, this] { heard.push_back(what); }; };
    bridge->RegisterLobbyListener(
        [&](const StartGameRequest& start) {
            EXPECT_EQ(start.token, host.requests.Token());
            heard.push_back(Format("{} {} {} {}", start.gameName, start.language, start.environment, start.extraJson));
        },
        [&](const string& game) { heard.push_back("close " + game); },
        [&](bool active, bool) { heard.push_back(active ? "front" : "back"); });
    bridge->RegisterOnNoticeOstrelPageCreated(note("page"));
    bridge->RegisterOnAndroidAppAreaClicked(note("area"));
    bridge->RegisterOnRefreshHomePage(note("refresh"));
    bridge->RegisterOnAndroidBackPressed(note("replaced"));
    // Throws on purpose: the error has to end up in the log, and the events after it must still
    // arrive.
    bridge->RegisterAppGoldChange([](int64_t coin) { throw Error(Format("gold {}", coin)); });
    auto area = bridge->OnChangeOstrelShowAreaEvent.Subscribe(
        [&](int x, int y, int width, int height) { heard.push_back(Format("{} {} {} {}", x, y, width, height)); });

    host.announcesPage = false;
    host.language.Set(StandIns::HostLanguage::English);
    host.StartGame("Zorvik", "{}");
    // Too large for 32 bits, so a coin count cut down to an int would show in the log.
    host.Tell("onNotifyGoldChange", {int64_t(5000000000)});
    // The service has no handler for onCheckCurrentGame, so it adds nothing to what is heard.
    for (auto event : {"onCheckCurrentGame", "onOstrelPageCreated", "onAppAreaClicked", "refreshHomePage"})
        host.Tell(event);
    host.Tell("onChangeOstrelShowArea", {1, 2, 3, 4});
    // The handler is replaced after the key press but before the frames run. The slot is read when
    // the event is handled, so "key" is heard and "replaced" is not.
    host.PressBack();
    bridge->RegisterOnAndroidBackPressed(note("key"));
    host.SetFocus(false);
    host.CloseGame();
    // The waiting events are handled while the frames are stepped; until then nothing has been
    // heard.
    StepFrames(2);
    EXPECT_THAT(heard,
                ElementsAre("Zorvik en TEST {}", "page", "area", "refresh", "1 2 3 4", "key", "back", "close Zorvik"));
    EXPECT_EQ(log.Count("gold 5000000000"), 1);
}

TEST_F(Bridge, TheUserMayLeaveForAnotherRoomUnlessTheGameObjects) {
    host.answers.SetAtOnce(true);
    // No predicate is registered yet, so room "a" is allowed; the one registered next refuses room
    // "b".
    host.AskToEnterOtherRoom("a");
    bridge->RegisterOnIsCanJumpToOtherRoom([] { return false; });
    host.AskToEnterOtherRoom("b");
    EXPECT_THAT(host.calls.Lines(), ElementsAre(R"(jumpToOtherRoom(true, "a"))", R"(jumpToOtherRoom(false, "b"))"));
}

} // namespace
} // namespace Kesto::Kit::AppBridge
