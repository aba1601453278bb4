/*
 * Sends requests from a real HttpService to a loopback server and checks both what arrives there
 * and what the caller gets: a value, an error number or a cancellation. The fixture joins service,
 * launcher and server; a test then sets the reply, asks, and looks at the recorded requests, the
 * clock, the stored token or the log. A reply stands until the next one replaces it, so it must be
 * set before the request it is meant for. The commands write into one list on the launcher, which
 * therefore shows the order in which they ran.
 */
#include "engine/io/Device.h"
#include "engine/io/SystemClock.h"
#include "engine/server/LoopbackServer.h"
#include "engine/testing/LogCapture.h"
#include "engine/testing/Stepping.h"
#include "foundation/Lang/Languages.h"
#include "foundation/TimeHelper.h"
#include "framework/mvs/Contexts.h"
#include "kit/net/HttpService.h"
#include <gmock/gmock.h>

namespace Kesto::Kit::Net {
namespace {

using namespace Engine::Testing;
using std::string;
using testing::ElementsAre;

struct Launcher : BaseContext {
    std::vector<string> heard;
};

struct NoteSuccess : HttpSuccessCommand {
    void ExecuteCore(int64_t time) override { Context().As<Launcher>()->heard.push_back(Format("at {}", time)); }
};

// The parameter is what the command returns: true turns the error into a cancellation, false lets
// it go on to the caller. The note includes the room number, to show that the request's own
// parameters reach the command.
template <bool Handles> struct NoteError : HttpErrorCommand {
    bool ExecuteCore(int code, const string& error, const Json& data, const HttpParams& params) override {
        Context().template As<Launcher>()->heard.push_back(
            Format("{} {} {} {}", code, error, data.Write(), params.ValueOr("roomId")));
        return Handles;
    }
};

struct Gold {
    int gold = 0;
    FIELDS(gold)
};

// Against a server that answers whatever the test tells it to.
struct DirectRoad : testing::Test {
    // Members are destroyed in reverse order, so the service goes first, and the server and the
    // log outlast it.
    LogCapture log;
    LoopbackServer server;
    Held<Launcher> launcher = Contexts::Start<Launcher>(true);
    Held<HttpService> http = std::make_shared<HttpService>();

    // Only a test key and a test host are given, which is enough while the service's environment
    // is neither AUDIT nor Release. A token must be set too, or every request would fail before it
    // is sent.
    DirectRoad() {
        KestoEnv::Configure({.Key_Test = "key", .testHosts = {{KestoEnv::EProjectName::Tarsel, server.Address()}}});
        launcher->AddService(http);
        http->SetAuthorizeToken("first-token");
        Answer(R"({"Data":{}})");
    }

