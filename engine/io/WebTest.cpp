/*
 * Runs the web client against a server in the same process and checks bodies, files, limits,
 * failures and cancelling. The fixture serves one large text at "/big"; a test injects a fault or
 * adds a path, sends a request and awaits the response. Downloads go into a temporary folder,
 * where a test may first write what an earlier attempt would have left.
 */
#include "engine/io/Web.h"
#include "engine/io/Compression.h"
#include "engine/io/Device.h"
#include "engine/io/FaultyDisk.h"
#include "engine/io/Files.h"
#include "engine/server/LoopbackServer.h"
#include "engine/tasks/Background.h"
#include "engine/testing/Folders.h"
#include "engine/testing/Stepping.h"
#include <gmock/gmock.h>

namespace Engine {
namespace {

using namespace Testing;
using testing::HasSubstr;

class WebTest : public testing::Test {
protected:
    WebTest() {
        // Numbers written one after another, so that a piece appended at the wrong place shows in
        // the comparison.
        for (int i = 0; big.size() < 300000; ++i) big += std::to_string(i);
        server.Serve("/big", big);
    }

    WebResponse Get(std::string_view path) { return Await(Web::Send({server.Address(path)})); }
    WebRequest Download() { return {.url = server.Address("/big"), .toFile = file, .resume = true}; }
    // Returns once the server holds the request, so what a test does next meets a transfer under
    // way.
    Task<WebResponse> SendAndHold(CancellationToken token = {}) {
        server.Inject("/big", {.held = true});
        auto task = Web::Send({server.Address("/big")}, token);
        EXPECT_TRUE(StepUntil([&] { return server.HeldCount() == 1; }));
        return task;
    }

