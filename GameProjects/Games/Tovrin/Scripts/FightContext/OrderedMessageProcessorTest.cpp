/*
 * Drives the processor by hand through early, repeated and missing numbers, then a jump to a new
 * one.
 */
#include "Tovrin/Scripts/FightContext/OrderedMessageProcessor.h"
#include "Tovrin/Scripts/../Testing/TovrinFixture.h"

namespace Tovrin {

TEST_F(TovrinFixture, EventsRunInOrderOnceAndAGapIsReportedOnce) {
    ExpectError("缺失序号=4, 期望=4");
    std::vector<int> handled;
    int gaps = 0;
    auto events = std::make_shared<OrderedMessageProcessor>();
    events->Init(1, [&](auto& event) { handled.push_back(event.eventId); }, [&] { ++gaps; }, 1);
    // 3 and 2 wait, 1 releases all three, the second 2 is dropped, and 5 leaves 4 missing.
    for (int id : {3, 2, 3, 1, 2, 5}) events->PushMessage(id, {.eventId = id});
    EXPECT_THAT(handled, testing::ElementsAre(1, 2, 3));
    hand.Wait(0.9);
    EXPECT_EQ(gaps, 0);
    hand.Wait(2);
    EXPECT_EQ(gaps, 1);

    events->SetExpectedSeqNum(4);
    events->PushMessage(4, {.eventId = 4});
    EXPECT_THAT(handled, testing::ElementsAre(1, 2, 3, 4));
}

} // namespace Tovrin
