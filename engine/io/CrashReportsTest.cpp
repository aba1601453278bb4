/*
 * Runs the crash reporter against a loopback server and reads what arrived. The fixture plays
 * successive launches of one program by resetting the frame while the home folder stays, so unsent
 * reports pass from one launch to the next. Tests of a violent end let a child process die over
 * that same folder, then launch in the parent to collect its reports.
 */
#include "engine/io/CrashReports.h"
#include "engine/io/Application.h"
#include "engine/server/LoopbackServer.h"
#include "engine/tasks/Background.h"
#include "engine/testing/Folders.h"
#include "engine/testing/LogCapture.h"
#include "engine/testing/Stepping.h"
#include <csignal>
#include <gmock/gmock.h>
#include <thread>

using namespace Engine;
using testing::ElementsAre;

namespace {

int Descend(int depth) {
    volatile int kept = depth;
    // Recurses until the stack is used up: the depth grows from 0, so the end condition is not met
    // before. The volatile value added after the call keeps it from becoming a loop.
    return depth < 0 ? 0 : Descend(depth + 1) + kept;
}

struct CrashReportsTest : testing::Test {
    void TearDown() override { frame.Shutdown(); }

    void Launch(std::string url) {
        // The reset comes first, or Start would ignore the call. It also undoes the home folder,
        // which must be set again before Start, because the reporter picks its paths when it is
        // made.
        frame.Shutdown();
        Application::SetHomeFolder(home.Path());
        CrashReports::Start({.url = url});
        CrashReports::Flush();
    }
    void LaunchWithServer() {
        if (!server) server.emplace().On("POST", "/", [](auto&) { return ServerReply(); });
        Launch(server->Address("/"));
    }
    // That member of each report, once all that could be sent has been.
    std::vector<std::string> Received(std::string_view path = "event.error.text") {
        Testing::StepFrames(1);
        EXPECT_TRUE(Testing::StepUntil([] { return !OutsideWork::Any() && RunningCoroutines() == 0; }));
        std::vector<std::string> values;
        for (auto& request : server->Requests()) values.push_back(Json::Parse(request.body).AtPath(path).AsText());
        // So the next call returns just what came after this one.
        server->ClearRequests();
        return values;
    }

    Testing::LogCapture log;
    Testing::TempFolder home;
    std::optional<LoopbackServer> server;
};

} // namespace

TEST_F(CrashReportsTest, ErrorsOfAnyThreadAreSentAndWarningsAreNot) {
    LaunchWithServer();
    EngineLog::Warning("mind");
    EngineLog::Exception(Error("first"));
    std::thread([] { EngineLog::Error("second"); }).join();
    EXPECT_THAT(Received(), ElementsAre("Error: first", "second"));
}

TEST_F(CrashReportsTest, WhatTheServerMissesComesLaterButWhatItRefusesIsDropped) {
    LaunchWithServer();
    server->Inject("/", {.instead = ServerReply{"", 503}}, 1);
    EngineLog::Error("kept");
    EXPECT_THAT(Received(), ElementsAre("kept"));
    server->Inject("/", {.instead = ServerReply{"", 400}}, 1);
    EngineLog::Error("next");
    // The waiting "kept" goes first and meets the 400, which drops it; "next" then gets the normal
    // reply.
    EXPECT_THAT(Received(), ElementsAre("kept", "next"));
    CrashReports::Flush();
    EXPECT_THAT(Received(), ElementsAre());
}

TEST_F(CrashReportsTest, TheNewestUnsentReportsReachTheServerWithTheNextLaunchOnce) {
    LaunchWithServer();
    server->Stop();
    // Of 100 reports the last 30 remain, "70" to "99".
    for (int i = 0; i < 100; i++) EngineLog::Error(std::to_string(i));
    EXPECT_THAT(Received(), ElementsAre());
    server->Start();

    LaunchWithServer();
    auto texts = Received();
    ASSERT_EQ(texts.size(), CrashReports::MaxWaiting);
    EXPECT_EQ(texts.back(), "99");
    LaunchWithServer();
    EXPECT_THAT(Received(), ElementsAre());
}

TEST_F(CrashReportsTest, AKilledProcessLosesNoReport) {
    auto endure = [&](const char* error) {
        EXPECT_EXIT(
            {
                Launch("http://127.0.0.1:1/");
                EngineLog::Error(error);
                raise(SIGKILL);
            },
            testing::KilledBySignal(SIGKILL), "");
    };
    endure("first");
    endure("second");
    LaunchWithServer();
    EXPECT_THAT(Received(), ElementsAre("first", "second"));
    LaunchWithServer();
    EXPECT_THAT(Received(), ElementsAre());
}

TEST_F(CrashReportsTest, TheEndOfAProcessIsReportedByTheNextLaunch) {
    auto die = [&](void (*how)()) {
        Launch("http://127.0.0.1:1/");
        CrashReports::ConfigureScope([](CrashScope& scope) { scope.userId = "7"; });
        // An exception cannot leave a noexcept function, so it ends the process here instead of
        // reaching the test framework.
        [how]() noexcept { how(); }();
    };
    EXPECT_DEATH(die([] { throw Error("uncaught"); }), "");
    LaunchWithServer();
    EXPECT_THAT(Received(), ElementsAre("Error: uncaught"));

    server.reset();
    frame.Shutdown();
    EXPECT_DEATH(die([] { raise(SIGSEGV); }), "");
    LaunchWithServer();
    // The id was set after Start, so it shows that the text kept ready for signals follows the
    // scope.
    EXPECT_THAT(Received("scope.userId"), ElementsAre("7"));

    server.reset();
    frame.Shutdown();
    // The handler has to work although the thread's stack is full.
    EXPECT_DEATH(die([] { Descend(0); }), "");
    LaunchWithServer();
    EXPECT_THAT(Received("scope.userId"), ElementsAre("7"));
}
