/*
 * Follows a countdown on a scripted clock from its first number through the urgent colour to its
 * hiding.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/Common/TimerCount.h"
#include "Zorvik/Scripts/Views/Common/WidgetFixture.h"
#include "foundation/TimeHelper.h"
#include "setup/hand/ScriptClock.h"

using namespace Zorvik;

TEST_F(WidgetFixture, ACountdownTurnsUrgentAndHidesAtItsDeadline) {
    Setup::ScriptClock clock{std::chrono::minutes(1)};
    auto timer = Place<TimerCount>("Countdown");
    auto text = timer->Get<Text>();
    Color normal = text->GetColor();
    int64_t now = TimeHelper::TimestampMs();

    timer->ShowTimerCount(now + 3000, now + 10000, {});
    // Ten seconds are left, but the span is only seven.
    EXPECT_EQ(text->GetText(), "7s");
    // The start is unknown.
    timer->ShowTimerCount(0, now + 6000, {});
    EXPECT_EQ(text->GetText(), "6s");
    EXPECT_EQ(text->GetColor(), normal);
    // Leaves 4.5 s, which round up to 5.
    clock.Pass(1.5);
    EXPECT_EQ(text->GetText(), "5s");
    EXPECT_EQ(text->GetColor(), timer->ColorUrgent);
    // 6.2 s have now passed, beyond the deadline at 6.
    clock.Pass(4.7);
    EXPECT_FALSE(text->Owner()->ActiveSelf());
    // Ending the count completes the bounce, so the text is not left enlarged.
    EXPECT_EQ(text->GetTransform()->LocalScale().x, 1);
}
