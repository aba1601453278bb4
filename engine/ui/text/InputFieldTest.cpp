/*
 * Plays taps and keys on a small screen against a field with a label and a placeholder. The
 * fixture logs each changed text, and each final one after the word "end", in a single list.
 * Comparing that list checks the texts, their order and that nothing was reported twice.
 */
#include "engine/ui/text/InputField.h"
#include "engine/tasks/Frame.h"
#include "engine/ui/graphics/SmallScreen.h"
#include "engine/ui/input/Gestures.h"

using namespace Engine;
using namespace Engine::Gestures;
using testing::ElementsAre;

namespace {

class InputFieldTest : public Testing::SmallScreen {
protected:
    InputFieldTest() {
        auto box = AddBox({0, 50, 100, 40}, Testing::Blue)->Owner();
        field = box->Add<InputField>();
        field->Label = Add<Text>({10, 0, 80, 40}, box);
        // At this size four of the wide characters fill the label's 80 units.
        field->Label->SetFontSize(20);
        field->Placeholder = Add<Text>({10, 0, 80, 40}, box);
        field->Changed.Subscribe([this](std::string text) { reports.push_back(text); }).Detach();
        field->EditEnded.Subscribe([this](std::string text) { reports.push_back("end " + text); }).Detach();
    }

    Ref<InputField> field;
    std::vector<std::string> reports;
};

TEST_F(InputFieldTest, TakesKeysOnlyWhileItHasTheFocus) {
    Type("lost");
    Tap(field->Owner());
    // The emoji and its skin tone are one character, and the newline is dropped.
    Type("一👍🏽\n三");
    EXPECT_FALSE(field->Placeholder->Enabled());
    Strike(KeyCode::LeftArrow);
    Strike(KeyCode::Backspace);
    Strike(KeyCode::Home);
    // At the front there is nothing to take back, so this reports nothing.
    Strike(KeyCode::Backspace);
    Strike(KeyCode::Delete);
    Strike(KeyCode::Return);
    Type("lost");
    EXPECT_THAT(reports, ElementsAre("一👍🏽三", "一三", "三", "end 三"));
}

TEST_F(InputFieldTest, ATapPlacesTheCaretAndOneElsewhereEndsTheEdit) {
    field->SetTextWithoutNotify("一一一");
    // The label begins at 10 and each character is 20 wide. 33 lies between the middles of the
    // first two, 20 and 40, so the caret goes to 30.
    Tap({33, 70});
    EXPECT_THAT(At(30, 63), Testing::Shows(Testing::White));
    Type("x");
    Tap({50, 10});
    EXPECT_THAT(reports, ElementsAre("一x一一", "end 一x一一"));
    // The caret was the label's only child.
    EXPECT_EQ(field->Label->Owner()->ChildCount(), 0);
}

TEST_F(InputFieldTest, TheFirstTapSelectsANumberWholeAndTheNextPlacesTheCaret) {
    field->SetContentType(InputContent::Integer);
    field->SetTextWithoutNotify("10");
    Tap(field->Owner());
    // The x is refused and leaves "10" selected, 3 replaces it and 5 follows.
    for (auto typed : {"x", "3", "5"}) Type(typed);
    Tap({50, 10});
    Tap(field->Owner());
    // Right of all the text, so the caret goes to the end.
    Tap({95, 70});
    Type("7");
    Tap({50, 10});
    Tap(field->Owner());
    Strike(KeyCode::Backspace);
    EXPECT_THAT(reports, ElementsAre("3", "35", "end 35", "357", "end 357", ""));
}

TEST_F(InputFieldTest, ASecretIsKeptButNotShown) {
    field->SetContentType(InputContent::Secret);
    field->SetText("a一");
    EXPECT_EQ(field->GetText() + field->Label->GetText(), "a一••");
}

TEST_F(InputFieldTest, ALongTextScrollsWithTheCaret) {
    field->Focus();
    Type("一二三四五六七");
    EXPECT_EQ(field->Label->GetText(), "四五六七");
    // The caret is still within the shown part, so nothing scrolls.
    Strike(KeyCode::LeftArrow);
    EXPECT_EQ(field->Label->GetText(), "四五六七");
    Strike(KeyCode::Home);
    EXPECT_EQ(field->Label->GetText(), "一二三四");
}

TEST_F(InputFieldTest, LimitsHoldForTypingAndForCode) {
    field->SetContentType(InputContent::Integer);
    field->SetCharacterLimit(2);
    field->SetText("5x-67");
    field->SetText("");
    EXPECT_TRUE(field->Placeholder->Enabled());
    field->Focus();
    // The second minus and the letter are refused, and 1 reaches the limit of two.
    Type("--a12");
    EXPECT_THAT(reports, ElementsAre("56", "", "-1"));
}

TEST_F(InputFieldTest, AHandlerMayRewriteTheTextOrCloseTheField) {
    // The log gets only "a", since a text set during a report is not reported itself.
    auto doubling = field->Changed.Subscribe([this](std::string text) { field->SetText(text + text); });
    field->Focus();
    Type("a");
    EXPECT_EQ(field->Label->GetText(), "aa");
    // The log subscribed first, so it has "aab" before the field goes.
    auto closing = field->Changed.Subscribe([this](std::string) { DestroyNow(field->Owner()); });
    Type("b");
    frame.Step();
    EXPECT_THAT(reports, ElementsAre("a", "aab"));
}

TEST_F(InputFieldTest, TheFocusPutsRightWhatOthersWroteOnTheLabel) {
    field->SetText("a");
    field->Label->SetText("another text");
    field->Focus();
    EXPECT_EQ(field->Label->GetText(), "a");
}

TEST_F(InputFieldTest, OneThatIsNotInteractableTakesNothing) {
    field->SetInteractable(false);
    // This tap may select the object without giving it the focus; the later one must still begin
    // the edit.
    Tap(field->Owner());
    Type("a");
    field->SetInteractable(true);
    Tap(field->Owner());
    Type("b");
    EXPECT_THAT(reports, ElementsAre("b"));
}

} // namespace
