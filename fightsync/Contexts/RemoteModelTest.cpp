/*
 * Tests the queue alone, from a snapshot at frame 5: which numbers it accepts, when it completes,
 * and what FastRun and a new snapshot do to the waiting frames.
 */
#include "fightsync/Contexts/RemoteModel.h"
#include "engine/testing/LogCapture.h"
#include "engine/testing/Stepping.h"
#include <gmock/gmock.h>

using namespace Orbel::Kit::TBSFight::Contexts;
using testing::ElementsAre;

namespace {

class RemoteModelTest : public testing::Test {
protected:
    RemoteModelTest() { Adopt(5); }

    void Adopt(int num) {
        queue->SetLocalSnapshotNum(num);
        queue->SetRemoteSnapshotNum(num, false);
    }
    int Push(int num) { return queue->PushRemoteData(num, 1, num, false); }
    FrameData Take() { return Testing::Await(queue->ProduceAsync({})); }
    std::vector<int> FastRun() {
        std::vector<int> numbers;
        for (auto& frameData : queue->FastRun()) numbers.push_back(frameData.Num());
        return numbers;
    }

    Testing::LogCapture log;
    Held<RemoteModel> queue = std::make_shared<RemoteModel>();
};

TEST_F(RemoteModelTest, OnlyTheNextNumberIsAccepted) {
    // Braces evaluate from left to right, so the second 6 comes after the accepted one and is
    // refused.
    EXPECT_THAT((std::vector{Push(5), Push(7), Push(6), Push(6)}), ElementsAre(-2, -2, 0, -2));
    EXPECT_TRUE(log.Contains("试图添加一个小于等于远端帧序列号的帧数据 7 5"));
    queue->PushRemoteData(7, 1, {}, true);
    // Frame 7 waits as well, but is marked not to count.
    EXPECT_EQ(queue->Count(), 1);

    FrameData first = Take();
    EXPECT_EQ(first.GetRawData<int>(), 6);
    EXPECT_THROW(first.GetRawData<int64_t>(), Error);
    // Frame 7 was pushed with an empty record, so there is no int to get.
    EXPECT_THROW(Take().GetRawData<int>(), Error);
}

TEST_F(RemoteModelTest, PredictionsFollowWhatWasHandedOutUntilTheServerIsThere) {
    queue->PushLocalData(1, std::string("same"), false);
    queue->PushLocalData(1, std::string("same"), false);
    Push(6);
    EXPECT_EQ(queue->PushLocalData(1, {}, false), -2);
    FrameData first = Take();
    EXPECT_EQ(first.Num(), 6);
    // Both predictions are number 6 with equal text; the third frame is the server's 6, which
    // differs.
    EXPECT_EQ(first, Take());
    EXPECT_NE(first, Take());
}

TEST_F(RemoteModelTest, TheOverFrameClosesTheQueue) {
    EXPECT_EQ(queue->PushRemoteOverData(6, 1, {}), 0);
    EXPECT_THAT((std::vector{Push(7), queue->PushRemoteOverData(7, 1, {}), queue->PushLocalData(1, {}, false)}),
                ElementsAre(-1, -1, -1));
    EXPECT_FALSE(queue->IsCompleted());
    EXPECT_TRUE(Take().IsOverFrame());
    EXPECT_TRUE(queue->IsCompleted());
    EXPECT_THROW(Take(), Error);
}

TEST_F(RemoteModelTest, FastRunHandsOutTheServersFramesWithTheOverFrame) {
    queue->PushLocalData(1, {}, false);
    // The server is still at 5, so nothing is handed out and the prediction of 6 stays; the later
    // jump to 8 drops it.
    EXPECT_THAT(FastRun(), ElementsAre());
    EXPECT_EQ(queue->Count(), 1);
    Push(6), Push(7), queue->PushRemoteOverData(8, 1, {});
    EXPECT_THAT(FastRun(), ElementsAre(6, 7, 8));
    EXPECT_EQ(queue->Count(), 0);
    EXPECT_TRUE(queue->IsCompleted());
}

TEST_F(RemoteModelTest, FastRunRefusesAConsumerThatIsAhead) {
    queue->PushLocalData(1, {}, false);
    // Takes the consumer to 6 while the server is at 5; the refusal leaves that number as it was.
    Take();
    EXPECT_THROW(FastRun(), Error);
    EXPECT_EQ(queue->LocalCompetedNewestNum(), 6);
}

TEST_F(RemoteModelTest, ASnapshotKeepsTheFramesThatFollowOnFromIt) {
    Push(6), Push(7), Push(8);
    Adopt(6);
    EXPECT_EQ(Push(9), 0);
    EXPECT_THAT(FastRun(), ElementsAre(7, 8, 9));
}

TEST_F(RemoteModelTest, ASnapshotFromFurtherBackAsksForEverythingAgain) {
    Push(6), queue->PushRemoteOverData(7, 1, {});
    Adopt(3);
    // Frames 6 and 7 do not follow on from 3, so the queue was emptied and its over frame taken
    // back; otherwise this push would give FightOver.
    EXPECT_EQ(Push(4), 0);
    EXPECT_THAT(FastRun(), ElementsAre(4));
}

} // namespace
