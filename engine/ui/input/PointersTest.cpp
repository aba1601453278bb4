/*
 * Feeds scripted input, steps frames and compares what listeners heard with an expected string.
 * Listen subscribes a note for each action on an object, and Heard steps until nothing fed is
 * pending, then hands over the notes and empties them. A note reads "name.Action", with a star
 * while the event is part of a drag, so the strings check order as well as presence. The double
 * tap tests add a key that opens a screen over itself, and the last two tests look at Input
 * directly.
 */
#include "engine/ui/input/Pointers.h"
#include "engine/render/Screen.h"
#include "engine/testing/LogCapture.h"
#include "engine/testing/Stepping.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "engine/ui/input/Gestures.h"
#include "engine/ui/input/PointerListener.h"
#include "engine/ui/input/TestCanvas.h"
#include <gtest/gtest.h>

namespace Engine {
namespace {

using namespace Testing;
using namespace Input::Feed;
using enum PointerAction;

struct PointersTest : testing::Test, TestCanvas {
    std::string heard;

    // Subscribes to the object's listener, so an action left out of the list is not handled by it
    // and climbs past this object. May be called again to add actions.
    Ref<SceneObject> Listen(Ref<SceneObject> object, std::initializer_list<PointerAction> actions) {
        for (auto action : actions) {
            auto note = [this, action, name = object->Name()](const PointerEvent& event) {
                heard += name + "." + EnumName(action) + (event.dragging ? "* " : " ");
            };
            _listening += object->GetOrAdd<PointerListener>()->On(action).Subscribe(note);
        }
        return object;
    }

