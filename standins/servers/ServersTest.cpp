#include "engine/io/Encoding.h"
#include "engine/io/Files.h"
#include "engine/io/Hash.h"
#include "engine/io/SystemClock.h"
#include "engine/testing/Folders.h"
#include "engine/testing/LogCapture.h"
#include "engine/testing/Stepping.h"
#include "standins/servers/Cdn.h"
#include "standins/servers/DnsResolver.h"
#include "standins/servers/LauncherRequests.h"
#include "standins/servers/ReportServer.h"
#include "standins/servers/Signature.h"
#include <gmock/gmock.h>

namespace StandIns {
namespace {

using namespace Testing;
using namespace testing;

// The names are chosen to tell orders apart. By bytes "userName" would come before "userid", so
// case must not count. Sorting whole pairs would put "id2=7" before "id=5", as "2" is less than
// "=", so the names are compared alone. The values are signed as they are, without URL escapes,
// and the pairs are sent in their given order with the signature and time behind them.
TEST(SignatureTest, CoversThePairsInDictionaryOrder) {
    auto sent = Signed({{"userName", "a b&"}, {"id2", "7"}, {"userid", "5"}, {"id", "5"}}, 1700000000, "key");
    EXPECT_EQ(sent["_sign"], ToHex(Hash::Md5("id=5&id2=7&userid=5&userName=a b&|1700000000|key")));
    EXPECT_THAT(sent.Keys(), ElementsAre("userName", "id2", "userid", "id", "_sign", "_time"));
}

class GameServerTest : public Test {
protected:
    GameServerTest() {
        server.On("GET", "/score",
                  [](const ApiRequest& request) { return Json::Object{{"twice", request.Number("n") * 2}}; });
    }

    WebRequest Request(std::string method, std::string path, UrlParameters parameters) {
        // The time signed here is the one in the x-quon-date header below, and the user in
        // x-Debug-Userid is the one the token was made for. The parameters go into the body even
        // for a GET, which has them in its address too.
        auto form = Url::WriteQuery(Signed(parameters, 1700000000, settings.testKey));
        return {.url = server.Address() + path + (method == "GET" ? '?' + form : ""),
                .method = method,
                .headers = {{"authorize-token", token},
                            {"app-version", "3.0.0"},
                            {"cli-app-lang", "en-US"},
                            {"cli-os", "web"},
                            {"x-quon-date", "1700000000"},
                            {"x-Debug-Userid", "7"}},
                .body = form,
                .contentType = "application/x-www-form-urlencoded"};
    }
    WebRequest Good() { return Request("GET", "/score", {{"n", "21"}}); }
    Json Ask(WebRequest request) { return Json::Parse(Await(Web::Send(request)).body); }

