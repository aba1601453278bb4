#include "kits/reports/CairnelSenderService.h"
#include "engine/io/Files.h"
#include "engine/io/SystemClock.h"
#include "engine/testing/Folders.h"
#include "engine/testing/LogCapture.h"
#include "engine/testing/Stepping.h"
#include "foundation/Log.h"
#include "framework/mvs/BaseContext.h"
#include "standins/World.h"
#include <gmock/gmock.h>
#include <thread>

namespace Kesto::Kit::Cairnel {
namespace {

using namespace Testing;
using Orbel::Kit::MVS::BaseContext;

struct CairnelSenderServiceTest : testing::Test {
    LogCapture log;
    StandIns::ReportServer reports;
    LoopbackServer& server = reports.http;
    Held<BaseContext> context = BaseContext::Create<BaseContext>();
    Held<CairnelSenderService> sender = std::make_shared<CairnelSenderService>();

    CairnelSenderServiceTest() {
        // These values come back in the expected body of the first test as clientOsVersion,
        // clientModel and deviceId.
        Device::SetFacts({.operatingSystem = "OS 14", .model = "Phone", .uniqueId = "device"});
        context->AddService(sender);
        context->Start();
        // Name and code version must both be filled, or nothing would be queued and the waits
        // below could not succeed.
        sender->SetGameInfo("Tovrin", "1.2", "c3", "g4", 42, "TEST");
    }
    ~CairnelSenderServiceTest() override { context->Destroy(); }