    // The last change is applied and its events are sent within the same step, so nothing is
    // missed when Pending turns false.
    std::string Heard() {
        while (Pending()) frame.Step();
        return std::exchange(heard, "");
    }

private:
    Subscriptions _listening;
};

TEST_F(PointersTest, EachKindClimbsFromTheTopmostGraphicToItsNearestHandler) {
    Listen(Box("below", {0, 0, 400, 400}), {Down, Click});
    auto panel = Listen(Place("panel", {0, 0, 400, 400}), {Down, Up, Click});
    auto row = Listen(Place("row", {0, 0, 400, 100}, panel), {Down, Up});
    // Hears nothing itself, but is the graphic that gets hit. Down and Up stop at row; Click finds
    // no listener there and climbs to panel.
    Box("picture", {0, 0, 100, 100}, row);

    Gestures::Tap(Vec2{50, 50});
    EXPECT_EQ(Heard(), "row.Down row.Up panel.Click ");
    // Beside the picture, row and panel offer no graphic to hit, so the tap goes through them to
    // the box below.
    Gestures::Tap(Vec2{200, 50});
    EXPECT_EQ(Heard(), "below.Down below.Click ");
}

TEST_F(PointersTest, TheUpReachesWhoeverGotTheDownAndClicksOnlyOverIt) {
    Listen(Box("a", {0, 0, 100, 100}), {Down, Up, Click});
    Listen(Box("b", {100, 0, 100, 100}), {Down, Up, Click});

    Gestures::Drag({50, 50}, {150, 50}, 0.05);
    EXPECT_EQ(Heard(), "a.Down a.Up ");
    // Moves 80 pixels, far over the drag threshold, yet still clicks: nothing here handles drags,
    // so no drag takes the click away.
    Gestures::Drag({10, 50}, {90, 50}, 0.05);
    EXPECT_EQ(Heard(), "a.Down a.Up a.Click ");
    Press({50, 50});
    Cancel();
    EXPECT_EQ(Heard(), "a.Down a.Up ");
}

TEST_F(PointersTest, APressReachesTheButtonAndItsDragTheList) {
    auto list = Listen(Box("list", {0, 0, 400, 400}), {Touched, BeginDrag, Drag, EndDrag});
    Listen(Box("key", {0, 0, 400, 200}, list), {Down, PressLost, Up, Click});

    // One pixel short of the threshold, so the list hears of the touch but the key keeps its
    // click.
    Gestures::Drag({50, 50}, {50, 50 + Pointers::DragThreshold() - 1}, 0.05);
    EXPECT_EQ(Heard(), "key.Down list.Touched key.Up key.Click ");
    Gestures::Drag({50, 50}, {50, 90}, 0);
    EXPECT_EQ(Heard(), "key.Down list.Touched key.PressLost* list.BeginDrag* list.Drag* key.Up* list.EndDrag* ");
}

// Press, click and drag all belong to the card, so beginning the drag takes nothing away from
// another object: there is no PressLost, and the click survives.
TEST_F(PointersTest, AClickStillFollowsTheDragOfTheSameObject) {
    Listen(Box("card", {0, 0, 400, 400}), {Down, PressLost, Up, Click, Drag, EndDrag});
    Gestures::Drag({50, 50}, {50, 90}, 0);
    EXPECT_EQ(Heard(), "card.Down card.Drag* card.Up* card.Click* card.EndDrag* ");
}

// Even at alpha 0 the cover is the topmost hit. The search for a handler climbs from it to its
// ancestors and does not reach the key behind it.
TEST_F(PointersTest, AnInvisibleCoverCatchesTouchesUntilItStopsBlocking) {
    auto key = Listen(Box("key", {0, 0, 100, 100}), {Click});
    auto cover = Box("cover", {0, 0, 400, 400})->Add<CanvasGroup>();
    cover->SetAlpha(0);
    Gestures::Tap(key);
    EXPECT_EQ(Heard(), "");
    cover->SetBlocksRaycasts(false);
    Gestures::Tap(key);
    EXPECT_EQ(Heard(), "key.Click ");
}

// The error thrown on Down is logged, and the noting listener still hears the action. The Up
// destroys the key, so the Click and EndDrag that were due find nobody.
TEST_F(PointersTest, HandlersMayFailOrDestroyTheirObject) {
    LogCapture log;
    auto key = Box("key", {0, 0, 100, 100});
    auto failing = key->Add<PointerListener>()->On(Down).Subscribe([](auto&) { throw Error("broken"); });
    auto destroying = key->Add<PointerListener>()->On(Up).Subscribe([&](auto&) { DestroyNow(key); });
    Listen(key, {Down, Click, Drag, EndDrag});

    Gestures::Drag({10, 10}, {90, 90}, 0);
    EXPECT_EQ(Heard(), "key.Down key.Drag* ");
    EXPECT_EQ(log.Errors().size(), 1);
}

TEST_F(PointersTest, ASecondFingerCountsOnlyWithMultiTouch) {
    Listen(Box("a", {0, 0, 100, 100}), {Down, Up});
    Listen(Box("b", {100, 0, 100, 100}), {Down, Up});
    for (bool multiTouch : {true, false}) {
        Input::SetMultiTouchEnabled(multiTouch);
        Press({50, 50}, 0);
        Press({150, 50}, 1);
        Release({150, 50}, 1);
        EXPECT_EQ(Heard(), multiTouch ? "a.Down b.Down b.Up " : "a.Down ");
        // The second finger's release leaves the mouse button alone, which follows the first
        // touch.
        EXPECT_TRUE(Input::MouseHeld(0));
        Release({50, 50}, 0);
        EXPECT_EQ(Heard(), "a.Up ");
    }
}

TEST_F(PointersTest, HoverEntersAndLeavesEachObjectOnce) {
    auto panel = Listen(Box("panel", {0, 0, 400, 400}), {Enter, Exit, PointerAction::Wheel});
    Listen(Box("key", {0, 0, 100, 100}, panel), {Enter, Exit});

    // The press enters from the key up to the panel. When the finger lifts there is no real mouse
    // to hover, so both are left again.
    Gestures::Tap(Vec2{50, 50});
    EXPECT_EQ(Heard(), "key.Enter panel.Enter key.Exit panel.Exit ");
    Hover({200, 200});
    EXPECT_EQ(Heard(), "panel.Enter ");
    // The panel was already hovered, so only the key is entered. The wheel then climbs from the
    // key to the panel.
    Hover({50, 50});
    Input::Feed::Wheel({0, 1});
    EXPECT_EQ(Heard(), "key.Enter panel.Wheel ");
}

TEST_F(PointersTest, APressMovesTheSelection) {
    auto field = Listen(Box("field", {0, 0, 100, 100}), {Select, UpdateSelected, Deselect});
    Gestures::Tap(field);
    // The press selects, and the update comes with the frame of the release, since updates are
    // sent before touches are followed.
    EXPECT_EQ(Heard(), "field.Select field.UpdateSelected ");
    Gestures::Tap(Vec2{500, 500});
    EXPECT_EQ(Heard(), "field.UpdateSelected field.Deselect ");

    Pointers::Select(field);
    // Deactivating does not clear the selection by itself; the next frame's pointer events do.
    field->SetActive(false);
    frame.Step();
    EXPECT_FALSE(Pointers::Selected());
}

// A key that opens a screen over itself.
struct DoubleTapTest : PointersTest {
    Ref<SceneObject> key = Listen(Box("key", {100, 100, 200, 100}), {Up});
    Ref<SceneObject> screen = Listen(Box("screen", {0, 0, 750, 1624}), {Click, Drag});
    // Opens on the Up, so the screen already covers the key when a second tap comes down.
    Subscription opening =
        key->Get<PointerListener>()->On(Up).Subscribe([screen = screen](auto&) { screen->SetActive(true); });