    LoopbackServer server;
    TempFolder folder;
    // Has to be declared after folder, from which it is made.
    std::string file = folder / "new/big.bin";
    std::string big;
};

TEST_F(WebTest, WhatIsPackedUnaskedIsUnpacked) {
    std::string packed = Deflate(big, Wrapping::Gzip);
    server.On("GET", "/big", [&](const ServerRequest&) {
        return ServerReply{.body = packed, .headers = {{"Content-Encoding", "gzip"}}};
    });
    EXPECT_TRUE(Get("/big").body == big);

    // A file with 1000 bytes makes the download ask for the rest, but a piece from the middle of a
    // packed body cannot be unpacked. The file must still end up whole.
    Files::Write(file, big.substr(0, 1000));
    EXPECT_TRUE(Await(Web::Send(Download())).Ok());
    EXPECT_TRUE(Files::Read(file) == big);

    packed[packed.size() / 2] ^= 1;
    EXPECT_FALSE(Get("/big").Ok());
}

TEST_F(WebTest, ABodyThatIsLongerThanItsLimitEndsTheTransferPackedOrNot) {
    // 20 MiB against the default limit of 8 MiB. Packed, the zeros are far shorter than the limit,
    // so only counting the unpacked bytes can stop them.
    std::string zeros(20 << 20, '0');
    for (auto encoding : {"identity", "gzip"}) {
        auto body = encoding == std::string("gzip") ? Deflate(zeros, Wrapping::Gzip) : zeros;
        server.On("GET", "/grows",
                  [=](auto&) { return ServerReply{.body = body, .headers = {{"Content-Encoding", encoding}}}; });
        auto response = Get("/grows");
        EXPECT_EQ(response.result, WebResult::DataError);
        EXPECT_LE(response.body.size(), 8u << 20);
        EXPECT_FALSE(response.diskFull);
    }
    auto download = Download();
    // A body of exactly the limit passes, and one byte over it fails. The piece that crosses the
    // limit is refused before it is written, so the file stays shorter than the body.
    download.mostBytes = big.size();
    EXPECT_TRUE(Await(Web::Send(download)).Ok());
    download.resume = false;
    --download.mostBytes;
    EXPECT_EQ(Await(Web::Send(download)).result, WebResult::DataError);
    EXPECT_LT(Files::Size(file), big.size());
}

TEST_F(WebTest, EveryMethodCarriesHeadersAndBody) {
    server.OnMainThread("*", "/echo/*", [](const ServerRequest& request) {
        return ServerReply{.body = request.method + request.body, .headers = {{"X-Seen", request.Header("x-mine")}}};
    });
    std::string form(20000, 'f');
    for (std::string method : {"GET", "POST", "PATCH", "DELETE"}) {
        for (auto body : {form, std::string()}) {
            auto response = Await(Web::Send({.url = server.Address("/echo/歌 1?q=a b"),
                                             .method = method,
                                             .headers = {{"X-Mine", "7"}, {"Host", "example.test"}},
                                             .body = body,
                                             .contentType = "application/x-www-form-urlencoded"}));
            EXPECT_TRUE(response.Ok()) << response.error;
            EXPECT_TRUE(response.body == method + body) << method;
            EXPECT_EQ(HeaderValue(response.headers, "x-seen"), "7");
        }
    }
    // The path arrives decoded and the query as it was sent, with its space escaped.
    auto seen = server.Requests().back();
    EXPECT_EQ(seen.path, "/echo/歌 1");
    EXPECT_EQ(seen.query, "q=a%20b");
    EXPECT_EQ(seen.Header("Host"), "example.test");
}

// Only a status from 200 to 299 opens the file; another answer's body stays in memory.
TEST_F(WebTest, AnErrorStatusKeepsItsBodyOutOfTheFile) {
    server.Inject("/big", {.instead = ServerReply{"sorry", 502}});
    auto response = Await(Web::Send(Download()));
    EXPECT_EQ(response.result, WebResult::ProtocolError);
    EXPECT_EQ(response.status, 502);
    EXPECT_EQ(response.body, "sorry");
    EXPECT_THAT(response.error, HasSubstr("502"));
    EXPECT_FALSE(Files::Exists(file));
}

TEST_F(WebTest, BadRequestsNeverLeave) {
    // The file exists, so the "file" URL would have something to read if it were let through.
    Files::Write(file, "private");
    auto url = server.Address("/big");
    for (auto& request : std::vector<WebRequest>{{"file://" + file},
                                                 {"no url"},
                                                 {.url = url, .method = "GET /other"},
                                                 {.url = url, .headers = {{"A", "1\r\nB: 2"}}}}) {
        auto task = Web::Send(request);
        // Even a request refused inside Send ends its task through a post to the main thread, not
        // before Send returns.
        EXPECT_FALSE(task.Finished());
        EXPECT_THAT(Await(task).error, HasSubstr("Malformed"));
    }
    EXPECT_EQ(server.Count(), 0);
}

TEST_F(WebTest, RedirectionsAreFollowedOnlyWithoutHeaders) {
    server.Inject("/old", {.instead = ServerReply{.status = 302, .headers = {{"Location", server.Address("/big")}}}});
    EXPECT_TRUE(Get("/old").body == big);
    auto response = Await(Web::Send({.url = server.Address("/old"), .headers = {{"token", "secret"}}}));
    // With headers the 302 itself is the result. The one request for "/big" came from the first
    // call.
    EXPECT_EQ(response.result, WebResult::ProtocolError);
    EXPECT_EQ(server.Count("/big"), 1);
}

TEST_F(WebTest, ASilentServerRunsIntoEitherTimeLimit) {
    server.Inject("/big", {.held = true});
    // First the whole request's limit, which libcurl keeps, then the limit on silence, which the
    // pump checks itself.
    EXPECT_TRUE(Await(Web::Send({.url = server.Address("/big"), .timeoutSeconds = 0.05})).timedOut);
    EXPECT_TRUE(Await(Web::Send({.url = server.Address("/big"), .stallSeconds = 0.05})).timedOut);
}

TEST_F(WebTest, AServerThatGoesAwayFailsRequestsUntilItIsBack) {
    auto underWay = SendAndHold();
    server.Stop();
    EXPECT_EQ(Await(underWay).result, WebResult::ConnectionError);
    EXPECT_EQ(Get("/big").status, 0);

    server.ClearFaults();
    server.Start();
    EXPECT_TRUE(Web::SendAndWait({server.Address("/big")}).Ok());
}

TEST_F(WebTest, LosingTheNetworkBreaksRequestsOff) {
    auto underWay = SendAndHold();
    Device::SetNetwork(Reachability::NotReachable);
    EXPECT_EQ(Await(underWay).result, WebResult::ConnectionError);
    EXPECT_EQ(Get("/big").result, WebResult::ConnectionError);
    EXPECT_EQ(server.Count(), 1);
}

TEST_F(WebTest, CancellingEndsTheTaskAtOnce) {
    CancellationSource source;
    auto task = SendAndHold(source.Token());
    EXPECT_TRUE(OutsideWork::Any());
    source.Cancel();
    // No frame runs in between: the cancelling call itself ends the task.
    EXPECT_EQ(task.Status(), TaskStatus::Cancelled);
    EXPECT_FALSE(OutsideWork::Any());
}

TEST_F(WebTest, ShutdownCancels) {
    auto task = SendAndHold();
    frame.Shutdown();
    EXPECT_EQ(task.Status(), TaskStatus::Cancelled);
}

TEST_F(WebTest, ACutDownloadGoesOnWhereItStopped) {
    // The first attempt leaves 1000 bytes; the second asks from byte 1000 on and gets 206.
    // Progress counts those 1000 bytes too, so both its numbers end at the full size.
    server.Inject("/big", {.cutAfter = 1000}, 1);
    EXPECT_EQ(Await(Web::Send(Download())).result, WebResult::ConnectionError);
    EXPECT_EQ(Files::Size(file), 1000);

    auto request = Download();
    std::pair<size_t, size_t> progress;
    request.onProgress = [&](int64_t received, int64_t total) { progress = {received, total}; };
    EXPECT_EQ(Await(Web::Send(request)).status, 206);
    EXPECT_TRUE(Files::Read(file) == big);
    EXPECT_EQ(progress, std::pair(big.size(), big.size()));
}

TEST_F(WebTest, ADownloadThatCannotGoOnStartsAgain) {
    // Eight bytes too long, so the range would begin past the end. The answer to that, 416, makes
    // the transfer start again from nothing.
    Files::Write(file, big + "too long");
    EXPECT_TRUE(Await(Web::Send(Download())).Ok());
    EXPECT_TRUE(Files::Read(file) == big);

    Files::Write(file, "beginning");
    // A 200 to a range request brings the whole body, so the nine bytes are replaced, not added
    // to.
    server.Inject("/big", {.ignoresRange = true});
    EXPECT_TRUE(Await(Web::Send(Download())).Ok());
    EXPECT_TRUE(Files::Read(file) == big);
}

TEST_F(WebTest, AnotherRangeIsNotAppended) {
    // Three bytes held means asking from byte 3; an answer from byte 1 is refused before the file
    // is opened.
    Files::Write(file, "abc");
    server.Inject("/big",
                  {.instead = ServerReply{.body = "xy", .status = 206, .headers = {{"Content-Range", "bytes 1-2/3"}}}});
    EXPECT_EQ(Await(Web::Send(Download())).result, WebResult::DataError);
    EXPECT_EQ(Files::Read(file), "abc");
}

TEST_F(WebTest, AFullDiskIsToldApart) {
    auto full = FaultyDisk::Full(folder.Path(), 5000);
    auto response = Await(Web::Send(Download()));
    EXPECT_EQ(response.result, WebResult::DataError);
    EXPECT_TRUE(response.diskFull);
    EXPECT_THAT(response.error, HasSubstr(file));
}

TEST_F(WebTest, ManyRequestsAtOnceEachGetTheirOwnAnswer) {
    server.On("GET", "/n", [](const ServerRequest& request) { return ServerReply{request.query}; });
    std::vector<Task<WebResponse>> tasks;
    // More than the 128 connections that the client opens at once, so some may have to wait their
    // turn.
    for (int i = 0; i < 300; ++i) tasks.push_back(Web::Send({server.Address("/n?" + std::to_string(i))}));
    for (int i = 0; i < 300; ++i) EXPECT_EQ(Await(tasks[i]).body, std::to_string(i));
}

TEST_F(WebTest, AServedFolderShowsNothingAboveIt) {
    Files::Write(folder / "public/a.txt", "a");
    Files::Write(folder / "secret.txt", "s");
    server.ServeFolder("/cdn", folder / "public");
    EXPECT_EQ(Get("/cdn/a.txt").body, "a");
    // Written as "%2f" the slash passes through the client as part of a name, and only decoding
    // makes it "../".
    EXPECT_EQ(Get("/cdn/..%2fsecret.txt").status, 404);
}

} // namespace
} // namespace Engine
