/*
 * Checks the overlay as a user meets it: whether it catches a touch near the corner of the screen,
 * and whether its spinner turns. Tags are added and removed through the static calls, a
 * LoadingHold or a command, and StateAfter lets time pass before it looks. The last test covers
 * running inside the host, which then shows the spinner itself.
 */
#include "GameLauncher/Common/Loading/LoadingCommand.h"
#include "GameLauncher/Model/GameConfigModel.h"
#include "GameLauncher/Views/Loading/LoadingMediator.h"
#include "engine/ui/graphics/HitTest.h"
#include "framework/view/ViewHelper.h"
#include "setup/testing/ScreenFixture.h"

using namespace GameLauncher;
using Testing::StepSeconds;

namespace {

struct LoadingTest : ScreenFixture {
    static Ref<LoadingView> View() { return ViewHelper::GetMediator<LoadingMediator>()->View(); }
    static std::string StateAfter(double seconds) {
        StepSeconds(seconds);
        // Comes first, since the view is needed only when something covers the screen.
        if (HitTest::All({5, 5}).empty()) return "hidden";
        return View()->LocalRotateAnimation->ActiveAndEnabled() ? "spinning" : "covering";
    }
};

TEST_F(LoadingTest, BlocksAtOnceAndSpinsAfterTheLatestDelay) {
    LoadingCommand::AddRef("A");
    EXPECT_EQ(StateAfter(0.3), "covering");
    EXPECT_EQ(StateAfter(0.2), "spinning");
    EXPECT_TRUE(View()->LocalRotateAnimation->IsPlaying());
    // A's spinner was due at 0.4 seconds. B comes at 0.5 with a delay of 2, which moves it to 2.5:
    // still covering at 2.4, spinning at 2.6.
    LoadingCommand::AddRef("B", 2, "Saving");
    EXPECT_EQ(StateAfter(1.9), "covering");
    EXPECT_EQ(StateAfter(0.2), "spinning");
    LoadingCommand::RemoveRef("B");
    EXPECT_EQ(View()->RotateTips->GetText(), "Saving");
    // Removing B leaves its text and its delay of 2 seconds in the model, and the spinner waits
    // that long again for A.
    EXPECT_EQ(StateAfter(1.9), "covering");
    LoadingCommand::RemoveRef("A");
    EXPECT_EQ(StateAfter(1), "hidden");

    std::optional<LoadingHold> again(std::in_place, this, 0);
    EXPECT_EQ(StateAfter(0.02), "spinning");
    frame.SetTimeScale(0);
    // The old hold is destroyed before the new one is built, so the same tag is free again and
    // gets the default delay of 0.4 seconds. That delay runs out although game time stands still.
    again.emplace(this);
    EXPECT_EQ(StateAfter(0.5), "spinning") << "A game that stands still is not dead.";
}

TEST_F(LoadingTest, ATagCountsOnceAndACommandHoldsUntilItIsDisposed) {
    LoadingCommand::AddRef(this);
    LoadingCommand::AddRef(this);
    EXPECT_EQ(log.Count("AddRef Model LoadingModel is Nil"), 1);
    auto command = game->GetCommand<LoadingCommand>();
    command->Execute("save");
    command->Execute("again");
    LoadingCommand::RemoveRef(this);
    // One removal ended the tag that was added twice. What remains is the command's own, held once
    // for two runs.
    EXPECT_EQ(Launcher::Model<LoadingModel>()->CurLoadingCount().Value(), 1);
    command->Dispose();
    EXPECT_EQ(StateAfter(0.02), "hidden");
}

TEST_F(LoadingTest, InsideTheHostTheSpinnerIsTheHostsAndDoesNotOutlastTheScene) {
    Launcher::Model<GameConfigModel>()->SetIsBridge(true);
    LoadingHold loading(this);
    EXPECT_EQ(StateAfter(0.5), "covering");
    EXPECT_TRUE(Testing::StepUntil([&] { return world.host.screen.loading.Value(); }));
    // The hold is still alive here, so the host's spinner must go with the view and not with the
    // tag.
    Destroy(globalView->ViewObject());
    EXPECT_TRUE(Testing::StepUntil([&] { return !world.host.screen.loading.Value(); }));
    EXPECT_THAT(log.Errors(), testing::IsEmpty());
}

} // namespace
