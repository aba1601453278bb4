/*
 * Loads the packed sample screen on a canvas, then checks a pixel of it, a card press, a turn that
 * runs out and a quiet removal.
 */
#include "GameProjects/Games/TestGame/Gallery/Sample/SampleView.h"
#include "GameProjects/Games/TestGame/TestGameTypes.h"
#include "engine/assets/testing/PackedContent.h"
#include "engine/motion/MotionTypes.h"
#include "engine/render/Screen.h"
#include "engine/testing/LogCapture.h"
#include "engine/testing/Stepping.h"
#include "engine/ui/UiTypes.h"
#include "engine/ui/graphics/Canvas.h"
#include "engine/ui/graphics/CanvasScaler.h"
#include "engine/ui/graphics/HitTest.h"
#include <gmock/gmock.h>

namespace TestGame {
namespace {

TEST(SampleViewTest, LoadsDrawsAndPlaysWithoutAnError) {
    Testing::LogCapture log;
    for (auto module : {UiTypes, MotionTypes, TestGameTypes}) TypeRegistry::Add(module());
    Testing::UseContent({Assets::CommonPackage, "TestGame"});
    Screen::SetSize(540, 960);
    auto canvas = SceneObject::Create("Canvas");
    canvas->Add<Canvas>();
    canvas->Add<CanvasScaler>();
    auto layout = Assets::Load<Template>("SampleView");
    auto view = layout.Get<Template>()->Instantiate(canvas)->Get<SampleView>();

    // A point 60 units in from the filling's left edge. Screen points count up from the bottom and
    // the capture's rows down from the top, hence the flip below.
    Vec2 inBar = HitTest::LocalToScreen(*view->BossBar.Filling, {view->BossBar.Filling->LocalRect().x + 60, -10});
    EXPECT_EQ(Screen::Capture().At(inBar.x, Screen::Height() - inBar.y), (Pixel{0xEE, 0x3D, 0x50, 255}));

    // Pressing whatever lies on top at the card's place also proves that nothing covers it. The
    // boss goes from 7440 to 7080.
    auto hits = HitTest::All(HitTest::LocalToScreen(*view->HandCard->GetTransform()));
    hits.at(0)->Get<Button>()->Click();
    EXPECT_EQ(view->BossBar.Label->GetText(), "7,080 / 12,000");
    // 12.5 seconds run out one turn of 12 but not a second, so the team loses 120 of its 780 once.
    for (int tenth = 0; tenth < 125; tenth++) frame.Step(0.1);
    EXPECT_EQ(view->TeamBar.Label->GetText(), "660 / 1000");

    Destroy(view->Owner());
    // Longer than the timer's one second, so a tick that outlived the view would show up in the
    // log.
    Testing::StepSeconds(1.1);
    EXPECT_THAT(log.Errors(), testing::IsEmpty());
}

} // namespace
} // namespace TestGame