    void Answer(string body, int status = 200) {
        // The handler copies the body and the status, since it runs after Answer has returned.
        server.On("*", "/gold", [=](const ServerRequest&) { return ServerReply{body, status}; });
    }
    Task<Gold> Ask(int timeout = 60) { return http->POST<Gold>("/gold", {{"roomId", 7}}, {}, {.timeout = timeout}); }
    // Gives 0 for a success. Only a request exception becomes a number; a cancellation passes
    // through and fails the test.
    int ErrnoOf(Task<Gold> request) {
        try {
            Await(request);
            return 0;
        } catch (const HttpRequestException& error) {
            return error.Errno();
        }
    }
};

TEST_F(DirectRoad, OnlyAGetCarriesAQueryAndOnlyParametersMakeAForm) {
    // Too large for 32 bits, which end at 4294967295, so a narrower type on the way to the header
    // would show.
    http->SetUserId(7000000001);
    Languages::Instance()->SetLang("zh-hk");
    Await(http->GET("/gold", {{"a", 1}}));
    Await(http->DELETE("/gold", {{"a", 1}}));
    Await(http->GET("/gold", {}, {}, {.header = {{"CLI-OS", "other"}}}));

    auto sent = server.Requests();
    EXPECT_TRUE(sent.at(0).query.starts_with("a=1&_sign="));
    // The body repeats the query to the letter, with the same signature and time.
    EXPECT_EQ(sent[0].body, sent[0].query);
    EXPECT_EQ(sent[0].Header("x-Debug-Userid") + sent[0].Header("cli-app-lang"), "7000000001zh-HK");
    // Joined, the two equal "DELETE" only if the query is empty.
    EXPECT_EQ(sent.at(1).method + sent[1].query, "DELETE");
    EXPECT_EQ(sent[1].Header("Content-Type"), "application/x-www-form-urlencoded");
    // Without parameters there is nothing to sign, so query, body and content type are all empty.
    EXPECT_EQ(sent.at(2).query + sent[2].body + sent[2].Header("Content-Type"), "");
    EXPECT_EQ(sent[2].Header("cli-os"), "other");
}

TEST_F(DirectRoad, ASuccessSetsTheClockRenewsTheTokenAndRunsTheSuccessCommand) {
    http->RegisterSuccessCommand<NoteSuccess>();
    // An error reply moves the clock, but its token is ignored and no success command runs.
    Answer(R"({"errno":1,"serverTimeMs":5000000,"authorizeToken":"ignored"})");
    EXPECT_EQ(ErrnoOf(Ask()), 1);
    EXPECT_LT(TimeHelper::TimestampMs(), 6000000);
    // The errno and the gold come as text, and the keys in another letter case; all are still
    // read.
    Answer(R"({"errno":"0","serverTimeMs":5000001,"authorizeToken":"second-token","data":{"Gold":"12"}})");
    EXPECT_EQ(Await(Ask()).gold, 12);
    // The escapes in the JSON become a real line break, so this token is refused and the second
    // one stays.
    Answer(R"({"authorizeToken":"third\r\ntoken","Data":{"any":[1]}})");
    EXPECT_EQ(Await(http->GET<Json>("/gold")).Write(), R"({"any":[1]})");

    EXPECT_EQ(server.Requests().at(1).Header("authorize-token"), "first-token");
    EXPECT_EQ(http->AuthorizeToken(), "second-token");
    // The error left no note, and a reply without a server time is noted as 0.
    EXPECT_THAT(launcher->heard, ElementsAre("at 5000001", "at 0"));
}

TEST_F(DirectRoad, ALateReplyDoesNotHandItsTokenToTheNextUser) {
    Answer(R"({"authorizeToken":"first-token-renewed","Data":{}})");
    // The request notes the old user id as it starts. The id then changes before the reply is
    // handled, so the token in that reply is dropped.
    auto request = Ask();
    http->SetUserId(2);
    http->SetAuthorizeToken("next-users-token");
    Await(request);
    EXPECT_EQ(http->AuthorizeToken(), "next-users-token");
}

TEST_F(DirectRoad, ADeviceClockSetBackDuringARequestDoesNotSpoilTheServersTime) {
    SystemClock::Freeze();
    Answer(R"({"serverTimeMs":5000000,"Data":{}})");
    auto request = Ask();
    // Sets the wall clock back by one hour. A duration taken from it would be about -3,600,000 ms,
    // far beyond the tolerance of 100,000.
    SystemClock::SetUnixMilliseconds(SystemClock::UnixMilliseconds() - 3'600'000);
    Await(request);
    EXPECT_NEAR(TimeHelper::TimestampMs(), 5000000, 100'000);
    Answer(R"({"serverTimeMs":9000000,"Data":{}})");
    Await(Ask());
    EXPECT_NEAR(TimeHelper::TimestampMs(), 9000000, 100'000);
}

TEST_F(DirectRoad, DataThatDoesNotFitIsToldInOneLineAfterTheReplyHasCounted) {
    http->RegisterSuccessCommand<NoteSuccess>();
    // The text cannot become an int, but the data is read last, so the token and the command have
    // already taken effect.
    Answer(R"({"authorizeToken":"second-token","Data":{"gold":"much"}})");
    EXPECT_THAT([&] { Await(Ask()); },
                testing::ThrowsMessage<HttpRequestException>(testing::MatchesRegex("JSON at gold: [a-z, ]+")));
    EXPECT_THAT(log.Errors(), ElementsAre(testing::HasSubstr("POST /gold")));
    EXPECT_EQ(http->AuthorizeToken(), "second-token");
    EXPECT_THAT(launcher->heard, ElementsAre("at 0"));
}

// An errno of -1 or 0 is a success, even with status 500, and a readable errno wins over the
// status: 2.0 with 403 gives 2. The value 4294967296 is 2 to the power of 32; cut to 32 bits it
// would become 0 and pass for a success, so it must be a bad reply.
TEST_F(DirectRoad, EveryKindOfReplyHasItsNumber) {
    struct {
        const char* body;
        int status, expected;
    } cases[] = {
        {R"({"errno":-1,"Data":{}})", 200, 0},
        {R"({"errno":0,"Data":{}})", 500, 0},
        {R"({"errno":" 1001","Data":{}})", 200, 1001},
        {R"({"errno":2.0,"Data":{}})", 403, 2},
        {R"({"errno":1001})", 200, 1001},
        {R"({"errno":1001,"Data":[]})", 200, 1001},
        {R"({"errno":0})", 200, HttpErrno::BadReply},
        {R"({"errno":"abc","Data":{}})", 200, HttpErrno::BadReply},
        {R"({"errno":"","Data":{}})", 200, HttpErrno::BadReply},
        {R"({"errno":false,"Data":{}})", 200, HttpErrno::BadReply},
        {R"({"errno":[],"Data":{}})", 200, HttpErrno::BadReply},
        {R"({"errno":1.5,"Data":{}})", 200, HttpErrno::BadReply},
        {R"({"errno":4294967296,"Data":{}})", 200, HttpErrno::BadReply},
        {R"({"errno":null,"Data":{}})", 200, HttpErrno::BadReply},
        {"<html>", 200, HttpErrno::BadReply},
        {"<html>", 502, 502},
        {"", 200, HttpErrno::Other},
        {"[]", 200, HttpErrno::Other},
        {R"({"Data":[]})", 200, HttpErrno::Other},
        {R"({"Data":{"gold":"much"}})", 200, HttpErrno::Other},
    };
    for (auto& [body, status, expected] : cases) {
        Answer(body, status);
        EXPECT_EQ(ErrnoOf(Ask()), expected) << status << " " << body;
    }
    // After all these failures the log must hold neither the user's token nor a signature.
    EXPECT_FALSE(log.Contains("first-token") || log.Contains("_sign"));
}

TEST_F(DirectRoad, SoHasEveryWayOfGettingNoReply) {
    // The server keeps the request without answering, so the limit of one second given below runs
    // out.
    server.Inject("/gold", {.held = true});
    EXPECT_EQ(ErrnoOf(Ask(1)), HttpErrno::Timeout);
    server.Stop();
    EXPECT_EQ(ErrnoOf(Ask()), HttpErrno::NoNetwork);
    // Both fail while the request is built. That is why the number is Other and not NoNetwork,
    // although the server has stopped.
    for (auto unusable : {"", "token\r\nx-Debug-Userid: 1"}) {
        http->SetAuthorizeToken(unusable);
        EXPECT_EQ(ErrnoOf(Ask()), HttpErrno::Other);
    }
    Device::SetNetwork(Reachability::NotReachable);
    // Result is read without waiting, because the network check fails before the first suspension.
    EXPECT_THAT([&] { Ask().Result(); },
                testing::ThrowsMessage<HttpRequestException>("Internat NotReachable\u200B\u200B"));
}

TEST_F(DirectRoad, TheLastRegisteredErrorCommandDecidesWhatTheCallerSees) {
    Answer(R"({"errno":453007,"error":"over","Data":{"winner":2}})");
    // It returns false, so the caller still sees the number.
    http->RegisterCommonErrorCommand<NoteError<false>>({4, 453007});
    EXPECT_EQ(ErrnoOf(Ask()), 453007);
    // Takes over 453007 from the first command. The list at the end has two notes for three
    // requests: one from each command, and none after the clearing.
    http->RegisterCommonErrorCommand<NoteError<true>>({453007});
    auto handled = Ask();
    EXPECT_THROW(Await(handled), HttpOperationCanceledException);
    EXPECT_EQ(handled.Status(), TaskStatus::Cancelled);
    http->ClearErrorCommands();
    EXPECT_EQ(ErrnoOf(Ask()), 453007);
    EXPECT_EQ(launcher->heard, std::vector<string>(2, R"(453007 over {"winner":2} 7)"));
}

TEST_F(DirectRoad, ARequestWithoutATokenOfItsOwnEndsWithTheLauncher) {
    server.Inject("/gold", {.held = true});
    CancellationSource caller;
    // This one has the caller's token and survives the launcher; the plain one relies on the
    // service's token and ends with it.
    auto own = http->GET("/gold", {}, caller.Token());
    auto plain = Ask();
    launcher->Destroy();
    EXPECT_EQ(plain.Status(), TaskStatus::Cancelled);
    EXPECT_FALSE(own.Finished());
    caller.Cancel();
    EXPECT_EQ(own.Status(), TaskStatus::Cancelled);
}

} // namespace
} // namespace Kesto::Kit::Net
