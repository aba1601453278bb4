/*
 * Checks both ways through Post: at once on the main thread, and from another thread by a queue
 * that runs with the next frame step.
 */
#include "foundation/Threading/MainThreadSyncContext.h"
#include "engine/core/Error.h"
#include "engine/tasks/Frame.h"
#include "engine/testing/LogCapture.h"
#include <gtest/gtest.h>
#include <thread>

namespace AOT {
namespace {

using MainThreadSyncContext::Post;

TEST(MainThreadSyncContext, TheMainThreadsWorkRunsInsideTheCallAndItsErrorReachesTheCaller) {
    EXPECT_THROW(Post([] { throw Error("broken"); }), Error);
    EXPECT_NO_THROW(Post(nullptr));
}

TEST(MainThreadSyncContext, AnotherThreadsWorkRunsLaterInOrderAndItsErrorIsLogged) {
    Testing::LogCapture log;
    std::string calls;
    // Joined at once, so all three are queued before the first check.
    std::jthread([&] {
        Post([&] { calls += 'a'; });
        Post([] { throw Error("broken"); });
        Post([&] { calls += 'b'; });
    }).join();
    EXPECT_EQ(calls, "");
    frame.Step();
    // The error between them does not keep "b" from running.
    EXPECT_EQ(calls, "ab");
    EXPECT_EQ(log.Count("broken"), 1);
}

} // namespace
} // namespace AOT
