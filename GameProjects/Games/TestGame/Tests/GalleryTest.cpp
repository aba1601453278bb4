/*
 * Opens the gallery's views over a running game and checks that they close, come back and leave no
 * errors behind. Most tests go through the launcher with TestGameRoad and call mediators or
 * showcases directly, while the last one plays by hand and at random with PlayFixture. The error
 * log is the common measure, so a test that expects errors has to narrow its check.
 */
#include "GameLauncher/Model/GameConfigModel.h"
#include "GameLauncher/Views/CommonRankView/CommonRankMediator.h"
#include "GameLauncher/Views/MessageBoxView/MessageBoxMediator.h"
#include "TestGame/Gallery/OverlayShowcases.h"
#include "TestGame/Gallery/Showcase.h"
#include "TestGame/Gallery/Studio/StudioMediator.h"
#include "TestGame/Tests/TestGameRoad.h"
#include "setup/testing/PlayFixture.h"

namespace TestGame {

using testing::ElementsAre;
using Testing::StepUntil;

TEST_F(TestGameRoad, AFullScreenHidesTheHomeAndComesBackFromTheCache) {
    ASSERT_EQ(Start(), "running");
    auto studio = ViewHelper::LoadSubView<StudioMediator>(Home());
    auto view = studio->View();
    EXPECT_FALSE(Home()->Visible());
    // Passing false keeps the view for later: it is switched off here, and the next load must hand
    // out the very same view.
    ViewHelper::Remove(studio, false);
    EXPECT_TRUE(Home()->Visible() && !view->ActiveAndEnabled());
    EXPECT_EQ(ViewHelper::LoadSubView<StudioMediator>(Home())->View(), view);
    EXPECT_TRUE(view->ActiveAndEnabled());
    Close();
    EXPECT_THAT(log.Errors(), ElementsAre());
}

TEST_F(TestGameRoad, TheBackKeyClosesWhatLiesOnTopAndAtHomeAsksBeforeItLeaves) {
    ASSERT_EQ(Start(), "running");
    auto box = [] { return ViewHelper::GetMediator<MessageBoxMediator>(); };
    // Presses the key once and steps until the condition holds; the result is false if it never
    // does.
    auto backLeadsTo = [&](auto condition) {
        world.host.PressBack();
        return StepUntil(condition);
    };
    ViewHelper::LoadSubView<StudioMediator>(Home());
    // Asking for no message box as well proves that one press did not both close the studio and
    // ask about leaving.
    EXPECT_TRUE(backLeadsTo([&] { return Home()->Visible() && !box(); }));
    // It has no answer of its own.
    ViewHelper::LoadSubView<CommonRankMediator>(Home());
    EXPECT_TRUE(backLeadsTo([&] { return Home()->Visible() && !box(); }));
    // At home the key opens the question, a second press takes it away, and a third brings it back
    // to be answered.
    EXPECT_TRUE(backLeadsTo([&] { return bool(box()); }));
    EXPECT_TRUE(backLeadsTo([&] { return !box(); }));
    ASSERT_TRUE(backLeadsTo([&] { return bool(box()); }));
    Testing::StepSeconds(0.35);
    Gestures::Tap(box()->View()->Btn2->Owner());
    EXPECT_TRUE(StepUntil(IsInLobby));
    EXPECT_THAT(log.Errors(), ElementsAre());
}

TEST_F(TestGameRoad, EveryShowcaseMayBePressedTwiceAndTheGameClosedInTheMiddle) {
    ASSERT_EQ(Start(), "running");
    auto home = Home();
    for (auto& showcase : AllShowcases()) {
        // Clears away what the previous showcase opened, so that each begins from the bare home
        // view.
        ViewHelper::RemoveAllSubView(home);
        // No frame passes between the two calls, so the second comes before the first has had a
        // frame to finish.
        for (int press = 0; press < 2; ++press) Forget(showcase.show(Launcher::GameContext(), home));
        Testing::StepFrames(1);
        EXPECT_THAT(log.Errors(), ElementsAre()) << showcase.name;
        log.Clear();
    }
    Close();
    // Time runs on after closing, so that a timer or task that outlived the game would show up as
    // an error.
    Testing::StepSeconds(7);
    EXPECT_THAT(log.Errors(), ElementsAre());
    // The showcases share the launcher's configuration with the tests, and must leave the bridge
    // switched on.
    EXPECT_TRUE(Launcher::Model<GameConfigModel>()->IsBridge());
}

TEST_F(TestGameRoad, EveryOverlayMayBeLeftAloneUntilItsTimersHaveRun) {
    ASSERT_EQ(Start(), "running");
    for (auto& showcase : OverlayShowcases()) {
        Forget(showcase.show(Launcher::GameContext(), Home()));
        // Eight steps of a whole second each let the timers run out. Overlays are not removed in
        // between, so a later one may meet what an earlier one left.
        for (int second = 0; second < 8; ++second) frame.Step(1);
        EXPECT_THAT(log.Errors(), ElementsAre()) << showcase.name;
    }
}

TEST_F(PlayFixture, TheTestGameIsPlayedByHandAndThenAtRandom) {
    world.host.language.Set(StandIns::HostLanguage::English);
    PlayGame("TestGame", TestGameTypes());
    hand.SeeGone("InitLoadingView");
    hand.Tap("Studio");
    hand.See("StudioView");
    world.host.PressBack();
    hand.SeeGone("StudioView");
    // The gallery has damaged pictures and tools that complain, so other errors are in order.
    PlayAtRandom(10);
    EXPECT_EQ(log.Count("MissingReference"), 0);
}

} // namespace TestGame