    void Connect() { sender->SetLogServerUrl(reports.Address()); }
    // Compares for equality, so a server that already has more requests than `count` does not
    // satisfy it either.
    bool Receives(int count) {
        return StepUntil([&] { return server.Count() == count; });
    }
    Json Waiting(size_t index) { return sender->WaitingReports().at(index)->events.at(0).details; }
    Json Received(size_t index) {
        return ReadJson<EventReportData>(server.Requests().at(index).body).events.at(0).details;
    }
};

TEST_F(CairnelSenderServiceTest, PostsOneReportForEachEventInOrder) {
    // With the clock frozen, eventTime can be compared as the exact number 1700.
    SystemClock::Freeze();
    SystemClock::SetUnixMilliseconds(1700);
    sender->ReportTrack(R"({"page":"home"})");
    // This text is no JSON object, so it arrives wrapped as {"details":"[plain]"}, while the
    // object above keeps its own members and only gains infoExtra.
    sender->ReportLog("[plain]");
    // Joined before Connect, so the line has been written by another thread before anything is
    // posted and must come third.
    std::jthread([] { Log::Info("Net", "up"); }).join();
    Connect();
    ASSERT_TRUE(Receives(3));
    EXPECT_EQ(server.Requests()[0].Header("Content-Type"), "application/json");
    EXPECT_EQ(server.Requests()[0].body,
              R"({"clientOs":"Android","clientOsVersion":"OS 14","clientModel":"Phone","service":"Tarsel",)"
              R"("gameName":"Tovrin","codeVersion":"1.2","deviceId":"device","environment":"TEST","events":[)"
              R"({"event":"OstrelTrack","eventTime":1700,"details":{"page":"home","infoExtra":{"gameName":"Tovrin",)"
              R"("codeVersion":"1.2","commonResVersion":"c3","gameResVersion":"g4","userId":42,"env":"TEST"}}}]})");
    EXPECT_EQ(Received(1)["details"].AsText(), "[plain]");
    EXPECT_EQ(Received(2)["tag"].AsText(), "Net");
    EXPECT_TRUE(StepUntil([&] { return reports.Reports().size() == 3; }));
}

TEST_F(CairnelSenderServiceTest, GivesUpAfterThreeTriesASecondApartAndGoesOn) {
    // Three failures use up all tries of the first report, so the fourth request has to be the
    // second report's first.
    server.Inject("/report", {.instead = ServerReply{"", 500}}, 3);
    Connect();
    double start = frame.Time();
    auto doomed = sender->ReportLog("first");
    sender->ReportLog("second");
    // The comma expression advances the clock by 0.05 seconds for each check and then yields the
    // comparison.
    ASSERT_TRUE(StepUntil([&] { return frame.Step(0.05), server.Count() == 4; }));
    // Three tries have two pauses between them, hence at least 2 seconds.
    EXPECT_GE(frame.Time() - start, 2);
    EXPECT_THAT(sender->FailedReports(), testing::ElementsAre(doomed));
    EXPECT_EQ(Received(3)["details"].AsText(), "second");
}

TEST_F(CairnelSenderServiceTest, NothingGrowsWithoutBoundWhileTheServerIsAway) {
    // Sends 0 to 1004 into a queue of 1000. The five oldest, 0 to 4, fall out, which leaves 5 at
    // the front.
    for (size_t i = 0; i < sender->MaxWaitingReports + 5; i++) sender->ReportLog(int(i));
    EXPECT_EQ(sender->WaitingReports().size(), sender->MaxWaitingReports);
    EXPECT_EQ(Waiting(0)["details"], Json(5));

    server.Stop();
    Connect();
    // 1000 - 100 - 5 = 895. Once fewer are waiting, at least 106 have left the queue, more than
    // the 100 failed ones that may be kept.
    size_t left = sender->MaxWaitingReports - sender->MaxFailedReports - 5;
    ASSERT_TRUE(StepUntil([&] { return frame.Step(1), sender->WaitingReports().size() < left; }, 120));
    EXPECT_EQ(sender->FailedReports().size(), sender->MaxFailedReports);
}

TEST_F(CairnelSenderServiceTest, ARepeatedErrorIsCountedUntilItsReportHasLeft) {
    // The same exception three times makes one report with a count of 3. The error below has the
    // same text but another type and place, so it gets its own.
    for (int i = 0; i < 3; i++) EngineLog::Write(LogType::Exception, "broken", "here");
    EngineLog::Write(LogType::Error, "broken", "elsewhere");
    EngineLog::Warning("only a warning");
    Connect();
    // Connect has already taken the first report out of the queue, so this repetition starts a
    // third report with a count of 1.
    EngineLog::Write(LogType::Exception, "broken", "here");
    ASSERT_TRUE(Receives(3));
    for (auto [index, type, count] : {std::tuple{0, "Exception", 3}, {1, "Error", 1}, {2, "Exception", 1}}) {
        EXPECT_EQ(Received(index)["logType"].AsText(), type);
        EXPECT_EQ(Received(index)["logCount"], Json(count));
    }
}

TEST_F(CairnelSenderServiceTest, WithoutAGameOnlyTheHostGetsReports) {
    StandIns::World world;
    // Logs from inside the call to the host. If that line were forwarded too, there would be more
    // than the single call expected below.
    auto chatter = world.host.registry.Calling().Subscribe([](auto&) { Log::Info("Host", "must not come back"); });
    sender->SetGameInfo("", "1.2", "", "", 0, "");
    EXPECT_FALSE(sender->ReportTrack("dropped"));
    sender->SetIsBridge(true);
    EXPECT_FALSE(sender->ReportTrack("not for the host", false));
    // Reaches the host, yet the result is still empty because nothing was queued.
    EXPECT_FALSE(sender->ReportTrack("word"));
    auto forwarded = world.host.calls.Calls("reportInfo");
    ASSERT_EQ(forwarded.size(), 1u);
    EXPECT_EQ(Json::Parse(forwarded[0].arguments.at(0).As<std::string>()).Members().Keys(),
              (std::vector<std::string>{"details", "infoExtra"}));
    EXPECT_TRUE(sender->WaitingReports().empty());
}

TEST_F(CairnelSenderServiceTest, AnErrorOfEveryFrameIsHandedToTheHostOnce) {
    StandIns::World world;
    sender->SetIsBridge(true);
    // The last "again" follows "other", so remembering just the latest error would give three
    // calls instead of two.
    for (auto text : {"again", "again", "other", "again"})
        sender->OstrelErrorListener({.type = LogType::Error, .text = text});
    EXPECT_EQ(world.host.calls.Count("reportInfo"), 2);
}

TEST_F(CairnelSenderServiceTest, ReadsTheCacheFilesOnceAndDeletesADamagedOne) {
    TempFolder root;
    // The second entry is an empty report and must be skipped, since index 1 of the queue is the
    // error about the other file.
    Files::Write(root / "sfrdp", R"([{"gameName":"Old","codeVersion":"1","events":[{"details":{"n":1}}]},{}])");
    Files::Write(root / "scep", "[{");
    // A second reading would queue the old report twice, and the size below would be 3.
    sender->SetSaveCacheRootPath(root.Path()).SetSaveCacheRootPath(root.Path());
    EXPECT_EQ(Waiting(0)["n"], Json(1));
    EXPECT_THAT(Waiting(1)["condition"].AsText(),
                testing::HasSubstr("读取本地缓存日志队列失败   path：" + root / "scep"));
    EXPECT_EQ(sender->WaitingReports().size(), 2u);
    EXPECT_EQ(Files::List(root.Path()), std::vector{root / "sfrdp"});
}

TEST_F(CairnelSenderServiceTest, EndsInTheMiddleOfASendAndCanStartAgain) {
    // The answer to the first request is held back, so Destroy comes while that send is still
    // under way.
    server.Inject("/report", {.held = true}, 1);
    Connect();
    sender->ReportLog("cut off");
    sender->ReportLog("dropped");
    ASSERT_TRUE(Receives(1));
    context->Destroy();
    Log::Info("Net", "unheard");
    // The server address outlives the restart, as Connect is not called again. Neither "cut off"
    // nor "dropped" may be posted now, so the second request is the new line.
    context->Start();
    Log::Info("Again", "heard");
    ASSERT_TRUE(Receives(2));
    EXPECT_EQ(Received(1)["tag"].AsText(), "Again");
}

} // namespace
} // namespace Kesto::Kit::Cairnel
