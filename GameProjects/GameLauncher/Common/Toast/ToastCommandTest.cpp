/*
 * Checks the toast's size, timing and place in front, and that the host's toast is used inside the
 * host app. Show goes through the command as a caller would, and Toast finds the open panel, or
 * nothing once it has gone.
 */
#include "GameLauncher/Common/Toast/ToastCommand.h"
#include "GameLauncher/Model/GameConfigModel.h"
#include "GameLauncher/Views/ToastView/ToastMediator.h"
#include "engine/ui/graphics/HitTest.h"
#include "framework/view/ViewHelper.h"
#include "setup/testing/ScreenFixture.h"

using namespace GameLauncher;
using Testing::StepSeconds;

namespace {

struct ToastTest : ScreenFixture {
    void Show(std::string tip) { game->GetCommand<ToastCommand>()->Execute(tip); }
    static Held<ToastMediator> Toast() { return ViewHelper::GetMediator<ToastMediator>(); }
};

TEST_F(ToastTest, FitsItsTextLetsTouchesThroughAndIsReplacedByTheNext) {
    // With game time standing still, the toast must still fade and go.
    frame.SetTimeScale(0);
    Show("Saved");
    auto view = Toast()->View();
    EXPECT_EQ(view->Bg->Size(), (Vec2{view->Tip->PreferredWidth() + 78, 80}));
    StepSeconds(1);
    EXPECT_TRUE(HitTest::All(HitTest::LocalToScreen(*view->Bg)).empty());

    Show(std::string(100, 'm'));
    // Long text wraps at a width of 667 and the height grows with it, up to the 320 checked at the
    // end.
    EXPECT_EQ(view->Bg->Size(), (Vec2{667, view->Tip->PreferredHeight() + 38}));
    // The new toast starts its fade from the beginning: half faded after 2.75 seconds, gone after
    // 3.05.
    EXPECT_EQ(view->BgCanvasGroup->Alpha(), 0);
    StepSeconds(2.75);
    EXPECT_NEAR(view->BgCanvasGroup->Alpha(), 0.5, 0.05);
    StepSeconds(0.3);
    EXPECT_FALSE(Toast());

    Show(std::string(9000, 'm'));
    EXPECT_EQ(Toast()->View()->Bg->Size(), (Vec2{667, 320}));
}

TEST_F(ToastTest, ComesInFrontOfWhatHasOpenedSinceTheLast) {
    Show("Saving");
    // The mask is created after the first toast's panel and so lies in front of it until the
    // second Show.
    auto mask = SceneObject::Create("Mask", globalView->ViewObject());
    Show("Saved");
    EXPECT_GT(Toast()->ViewObject()->SiblingIndex(), mask->SiblingIndex());
}

TEST_F(ToastTest, MayStayUntilAnEmptyOneEndsIt) {
    Show("Waiting");
    Toast()->Show("Waiting", false);
    // Longer than an ordinary toast lasts.
    StepSeconds(4);
    EXPECT_EQ(Toast()->View()->BgCanvasGroup->Alpha(), 1);
    Show("");
    EXPECT_FALSE(Toast());
    EXPECT_TRUE(log.Contains("tip is null or empty!"));
}

TEST_F(ToastTest, InsideTheHostItIsTheHosts) {
    Launcher::Model<GameConfigModel>()->SetIsBridge(true);
    Show("Saved");
    EXPECT_FALSE(Toast());
    // The host's toast may appear some frames later, so the test steps until it does.
    EXPECT_TRUE(Testing::StepUntil([&] { return world.host.screen.Toast().Value() == "Saved"; }));
}

} // namespace
