/*
 * Checks order, places, cancelling and disposal of the queue with jobs that end only when the test
 * says so. The fixture enqueues five jobs for two places, so each test begins with jobs 0 and 1
 * running and 2, 3 and 4 waiting.
 */
#include "kits/taskqueue/MainThreadTaskQueue.h"
#include "engine/testing/LogCapture.h"
#include <gmock/gmock.h>

namespace Kesto::Kit::Tools {
namespace {

using testing::ElementsAre;

struct MainThreadTaskQueueTest : testing::Test {
    Testing::LogCapture log;
    MainThreadTaskQueue queue{"Pictures", 2};
    std::array<TaskSource<int>, 5> bodies;
    std::array<CancellationSource, 5> callers;
    std::vector<Task<int>> results;
    std::vector<int> started;

    MainThreadTaskQueueTest() {
        for (int i = 0; i < 5; i++) {
            // Ignores its token, so a cancelled result shows that the queue itself ends the job.
            auto job = [this, i](CancellationToken) {
                started.push_back(i);
                return bodies[i].Task();
            };
            results.push_back(queue.Enqueue(job, callers[i].Token()));
        }
    }
    // Disposes while the bodies and callers still exist; as members declared after the queue, they
    // are destroyed before it.
    ~MainThreadTaskQueueTest() override { queue.Dispose(); }

    Task<int> EnqueueQuick() {
        return queue.Enqueue([](CancellationToken) { return CompletedTask(7); });
    }
};

TEST_F(MainThreadTaskQueueTest, EachOutcomeReachesItsCallerAndMakesRoomForTheNext) {
    EXPECT_THAT(started, ElementsAre(0, 1));
    bodies[1].Complete(11);
    EXPECT_EQ(results[1].Result(), 11);
    EXPECT_THAT(started, ElementsAre(0, 1, 2));

    bodies[0].Fail(Error("damaged"));
    EXPECT_THROW(results[0].Result(), Error);
    EXPECT_EQ(log.Count("damaged"), 1);

    // Jobs 2 and 3 hold the places now, as the failure of 0 let 3 in. Cancelling 2 from inside
    // lets in 4.
    bodies[2].Cancel();
    EXPECT_EQ(results[2].Status(), TaskStatus::Cancelled);
    EXPECT_THAT(started, ElementsAre(0, 1, 2, 3, 4));
}

TEST_F(MainThreadTaskQueueTest, CancellingFreesARunningJobAtOnceAndAWaitingOneAtItsTurn) {
    callers[2].Cancel();
    EXPECT_FALSE(results[2].Finished());
    // Frees one place. Job 2 has its turn and ends without starting, so the same place goes on to
    // 3.
    callers[0].Cancel();
    EXPECT_EQ(results[0].Status(), TaskStatus::Cancelled);
    EXPECT_EQ(results[2].Status(), TaskStatus::Cancelled);
    EXPECT_THAT(started, ElementsAre(0, 1, 3));
}

TEST_F(MainThreadTaskQueueTest, TakesJobsAfterCancellingAllButNotAfterDispose) {
    queue.CancelAllTask();
    for (auto& result : results) EXPECT_EQ(result.Status(), TaskStatus::Cancelled);
    EXPECT_THAT(started, ElementsAre(0, 1));
    EXPECT_EQ(EnqueueQuick().Result(), 7);

    queue.Dispose();
    EXPECT_EQ(EnqueueQuick().Status(), TaskStatus::Cancelled);
    EXPECT_TRUE(log.Contains("Pictures EnqueueCore _disposed!"));
}

TEST_F(MainThreadTaskQueueTest, ALongRowOfJobsThatEndAtOnceDoesNotExhaustTheStack) {
    Task<int> last;
    for (int i = 0; i < 20000; i++) last = EnqueueQuick();
    // Bodies 0, 1 and 2 let in jobs 2, 3 and 4. Body 3 then frees a place through which all 20000
    // quick jobs pass in one loop.
    for (auto& body : bodies) body.Complete(0);
    EXPECT_EQ(last.Result(), 7);
}

TEST_F(MainThreadTaskQueueTest, CancellingATokenThatJobsShareStartsNoneOfThem) {
    // Ends the five results but leaves the bodies open, so the jobs below can wait on them again.
    queue.CancelAllTask();
    started.clear();
    CancellationSource shared;
    for (int i = 0; i < 3; i++) {
        auto job = [this, i](CancellationToken) {
            started.push_back(i);
            return bodies[i].Task();
        };
        results[i] = queue.Enqueue(job, shared.Token());
    }
    // The first job to hear of it frees its place, perhaps before job 2's own source has heard;
    // job 2 must not start even then.
    shared.Cancel();
    EXPECT_THAT(started, ElementsAre(0, 1));
    EXPECT_EQ(results[2].Status(), TaskStatus::Cancelled);
}

} // namespace
} // namespace Kesto::Kit::Tools
