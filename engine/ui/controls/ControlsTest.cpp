/*
 * Checks buttons, toggles, sliders and dropdowns by feeding taps, drags and presses to a test
 * canvas, and then looking at the events heard, the positions and what is visible. The fixture
 * holds the subscriptions, so handlers stay connected to the end of a test. Where a look is
 * animated, the test steps frames past the length of the animation before it measures.
 */
#include "engine/core/TypeRegistry.h"
#include "engine/testing/LogCapture.h"
#include "engine/testing/Stepping.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/Dropdown.h"
#include "engine/ui/controls/Slider.h"
#include "engine/ui/controls/Toggle.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "engine/ui/graphics/HitTest.h"
#include "engine/ui/input/Gestures.h"
#include "engine/ui/input/TestCanvas.h"
#include <gtest/gtest.h>

namespace Engine {
namespace {

using namespace Testing;

struct ControlsTest : testing::Test, TestCanvas {
    Subscriptions listening;
};

TEST_F(ControlsTest, AButtonClicksOnlyWhileItAndItsGroupsAllow) {
    int clicks = 0, clicksBehind = 0;
    auto panel = Box("panel", {0, 0, 400, 400});
    auto button = Box("key", {0, 0, 100, 100}, panel)->Add<Button>();
    listening += panel->Add<Button>()->Clicked.Subscribe([&] { ++clicksBehind; });
    listening += button->Clicked.Subscribe([&] { ++clicks; });

    Gestures::Tap(button->Owner());
    button->SetInteractable(false);
    // The button is off but still takes the press, so the panel's own button behind it hears
    // nothing.
    Gestures::Tap(button->Owner());
    button->SetInteractable(true);
    // The group sits on the panel, above the button, whose own flag is on again by now.
    panel->Add<CanvasGroup>()->SetInteractable(false);
    Gestures::Tap(button->Owner());
    EXPECT_EQ(clicks, 1);
    EXPECT_EQ(clicksBehind, 0);
}

TEST_F(ControlsTest, AKeySinksWhilePressedAndGreysWhileOff) {
    constexpr Color Sun = Color::Rgb(0xFFC933), Grey = Color::Rgb(0xCFC7D6);
    auto key = Box("key", {0, 0, 200, 100});
    auto face = Box("face", {0, 12, 200, 88}, key), dash = Box("dash", {10, 60, 30, 6}, face);
    face->Get<Image>()->SetColor(Sun);
    // The face's lower edge starts at 12, so a full press should bring it to 2. The dash is its
    // child and moves along.
    face->Add<ControlLook>()->Sink = 10;
    face->Get<ControlLook>()->OffColor = Grey;
    dash->Add<ControlLook>()->Shown = ShownWhile::Up;
    auto button = key->Add<Button>();
    auto lip = [&] { return face->GetTransform()->OffsetMin().y; };

    Input::Feed::Press({100, 50});
    // Longer than the 0.06 seconds of sinking, as the 0.25 below is longer than the 0.18 of
    // rising.
    StepSeconds(0.1);
    EXPECT_NEAR(lip(), 2, 0.01);
    EXPECT_FALSE(dash->ActiveSelf());
    Input::Feed::Release({100, 50});
    StepSeconds(0.25);
    EXPECT_NEAR(lip(), 12, 0.01);
    EXPECT_TRUE(dash->ActiveSelf());

    // Hidden in the middle of a press, it comes back up.
    Input::Feed::Press({100, 50});
    StepSeconds(0.1);
    // The OnDisable of both the look and the button ends the press, so the key does not depend on
    // the release that comes while it is hidden.
    key->SetActive(false);
    Input::Feed::Release({100, 50});
    StepFrames(1);
    key->SetActive(true);
    EXPECT_NEAR(lip(), 12, 0.01);
    EXPECT_TRUE(dash->ActiveInScene());

    button->SetInteractable(false);
    Input::Feed::Press({100, 50});
    StepSeconds(0.1);
    // A control that does not react is not set to pressed, so the face stays up. The dash goes all
    // the same, because Up also asks that the control is not off.
    EXPECT_NEAR(lip(), 12, 0.01);
    EXPECT_FALSE(dash->ActiveSelf());
    EXPECT_EQ(face->Get<Image>()->GetColor(), Grey);
    button->SetInteractable(true);
    EXPECT_EQ(face->Get<Image>()->GetColor(), Sun);
}

struct ClosablePanel : Component {
    // Destroys the panel together with the button below it, whose click is still running.
    void Close() { Destroy(Owner()); }
};

TEST_F(ControlsTest, AButtonRunsTheOperationThatItNames) {
    static const TypeList types{Declare<ClosablePanel>(Operation("Close", &ClosablePanel::Close))};
    TypeRegistry::Add(types);
    LogCapture log;
    auto panel = Place("panel", {0, 0, 400, 400});
    panel->Add<ClosablePanel>();
    auto button = Box("key", {0, 0, 100, 100}, panel)->Add<Button>();

    button->OnClick = "Shut";
    // The failed lookup is caught within the click, so the test finds it in the log.
    Gestures::Tap(button->Owner());
    EXPECT_TRUE(log.Contains("Canvas/panel/key declares the operation \"Shut\""));
    button->OnClick = "Close";
    Gestures::Tap(button->Owner());
    EXPECT_FALSE(panel);
}

TEST_F(ControlsTest, AGroupKeepsOneToggleOn) {
    auto group = Place("group", {0, 0, 400, 100})->Add<ToggleGroup>();
    std::string heard;
    auto make = [&](std::string name, float x) {
        auto toggle = Box(name, {x, 0, 100, 100}, group->Owner())->Add<Toggle>();
        // The name is copied, since the parameter is gone once make returns and the handler lives
        // on.
        listening += toggle->ValueChanged.Subscribe([&, name](bool on) { heard += name + (on ? "+" : "-"); });
        return toggle;
    };
    auto a = make("a", 0), b = make("b", 100);
    auto tick = Box("tick", {0, 0, 10, 10}, b->Owner());
    tick->Add<ControlLook>()->Shown = ShownWhile::Selected;

    // The first tap gives a+, the second a- and then b+, and the third nothing, as the group does
    // not let its only lit toggle go off.
    for (auto toggle : {a, b, b}) Gestures::Tap(toggle->Owner());
    EXPECT_EQ(heard, "a+a-b+");
    EXPECT_TRUE(tick->ActiveSelf());
    // Set without notice, it still turns b off and hides b's tick, but adds nothing to what is
    // heard.
    a->SetIsOnWithoutNotify(true);
    EXPECT_FALSE(b->IsOn() || tick->ActiveSelf());
    group->AllowSwitchOff = true;
    Gestures::Tap(a->Owner());
    EXPECT_EQ(heard, "a+a-b+a-");
}

TEST_F(ControlsTest, ASliderFollowsTheFingerWithinItsRange) {
    auto slider = Box("slider", {100, 100, 200, 40})->Add<Slider>();
    slider->Fill = Box("fill", {}, slider->Owner())->GetTransform();
    slider->Fill->FillParent();
    slider->WholeNumbers = true;
    slider->SetRange(10, 20);
    std::vector<float> heard;
    listening += slider->ValueChanged.Subscribe([&](float value) { heard.push_back(value); });

    // The track runs from 100 to 300. (163 - 100) / 200 is 0.315, which is 13.15 in the range of
    // 10 to 20 and becomes 13. That fills 0.3 of 200 units, so 60.
    Gestures::Tap(Vec2{163, 120});
    EXPECT_FLOAT_EQ(slider->Fill->Size().x, 60);
    // Starts on the value already set and ends far beyond the track, so only the upper limit of 20
    // is heard.
    Gestures::Drag({163, 120}, {700, 900}, 0);
    slider->SetValueWithoutNotify(-5);
    EXPECT_EQ(slider->Value(), 10);
    slider->Direction = TrackDirection::RightToLeft;
    // Counted from the right, the finger is at 0.685 of the track: 16.85, which becomes 17.
    Gestures::Tap(Vec2{163, 120});
    slider->SetInteractable(false);
    Gestures::Tap(Vec2{290, 120});
    EXPECT_EQ(heard, (std::vector<float>{13, 20, 17}));
}

TEST_F(ControlsTest, ADropdownOpensOnTopAndClosesWithOrWithoutAChoice) {
    auto dropdown = Box("dropdown", {100, 100, 200, 50})->Add<Dropdown>();
    dropdown->Caption = Place("caption", {0, 0, 200, 50}, dropdown->Owner())->Add<Text>();
    auto list = Box("list", {0, -400, 200, 400}, dropdown->Owner());
    list->SetActive(false);
    auto row = Box("row", {0, 0, 200, 50}, Place("content", {}, list));
    row->Add<Button>();
    Place("label", {0, 0, 200, 50}, row)->Add<Text>();
    list->Add<ScrollView>();
    dropdown->List = list->Add<RecyclingList>();
    // It comes after the dropdown and covers the place of the lowest row, so it would take the tap
    // there if the open list were not on top.
    Box("later sibling", {0, 0, 400, 100});
    dropdown->SetOptions({"zh", "en", "ja"});
    std::vector<int> heard;
    listening += dropdown->ValueChanged.Subscribe([&](int value) { heard.push_back(value); });

    // Three rows need 150 units, so the list is pushed up from the screen's lower edge.
    Gestures::Tap(dropdown->Owner());
    // Hits the lowest of the three rows, which is the option with index 2.
    Gestures::Tap(Vec2{200, 25});
    EXPECT_EQ(dropdown->Caption->GetText(), "ja");
    EXPECT_FALSE(dropdown->IsOpen());

    Gestures::Tap(dropdown->Owner());
    EXPECT_TRUE(dropdown->IsOpen());
    // A tap outside the list closes it and leaves the value alone, so nothing more is heard.
    Gestures::Tap(Vec2{600, 900});
    EXPECT_FALSE(dropdown->IsOpen());

    // The chosen index 2 is now out of range. The caption changes to the only option left, without
    // an event.
    dropdown->SetOptions({"ko"});
    EXPECT_EQ(dropdown->Caption->GetText(), "ko");
    EXPECT_EQ(heard, std::vector{2});
    dropdown->Open();
    Destroy(dropdown->Owner());
    StepFrames(1);
    // Destroyed while open, the dropdown must leave nothing behind that still catches taps outside
    // the list.
    EXPECT_TRUE(HitTest::All({600, 900}).empty());
}

} // namespace
} // namespace Engine
