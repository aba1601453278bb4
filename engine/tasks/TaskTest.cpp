/*
 * Checks when awaiting code resumes, which outcome it gets and how long the objects involved live.
 * Many tests start coroutines that stop at a TaskSource, end the source by hand and look at the
 * results at once, since the waiters resume inside the ending call.
 */
#include "engine/tasks/TaskSource.h"
#include "engine/tasks/Wait.h"
#include "engine/testing/LogCapture.h"
#include "engine/testing/Stepping.h"
#include <gmock/gmock.h>

using namespace Engine;
using testing::ElementsAre;

namespace {

Task<int> Plus(Task<int> task, int more) { co_return co_await task + more; }

struct Keeper : Shared {
    Task<int> early;

    explicit Keeper(bool startEarly = false) {
        if (startEarly) early = Relay(CompletedTask(1));
    }
    Task<int> Relay(Task<int> task) { co_return co_await task; }
};

struct Refused : CancelledError {};

} // namespace

TEST(Task, AllWaitersFinishInsideTheCompletingCallAndTheirErrorsStayTheirOwn) {
    Testing::LogCapture log;
    TaskSource<std::string> source;
    std::vector<std::string> got;
    // The explicit object parameter copies the lambda into the coroutine frame, so the captures
    // stay valid after a temporary lambda is gone.
    auto waiter = [&](this auto, bool fail) -> Task<> {
        got.push_back(co_await source.Task());
        if (fail) throw Error("later code");
    };
    Forget(waiter(true));
    Forget(waiter(false));
    EXPECT_TRUE(source.Complete("done"));
    EXPECT_THAT(got, ElementsAre("done", "done"));
    EXPECT_THAT(log.Errors(), ElementsAre("Error: later code"));

    EXPECT_FALSE(source.Cancel());
    Forget(waiter(false));
    EXPECT_THAT(got, ElementsAre("done", "done", "done"));
}

TEST(Task, TheThreeWaysToAwaitTellTheOutcomesApart) {
    auto error = std::make_exception_ptr(Error("broken"));
    auto all = [=](this auto) -> Task<> {
        EXPECT_EQ((co_await Quiet(CompletedTask(3))).Value, 3);
        EXPECT_TRUE((co_await Quiet(FailedTask<int>(std::make_exception_ptr(Refused())))).Cancelled);
        EXPECT_THROW(co_await Quiet(FailedTask(error)), Error);
        EXPECT_EQ((co_await Attempt(FailedTask<int>(error))).Exception, error);
        EXPECT_EQ((co_await Attempt(CancelledTask())).Status, TaskStatus::Cancelled);
        EXPECT_THROW(co_await FailedTask(std::make_exception_ptr(Refused())), Refused);
        EXPECT_THROW(co_await Task<>(), Error);
    };
    all().Result();
}

TEST(Task, AnOrdinaryCatchLetsCancellationPassAndForgetKeepsItSilent) {
    Testing::LogCapture log;
    auto task = [](this auto) -> Task<> {
        try {
            co_await CancelledTask();
        } catch (const std::exception&) {
        }
    }();
    // Had the handler caught the cancellation, the coroutine would have ended normally and the
    // status would be Succeeded.
    EXPECT_EQ(task.Status(), TaskStatus::Cancelled);
    Forget(std::move(task));
    EXPECT_THAT(log.Entries(), ElementsAre());
}

TEST(Task, ADroppedSourceCancelsItsWaiters) {
    TaskSource<int> source;
    auto task = Plus(source.Task(), 1);
    auto copy = source;
    // The copy still counts as a reference to the source, so nothing is cancelled until it goes as
    // well.
    source = nullptr;
    EXPECT_FALSE(task.Finished());
    copy = nullptr;
    EXPECT_EQ(task.Status(), TaskStatus::Cancelled);
}

TEST(Task, AMemberCoroutineKeepsItsObjectUntilItsEnd) {
    TaskSource<int> source;
    auto keeper = std::make_shared<Keeper>();
    auto task = keeper->Relay(source.Task());
    std::weak_ptr weak = std::exchange(keeper, nullptr);
    EXPECT_FALSE(weak.expired());
    source.Complete(1);
    EXPECT_TRUE(weak.expired());
    // Here Relay is called inside the constructor, before a shared_ptr owns the object, so the
    // expression must raise an Error instead of giving 1.
    EXPECT_THROW(std::make_shared<Keeper>(true)->early.Result(), Error);
}

