/*
 * Checks the message boxes through their real panel, with simulated taps and passing time. One
 * panel serves all open questions: it shows one box, keeps the others waiting beneath it, and goes
 * with the last. Ask opens a box on the global view, Press answers the one on top, and the tasks
 * then tell which box was clicked, cancelled or left open.
 */
#include "GameLauncher/Common/MessageBox/MessageBoxCommand.h"
#include "GameLauncher/Common/BasePanel/PanelModel.h"
#include "GameLauncher/Common/Loading/LoadingCommand.h"
#include "GameLauncher/Common/MessageBox/OpenCommonMessgeBoxCommand.h"
#include "GameLauncher/Common/MessageBox/StandardMessageBoxes.h"
#include "GameLauncher/Views/MessageBoxView/MessageBoxMediator.h"
#include "engine/ui/input/Gestures.h"
#include "framework/view/ViewHelper.h"
#include "setup/testing/ScreenFixture.h"

using namespace GameLauncher;
using enum EMessageBoxClickType;
using enum EMessageBoxPriority;
using Testing::StepFrames;
using Testing::StepSeconds;

namespace {

struct MessageBoxTest : ScreenFixture {
    Task<EMessageBoxClickType> Ask(MessageBoxData data, CancellationToken token = {}) {
        // A test that names no button gets both, so that Btn1 and Btn2 can be pressed in any box.
        if (!data.btn1) data.btn1 = {"No"}, data.btn2 = {"Yes"};
        return game->GetCommand<MessageBoxCommand>(token)->Execute(data, nullptr);
    }
    static Held<MessageBoxMediator> Panel() { return ViewHelper::GetMediator<MessageBoxMediator>(); }
    static Ref<MessageBoxView> View() { return Panel()->View(); }
    static std::string Tip() {
        // The panel is gone when no box is open, so this also tells that the last one has closed.
        if (!Panel()) return "none";
        return (View()->NoIconTip->ActiveAndEnabled() ? View()->NoIconTip : View()->HaveIconTip)->GetText();
    }
    static void Press(Ref<MessageBoxBtn> key) {
        // A box ignores taps just after it appears, and 0.35 seconds is past that. The frame after
        // the tap lets the caller resume with the answer.
        StepSeconds(0.35);
        Gestures::Tap(key->Owner());
        StepFrames(1);
    }
    template <class T> static bool Cancelled(Task<T> task) { return task.Status() == TaskStatus::Cancelled; }
};

TEST_F(MessageBoxTest, ShowsTheHighestAndOfEqualsTheNewestAndGoesWithTheLast) {
    auto first = Ask({.showTip = "first"});
    auto warning = Ask({.showTip = "warning", .priority = Warning});
    auto second = Ask({.showTip = "second"});
    EXPECT_EQ(Launcher::Model<PanelModel>()->PanelCount(), 1);
    // The warning stays on top although the second box is newer. Among the two normal ones the
    // newer comes first, so the answers arrive as warning, second, first.
    EXPECT_EQ(Tip(), "warning");
    Press(View()->Btn2);
    EXPECT_EQ(warning.Result(), ClickBtn2);
    EXPECT_EQ(Tip(), "second");
    Press(View()->Btn1);
    EXPECT_EQ(second.Result(), ClickBtn1);
    EXPECT_FALSE(first.Finished());
    Press(View()->Btn2);
    EXPECT_EQ(first.Result(), ClickBtn2);
    EXPECT_EQ(Launcher::Model<PanelModel>()->PanelCount(), 0);
    StepSeconds(0.3);
    EXPECT_EQ(globalView->ViewObject()->Children().size(), 0u);
    EXPECT_THAT(log.Errors(), testing::IsEmpty());
}

TEST_F(MessageBoxTest, CanBeAnsweredWhileItsCallerHoldsTheLoadingOverlay) {
    // Puts the panel up before the loading overlay covers it. The box for the failed request
    // reuses that panel, which must come above the overlay to be tapped.
    auto earlier = Ask({.showTip = "earlier"});
    LoadingHold loading("request");
    auto failed = game->GetCommand<OpenRequestFailCommand>()->Execute();
    Press(View()->Btn2);
    ASSERT_TRUE(failed.Finished());
    EXPECT_EQ(failed.Result(), ClickBtn2);
}

TEST_F(MessageBoxTest, ACoveredBoxThatIsDroppedStillTakesTheLowerOnesWithIt) {
    auto low = Ask({});
    auto covered = Ask({.priority = Warning, .isClearLowMsg = true});
    auto top = Ask({.priority = EMessageBoxPriority::Exception});
    // Drops the middle box without its ever being on top. Its isClearLowMsg still takes the normal
    // box along, while the one above stays.
    Panel()->RemoveTargetPriorityBox(Warning);
    StepFrames(2);
    EXPECT_TRUE(Cancelled(covered) && Cancelled(low));
    Press(View()->Btn1);
    EXPECT_EQ(Tip(), "none");
}

TEST_F(MessageBoxTest, AHastyPairOfTapsAnswersOneBoxOnly) {
    auto behind = Ask({.showTip = "behind"});
    auto front = Ask({.showTip = "front"});
    StepSeconds(0.35);
    Gestures::Tap(View()->Btn2->Owner());
    StepSeconds(0.1);
    // The first tap has brought the other box up only 0.1 seconds ago, so this tap is too early
    // for it.
    Gestures::Tap(View()->Btn2->Owner());
    StepFrames(2);
    EXPECT_TRUE(front.Finished());
    EXPECT_FALSE(behind.Finished());
}

TEST_F(MessageBoxTest, TheSecondTapOnWhatHasOpenedItDoesNotAnswerIt) {
    auto box = Ask({});
    // Too soon for an answer, whereas the 0.35 seconds in Press are enough.
    StepSeconds(0.15);
    Gestures::Tap(View()->Btn1->Owner());
    StepFrames(2);
    EXPECT_FALSE(box.Finished());
}

TEST_F(MessageBoxTest, EndsWithoutAClickOnlyInTheWaysThatTheBoxAllows) {
    CancellationSource caller;
    auto firm = Ask({.showTip = "firm", .isHandleAndroidBackPressed = false}, caller.Token());
    auto byMask = Ask({.isClickMaskClose = true});
    auto byBack = Ask({});
    // The boxes have equal priority, so the newest is on top and the loop meets them in that
    // order. The box that ignores the mask gets a click there first and must survive it, and then
    // each is closed in the way it allows.
    for (auto [box, useMask] : {std::pair{byBack, false}, {byMask, true}}) {
        if (!useMask) View()->MaskBtn->Click();
        StepFrames(2);
        EXPECT_FALSE(box.Finished());
        // The cast drops the returned value, so that both branches have the type void.
        useMask ? View()->MaskBtn->Click() : void(Panel()->OnAndroidBackPressed());
        StepFrames(2);
        EXPECT_TRUE(Cancelled(box));
    }
    // The back key counts as handled although the firm box stays open. Only its caller's token
    // takes that one away.
    EXPECT_TRUE(Panel()->OnAndroidBackPressed());
    StepFrames(2);
    EXPECT_EQ(Tip(), "firm");
    caller.Cancel();
    StepFrames(2);
    EXPECT_TRUE(Cancelled(firm) && !Panel());
}

TEST_F(MessageBoxTest, DropsBoxesByPriorityAndAllWithTheirParent) {
    auto normal = Ask({}), warning = Ask({.showTip = "warning", .priority = Warning});
    auto timeout = game->GetCommand<OpenReconnectTimeoutCommand>()->Execute();
    auto exception = Ask({.priority = Exception});
    Panel()->RemoveTargetPriorityBox(Exception);
    StepFrames(2);
    EXPECT_TRUE(Cancelled(exception) && !normal.Finished());
    Press(View()->Btn1);
    EXPECT_EQ(timeout.Result(), ClickBtn1);
    // Answering the timeout box clears the normal one below it but spares the warning, so it
    // clears only what is of lower priority than itself.
    EXPECT_TRUE(Cancelled(normal));
    EXPECT_EQ(Tip(), "warning");

    auto reconnect = game->GetCommand<OpenReconnectCommand>()->Execute();
    Destroy(globalView->ViewObject());
    StepFrames(3);
    EXPECT_TRUE(Cancelled(warning) && Cancelled(reconnect));
    EXPECT_THAT(log.Errors(), testing::IsEmpty());
    // With the global view gone there is nothing to show a box on, and the task fails instead of
    // waiting.
    EXPECT_EQ(Ask({}).Status(), TaskStatus::Faulted);
}

TEST_F(MessageBoxTest, TheMatchErrorCountsDownEvenWhileCoveredAndPressesItself) {
    auto box = game->GetCommand<OpenGameExceptionCommand>()->Execute();
    EXPECT_EQ(View()->Btn1->Data()->text, "Quit 5");
    StepSeconds(2.5);
    // After 2.5 seconds two whole seconds are gone, and 5 becomes 3.
    EXPECT_EQ(View()->Btn1->Data()->text, "Quit 3");
    auto cover = Ask({.priority = Exception});
    // In all 5.5 seconds have passed, so the countdown of 5 has run out under the cover. The box
    // presses its first button only when it is on top again, right after the cover is answered.
    StepSeconds(3);
    EXPECT_FALSE(box.Finished() || cover.Finished());
    Press(View()->Btn2);
    EXPECT_EQ(box.Result(), ClickBtn1);
    EXPECT_FALSE(Panel());
}

TEST_F(MessageBoxTest, ACountdownMayUnlockItsKeyAndOutlivesItsOwnErrors) {
    auto unlock = [](MessageBoxBtnData& shown, int seconds) {
        // The callback is first called with 2 and fails there. The error is logged and the
        // countdown goes on to 0, where the button is unlocked.
        if (seconds == 2) throw Error("no text");
        shown.isEnableClick = seconds == 0;
    };
    auto box = game->GetCommand<MessageBoxCommand>()->OpenTwoBtnBoxAndFirstHaveCountdown("Sure?", "Yes", "No", false,
                                                                                         0.5, 2, unlock);
    // The button is still locked, so this tap does nothing. The same press answers the box once
    // the 2 seconds are over.
    Press(View()->Btn1);
    StepSeconds(2);
    EXPECT_FALSE(box.Finished());
    EXPECT_TRUE(log.Contains("updateCountdown() countdownRefresh error:"));
    Press(View()->Btn1);
    EXPECT_EQ(box.Result(), ClickBtn1);
}

TEST_F(MessageBoxTest, ThePanelGrowsWithWhatItHolds) {
    auto height = [] { return View()->Content->Size().y; };
    auto plain = Ask({.showTip = "Short"});
    float oneLine = View()->NoIconTip->PreferredHeight();
    // All but the text is fixed: the other parts add up to 344.62, and the tip's own height comes
    // on top.
    EXPECT_NEAR(height(), 98.6 + oneLine + 83.32 + 106 + 56.7, 0.01);
    EXPECT_EQ(View()->NoIconTip->Alignment(), TextAlignment::Center);

    auto full = Ask({.title = "Title", .showTip = std::string(100, 'm'), .isShowSvga = true});
    // With a title and an icon the fixed parts add up to 646.8. The long text is aligned left,
    // where the short one was centred.
    EXPECT_NEAR(height(), 68 + 56 + 50 + 204 + 39 + View()->HaveIconTip->PreferredHeight() + 67.1 + 106 + 56.7, 0.01);
    EXPECT_EQ(View()->HaveIconTip->Alignment(), TextAlignment::Left);
    EXPECT_TRUE(Testing::StepUntil([] { return View()->SvgaPlayer->ActiveAndEnabled(); }));
}

TEST_F(MessageBoxTest, TheBuiltInDialogIsTakenOverByALaterQuestionAndKeepsTheLastClick) {
    auto ask = [&](std::string tip) {
        return game->GetCommand<OpenCommonMessgeBoxCommand>()->Execute(globalView, {"Title", tip});
    };
    auto earlier = ask("earlier"), later = ask("later");
    StepFrames(2);
    EXPECT_TRUE(Cancelled(earlier));
    auto view = ViewHelper::GetMediator<CommonMessgeBoxMediator>()->View();
    EXPECT_EQ(view->Tip->GetText(), "later");
    // Both clicks fall before the answer is handed over, so the second replaces the first.
    view->ExitBtn->Click();
    view->RetryBtn->Click();
    EXPECT_EQ(Testing::Await(later), CommonMessgeBoxMediator::EClickType::RetryBtn);
    EXPECT_FALSE(view);
}

} // namespace
