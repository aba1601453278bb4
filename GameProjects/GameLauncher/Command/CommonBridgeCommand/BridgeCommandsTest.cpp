#include "GameLauncher/Command/CommonBridgeCommand/ConvertTextS2TCommand.h"
#include "GameLauncher/Command/CommonBridgeCommand/DeviceCommands.h"
#include "GameLauncher/Command/CommonBridgeCommand/DialogCommands.h"
#include "GameLauncher/Command/CommonBridgeCommand/FileCommands.h"
#include "GameLauncher/Command/CommonBridgeCommand/PracticeCommands.h"
#include "GameLauncher/Command/CommonBridgeCommand/ReportCommands.h"
#include "GameLauncher/Command/CommonBridgeCommand/ScreenCommands.h"
#include "GameLauncher/Command/CommonBridgeCommand/ShareCommands.h"
#include "GameLauncher/Command/CommonBridgeCommand/UserCommands.h"
#include "GameLauncher/Command/CommonGameCommand/HttpCommonCommands.h"
#include "GameLauncher/Command/IMCommand/IMGroupCommands.h"
#include "GameLauncher/Common/Loading/LoadingModel.h"
#include "GameLauncher/Model/GameConfigModel.h"
#include "GameLauncher/Model/GameStartParamsModel.h"
#include "engine/io/Files.h"
#include "engine/testing/Folders.h"
#include "foundation/Lang/Languages.h"
#include "kit/bridge/im/TIMService.h"
#include "kit/net/HttpService.h"
#include "setup/testing/LauncherFixture.h"

using namespace GameLauncher;
using Testing::Await;
using testing::ElementsAre;

namespace {

struct BridgeCommands : LauncherFixture {
    void SetUp() override {
        game = EnterGame();
        world.host.calls.Clear();
    }

    // The return type is the command's own, so a test gets a plain value, a task to wait for or a
    // subscription.
    template <class C, class... A> auto Do(A... arguments) { return game->GetCommand<C>()->Execute(arguments...); }
    // The source, reason and mode are fixed here, and a test below finds them again in the
    // request. The last argument asks for the loading display.
    Task<bool> Follow(int64_t userId) {
        return Do<FollowUserCommand>(User{.userId = userId}, "38", "381", "solo", true);
    }
    // The loading model says that it cannot be closed while something still loads.
    static bool IsLoading() { return !Launcher::Model<LoadingModel>()->IsCanClose(); }
    // Takes the plugin's class out of the registry, so that later calls through it fail as they
    // would without a host.
    void LoseTheHost() { world.host.registry.Remove(StandIns::CommonPlugin::ClassName); }

    // Held by the test, which may add services to the context or destroy it midway.
    Held<BaseContext> game;
};

} // namespace

// The whole list is compared in order, so an extra call fails the test as a lost one does. Fifteen
// commands leave twelve lines: the empty link, the empty report and the iOS audio call leave none.
TEST_F(BridgeCommands, TheHostHearsEachCallWithItsArgumentsAndNothingEmpty) {
    // The fields not set here keep their defaults, which come back below as -1, an empty text and
    // #F2000000.
    Do<OpenWebViewCommand>(WebViewStruct{.url = "https://example.com", .webHalf = true});
    Do<CloseAllWebViewCommand>();
    Do<OpenHyperLinkCommand>("");
    Do<OpenHyperLinkCommand>("YQ==");
    Do<OpenBackpackCommand>(EBackpackPageType::Prop);
    Do<OpenRechargeCommand>();
    Do<OpenUserPanelCommand>("{}");
    Do<UpdateStatusBarTextCommand>(true);
    Do<ShowToastCommand>("hello");
    Do<ShowLoadingCommand>(true);
    Do<ReportBusinessCommand>("");
    Do<ReportBusinessCommand>("{}");
    Do<IosAudioActivityCommand>();
    Do<RealNameAuthCommand>();
    Do<CloseGameToAppCommand>(true, "bye");
    EXPECT_THAT(world.host.calls.Lines(),
                ElementsAre(R"(openWebView("https://example.com", true, -1, "", "#F2000000"))", "closeAllWebView()",
                            R"(openHyperLink("YQ=="))", "openBackpack(6)", "openRecharge()",
                            R"(openUserPanel("{}", false))", "updateStatusBarText(true)", R"(showToast("hello"))",
                            "showLoading(true)", R"(reportBusiness("{}"))", "startRealNameAuth()",
                            R"(closeGame(true, "bye"))"));
    // This also needs a panel source in the entered game's config, for GetSource logs an error
    // without one.
    EXPECT_THAT(log.Errors(), ElementsAre());
}

