#include "engine/interop/HostProxy.h"
#include "engine/io/Files.h"
#include "engine/media/AudioClip.h"
#include "engine/media/Pictures.h"
#include "engine/render/Texture.h"
#include "engine/testing/Folders.h"
#include "engine/testing/LogCapture.h"
#include "engine/testing/Stepping.h"
#include "foundation/TimeHelper.h"
#include "framework/mvs/Contexts.h"
#include "kit/net/DownloadFileProvider.h"
#include "kit/net/HttpService.h"
#include "kit/scheduler/AndroidRequestSchedulerService.h"
#include "standins/World.h"
#include <gmock/gmock.h>

namespace Kesto::Kit::Net {
namespace {

using namespace Engine::Testing;
using AndroidRequestScheduler::AndroidRequestSchedulerService;
using AppBridge::AppBridgeService;
using AppBridge::EOstrelState;
using StandIns::ApiRequest;
using std::string;
using testing::IsEmpty;

// Commands are registered by type, so a test has no instance to ask. They leave their findings in
// this context instead.
struct Counting : BaseContext {
    int successes = 0;
    string refusedRoom;
};

struct CountSuccess : HttpSuccessCommand {
    void ExecuteCore(int64_t) override { ++Context().As<Counting>()->successes; }
};

struct GameOver : HttpErrorCommand {
    bool ExecuteCore(int, const string&, const Json&, const HttpParams& params) override {
        Context().As<Counting>()->refusedRoom = params.ValueOr("roomId");
        // True marks the error as dealt with: the caller then gets HttpOperationCanceledException
        // instead of the server's error.
        return true;
    }
};

// What the server made of a request, sent back so that a test can compare it with what was asked.
struct Echo {
    string method;
    int64_t userId = 0;
    UrlParameters parameters;
    FIELDS(method, userId, parameters)
};

// The launcher's three services in a running game, before the stand-in host and game server.
struct InAGame : testing::Test {
    LogCapture log;
    StandIns::World world;
    // Declared before the services, so that both properties outlive the scheduler that is
    // registered with them.
    Property<EOstrelState> state{EOstrelState::StartGame};
    Property<bool> page{true};
    Held<Counting> launcher = Contexts::Start<Counting>(true);
    Held<AppBridgeService> bridge = std::make_shared<AppBridgeService>();
    Held<HttpService> http = std::make_shared<HttpService>();

