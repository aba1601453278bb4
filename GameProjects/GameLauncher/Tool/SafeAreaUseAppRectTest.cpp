/*
 * Checks where the panel ends up for given host rectangles, paddings and canvas scales. Announce
 * plays the host's message and steps frames, and Place reads the result back in the form of
 * AppRect, with y counted downwards.
 */
#include "GameLauncher/Tool/SafeAreaUseAppRect.h"
#include "engine/render/Screen.h"
#include "engine/ui/graphics/CanvasScaler.h"
#include "engine/ui/input/TestCanvas.h"
#include "setup/testing/LauncherFixture.h"

using namespace GameLauncher;

namespace {

struct HostArea : LauncherFixture {
    void SetUp() override {
        BootLauncher();
        Screen::SetSize(1500, 3248);
    }
    Ref<SafeAreaUseAppRect> Panel(SafeAreaEdges padding) {
        auto panel = Testing::TestCanvas().Place("Panel", {})->Add<SafeAreaUseAppRect>();
        panel->SetPadding(padding);
        return panel;
    }
    void Announce(int x, int y, int width, int height) {
        world.host.Tell("onChangeOstrelShowArea", {x, y, width, height});
        Testing::StepFrames(2);
    }
    // From the parent's top left corner.
    static Rect Place(Ref<SafeAreaUseAppRect> panel) {
        auto at = panel->GetTransform()->AnchoredPosition(), size = panel->GetTransform()->Size();
        return {at.x, -at.y, size.x, size.y};
    }
};

} // namespace

TEST_F(HostArea, TheTopAndLeftEdgesCountOnlyWherePadded) {
    Announce(100, 200, 800, 1600);
    // Without left padding the panel starts at 0 but still ends at 100 + 800, hence the width of
    // 900.
    EXPECT_EQ(Place(Panel(SafeAreaEdges::Top)), (Rect{0, 200, 900, 1600}));
    EXPECT_EQ(Place(Panel(SafeAreaEdges::Left)), (Rect{100, 0, 800, 1800}));
    EXPECT_EQ(Place(Panel(SafeAreaEdges::None)), (Rect{0, 0, 900, 1800}));
}

TEST_F(HostArea, ThePanelFollowsTheDeviceThenTheHostWhileItIsEnabled) {
    Screen::SetSafeInsets({0, 48, 0, 0});
    auto panel = Panel(SafeAreaEdges::All);
    panel->Owner()->Parent()->Add<CanvasScaler>();
    Testing::StepFrames(1);
    // The scale is 2 here: 3248 pixels less the inset of 48 leave 3200, which are 1600 units.
    EXPECT_NEAR(Place(panel).height, 1600, 0.01);

    Announce(0, 200, 1500, 1600);
    EXPECT_EQ(Place(panel), (Rect{0, 100, 750, 800}));
    EXPECT_EQ(panel->AppRect().Value(), Place(panel));
    panel->SetEnabled(false);
    Announce(0, 400, 1500, 1000);
    // Disabling has dropped the subscription, so the panel keeps its 200 / 2.
    EXPECT_EQ(Place(panel).y, 100);
    panel->SetEnabled(true);
    // Enabling applies the missed rectangle: 400 / 2 and 1000 / 2.
    EXPECT_EQ(Place(panel), (Rect{0, 200, 750, 500}));
}
