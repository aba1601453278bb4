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

int main(int count, char** arguments) {
    testing::InitGoogleMock(&count, arguments);
    testing::UnitTest::GetInstance()->listeners().Append(new FreshFrame);
    return RUN_ALL_TESTS();
}
