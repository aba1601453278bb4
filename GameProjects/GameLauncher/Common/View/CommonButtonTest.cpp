/*
 * Feeds touches to a CommonButton, steps the frames by hand and checks its scale, its clicks and
 * the log. The fixture's button covers x 100 to 300 and y 100 to 200. Stepping one frame before
 * the first press lets it take its resting size; one test leaves that out on purpose.
 */
#include "GameLauncher/Common/View/CommonButton.h"
#include "engine/testing/LogCapture.h"
#include "engine/testing/Stepping.h"
#include "engine/ui/controls/ScrollView.h"
#include "engine/ui/input/Gestures.h"
#include "engine/ui/input/Input.h"
#include "engine/ui/input/TestCanvas.h"
#include "setup/testing/VoiceRoomFixture.h"
#include <gtest/gtest.h>

namespace GameLauncher {
namespace {

class CommonButtonTest : public testing::Test {
protected:
    Ref<CommonButton> AddButton(Ref<SceneObject> parent = {}) {
        auto button = canvas.Box("Key", {100, 100, 200, 100}, parent)->Add<CommonButton>();
        button->OnPointerClickEvent = [this](auto) { ++clicks; };
        return button;
    }
    static void Press(Vec2 position, double seconds) {
        Input::Feed::Press(position);
        // The step of no time delivers the press; the next one lets the animation run for the
        // given seconds.
        frame.Step(0);
        frame.Step(seconds);
    }
    static void Release(Vec2 position) {
        Input::Feed::Release(position);
        frame.Step(0);
    }
    static float ScaleOf(Ref<CommonButton> button) { return button->GetTransform()->LocalScale().x; }

    Testing::LogCapture log;
    Testing::TestCanvas canvas;
    int clicks = 0;
};

TEST_F(CommonButtonTest, ShrinksInRealTimeAndClicksWhereItStandsAtRest) {
    auto button = AddButton();
    Testing::StepFrames(1);
    // With game time standing still, only an animation on the real clock can move.
    frame.SetTimeScale(0);
    // Shrunk about its middle the button spans 110 to 290, so 102 lies inside it only at rest.
    Press({102, 150}, 0.2);
    EXPECT_FLOAT_EQ(ScaleOf(button), 0.9f);
    Release({102, 150});
    EXPECT_EQ(clicks, 1);
    frame.Step(0.2);
    // Half of the 0.4 seconds covers three quarters of the way, as the movement slows towards its
    // end: 0.9 + 0.75 * 0.1.
    EXPECT_FLOAT_EQ(ScaleOf(button), 0.975f);

    Press({200, 150}, 0.2);
    // Let go beyond the right edge at 300: the button grows back, but the click count stays.
    Release({400, 150});
    frame.Step(0.4);
    EXPECT_FLOAT_EQ(ScaleOf(button), 1);
    EXPECT_EQ(clicks, 1);
    EXPECT_EQ(log.Count("playDownSound _clickSound is null or empty"), 2);
}

TEST_F(CommonButtonTest, OverlappingChildrenOutsideItGiveOneClick) {
    auto button = AddButton();
    // Placed relative to the button, both tags cover x 280 to 340 and y 180 to 240, so the tap at
    // 320, 220 misses the button and hits both.
    for (int child = 0; child < 2; ++child) canvas.Box("Tag", {180, 80, 60, 60}, button->Owner());
    Testing::StepFrames(1);
    Gestures::Tap(Vec2{320, 220});
    EXPECT_EQ(clicks, 1);
}

TEST_F(CommonButtonTest, NoClickFromADragALostTouchOrALockedButton) {
    auto list = canvas.Place("List", {0, 0, 600, 600});
    auto button = AddButton(canvas.Place("Content", {0, 0, 600, 900}, list));
    list->Add<ScrollView>();
    Testing::StepFrames(1);
    // Ends inside the button, so it is the drag and not the place that rules out the click.
    Gestures::Drag({150, 150}, {250, 150}, 0.1);

    Press({200, 150}, 0.1);
    Input::Feed::Cancel();
    frame.Step(0.5);

    // Locked but with its animation left on, it still shrinks.
    button->SetInteractable(false, true, false);
    Press({200, 150}, 0.2);
    EXPECT_FLOAT_EQ(ScaleOf(button), 0.9f);
    Release({200, 150});
    EXPECT_EQ(clicks, 0);

    button->SetInteractable(true);
    // Shows that the button could click all along, so the zero above means something.
    Gestures::Tap(Vec2{200, 150});
    EXPECT_EQ(clicks, 1);
}

TEST_F(CommonButtonTest, KeepsItsSizeWhenPressedInItsFirstFrameOrHiddenUnderTheFinger) {
    auto button = AddButton();
    // No frame has ended yet, so the resting size is unknown and the press clicks without moving
    // the button.
    Press({200, 150}, 0.2);
    EXPECT_EQ(ScaleOf(button), 1);
    Release({200, 150});
    EXPECT_EQ(clicks, 1);

    Press({200, 150}, 0.2);
    // Disabling has to play the way back here, since the release no longer reaches the button.
    button->Owner()->SetActive(false);
    Release({200, 150});
    frame.Step(0.4);
    EXPECT_EQ(ScaleOf(button), 1);
    EXPECT_EQ(clicks, 1);
}

TEST_F(CommonButtonTest, NamesWhatItLacks) {
    canvas.Place("Bare", {})->Add<CommonButton>();
    EXPECT_TRUE(log.Contains("no graphic component: Bare"));
    AddButton()->OnPointerClickEvent.Clear();
    Gestures::Tap(Vec2{200, 150});
    EXPECT_TRUE(log.Contains("未设置按钮回调: Key"));
}

TEST_F(VoiceRoomFixture, ACommonButtonPlaysItsSoundThroughTheRunningGame) {
    auto button = Testing::TestCanvas().Box("Key", {100, 100, 200, 100})->Add<CommonButton>();
    button->SetClickSound("Ding");
    // A lock stops the click, not the sound of the press.
    button->SetInteractable(false);
    Gestures::Tap(button->Owner());
    EXPECT_TRUE(Heard(File("Ding")).Playing());
}

} // namespace
} // namespace GameLauncher
