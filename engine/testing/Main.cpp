#include "engine/tasks/Frame.h"
#include "engine/tasks/Task.h"
#include <gmock/gmock.h>

namespace {

class FreshFrame : public testing::EmptyTestEventListener {
    void OnTestStart(const testing::TestInfo&) override { _before = Engine::RunningCoroutines(); }

    void OnTestEnd(const testing::TestInfo&) override {
        Engine::frame.Shutdown();
        EXPECT_EQ(Engine::RunningCoroutines(), _before) << "The test has left a coroutine that waits for ever";
    }

    int _before = 0;
};

} // namespace

// Freed memory is watched for a while before it is used again. The usual 256 MB of it cost a fifth of the time that the
// games' tests take.
extern "C" const char* __asan_default_options() { return "quarantine_size_mb=32"; }

int main(int count, char** arguments) {
    testing::InitGoogleMock(&count, arguments);
    testing::UnitTest::GetInstance()->listeners().Append(new FreshFrame);
    return RUN_ALL_TESTS();
}