TEST_F(BridgeCommands, TheHostsAnswersComeBack) {
    world.host.common.isRoomAdmin = true;
    EXPECT_TRUE(Do<GetIsRoomAdminCommand>() && Do<IsRealNameCommand>() && Await(Do<RequestMicPermissionCommand>()));
    EXPECT_EQ(Do<GetUserCommand>().nickname, "Mika");
    EXPECT_EQ(Do<GetUserFollowStatus>(Do<GetUserIdCommand>()), EUserFollowStatus::Self);
    EXPECT_EQ(Do<GetCacheDirCommand>(ECacheDirType::temp), world.host.common.TempFolder());

    // The host remembers the join: the same question gives false before it and true after it.
    EXPECT_FALSE(Await(Do<IsJoinedPracticeCommand>(8)));
    EXPECT_EQ(Await(Do<JoinPracticeCommand>(8, "kind")).errorNo, 8);
    EXPECT_TRUE(Await(Do<IsJoinedPracticeCommand>(8)));
    world.host.common.emotes[3] = "/emotes";
    EXPECT_EQ(Await(Do<GetEmotionResourceCommand>(3, "six.png")).resultFile, "/emotes/six.png");
    // The name leads out of the emote's folder, so the command gives an empty resource and does
    // not ask the host.
    EXPECT_EQ(Await(Do<GetEmotionResourceCommand>(3, "../six.png")).animFile, "");

    // The task is still open when the command returns. The user's no then ends it as a success
    // that holds false, not as a failure.
    auto dialog = Do<ShowDialogCommand>("Sure?", true, "Yes", "No");
    world.host.screen.AnswerDialog(false);
    EXPECT_FALSE(Await(dialog).Value());
}

TEST_F(BridgeCommands, AHostThatIsGoneGivesTheDefaultsAndALogLineEach) {
    LoseTheHost();
    // The first false does not end an \"or\", so both commands run and both log.
    EXPECT_FALSE(Do<GetIsRoomAdminCommand>() || Do<IsRealNameCommand>());
    EXPECT_EQ(Do<GetUserCommand>(), User());
    EXPECT_EQ(Do<GetUserFollowStatus>(5), EUserFollowStatus::Follow);
    EXPECT_EQ(Do<GetCacheDirCommand>(ECacheDirType::file), "");
    Do<OpenRechargeCommand>();
    Do<ShowToastCommand>("hello");
    // One line for each call so far: the two flags, the user, the follow state, the cache folder,
    // the recharge and the toast.
    EXPECT_EQ(log.Errors().size(), 7u);

    // Each of the four has to give false for the next to be run at all, so one wrong true would
    // show.
    EXPECT_FALSE(Await(Do<RequestMicPermissionCommand>()) || Await(Do<IsJoinedPracticeCommand>(8)) ||
                 Await(Do<SaveImageCommand>("png")) || Await(Follow(5)));
    EXPECT_EQ(Await(Do<JoinPracticeCommand>(8, "")).errorNo, -1);
    EXPECT_EQ(Await(Do<ShowDialogCommand>("", true, "", "")).ErrorCode(), -1);
    EXPECT_EQ(Await(Do<GetEmotionResourceCommand>(3, "")).animFile, "");
    // The one command in this test that lets its failure through to the caller instead of giving a
    // default.
    EXPECT_THROW(Await(Do<DownloadFileCommand>("http://example.com/a", "/a")), Error);
    // The failed follow above had put up the loading display, which must not outlive it.
    EXPECT_FALSE(IsLoading());
}

TEST_F(BridgeCommands, AWaitForASilentHostEndsWithTheGameAndALateAnswerIsHarmless) {
    // The host takes the calls but keeps its answers until ReleaseHeld.
    world.host.answers.Inject("*", {.held = true});
    world.host.common.allowsMicrophone = false;
    std::vector<AnyTask> waits{Do<RequestMicPermissionCommand>(), Do<SaveImageCommand>("png"), Follow(5)};
    // The game may end only after all three questions have reached the host, or there would be no
    // late answers to test.
    ASSERT_TRUE(Testing::StepUntil([&] { return world.host.answers.HeldCount() == 3; }));
    EXPECT_TRUE(IsLoading());
    game->Destroy();
    // The waits end with the context, while the host still holds its answers.
    EXPECT_TRUE(std::ranges::all_of(waits, &AnyTask::Finished));
    EXPECT_FALSE(IsLoading());
    world.host.answers.ReleaseHeld();
    Testing::StepFrames(2);
    // The microphone's late answer is a refusal, and it must not bring up a toast once the game is
    // gone.
    EXPECT_EQ(world.host.screen.Toast().Value(), "");
}