    InAGame() {
        KestoEnv::Configure({.Key_Test = world.settings.testKey,
                             .testHosts = {{KestoEnv::EProjectName::Tarsel, world.server.Address()}}});
        launcher->AddService(bridge);
        launcher->AddService(http);
        launcher->AddService<AndroidRequestSchedulerService>();
        launcher->GetService<AndroidRequestSchedulerService>()->Register(state, page);
        http->SetAuthorizeToken(bridge->GetToken());
        http->SetUserId(world.settings.user.userId);
        http->SetIsBridge(true);
        http->RegisterSuccessCommand<CountSuccess>();
        for (auto method : {"GET", "POST", "PATCH", "DELETE"})
            world.server.On(method, "/echo",
                            [](const ApiRequest& r) { return Echo{r.method, r.userId, r.parameters}; });
    }
};

struct EitherRoad : InAGame, testing::WithParamInterface<bool> {
    // Runs after the fixture's constructor, so this choice overrides the bridge road set there.
    EitherRoad() { http->SetIsBridge(GetParam()); }
};
INSTANTIATE_TEST_SUITE_P(, EitherRoad, testing::Bool(),
                         [](auto& info) { return info.param ? "ThroughHost" : "Direct"; });

TEST_P(EitherRoad, EveryVerbCarriesAwkwardParametersIntact) {
    // Holds characters with a meaning of their own in a query, text outside ASCII, a number too
    // large for 32 bits and an empty value. Each must arrive unchanged on both roads.
    HttpParams params{{"userName", "a&b=#歌 +%20|"}, {"userid", -7000000001}, {"id2", ""}, {"id", 5}};
    int64_t user = world.settings.user.userId;
    EXPECT_EQ(Await(http->GET<Echo>("/echo", params)), (Echo{"GET", user, params}));
    EXPECT_EQ(Await(http->POST<Echo>("/echo", params)), (Echo{"POST", user, params}));
    EXPECT_EQ(Await(http->PATCH<Echo>("/echo", params)), (Echo{"PATCH", user, params}));
    EXPECT_EQ(Await(http->DELETE<Echo>("/echo", params)), (Echo{"DELETE", user, params}));
    // No parameters must arrive as an empty object.
    EXPECT_EQ(Await(http->POST<Json>("/echo"))["parameters"].Write(), "{}");
    EXPECT_EQ(launcher->successes, 5);
    EXPECT_EQ(world.server.Requests().back().throughHost, GetParam());
    EXPECT_THAT(log.Entries(), IsEmpty());
}

TEST_P(EitherRoad, AReplyCorrectsTheClockAndARenewedTokenIsUsed) {
    // An hour in milliseconds. After one reply the game's clock must be within a minute of the
    // server's.
    world.server.SetClockLead(3'600'000);
    world.server.accounts.ExpireTokens();
    http->SetAuthorizeToken(world.server.accounts.NewToken(world.settings.user.userId));
    world.server.RenewToken();
    auto before = http->AuthorizeToken();
    Await(http->GET("/echo"));
    EXPECT_NEAR(TimeHelper::TimestampMs(), world.server.Now(), 60'000);
    Await(http->GET("/echo", {{"a", 1}}));
    // On the direct road the service takes over the renewed token; through the host it keeps the
    // one it had.
    EXPECT_EQ(http->AuthorizeToken() == before, GetParam());
}

TEST_P(EitherRoad, AServersErrorGoesToItsCommandOrElseToTheCaller) {
    // Fails two requests: one before the command is registered, whose error reaches the caller,
    // and one after.
    world.server.Fail("/echo", {453007, "Game over"}, 2);
    EXPECT_THAT([&] { Await(http->GET("/echo")); }, testing::Throws<HttpRequestException>(testing::Property(
                                                        &HttpRequestException::ToString, "453007 Game over")));
    http->RegisterCommonErrorCommand<GameOver>({453007});
    EXPECT_THROW(Await(http->GET("/echo", {{"roomId", 77}})), HttpOperationCanceledException);
    // The command sees the parameters of the failed request, with the number 77 as text.
    EXPECT_EQ(launcher->refusedRoom, "77");
    EXPECT_EQ(launcher->successes, 0);
}

TEST_P(EitherRoad, ARequestMayBeOvertakenOrDoubledOnTheWire) {
    auto& wire = world.server.http;
    wire.Inject("/echo", {.held = true}, 1);
    auto first = http->POST<Echo>("/echo", {{"n", 1}});
    // Waits until the first request is held, so that the next fault can only meet the second.
    ASSERT_TRUE(StepUntil([&] { return wire.HeldCount() == 1; }));
    wire.Inject("/echo", {.repeats = 1}, 1);
    EXPECT_EQ(Await(http->POST<Echo>("/echo", {{"n", 2}})).parameters.ValueOr("n"), "2");
    EXPECT_FALSE(first.Finished());
    wire.ReleaseHeld();
    EXPECT_EQ(Await(first).parameters.ValueOr("n"), "1");
    // The held request arrives once and the doubled one twice, which makes three; each still
    // counts as one success.
    EXPECT_EQ(world.server.Requests().size(), 3u);
    EXPECT_EQ(launcher->successes, 2);
}

TEST_P(EitherRoad, AFailureShowsNeitherTokenNorSignatureNorKey) {
    // A reply cut short, a gateway's page, unfinished JSON that holds the token, and a path the
    // server does not know. The third checks that an error about a bad reply does not quote it.
    std::pair<ServerFault, int> cases[] = {
        {{.cutAfter = 20}, HttpErrno::NoNetwork},
        {{.instead = ServerReply{"<html>", 502}}, 502},
        {{.instead = ServerReply{R"({"authorizeToken":")" + http->AuthorizeToken()}}, HttpErrno::BadReply},
        {{}, StandIns::ApiError::NotFound},
    };
    string shown;
    for (auto& [fault, expected] : cases) {
        world.server.http.Inject("/unknown", fault, 1);
        try {
            Await(http->GET("/unknown", {{"a", 1}}));
            ADD_FAILURE() << expected;
        } catch (const HttpRequestException& error) {
            EXPECT_EQ(error.Errno(), expected);
            // Only the last case is an answer from the game server itself; the others count as
            // unanswered.
            EXPECT_EQ(CommonResult<>(Failure(error)).IsUnanswered(), expected != StandIns::ApiError::NotFound);
            shown += error.ToString();
        }
    }
    // Errors, log entries and the recorded host calls are searched together for the secrets of
    // each request that was sent.
    for (auto& entry : log.Entries()) shown += entry.text;
    for (auto& line : world.host.calls.Lines()) shown += line;
    for (auto& sent : world.server.http.Requests())
        for (auto& secret :
             {sent.Header("authorize-token"), Url::ReadQuery(sent.query).ValueOr("_sign"), world.settings.testKey})
            EXPECT_FALSE(shown.contains(secret)) << shown;
}

using ThroughTheHost = InAGame;

TEST_F(ThroughTheHost, TheHostIsHandedTheBarePathAndUnsignedTexts) {
    Await(http->GET("/echo", {{"z", 1}, {"a", "b c"}}));
    Await(http->POST("/echo", {}, {}, {.header = {{"x-extra", "1"}}, .host = world.server.Address()}));
    Await(http->GET("/echo"));
    auto handed = [&](int index) {
        auto arguments = world.host.calls.Calls("request").at(index).arguments;
        // The last argument is the callback proxy, which has no expected value to compare with.
        arguments.pop_back();
        return arguments;
    };
    // The parameters keep the order they were given in, and their values are plain texts: 1
    // becomes "1", and the space in "b c" is not escaped. No signature has been added.
    EXPECT_EQ(handed(0), (HostValues{"GET", "/echo", R"({"z":"1","a":"b c"})", "", "", true}));
    EXPECT_EQ(handed(1), (HostValues{"POST", "/echo", "{}", R"({"x-extra":"1"})", world.server.Address(), true}));
    // A GET without parameters hands over an empty text, while the POST above hands over an empty
    // object.
    EXPECT_EQ(handed(2), (HostValues{"GET", "/echo", "", "", "", true}));
}

TEST_F(ThroughTheHost, TheHostsNullIsNoRecord) {
    world.host.answers.Inject("request", {.dropped = true});
    auto answering = world.host.registry.Calling().Subscribe([](auto& call) {
        if (call.method != "request") return;
        auto callback = call.arguments.back().template As<std::shared_ptr<HostProxy>>();
        callback->Invoke("onRequestSuccessResult", {"null", int64_t(0)});
    });
    // The same null is a bad reply where a record is required, an empty optional where it may be
    // missing, and no error where no result is asked for.
    EXPECT_THAT([&] { Await(http->GET<Echo>("/echo")); }, testing::Throws<HttpRequestException>(testing::Property(
                                                              &HttpRequestException::Errno, HttpErrno::BadReply)));
    EXPECT_FALSE(Await(http->GET<std::optional<Echo>>("/echo")));
    EXPECT_NO_THROW(Await(http->GET("/echo")));
}

TEST_F(ThroughTheHost, AHostThatAnswersTwiceWronglyOrNeverHarmsNobody) {
    auto& answers = world.host.answers;
    answers.Inject("request", {.repeats = 1}, 1);
    Await(http->GET("/echo"));
    answers.Inject("request", {.damaged = true}, 1);
    EXPECT_THROW(Await(http->GET("/echo")), HttpRequestException);
    EXPECT_TRUE(log.Contains("GET /echo failed"));
    // The damaged answer was rightly logged; cleared so that the last check covers just what
    // follows.
    log.Clear();

    answers.Inject("request", {.dropped = true}, 1);
    EXPECT_THROW(Await(http->GET("/echo")), HttpRequestException);

    // Holds exactly two answers, so the third request below gets through while both are waiting.
    answers.Inject("request", {.held = true}, 2);
    CancellationSource caller;
    auto abandoned = http->GET("/echo", {}, caller.Token());
    auto forgotten = http->GET("/echo");
    ASSERT_TRUE(StepUntil([&] { return answers.HeldCount() == 2; }));
    Await(http->GET("/echo"));
    // One request is cancelled by its caller, the other by the closing of the game.
    caller.Cancel();
    EXPECT_EQ(abandoned.Status(), TaskStatus::Cancelled);
    state.Set(EOstrelState::CloseGame);
    EXPECT_EQ(forgotten.Status(), TaskStatus::Cancelled);

    answers.ReleaseHeld();
    StepFrames(3);
    // The successes are the doubled answer and the third request. The two late answers add
    // nothing.
    EXPECT_EQ(launcher->successes, 2);
    EXPECT_THAT(log.Errors(), IsEmpty());
}

TEST_F(ThroughTheHost, AThousandRequestsDuringAFlappingPageEachEndOnce) {
    constexpr int Count = 1000, AtATime = 50;
    world.host.answers.Inject("request", {.repeats = 1});
    std::vector<int> endings(Count);
    // The service comes in as a parameter and not as a capture, because a coroutine keeps its
    // parameters in its frame, while captures would live in the lambda.
    auto ask = [](this auto, Held<HttpService> http, int number, int* ending) -> Task<> {
        auto echo = co_await http->POST<Echo>("/echo", {{"n", number}});
        EXPECT_EQ(echo.parameters.ValueOr("n"), std::to_string(number));
        ++*ending;
    };

    for (int number = 0; number < Count; ++number) {
        Forget(ask(http, number, &endings[number]));
        if (number % 13 == 0) page.Set(!page.Value());
        if (number % 5 == 0) StepFrames(1);
        // Goes on unless a batch is full. At number 49 the page is shown again, and the test waits
        // for more than 49 successes, that is for all 50.
        if ((number + 1) % AtATime) continue;
        page.Set(true);
        ASSERT_TRUE(StepUntil([&] { return launcher->successes > number; }, 120));
    }
    StepFrames(10);
    EXPECT_EQ(endings, std::vector<int>(Count, 1));
    EXPECT_EQ(launcher->successes, Count);
    // More calls than requests: the changing page made some be asked again, yet each ended exactly
    // once.
    EXPECT_GT(world.host.calls.Count("request"), Count);
    EXPECT_THAT(log.Errors(), IsEmpty());
}

struct HostDownloads : InAGame {
    TempFolder folder;
    DownloadFileProvider provider{{}, bridge, folder.Path()};
    string savePath;

    Held<IDownloadCollectionHandle> Start(ResourceType type, const string& url, int retry = 0) {
        // Download keeps a path that is already given, so one left from an earlier start would be
        // used again.
        savePath.clear();
        return provider.Download(type, url, savePath, retry);
    }
    DownloadedFile Fetch(ResourceType type, string bytes) {
        return Await(Start(type, world.cdn.Upload("file", std::move(bytes)))->ToTask())->File();
    }
};

TEST_F(HostDownloads, AFileIsSavedUnderItsPathsHashAndReportedBeforeTheWaitEnds) {
    world.cdn.http.Serve("/a/b/song.mp3", "bytes");
    auto handle = Start(ResourceType::RawFile, world.cdn.http.Address("/a/b/song.mp3?size=5"));
    EXPECT_EQ(savePath, folder / "h50999605/song.mp3");
    auto done = handle->ToTask();
    int reports = 0;
    // Counts the report only if the task has not finished yet, which proves that the callback runs
    // first.
    handle->SetComplete([&](auto&) { reports += !done.Finished(); });
    Await(done);
    EXPECT_EQ(reports, 1);
    EXPECT_EQ(Files::Read(savePath), "bytes");
    // Set on a finished handle, the callback runs at once, so `reports` goes from 1 to 2.
    handle->SetComplete([&](auto&) { ++reports; });
    EXPECT_EQ(reports, 2);
}

TEST_F(HostDownloads, NoUrlLeadsOutOfTheFolder) {
    // With the page hidden nothing is fetched, but the path is already chosen when Download
    // returns.
    page.Set(false);
    // Each comes down to /a/b/song.mp3: steps above the root are dropped, and a backslash
    // separates like a slash. The folder equals that of the test above despite another host, so
    // the host is not part of the hash.
    for (auto path : {"/../../a/b/song.mp3", "/a/./c/../b/song.mp3", "/a/x\\..\\..\\..\\a/b/song.mp3"}) {
        Start(ResourceType::RawFile, string("https://example.com") + path);
        EXPECT_EQ(savePath, folder / "h50999605/song.mp3") << path;
    }
}

TEST_F(HostDownloads, WhatEarlierRunsHaveLeftGoesButForTheFileInUse) {
    // Only folders named "h" and a whole number, negative ones included, are the provider's.
    // "home", "h5x" and the file at the top must stay.
    for (auto name : {"h5/old.db", "h-7/song.mp3", "h50999605/used.db", "home/a", "h5x/a", "a.mp3"})
        Files::Write(folder / name, "x");
    provider.DeleteLeftovers(folder / "h50999605/used.db");
    EXPECT_THAT(
        Files::List(folder.Path(), "*", Files::Depth::Below),
        testing::ElementsAre(folder / "a.mp3", folder / "h50999605/used.db", folder / "h5x/a", folder / "home/a"));
}

TEST_F(HostDownloads, ADownloadWaitsForThePageAndKeepsAGivenPath) {
    page.Set(false);
    savePath = folder / "chosen/name";
    auto handle = provider.Download(ResourceType::RawFile, world.cdn.Upload("file", "bytes"), savePath, 0);
    StepFrames(3);
    // Three frames with a hidden page must not have reached the host.
    EXPECT_EQ(world.host.calls.Count("downloadFile"), 0);
    page.Set(true);
    Await(handle->ToTask());
    EXPECT_EQ(Files::Read(folder / "chosen/name"), "bytes");
}

TEST_F(HostDownloads, AFileIsLoadedAsItsType) {
    using enum ResourceType;
    // An empty raw file is a valid result, unlike the empty text below, which counts as a failed
    // load.
    EXPECT_EQ(Fetch(RawFile, ""), DownloadedFile(""));
    // The byte order mark and the zero-width space are both taken out.
    EXPECT_EQ(Fetch(Text, "\uFEFFla\u200Bla"), DownloadedFile("lala"));
    auto video = Fetch(VideoClip, "film");
    // A video is handed over as the path of its saved file, not as its content.
    EXPECT_EQ(video, DownloadedFile(savePath));
    EXPECT_EQ(std::get<Held<Engine::Texture>>(Fetch(Texture, EncodePng(Bitmap(3, 2))))->Width(), 3);
    auto wave = Engine::AudioClip(std::vector<int16_t>(800), 1, 8000).Encode(AudioFormat::Wav);
    // 800 samples at 8000 a second last 0.1 seconds.
    EXPECT_DOUBLE_EQ(std::get<Held<Engine::AudioClip>>(Fetch(AudioClip, wave))->Length(), 0.1);
    for (auto [type, bytes] : {std::pair{Text, ""}, {Texture, "junk"}, {AudioClip, "junk"}})
        EXPECT_EQ(Fetch(type, bytes), DownloadedFile()) << bytes;
}

TEST_F(HostDownloads, AFailingHostIsAskedAgainButNotForAUrlThatNamesNoFile) {
    // None of these ends in a file name, so the handle is done at once and the host is not asked.
    for (auto url : {"", "no url", "https://example.com/", "https://example.com/a/.."})
        EXPECT_TRUE(Start(ResourceType::RawFile, url)->IsDone()) << url;
    EXPECT_TRUE(DownloadFileProvider({}, nullptr, "a").Download({}, "https://example.com/a", savePath, 0)->IsDone());
    EXPECT_EQ(world.host.calls.Count("downloadFile"), 0);

    auto handle = Await(Start(ResourceType::RawFile, world.cdn.http.Address("/missing"), 2)->ToTask());
    EXPECT_EQ(handle->File(), DownloadedFile());
    // One first try and two retries.
    EXPECT_EQ(world.host.calls.Count("downloadFile"), 3);
}

TEST_F(HostDownloads, DisposingTheHandleOrClosingTheGameCancelsTheWait) {
    auto disposed = Start(ResourceType::RawFile, world.cdn.http.Address("/missing"), 2);
    disposed->SetComplete([](auto&) { ADD_FAILURE(); });
    auto waiting = disposed->ToTask();
    disposed->Dispose();
    EXPECT_EQ(waiting.Status(), TaskStatus::Cancelled);
    // Waits until the test holds the last reference, so no retry can still be under way when the
    // calls are counted.
    ASSERT_TRUE(StepUntil([&] { return disposed.use_count() == 1; }));
    EXPECT_EQ(world.host.calls.Count("downloadFile"), 1);

    auto running = Start(ResourceType::RawFile, world.cdn.Upload("file", "bytes"));
    state.Set(EOstrelState::CloseGame);
    EXPECT_EQ(running->ToTask().Status(), TaskStatus::Cancelled);
    // Closing the game cancels the wait but does not mark the download as done.
    EXPECT_FALSE(running->IsDone());
}

} // namespace
} // namespace Kesto::Kit::Net
