/*
 * Checks how an operation starts, completes, fails and is cancelled, first through a probe that
 * records its calls, then through a sequence of three children completed by hand. No test waits:
 * whoever awaits resumes inside the completing call, so the expectations can follow at once.
 */
#include "engine/testing/LogCapture.h"
#include "fightsync/AsyncSupport/SequentialAsyncOperation.h"
#include <gtest/gtest.h>

using namespace Orbel::Kit::AsyncSupport;

namespace {

// Never completes by itself, so each test decides how and when it ends.
struct Probe : AsyncOperationWrapper<int> {
    std::string calls;
    bool raises = false;

    void RunAsyncCore(CancellationToken) override {
        calls += "run ";
        if (raises) throw Error("broken");
    }
    void OnCancellationRequested() override { calls += "cancel "; }
};

TEST(AsyncOperationWrapper, TheFirstCompletionWinsAndThereIsNoSecondRun) {
    CancellationSource source;
    auto probe = std::make_shared<Probe>();
    auto task = probe->RunAsync(source.Token());
    EXPECT_TRUE(probe->SetCompleted(1));
    EXPECT_FALSE(probe->SetCompleted(2));
    EXPECT_FALSE(probe->SetFailed(std::make_exception_ptr(Error("late"))));
    // Completion has ended the subscription to the token, so no "cancel" is recorded.
    source.Cancel();
    EXPECT_EQ(task.Result(), 1);
    EXPECT_FALSE(probe->Exception());
    // Raised before RunAsyncCore is reached, which leaves one "run" in the record.
    EXPECT_THROW(Forget(probe->RunAsync()), Error);
    EXPECT_EQ(probe->calls, "run ");
}

TEST(AsyncOperationWrapper, ACancelledTokenCancelsBeforeTheWorkStarts) {
    CancellationSource source;
    source.Cancel();
    auto probe = std::make_shared<Probe>();
    EXPECT_EQ(probe->RunAsync(source.Token()).Status(), TaskStatus::Cancelled);
    // The callback fires while Run is still registering it, hence "cancel" first; the work starts
    // all the same.
    EXPECT_EQ(probe->calls, "cancel run ");
}

TEST(AsyncOperationWrapper, AnErrorAtTheStartIsLoggedAndFailsTheTask) {
    Testing::LogCapture log;
    auto probe = std::make_shared<Probe>();
    probe->raises = true;
    auto task = probe->RunAsync();
    EXPECT_THROW(task.Result(), Error);
    EXPECT_EQ(log.Count("RunAsyncCore failed."), 1);
}

class SequentialAsyncOperationTest : public testing::Test {
protected:
    SequentialAsyncOperationTest() {
        for (auto& child : children) {
            operation->AddChildTask([&](CancellationToken) {
                ++started;
                return child.Task();
            });
        }
        // Starts the first child before the test body begins, so `started` is already 1 there.
        Forget(operation->RunAsync(source.Token()));
    }

    Testing::LogCapture log;
    CancellationSource source;
    Held<SequentialAsyncOperation> operation = std::make_shared<SequentialAsyncOperation>();
    int started = 0;
    TaskSource<> children[3];
};

TEST_F(SequentialAsyncOperationTest, ChildrenNeverOverlapAndLateOnesDoNotRun) {
    // The sequence runs on a copy of its list taken at the start, so this factory is never called.
    operation->AddChildTask([](CancellationToken) -> Task<> { throw Error("late"); });
    for (int child = 0; child < 3; ++child) {
        EXPECT_EQ(started, child + 1);
        children[child].Complete();
    }
    EXPECT_TRUE(operation->Succeeded());
    // Refused because the operation has completed; the empty factory is not looked at.
    EXPECT_THROW(operation->AddChildTask({}), Error);
}

TEST_F(SequentialAsyncOperationTest, ACancellationFromElsewhereIsAFailure) {
    children[0].Complete();
    // The child cancels itself while the operation's token is untouched, so this counts as an
    // error.
    children[1].Cancel();
    EXPECT_TRUE(operation->IsFaulted());
    EXPECT_EQ(started, 2);
    // The number is the index of the failing child, after one that finished.
    EXPECT_TRUE(log.Contains("子任务运行异常,请检查 1"));
}

TEST_F(SequentialAsyncOperationTest, CancellingDoesNotWaitForAChildThatIgnoresIt) {
    source.Cancel();
    EXPECT_TRUE(operation->IsCanceled());
    // Completing the child afterwards must not start the second one.
    children[0].Complete();
    EXPECT_EQ(started, 1);
    EXPECT_TRUE(log.Errors().empty());
}

} // namespace
