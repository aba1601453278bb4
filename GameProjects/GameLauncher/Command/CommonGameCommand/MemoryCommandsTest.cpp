/*
 * Measures on simulated frames how long the memory clean-up runs with and without the focus, and
 * checks that losing the focus starts it and what listeners can read when the focus changes.
 */
#include "GameLauncher/Command/CommonGameCommand/MemoryCommands.h"
#include "GameLauncher/Command/CommonGameCommand/SendApplicationFocus.h"
#include "GameLauncher/Model/ApplicationFocusModel.h"
#include "setup/testing/LauncherFixture.h"

using namespace GameLauncher;

TEST_F(LauncherFixture, MemoryIsHandedBackOnlyWhileTheAppIsInTheBackground) {
    BootLauncher();
    // Gives the seconds that three releases, one second apart, take in frames of a quarter second.
    // The focus returns once `untilFocus` has passed; 9 is longer than the whole run, so it never
    // does.
    auto secondsOfCleaning = [](double untilFocus) {
        double start = frame.Time();
        auto cleaning = Launcher::Command<ForceGCCommand>()->Execute(3, 1);
        while (!cleaning.Finished()) {
            frame.Step(0.25);
            if (frame.Time() - start > untilFocus) Launcher::Model<ApplicationFocusModel>()->SetFocus(true, false);
        }
        return frame.Time() - start;
    };
    // The app has the focus after booting, so the loop is not entered and no time passes.
    EXPECT_EQ(secondsOfCleaning(9), 0);
    Launcher::Model<ApplicationFocusModel>()->SetFocus(false, false);
    EXPECT_NEAR(secondsOfCleaning(9), 3, 0.8);
    // The focus returns during the first wait, which still runs out at 1 second; no second one
    // begins.
    EXPECT_NEAR(secondsOfCleaning(0.5), 1, 0.3);
}

TEST_F(LauncherFixture, LosingTheFocusStartsAShortCleanUp) {
    BootLauncher();
    Testing::StepFrames(3);
    // Taken after a few frames, as the count of what runs without any clean-up.
    int idle = RunningCoroutines();
    Launcher::Command<SendApplicationFocus>()->Execute(true, false);
    EXPECT_EQ(RunningCoroutines(), idle);
    Launcher::Command<SendApplicationFocus>()->Execute(false, false);
    // Three releases 0.1 seconds apart take about 0.3 seconds: still under way at 0.25, over at
    // 0.4.
    Testing::StepSeconds(0.25);
    EXPECT_GT(RunningCoroutines(), idle);
    Testing::StepSeconds(0.15);
    EXPECT_EQ(RunningCoroutines(), idle);
}

TEST_F(LauncherFixture, WhoHearsOfTheFocusKnowsWhetherTheCameraMustGoOff) {
    BootLauncher();
    auto model = Launcher::Model<ApplicationFocusModel>();
    std::vector<bool> heard;
    // The listener reads the camera flag during the notification, so the test passes only if
    // SetFocus stores that flag before it changes the focus.
    auto listening = model->IsFocus().SubscribeChanges([&](bool) { heard.push_back(model->IsCloseCamera()); });
    Launcher::Command<SendApplicationFocus>()->Execute(false, true);
    Launcher::Command<SendApplicationFocus>()->Execute(true, false);
    EXPECT_THAT(heard, testing::ElementsAre(true, false));
}