    DoubleTapTest() { screen->SetActive(false); }

    std::string TapAt(Vec2 position) {
        Gestures::Tap(position);
        return Heard();
    }
    // Waiting 0.6 seconds outlasts the half second of a double tap, so this tap on the key is a
    // first one again.
    void TapKeyAnew() {
        screen->SetActive(false);
        StepSeconds(0.6);
        EXPECT_EQ(TapAt({150, 150}), "key.Up ");
    }
};

TEST_F(DoubleTapTest, ItsSecondTapDoesNotHitWhatTheFirstHasBrought) {
    TapKeyAnew();
    StepSeconds(0.4);
    EXPECT_EQ(TapAt({150, 150}), "");
    // This is 50 pixels from the first tap and within reach. The withheld tap before it had no
    // taker and so did not become the last tap.
    EXPECT_EQ(TapAt({190, 120}), "") << "a finger seldom meets the same point twice";
    // 90 pixels away is out of reach.
    EXPECT_EQ(TapAt({240, 150}), "screen.Click ") << "which is meant";

    TapKeyAnew();
    StepSeconds(0.6);
    EXPECT_EQ(TapAt({150, 150}), "screen.Click ");

    TapKeyAnew();
    // A frame of 2 seconds ages the last tap by 0.1 at most, which leaves it well within the half
    // second.
    frame.Step(2);
    EXPECT_EQ(TapAt({150, 150}), "") << "nobody has seen the screen before that long frame was over";
}

TEST_F(DoubleTapTest, ItsSecondTapMayBecomeADragButClicksNothing) {
    Listen(screen, {Down, Up, BeginDrag});
    Listen(Box("row", {100, 100, 200, 100}, screen), {Down, Up, Click, Select});
    TapKeyAnew();
    Gestures::Drag({150, 150}, {150, 150 + Pointers::DragThreshold() - 1}, 0.05);
    EXPECT_EQ(Heard(), "");
    // Now the press passes the threshold and is announced, but only to the screen, which drags.
    // The row under the finger gets neither down nor selection, and nobody was noted as clickable.
    Gestures::Drag({150, 150}, {150, 400}, 0);
    EXPECT_EQ(Heard(), "screen.Down screen.BeginDrag* screen.Drag* screen.Up* ");
}

// A maximised window shows the portrait layout smaller, and what lies beside a key is nearer in pixels.
TEST_F(DoubleTapTest, ItsReachIsThatOfThePortraitLayout) {
    // The reach is a tenth of the smaller of 1300 and 812 * 750 / 1624 = 375, so 37.5 pixels. A
    // tap 35 pixels away is withheld, one 40 away is not.
    Screen::SetSize(1300, 812);
    TapKeyAnew();
    EXPECT_EQ(TapAt({185, 150}), "");
    EXPECT_EQ(TapAt({190, 150}), "screen.Click ");
}

// Only the first case has both faces in the same place and size and below half the display's
// height. The others differ by 10 in position, by 10 in height, or are too tall for a key.
TEST_F(DoubleTapTest, TheFacesOfASwitchAreOneKeyAndTwoScreensAreNot) {
    struct Case {
        float height;
        Rect other;
        std::string heard;
    };
    for (auto [height, other, heard] : {Case{100, {400, 100, 100, 100}, "off.Click "},
                                        {100, {390, 100, 100, 100}, ""},
                                        {100, {400, 100, 100, 110}, ""},
                                        {900, {400, 100, 100, 900}, ""}}) {
        // Lets the tap of the case before grow too old. Its taker is destroyed by then, which
        // would otherwise withhold the first tap here.
        StepSeconds(0.6);
        auto on = Listen(Box("on", {400, 100, 100, height}), {Click}), off = Listen(Box("off", other), {Click});
        off->SetActive(false);
        auto turning = on->Get<PointerListener>()->On(Click).Subscribe([=](auto&) {
            on->SetActive(false);
            off->SetActive(true);
        });
        EXPECT_EQ(TapAt({450, 150}), "on.Click ");
        EXPECT_EQ(TapAt({450, 150}), heard) << other.x << " " << other.height;
        DestroyNow(on);
        DestroyNow(off);
    }
}

// At the second round plus spans 450 to 550, so the last tap's 410 is off it, but the new one at
// 460 still meets it. One of the two is enough.
TEST_F(DoubleTapTest, WhatStaysTakesEveryTap) {
    auto plus = Listen(Box("plus", {400, 100, 100, 100}), {Down, Click});
    for (float x : {0, 50, 100}) {
        // It may move, and change its face.
        plus->GetTransform()->SetOffsets({400 + x, 100}, {500 + x, 200});
        Box("face", {0, 0, 100, 100}, plus);
        EXPECT_EQ(TapAt({410 + x, 150}), "plus.Down plus.Click ");
    }
}

TEST_F(DoubleTapTest, OnlyATapThatSomebodyTookHasASecondOne) {
    EXPECT_EQ(TapAt({450, 400}), "");
    screen->SetActive(true);
    EXPECT_EQ(TapAt({450, 400}), "screen.Click ");

    // Takes drags and no taps, so its drag leaves no last tap behind, and the screen beneath gets
    // the next click at once.
    auto list = Listen(Box("list", {400, 100, 100, 100}), {Drag});
    Gestures::Drag({450, 110}, {450, 190}, 0);
    EXPECT_EQ(Heard(), "list.Drag* ");
    DestroyNow(list);
    EXPECT_EQ(TapAt({450, 110}), "screen.Click ");
}

// Four changes fed together take four frames. The second press waits while the first touch is
// still listed as ended.
TEST(InputTest, TwoTapsBetweenFramesShowPhaseByPhase) {
    for (float x : {10, 20}) {
        Press({x, 5});
        Release({x, 5});
    }
    for (float x : {10, 20}) {
        for (auto phase : {TouchPhase::Began, TouchPhase::Ended}) {
            frame.Step();
            ASSERT_EQ(Input::Touches().size(), 1);
            EXPECT_EQ(Input::Touches()[0].phase, phase);
            EXPECT_EQ(Input::MousePosition().x, x);
            EXPECT_EQ(Input::MouseWentDown(0), phase == TouchPhase::Began);
            EXPECT_EQ(Input::MouseWentUp(0), phase == TouchPhase::Ended);
        }
    }
    frame.Step();
    EXPECT_TRUE(Input::Touches().empty());
}

TEST(InputTest, TextAndKeysKeepTheirOrder) {
    Type("a");
    Type("b");
    PressKey(KeyCode::Backspace);
    PressKey(KeyCode::Backspace);
    ReleaseKey(KeyCode::Backspace);
    Type("c");
    std::string seen;
    while (Pending()) {
        frame.Step();
        seen += (Input::KeyWentDown(KeyCode::Backspace) ? "<" : "") + Input::TypedText() + "|";
    }
    // The first Backspace waits for "ab" to be read, and the second for the first. The release
    // waits one more frame and shares it with "c", since a release does not hold text back.
    EXPECT_EQ(seen, "ab|<|<|c|");
    EXPECT_FALSE(Input::KeyHeld(KeyCode::Backspace));
}

} // namespace
} // namespace Engine