TEST_F(BridgeCommands, VibrationFollowsTheDurationElseTheLevel) {
    // Level 7 lasts as long as level 3. Level 0 comes with the default duration of -1, so it is
    // logged and does not reach the host.
    for (int level : {1, 2, 3, 7, 0}) Do<SetVibrateCommand>(level);
    // A duration of 0 or more wins over the level, so this gives 50 although level 0 alone is an
    // error.
    Do<SetVibrateCommand>(0, 50);
    EXPECT_THAT(world.host.calls.Lines(), ElementsAre("setVibrate(10L)", "setVibrate(100L)", "setVibrate(200L)",
                                                      "setVibrate(200L)", "setVibrate(50L)"));
    EXPECT_EQ(log.Count("levelId Or duration error"), 1);
}

TEST_F(BridgeCommands, OnlyTraditionalLanguagesConvertText) {
    for (std::string language : {"zh", "en", "ja", "ko", "zh-tw", "zh-hk"}) {
        Languages::Instance()->SetLang(language);
        // Of the six languages only zh-tw and zh-hk have a hyphen, which serves here as the mark
        // of a traditional one.
        EXPECT_EQ(Do<ConvertTextS2TCommand>("乐"), language.contains('-') ? "樂" : "乐") << language;
    }
    // Unchanged text would not show whether the host was asked in vain; the count does.
    EXPECT_EQ(world.host.calls.Count("convertTextS2T"), 2);
}

TEST_F(BridgeCommands, PicturesReachTheHostWholeAndItsRefusalCounts) {
    // The length is given because a zero follows the first four bytes, and the string would end
    // there without it.
    std::string picture("\x89PNG\0\xFF", 6);
    // Adds up three bools: 3 means that each command succeeded, 0 that none did.
    auto sendAll = [&](std::string bytes) {
        return Await(Do<SaveImageCommand>(bytes)) + Await(Do<ShareImageCommand>(bytes)) +
               Await(Do<ShareRecordImageCommand>(bytes, "play", "link", "text"));
    };
    EXPECT_EQ(sendAll(""), 0);
    EXPECT_THAT(world.host.calls.Lines(), ElementsAre());
    EXPECT_EQ(sendAll(picture), 3);
    // The picture went to the host as base64 and must lie in the album byte for byte, zero
    // included.
    EXPECT_EQ(Files::Read(Files::List(world.host.common.AlbumFolder()).at(0)), picture);
    world.host.common.allowsAlbum = world.host.common.shares = false;
    EXPECT_EQ(sendAll(picture), 0);
}

TEST_F(BridgeCommands, FilesComeThroughTheHostAndPicturesWaitForItsPage) {
    Testing::TempFolder folder;
    auto url = world.cdn.http.Address("/a.png");
    world.cdn.http.Serve("/a.png", "bytes");
    EXPECT_TRUE(Await(Do<DownloadFileCommand>(url, folder / "a.png")));
    // Nothing is served at this address. The host can be asked and reports no success, so the
    // result is false and not a throw.
    EXPECT_FALSE(Await(Do<DownloadFileCommand>(url + "x", folder / "b.png")));

    Launcher::Model<GameStartParamsModel>()->SetIsOstrelPageCreated(false);
    auto picture = Do<LoadImageFromUrlCommand>(url);
    // Some frames pass without the page, to show that the request waits in the scheduler. Once the
    // page is there the same task gets its bytes.
    Testing::StepFrames(5);
    EXPECT_EQ(world.host.calls.Count("loadImageFromUrl"), 0);
    Launcher::Model<GameStartParamsModel>()->SetIsOstrelPageCreated(true);
    EXPECT_EQ(Await(picture), "bytes");
}

TEST_F(BridgeCommands, FollowingGoesThroughTheHostOrStraightToTheServer) {
    EXPECT_TRUE(Await(Follow(5)));
    EXPECT_TRUE(Await(Do<FollowUsersCommand>(std::vector<User>{{.userId = 6}, {.userId = 7}}, "38", "381", "solo")));
    EXPECT_EQ(Do<GetUserFollowStatus>(7), EUserFollowStatus::Follow);
    // First the server's reply is damaged, then the host's answer is dropped. Both follows still
    // count, as the command asks the host for the follow state when it gets no yes.
    world.server.replies.Inject("/api/user/follows", {.damaged = true}, 1);
    EXPECT_TRUE(Await(Follow(10)));
    world.host.answers.Inject("followUser", {.dropped = true}, 1);
    EXPECT_TRUE(Await(Follow(11)));

    Launcher::Model<GameConfigModel>()->SetGameConfig({.IsBridge = false});
    // The config decides which way the command takes, and the service's flag how its request
    // travels, so both are switched.
    Launcher::Service<HttpService>()->SetIsBridge(false);
    auto follow = Follow(8);
    EXPECT_TRUE(IsLoading());
    EXPECT_TRUE(Await(follow));
    auto request = world.server.Requests().back();
    EXPECT_FALSE(request.throughHost || IsLoading());
    // The names and their order are those of the POST in FollowUserCommand, filled with the values
    // from Follow.
    EXPECT_EQ(Url::WriteQuery(request.parameters), "targetUserId=8&playMode=solo&source=38&reasonType=381");

    // The lost answers above may have left errors, and the check below is about the server's
    // refusal alone.
    log.Clear();
    world.server.Fail("/api/user/follows", {1001, "Blocked"});
    EXPECT_FALSE(Await(Follow(9)));
    EXPECT_THAT(log.Errors(), ElementsAre());
    Do<RegisterHttpCommonCommand>();
    // On the direct way a failed request is the end of it: the host's follow state is not asked,
    // and the result is false.
    world.host.SetOnline(false);
    EXPECT_FALSE(Await(Follow(9)));
}

