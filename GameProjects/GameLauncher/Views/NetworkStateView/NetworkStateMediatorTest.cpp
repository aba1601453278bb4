/*
 * Takes one banner through loading, failure, retry and success, and checks its texts, the number
 * of retries and what a touch can still hit.
 */
#include "GameLauncher/Views/NetworkStateView/NetworkStateMediator.h"
#include "engine/ui/graphics/HitTest.h"
#include "engine/ui/input/Gestures.h"
#include "framework/view/ViewHelper.h"
#include "setup/testing/ScreenFixture.h"

using namespace GameLauncher;

namespace {

using NetworkStateTest = ScreenFixture;

TEST_F(NetworkStateTest, RetriesOnceForEachFailureAndLeavesNothingInTheWayAfterSuccess) {
    auto banner = ViewHelper::LoadSubView<NetworkStateMediator>(globalView);
    auto view = banner->View();
    int retries = 0;
    banner->SetPanel({}, {700, 900}, {}, {}, 32, nullptr, [&] { ++retries; });
    for (auto* text : {"Loading...", "Loading", "Loading.", "Loading..", "Loading..."}) {
        EXPECT_EQ(view->connetTip->GetText(), text);
        // Just over the 0.4 s of a dot, so each step holds one tick: after five steps 2.1 s have
        // gone, and the fifth tick came at 2.0.
        Testing::StepSeconds(0.42);
    }
    // Still connecting, so the tap must not retry.
    Gestures::Tap(view->Owner());
    EXPECT_EQ(retries, 0);

    banner->SetResult(false);
    EXPECT_TRUE(view->retryTip->ActiveAndEnabled() && !view->connetTip->ActiveAndEnabled());
    Gestures::Tap(view->Owner());
    // The first tap has already put the banner back to Connect, so this one must not count.
    Gestures::Tap(view->Owner());
    EXPECT_EQ(retries, 1);
    EXPECT_TRUE(view->connetTip->ActiveAndEnabled());

    banner->SetResult(true);
    Testing::StepFrames(1);
    EXPECT_TRUE(HitTest::All(HitTest::LocalToScreen(*view->GetTransform())).empty());
}

} // namespace