    // The order matters: the server is built from the settings, and the token comes from the
    // server's accounts.
    LogCapture log;
    WorldSettings settings;
    GameServer server{settings};
    std::string token = server.accounts.NewToken(7);
};

TEST_F(GameServerTest, AnswersInTheEnvelope) {
    SystemClock::Freeze();
    SystemClock::SetUnixMilliseconds(5000);
    // The lead is added to the frozen clock: 5000 + 250 gives 5250 milliseconds, and 5 in whole
    // seconds.
    server.SetClockLead(250);
    EXPECT_EQ(Ask(Good()).Write(), R"({"errno":0,"error":"","serverTime":5,"serverTimeMs":5250,"authorizeToken":"",)"
                                   R"("clientIp":"127.0.0.1","Data":{"twice":42}})");
    EXPECT_THAT(FromBase64(token).value(), StartsWith("7,"));
}

TEST_F(GameServerTest, RefusesWhatIsWrongInAnyOneWay) {
    using Spoil = std::function<void(WebRequest&)>;
    // Each case gives the expected number and one change to a good request. The "x" for a number
    // is signed correctly, so it is the handler's reading that refuses it. The address ends with
    // the signed time, so a last "1" changes that time and leaves the body as it was. The POST
    // fails because the path is known only for GET.
    std::pair<int, Spoil> cases[] = {
        {400, [](auto& request) { request.headers.Remove("app-version"); }},
        {400, [](auto& request) { request.headers["cli-app-lang"] = "zh"; }},
        {400, [](auto& request) { request.headers.Remove("x-quon-date"); }},
        {400, [](auto& request) { request.contentType = "text/plain"; }},
        {400, [](auto& request) { request.body.clear(); }},
        {400, [&](auto& request) { request = Request("GET", "/score", {{"n", "x"}}); }},
        {401, [](auto& request) { request.headers["x-Debug-Userid"] = "8"; }},
        {401, [](auto& request) { request.headers["authorize-token"] = Accounts("other key").NewToken(7); }},
        {403, [](auto& request) { request.body = "n=21"; }},
        {403, [](auto& request) { request.url.back() = '1'; }},
        {403, [&](auto& request) { request.body = Url::WriteQuery(Signed({{"n", "21"}}, 1, settings.releaseKey)); }},
        {404, [&](auto& request) { request = Request("POST", "/score", {}); }},
    };
    for (auto& [number, spoil] : cases) {
        auto request = Good();
        spoil(request);
        auto reply = Ask(request);
        EXPECT_EQ(reply["errno"], Json(number)) << reply.Write();
        // A refusal still has an object as its data, so a client can read the envelope in the same
        // way.
        EXPECT_TRUE(reply["Data"].IsObject());
    }
    // One line in the log for each refusal, and none of them may show the token.
    EXPECT_EQ(log.Count("refused"), int(std::size(cases)));
    EXPECT_FALSE(log.Contains(token));
}

TEST_F(GameServerTest, RenewsAndExpiresTokens) {
    server.RenewToken();
    // The new token comes with one reply only: the next has an empty one again, although the
    // request still sends the old token.
    auto renewed = Ask(Good())["authorizeToken"].AsText();
    EXPECT_NE(renewed, token);
    EXPECT_EQ(server.accounts.UserOf(renewed), 7);
    EXPECT_EQ(Ask(Good())["authorizeToken"], Json(""));
    server.accounts.ExpireTokens();
    EXPECT_EQ(Ask(Good())["errno"], Json(401));
}

TEST_F(GameServerTest, FailsAsOftenAsItIsTold) {
    // The error is used up after two requests, and the third is answered as usual.
    server.Fail("/score", ApiError(453007, "game over"), 2);
    for (int number : {453007, 453007, 0}) EXPECT_EQ(Ask(Good())["errno"], Json(number));
}

TEST_F(GameServerTest, ServesTheLauncher) {
    UserRecord user{.userId = 7, .nickname = "Mika"};
    LauncherRequests launcher(server, user);
    EXPECT_EQ(Ask(Request("GET", "/api/user/information/basic", {}))["Data"].AtPath("user.nickname"), Json("Mika"));
    // Set after the handlers were made, to show that they look it up for each request. "Common" is
    // never set, so the lobby gets the defaults.
    launcher.versions["Zorvik"].url = "zorvik.zip";
    auto data = Ask(Request("GET", "/v2/api/game/resource/versions", {{"resourceType", "Zorvik"}}))["Data"];
    EXPECT_EQ(data.AtPath("game.url"), Json("zorvik.zip"));
    EXPECT_EQ(data.AtPath("lobby.url"), Json(""));

    Emote posted;
    auto listening = launcher.emotePosted.Subscribe([&](const Emote& emote) { posted = emote; });
    Ask(Request("POST", "/v3/api/emote", {{"emoteId", "3"}, {"roomId", "9"}, {"source", "zorvik"}, {"type", "t"}}));
    // The 7 is no parameter of the request: it comes from the user who sent it.
    EXPECT_EQ(posted, (Emote{7, 3, 9, "zorvik", "t"}));
    // Without "playMode" the exit is refused, and no event fires.
    EXPECT_EQ(Ask(Request("POST", "/v3/api/ostrel/exit", {}))["errno"], Json(400));
}

TEST(RoomsTest, NumbersMessagesAndMeetsTheFaultsOfTheirActions) {
    Rooms rooms([] { return 1000; });
    std::vector<std::string> heard;
    auto listening = rooms.arrived.Subscribe([&](auto&, auto& text) {
        auto message = Json::TryParse(text);
        heard.push_back(message ? message->AtPath("content.baseInfo.msgSeq").AsText() : "damaged");
    });
    rooms.deliveries.Inject("HELD", {.held = true});
    // Only the first "LOST" is dropped, so number 3 is missing and 4 arrives.
    rooms.deliveries.Inject("LOST", {.dropped = true}, 1);
    rooms.deliveries.Inject("LATE", {.lateSeconds = 1, .repeats = 1});
    rooms.deliveries.Inject("BAD", {.damaged = true});
    // These get the numbers 1 to 6 in room 5, while room 6 starts at 1 again.
    for (auto action : {"HELD", "HELD", "LOST", "LOST", "LATE", "BAD"}) rooms.SendOrdered({.roomId = 5}, action);
    rooms.SendOrdered({.roomId = 6}, "OTHER_ROOM");
    rooms.deliveries.ReleaseHeldReversed();
    StepSeconds(0.9);
    // First come 4, the damaged 6 and the other room's 1; then the two held ones, released as 2
    // and 1. Number 5 is a second late, so it is still missing after 0.9 seconds and comes twice,
    // with its repeat, by 1.1.
    EXPECT_THAT(heard, ElementsAre("4", "damaged", "1", "2", "1"));
    StepSeconds(0.2);
    EXPECT_THAT(heard, ElementsAre("4", "damaged", "1", "2", "1", "5", "5"));
}

TEST(CdnTest, ServesEachVersionFromItsFolder) {
    TempFolder folder;
    Files::Write(folder / "content/Common/a.bin", "old");
    Files::Write(folder / "next/a.bin", "new");
    Cdn cdn(folder / "content");
    cdn.Publish("Common", folder / "next", "v2");
    auto get = [&](auto path) { return Web::SendAndWait({cdn.Address() + path}); };
    // Only v2 was published, so v1 still comes from the content folder. The platform's name and
    // the query make no difference here.
    EXPECT_EQ(get("/Android/Common/v1/a.bin?17").body, "old");
    EXPECT_EQ(get("/PC/Common/v2/a.bin").body, "new");
    // The path leads to a file that does exist, so the 404 shows that the way out of the folder is
    // refused.
    EXPECT_EQ(get("/Android/Common/v1/..%2f..%2fnext/a.bin").status, 404);
    // The name has a space, and the address that Upload returns must work as it is.
    EXPECT_EQ(Web::SendAndWait({cdn.Upload("a song.ogg", "la")}).body, "la");
}

TEST(ReportServerTest, KeepsOnlyJsonObjects) {
    ReportServer server;
    auto post = [&](auto body, auto type) {
        return Web::SendAndWait({.url = server.Address(), .method = "POST", .body = body, .contentType = type}).status;
    };
    EXPECT_EQ(post("{\"a\":1}", "application/json; charset=utf-8"), 200);
    EXPECT_EQ(post("{\"a\":", "application/json"), 400);
    // The body would be valid, so it is the content type alone that is refused.
    EXPECT_EQ(post("{}", "text/plain"), 415);
    EXPECT_THAT(server.Reports(), ElementsAre(Json::Parse("{\"a\":1}")));
}

TEST(DnsResolverTest, AnswersKnownNamesForItsAccount) {
    DnsResolver resolver;
    resolver.records["a.test"] = {{"10.0.0.1", 30}};
    auto ask = [&](std::string query) { return Await(Web::Send({resolver.Address() + "/resolve?" + query})); };
    EXPECT_THAT(ask("name=a.test").body, HasSubstr(R"("type":1,"TTL":30,"data":"10.0.0.1")"));
    // In DNS, status 3 means that the name does not exist.
    EXPECT_EQ(Json::Parse(ask("name=b.test").body)["Status"], Json(3));

    // From here on a query must be signed. The key is the SHA-256 of the user "U", the secret "S",
    // the time, the name and the access key "K", joined without separators. The secret itself is
    // never sent.
    resolver.account = {"U", "K", "S"};
    EXPECT_EQ(ask("name=a.test&uid=U&ak=K&key=0&ts=5").status, 401);
    EXPECT_EQ(ask("name=a.test&uid=U&ak=K&ts=5&key=" + ToHex(Hash::Sha256("US5a.testK"))).status, 200);
}

} // namespace
} // namespace StandIns
