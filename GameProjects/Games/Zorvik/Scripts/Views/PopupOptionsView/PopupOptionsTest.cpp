/*
 * Checks when the pop-up's task ends and with which result: after a choice, a dismissal, a
 * replacement, a hiding or a removal. Open loads the pop-up into the global view and keeps it in
 * popup, and the tests then step the time by hand to reach the middle or the end of its
 * animations.
 */
#include "Zorvik/Scripts/Views/Common/WidgetFixture.h"
#include "Zorvik/Scripts/Views/PopupOptionsView/PopupOptionsMediator.h"

using namespace Zorvik;
using Testing::StepSeconds;
using enum EnumPopupOptionType;

namespace {

struct PopupOptionsTest : WidgetFixture {
    Task<EnumPopupOptionType> Open(const PopupOptionsData& data, bool isShow = true) {
        popup = ViewHelper::LoadSubView<PopupOptionsMediator>(globalView);
        return popup->SetDataAndGetMediator(isShow, data).first;
    }
    void TapOutside() { Gestures::Tap(Vec2{20, 200}); }

    Held<PopupOptionsMediator> popup;
};

TEST_F(PopupOptionsTest, GivesTheChoiceWhenItHasGoneEvenInAPause) {
    // With the time scale at zero the pop-up must still come and go.
    frame.SetTimeScale(0);
    auto choice = Open({.MessageText = "Leave?"});
    StepSeconds(0.4);
    EXPECT_FALSE(popup->View()->TitleText->Owner()->ActiveSelf());
    // Neither this tap nor the back key may cancel, as the question does not allow it.
    TapOutside();
    EXPECT_TRUE(popup->OnAndroidBackPressed());
    Gestures::Tap(popup->View()->RightButton->Owner());
    StepSeconds(0.2);
    // The choice is made but the pop-up is still leaving, and the task ends only when it has gone.
    EXPECT_FALSE(choice.Finished());
    StepSeconds(0.2);
    EXPECT_EQ(choice.Result(), Right);
    EXPECT_FALSE(ViewHelper::GetMediator<PopupOptionsMediator>());
    // The mediator is still held here but its view has gone, so the setter has to do nothing.
    popup->SetLeftButtonText("3s");
}

TEST_F(PopupOptionsTest, MayBeDismissedButNotByTheSecondHalfOfADoubleTap) {
    auto data = PopupOptionsData::SingleButton("Saved", "", "OK", true);
    auto dismissed = Open(data);
    StepSeconds(0.4);
    TapOutside();
    StepSeconds(0.4);
    EXPECT_EQ(dismissed.Result(), ExceptionCancellation);

    auto chosen = Open(data);
    // Pressed during the entrance, so it is ignored even though this question may be dismissed.
    popup->OnAndroidBackPressed();
    StepSeconds(0.4);
    // The second tap comes 0.1 seconds later, reaches the mask and must not replace Center.
    for (int tap = 0; tap < 2; tap++) {
        Gestures::Tap(popup->View()->CenterBigButton->Owner());
        StepSeconds(0.1);
    }
    StepSeconds(0.3);
    EXPECT_EQ(chosen.Result(), Center);
}

TEST_F(PopupOptionsTest, AQuestionThatIsReplacedHiddenOrRemovedIsCancelled) {
    auto leaving = Open({});
    // Left is chosen, but the next question arrives before the pop-up has gone, so the first task
    // ends as cancelled.
    popup->ExecuteButtonClick(Left);
    StepSeconds(0.5);
    auto hidden = Open({});
    StepSeconds(1);
    EXPECT_EQ(leaving.Result(), ExceptionCancellation);
    EXPECT_FALSE(hidden.Finished());

    // Hiding gives a task that has already ended, so no time has to pass.
    EXPECT_EQ(Open({}, false).Result(), ExceptionCancellation);
    auto removed = Open({});
    ViewHelper::Remove(popup);
    StepSeconds(0.1);
    EXPECT_EQ(hidden.Result(), ExceptionCancellation);
    EXPECT_EQ(removed.Result(), ExceptionCancellation);
}

} // namespace