TEST_F(BridgeCommands, AnUnknownGameStillOpensTheUserPanel) {
    // No EGameName is called Chess, so GetSource logs that and gives an empty source, with which
    // the panel still opens.
    Launcher::Model<GameStartParamsModel>()->SetGameStartParams({{"Chess"}, 5});
    Do<OpenUserPanelCommand>("{}");
    EXPECT_EQ(log.Count("change EGameName failed!"), 1);
    EXPECT_EQ(world.host.calls.Count("openUserPanel"), 1);
}

TEST_F(BridgeCommands, ListenersFollowTheHostsOperationBar) {
    std::vector<bool> heard;
    // The first false is heard on subscribing, the true on showing the bar. The last change comes
    // after Dispose and is not heard.
    auto listening = Do<ShowAppOperateChangedCommand>([&](bool shown) { heard.push_back(shown); });
    Do<ShowAppOperateCommand>(true, false);
    listening.Dispose();
    Do<ShowAppOperateCommand>(false, false);
    EXPECT_THAT(heard, ElementsAre(false, true));
}

// Stands in for a callback that the host takes and lets go of without an answer.
struct DroppedCallback {
    static constexpr auto Interface = "com.zv.libostrel.callback.IPluginCallback";
    std::shared_ptr<HostProxy> proxy;
};

TEST_F(BridgeCommands, AFatalErrorClosesTheGameAfterItsDialogOrWithoutOne) {
    auto fatal = Do<AppErrorShowDialogCommand>("Lost", "OK");
    EXPECT_EQ(world.host.screen.Dialog().Value(), (StandIns::HostDialog{"Lost", "OK", "", false}));
    // The game has to stay open until the user has answered.
    EXPECT_EQ(world.host.calls.Count("closeGame"), 0);
    world.host.screen.AnswerDialog(true);
    Await(fatal);
    EXPECT_EQ(world.host.calls.Count("closeGame"), 1);

    // A reference, so the changes below act on the registry itself. With closeGame as the only
    // method left the dialog cannot be shown, and the game closes all the same.
    auto& methods = world.host.registry.Statics(StandIns::CommonPlugin::ClassName);
    methods = {};
    methods.Add("closeGame", [](bool, std::string) {});
    Await(Do<AppErrorShowDialogCommand>("Lost", "OK"));
    EXPECT_EQ(world.host.calls.Count("closeGame"), 2);

    // Now the dialog can be called, but its callback is dropped at once. The wait must end even so
    // and close the game a third time.
    methods.Add("showDialog", [](bool, std::string, std::string, std::string, DroppedCallback) {});
    Await(Do<AppErrorShowDialogCommand>("Lost", "OK"));
    EXPECT_EQ(world.host.calls.Count("closeGame"), 3);
}

TEST_F(BridgeCommands, GroupsAreJoinedAndLeftThroughTheContextsOwnService) {
    // The context has no service yet, which the commands report in their result instead of
    // throwing.
    EXPECT_EQ(Await(Do<JoinIMGroupCommand>("room")).desc, "未找到TIMService！");
    EXPECT_EQ(Await(Do<QuitIMGroupCommand>("room")).code, -1);

    game->AddService<Kesto::Kit::TIM::TIMService>();
    EXPECT_EQ(Await(Do<JoinIMGroupCommand>("room")).code, 0);
    EXPECT_TRUE(world.host.messages.IsInGroup("room"));
    world.host.messages.refuses = true;
    // A refusal comes back as a code other than 0 and also leaves a line in the log.
    EXPECT_NE(Await(Do<QuitIMGroupCommand>("room")).code, 0);
    EXPECT_EQ(log.Count("QuitIMGroup failed:"), 1);
}
