/*
 * Drives the two message processors with made-up messages and checks which commands ran, which
 * troubles were reported and what was logged. Test commands write into a shared Battle context,
 * and its whileRunning hook lets a test throw, move the position or end the game from inside a
 * command. The ordered tests share a fixture in which time moves on only through Pass, so a
 * deadline can be approached and then crossed. The latest-only tests need no frame steps, since
 * that processor runs a command inside the call.
 */
#include "engine/core/Format.h"
#include "engine/io/SystemClock.h"
#include "engine/testing/LogCapture.h"
#include "engine/testing/Stepping.h"
#include "foundation/TimeHelper.h"
#include "framework/mvs/Contexts.h"
#include "kit/bridge/im/TIMLatestProcessService.h"
#include "kit/bridge/im/TIMTBSProcessService.h"
#include <cmath>
#include <gmock/gmock.h>

namespace Kesto::Kit::TIM {
namespace {

using namespace Engine::Testing;
using enum ETIMProcessErrorType;
using testing::ElementsAre;
using testing::IsEmpty;

// Messages are told apart by their send time.
TIMServerMessage Sent(int64_t time, std::string content = {}) {
    TIMServerMessage message;
    message.sendTime = time;
    message.content = std::move(content);
    return message;
}

// What the commands leave behind for the checks. whileRunning starts as an empty function, so a
// command can call it without a test.
struct Battle : BaseContext {
    std::vector<int64_t> ran;
    std::vector<std::string> troubles;
    std::function<void()> whileRunning = [] {};
};

// Derives from the bare TIMCommand, so nothing here catches what whileRunning throws and the
// processor has to deal with it. The time is noted first, so a failed run shows up in ran as well.
struct Move : TIMCommand<> {
    void ExecuteCore(const TIMServerMessage& message) override {
        auto game = Context().As<Battle>();
        game->ran.push_back(message.sendTime);
        game->whileRunning();
    }
};
// A class of its own, as both the declared 2500 ms limit and the latest-only processor's stored
// times go by command class.
struct TimedMove : Move {};

// Notes each trouble as its kind and a send time, or -1 where there is no message, such as
// "NextImTimeout -1".
struct NoteTrouble : TIMProcessErrorCommand {
    void ExecuteCore(ETIMProcessErrorType type, Held<TIMCommand<>>, const TIMServerMessage* message) override {
        Context().As<Battle>()->troubles.push_back(Format("{} {}", type, message ? message->sendTime : -1));
    }
};

// Makes a separate class for each kind of trouble, so that each can have its own entry in the type
// list.
template <ETIMProcessErrorType> struct Trouble : NoteTrouble {};

const TypeList& GameTypes() {
    static const TypeList types{Declare<TimedMove>(TIMCommandAttribute::Via<TIMTBSProcessService>("TIMED", 2500)),
                                Declare<Trouble<RoundError>>(TIMProcessErrorCommandAttribute{RoundError}),
                                Declare<Trouble<NextImTimeout>>(TIMProcessErrorCommandAttribute{NextImTimeout}),
                                Declare<Trouble<BeforeTimeout>>(TIMProcessErrorCommandAttribute{BeforeTimeout}),
                                Declare<Trouble<ExecuteError>>(TIMProcessErrorCommandAttribute{ExecuteError})};
    return types;
}

// On the frame's clock, which drives the checks, and on the one that deadlines are stamped with.
void Pass(double seconds) {
    // Rounding keeps a tick from being lost to a binary fraction: 1.05 seconds make 105 ticks. The
    // clock moves before the frame, so checks made in the step already see the new time.
    for (int tick = 0; tick < std::lround(seconds * 100); ++tick) {
        SystemClock::Advance(0.01);
        frame.Step(0.01);
    }
}

struct OrderedMessages : testing::Test {
    LogCapture log;
    Held<Battle> game = Contexts::Start<Battle>(true);
    Held<TIMTBSProcessService> processor = std::make_shared<TIMTBSProcessService>();

    OrderedMessages() {
        SystemClock::Freeze();
        // The second path has stray dots and still has to find msgSeq inside baseInfo.
        processor->Register("baseInfo.roomId", ".baseInfo..msgSeq");
        processor->InjectCommands(GameTypes());
        // Position 0 makes 1 the next id due.
        processor->SetCurrentId("77", 0);
        game->AddService(processor);
    }

