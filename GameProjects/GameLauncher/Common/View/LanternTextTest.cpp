/*
 * Steps a marquee in a frame 100 wide and compares positions with its speed of 30 units a second.
 * It covers missing copies, a change of roles, hiding and showing, and a text that fits.
 */
#include "GameLauncher/Common/View/LanternText.h"
#include "engine/motion/Tweens.h"
#include "engine/testing/LogCapture.h"
#include "engine/testing/Stepping.h"
#include "engine/ui/input/TestCanvas.h"
#include <gtest/gtest.h>

namespace GameLauncher {
namespace {

TEST(LanternTextTest, OnlyATextThatIsTooWideRunsAndItsCopiesTakeTurns) {
    Testing::LogCapture log;
    Testing::TestCanvas canvas;
    auto window = canvas.Place("Frame", {0, 0, 100, 40});
    auto left = canvas.Place("Left", {}, window)->Add<Text>(), right = canvas.Place("Right", {}, window)->Add<Text>();
    auto xOf = [](Ref<Text> copy) { return copy->GetTransform()->AnchoredPosition().x; };
    auto marquee = window->Add<LanternText>();
    marquee->TryPlayLantern("Without copies");
    EXPECT_TRUE(log.Contains("跑马灯文本为null！！！"));

    marquee->TryPlayLantern("Far too long for this frame", left, right);
    float length = left->PreferredWidth() + 20;
    // Lets Restart get past its wait for the end of the frame, so that the next second counts in
    // full.
    frame.Step(0);
    frame.Step(1);
    EXPECT_NEAR(xOf(left), -30, 0.01);
    EXPECT_NEAR(xOf(right), length - 30, 0.01);
    // One second has run already, so this overshoots the round; the next round still begins at 0,
    // as the -30 below shows.
    frame.Step(length / 30);
    frame.Step(1);
    EXPECT_NEAR(xOf(right), -30, 0.01);
    EXPECT_NEAR(xOf(left), length - 30, 0.01);

    window->SetActive(false);
    EXPECT_EQ(Tweens::Count(), 0);
    window->SetActive(true);
    frame.Step(0);
    frame.Step(2);
    EXPECT_NEAR(xOf(left), -60, 0.01);

    marquee->TryPlayLantern("Fits");
    frame.Step(0);
    frame.Step(1);
    EXPECT_EQ(xOf(left), 0);
    // The frame's 100 and the gap of 20: the second copy waits out of sight.
    EXPECT_EQ(xOf(right), 120);
}

} // namespace
} // namespace GameLauncher