TEST(Task, AValueThatCannotBeCopiedIsMoved) {
    auto make = [](this auto) -> Task<std::unique_ptr<int>> { co_return std::make_unique<int>(4); };
    EXPECT_EQ(*make().Result(), 4);
}

TEST(Task, ALongChainEndsWithoutGrowingTheStack) {
    TaskSource<int> source;
    auto task = source.Task();
    // Each task awaits the one before it, so completing the source ends 200,000 coroutines one
    // after another, and the 0 grows by 1 in each.
    for (int i = 0; i < 200'000; ++i) task = Plus(task, 1);
    source.Complete(0);
    EXPECT_EQ(task.Result(), 200'000);
}

TEST(Cancellation, CodeAwaitingOneSourceRunsBeforeTheNextIsCancelled) {
    CancellationSource a, b;
    TaskSource<> never;
    std::optional<bool> sawB;
    Forget([&](this auto) -> Task<> {
        co_await Quiet(Attach(never.Task(), a.Token()));
        sawB = b.IsCancelled();
    }());
    a.Cancel();
    b.Cancel();
    // An optional left empty would fail here too, so this also proves that the coroutine was
    // resumed.
    EXPECT_EQ(sawB, false);
}

TEST(Cancellation, AttachingFollowsItsFourRules) {
    CancellationSource cancelled, live;
    cancelled.Cancel();
    EXPECT_EQ(Attach(CompletedTask(1), {}).Result(), 1);
    EXPECT_EQ(Attach(CompletedTask(1), cancelled.Token()).Status(), TaskStatus::Cancelled);
    EXPECT_EQ(Attach(CompletedTask(1), live.Token()).Result(), 1);

    TaskSource<int> quick, slow;
    auto slowWork = Plus(slow.Task(), 1);
    auto first = Attach(quick.Task(), live.Token()), second = Attach(slowWork, live.Token());
    quick.Complete(5);
    live.Cancel();
    // Cancelling ended the attached task alone; slowWork still runs and gets 6 + 1 = 7.
    slow.Complete(6);
    EXPECT_EQ(first.Result(), 5);
    EXPECT_EQ(second.Status(), TaskStatus::Cancelled);
    EXPECT_EQ(slowWork.Result(), 7);
}

TEST(Cancellation, ALinkLastsAsLongAsAnyoneListensAndUntilItIsCut) {
    CancellationSource parent;
    std::string calls;
    // The middle source is a temporary and has an empty token among its parents, yet the parent's
    // cancellation must pass through it.
    auto grandchild = CancellationSource::Linked({CancellationSource::Linked({{}, parent.Token()}).Token()});
    auto cut = CancellationSource::Linked({parent.Token()});
    auto first = grandchild.Token().Register([&] { calls += 'a'; });
    grandchild.Token().Register([&] { calls += 'b'; }).Dispose();
    cut.Dispose();
    parent.Cancel();
    auto late = grandchild.Token().Register([&] { calls += 'c'; });
    EXPECT_EQ(calls, "ac");
    EXPECT_FALSE(cut.IsCancelled());
    EXPECT_TRUE(CancellationSource::Linked({parent.Token()}).IsCancelled());
}

TEST(Cancellation, ASourceMayBeDroppedOrRenewedInsideItsOwnCancel) {
    auto source = std::make_unique<CancellationSource>();
    bool freshAlready = false;
    auto first = source->Token().Register([&] { freshAlready = !source->IsCancelled(); });
    auto token = source->Renew();
    EXPECT_TRUE(freshAlready);
    // The callback deletes the source whose Cancel is still running; the token must stay readable
    // afterwards.
    auto second = token.Register([&] { source.reset(); });
    source->Cancel();
    EXPECT_TRUE(token.IsCancelled());
}

TEST(Wait, AllWaitsForFailuresTooAndAnyLetsTheLoserRunOn) {
    TaskSource<int> a;
    TaskSource<> b, c;
    auto all = Wait::All({a.Task(), b.Task(), c.Task()});
    // Task b stands twice in the list, and its lower index, 1, must win.
    auto any = Wait::Any({a.Task(), b.Task(), b.Task()});
    b.Complete();
    EXPECT_EQ(any.Result(), 1u);
    a.Fail(Error("broken"));
    EXPECT_FALSE(all.Finished());
    c.Complete();
    EXPECT_THROW(all.Result(), Error);
}