    template <class C = Move> void ReceiveContent(int id, std::string content) {
        processor->Process(game->GetCommand<C>(), Sent(id, std::move(content)));
    }
    template <class C = Move> void Receive(int id, std::string more = "") {
        // Doubled braces come out as single ones. Id 3 with the wait field gives
        // {"baseInfo":{"roomId":77,"msgSeq":3},"wait":10}, so the extra text lands beside
        // baseInfo, not in it.
        ReceiveContent<C>(id, Format(R"({{"baseInfo":{{"roomId":77,"msgSeq":{}}}{}}})", id, more));
    }
};

TEST_F(OrderedMessages, EarlyOnesWaitAndRepeatedOnesAreDropped) {
    // Only 1 is due at first. 4 and 3 wait for 2, the second 3 must not run twice, and the second
    // 1 is behind the position, which makes the one "less than" entry.
    for (int id : {1, 4, 3, 3, 1}) Receive(id);
    EXPECT_THAT(game->ran, ElementsAre(1));
    Receive(2);
    Pass(3);
    EXPECT_THAT(game->ran, ElementsAre(1, 2, 3, 4));
    EXPECT_THAT(game->troubles, IsEmpty());
    EXPECT_EQ(log.Count("less than current msgId"), 1);
    EXPECT_EQ(log.Count("checkBeforeTimeout:"), 1);
}

TEST_F(OrderedMessages, AnotherPlayIsARoundErrorAndAnUnreadableIdIsDropped) {
    for (auto content : {R"({"baseInfo":{"roomId":78,"msgSeq":1}})", R"({"baseInfo":[77]})", "{}", "{", ""})
        ReceiveContent(1, content);
    EXPECT_EQ(game->troubles, std::vector<std::string>(5, "RoundError 1"));

    // The play matches here, as text this time, so none of these is a round error. 4294967297 is
    // 2^32 + 1 and would pass for id 1 if it were cut to 32 bits.
    for (auto id : {"1.5", "\"one\"", "null", "4294967297"})
        ReceiveContent(1, Format(R"({{"baseInfo":{{"roomId":"77","msgSeq":{}}}}})", id));
    EXPECT_EQ(game->troubles.size(), 5u);

    // With an empty current id, even a message of play 77 counts as a round error.
    processor->SetCurrentId("", 0);
    Receive(1);
    EXPECT_EQ(game->troubles.size(), 6u);
    EXPECT_THAT(game->ran, IsEmpty());
}

TEST_F(OrderedMessages, AGapIsReportedOnceForTheNewestExpiredMessage) {
    processor->SetBeforeTimeout(1000);
    Pass(0.5);
    for (int id : {5, 3}) Receive(id);
    Pass(0.9);
    EXPECT_THAT(game->troubles, IsEmpty());
    // When 5 and 3 reach their 1000 ms, 2 has waited only about 100 ms. So the report names 3, the
    // later arrival of the two that have expired, and does not come again for 2.
    Receive(2);
    Pass(3);
    EXPECT_THAT(game->troubles, ElementsAre("BeforeTimeout 3"));
    Receive(1);
    // Checked before the frame steps again, so only what ran inside the call is seen.
    EXPECT_THAT(game->ran, ElementsAre(1));
}

TEST_F(OrderedMessages, SilenceIsReportedOnceByWhicheverDeadlineWasSetLast) {
    processor->SetNextTimeout(0, TimeHelper::TimestampMs(), 500);
    Pass(3.1);
    EXPECT_THAT(game->troubles, ElementsAre("NextImTimeout -1"));

    processor->SetNextTimeout(0, TimeHelper::TimestampMs(), 0);
    Receive(1);
    processor->SetNextTimeout(0, TimeHelper::TimestampMs(), 0);
    Pass(2);
    // Brings the declared 2500 ms limit: two seconds later all is quiet, and after 3.05 seconds
    // the silence is reported with message 2, the last that ran.
    Receive<TimedMove>(2);
    Pass(2);
    EXPECT_EQ(game->troubles.size(), 1u);
    Pass(1.05);
    EXPECT_EQ(game->troubles.back(), "NextImTimeout 2");

    processor->SetNextTimeoutFieldName("wait");
    // The message's own 10 ms replaces the declared 2500, or 1.05 seconds would be too short for a
    // report.
    Receive<TimedMove>(3, R"(,"wait":10)");
    Pass(1.05);
    EXPECT_EQ(game->troubles.back(), "NextImTimeout 3");
}

TEST_F(OrderedMessages, APauseSilencesTroubleUntilThePositionIsSetEvenToTheSame) {
    processor->SetPause();
    // In the pause 1 still runs, while neither the gap before 3 nor the content without a play is
    // reported.
    Receive(1);
    Receive(3);
    ReceiveContent(9, "{}");
    Pass(3);
    EXPECT_THAT(game->ran, ElementsAre(1));
    EXPECT_THAT(game->troubles, IsEmpty());

    processor->SetCurrentId("77", 1);
    Pass(1.05);
    Receive(12);
    // 12 is still waiting after the position is set again, and its gap is the only one reported.
    processor->SetCurrentId("77", 1);
    Pass(1.05);
    EXPECT_THAT(game->troubles, ElementsAre("BeforeTimeout 12"));
}

TEST_F(OrderedMessages, ATypedHandlerThatEndsInACancellationHoldsUpNothing) {
    // The typed base class catches the cancellation and logs it, so the processor sees a normal
    // end: no ExecuteError, and 2 may follow.
    struct CancelledMove : TIMCommand<Json> {
        void OnMessage(const Json&, const TIMServerMessage&) override { throw CancelledError(); }
    };
    Receive(2);
    Receive<CancelledMove>(1);
    Pass(3);
    EXPECT_THAT(game->ran, ElementsAre(2));
    EXPECT_THAT(game->troubles, IsEmpty());
    EXPECT_TRUE(log.Contains("OnMessage Parsing Failed:"));
}

TEST_F(OrderedMessages, AFailingCommandHasUsedItsIdAndLeavesTheRestWaiting) {
    game->whileRunning = [] { throw Error("broken"); };
    // If the failure gave id 1 back, the second 1 would run and ran would hold it twice. 2 stays
    // in the queue and is reported once its wait is over.
    for (int id : {2, 1, 1}) Receive(id);
    Pass(1.1);
    EXPECT_THAT(game->ran, ElementsAre(1));
    EXPECT_THAT(game->troubles, ElementsAre("ExecuteError 1", "BeforeTimeout 2"));
}

TEST_F(OrderedMessages, ACommandMayEndTheGameWhileOthersWait) {
    // Ends the game from within message 1, with 2 and 3 still queued; neither may run or be
    // reported afterwards.
    game->whileRunning = [this] { game->Destroy(); };
    for (int id : {3, 2, 1}) Receive(id);
    Pass(2);
    EXPECT_THAT(game->ran, ElementsAre(1));
    EXPECT_THAT(game->troubles, IsEmpty());
}

TEST_F(OrderedMessages, ACommandMayMoveThePositionOnAndAnErrorCommandMayFail) {
    // Message 1 jumps to position 5, which passes over 2 and makes 6 the next one due.
    game->whileRunning = [this] { processor->SetCurrentId("77", 5); };
    for (int id : {2, 6, 1}) Receive(id);
    EXPECT_THAT(game->ran, ElementsAre(1));

    struct Failing : TIMProcessErrorCommand {
        void ExecuteCore(ETIMProcessErrorType, Held<TIMCommand<>>, const TIMServerMessage*) override {
            throw Error("The first one counts");
        }
    };
    // Of two commands for the same kind the first is kept. It throws, so an empty troubles list
    // shows that neither the second one nor the fixture's own was called.
    processor->InjectCommands({Declare<Failing>(TIMProcessErrorCommandAttribute{RoundError}),
                               Declare<NoteTrouble>(TIMProcessErrorCommandAttribute{RoundError})});
    ReceiveContent(9, R"({"baseInfo":{"roomId":78}})");
    Receive(6);
    EXPECT_TRUE(log.Contains("Duplicate error command") && log.Contains("The first one counts"));
    EXPECT_THAT(game->ran, ElementsAre(1, 6));
    EXPECT_THAT(game->troubles, IsEmpty());
}

TEST(LatestMessages, AnOlderOneIsDroppedForItsOwnCommandOnly) {
    LogCapture log;
    auto game = Contexts::Start<Battle>(true);
    game->whileRunning = [] { throw Error("a failure counts as handled"); };
    TIMLatestProcessService processor;
    // 200 is older than 300 and is dropped, while the equal 300 runs again. The 50 runs because
    // TimedMove has no stored time yet.
    for (int sendTime : {100, 300, 200, 300}) processor.Process(game->GetCommand<Move>(), Sent(sendTime));
    processor.Process(game->GetCommand<TimedMove>(), Sent(50));
    EXPECT_THAT(game->ran, ElementsAre(100, 300, 300, 50));
    EXPECT_EQ(log.Count("drop it!"), 1);
}

TEST(LatestProcessor, AMessageFromTheFutureDoesNotSilenceLaterOnes) {
    LogCapture log;
    auto game = Contexts::Start<Battle>(true);
    TIMLatestProcessService processor;
    auto now = TimeHelper::TimestampMs();
    // The first stamp is stored as no more than about now + 1000, so now + 60000 is still later
    // and runs.
    for (auto sendTime : {INT64_MAX, now + 60'000}) processor.Process(game->GetCommand<Move>(), Sent(sendTime));
    EXPECT_THAT(game->ran, ElementsAre(INT64_MAX, now + 60'000));
}

TEST(LatestProcessor, AClockThatLagsLetsNoOlderMessageThrough) {
    LogCapture log;
    auto game = Contexts::Start<Battle>(true);
    TIMLatestProcessService processor;
    auto now = TimeHelper::TimestampMs();
    // 900 ms ahead is within the tolerance of 1000, so the stamp is stored uncut and now + 500
    // counts as older.
    for (auto sendTime : {now + 900, now + 500}) processor.Process(game->GetCommand<Move>(), Sent(sendTime));
    EXPECT_THAT(game->ran, ElementsAre(now + 900));
}

} // namespace
} // namespace Kesto::Kit::TIM
