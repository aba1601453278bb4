/*
 * Checks scroll views and recycling lists from the outside: touches, wheel turns and frames go in,
 * and positions, events and shown cells are compared with numbers worked out from the sizes. Both
 * fixtures build the same view for each test, and the second puts a list and two templates into
 * it. Motion needs frames to be stepped, whereas calls such as ScrollTo and SetCount are checked
 * right after they return.
 */
#include "engine/testing/LogCapture.h"
#include "engine/testing/Stepping.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/RecyclingList.h"
#include "engine/ui/graphics/HitTest.h"
#include "engine/ui/input/Gestures.h"
#include "engine/ui/input/Pointers.h"
#include "engine/ui/input/TestCanvas.h"
#include "engine/ui/layout/LineGroup.h"
#include "engine/ui/layout/SizeFitter.h"
#include <cmath>
#include <gtest/gtest.h>

namespace Engine {
namespace {

using namespace Testing;
using namespace Input::Feed;

// A view of 400 by 500 whose top edge is at 1000, over a content of 2000.
struct ScrollViewTest : testing::Test, TestCanvas {
    Ref<SceneObject> view = Place("view", {0, 500, 400, 500});
    Ref<Transform> content = Place("content", {}, view)->GetTransform();
    Ref<ScrollView> scroll = view->Add<ScrollView>();
    Subscriptions listening;

    ScrollViewTest() {
        // Hung from the view's upper left corner, the content has y = 0 at the top, and y grows as
        // it scrolls down, to 2000 - 500 = 1500 at the end.
        content->SetAnchors({0, 1}, {0, 1});
        content->SetPivot({0, 1});
        content->SetSize({400, 2000});
    }

    float Scrolled() const { return content->AnchoredPosition().y; }

    // The drag begins after the threshold, and then goes this far.
    void Pull(float distance) {
        Press({200, 750});
        // The first move of 20 only starts the drag and does not count towards the distance.
        // Stepping in between lets the drag begin before the finger goes on.
        for (float y : {770.f, 770 + distance}) {
            Move({200, y});
            while (Pending()) frame.Step();
        }
    }
};

TEST_F(ScrollViewTest, BeyondAnEndItStretchesAndSpringsBack) {
    Pull(-50);
    // The finger goes 50 past the upper end, and the stretching content follows by little more
    // than half of that.
    EXPECT_NEAR(Scrolled(), -26.07, 0.01);
    Release({200, 720});
    StepSeconds(1);
    EXPECT_NEAR(Scrolled(), 0, 0.01);

    int changes = 0;
    listening += scroll->ValueChanged.Subscribe([&](Vec2) { ++changes; });
    scroll->Ends = ScrollEnds::Clamped;
    Pull(-50);
    EXPECT_NEAR(Scrolled(), 0, 0.01);
    EXPECT_EQ(changes, 0);
}

TEST_F(ScrollViewTest, AFlickCoastsUntilAFingerOrTheEndStopsIt) {
    Gestures::Drag({200, 550}, {200, 750}, 0.5);
    float speed = scroll->Velocity().y;
    EXPECT_NEAR(speed, 400, 5);
    StepSeconds(1);
    EXPECT_NEAR(scroll->Velocity().y, speed * 0.135, 1);
    Gestures::Tap(view);
    float stoppedAt = Scrolled();
    StepSeconds(1);
    EXPECT_EQ(Scrolled(), stoppedAt);

    // Undisturbed, this flick would go on for some 4500 units, so it is the end at 1500 that stops
    // it and takes its speed.
    scroll->SetVelocity({0, 9000});
    StepSeconds(3);
    EXPECT_NEAR(Scrolled(), 1500, 0.01);
    EXPECT_EQ(scroll->Velocity(), Vec2{});
}

TEST_F(ScrollViewTest, ButtonsInsideTakeTapsButNotDragsAndAreClipped) {
    int clicks = 0;
    listening += Box("key", {0, 0, 400, 2000}, content->Owner())->Add<Button>()->Clicked.Subscribe([&] { ++clicks; });
    Gestures::Tap(view);
    // The key is as tall as the content and goes on below the view's lower edge at 500, where the
    // clip keeps this tap from it.
    Gestures::Tap(Vec2{200, 400});
    Gestures::Drag({200, 600}, {200, 700}, 0.2);
    EXPECT_EQ(clicks, 1);
    EXPECT_GT(Scrolled(), 80);
}

TEST_F(ScrollViewTest, DisablingEndsADragAndForwardedEventsMakeOne) {
    Pull(100);
    scroll->SetEnabled(false);
    scroll->SetEnabled(true);
    Release({200, 990});
    StepSeconds(0.5);
    EXPECT_FLOAT_EQ(Scrolled(), 100);

    Pointers::SendUpwards(content->Owner(), PointerAction::BeginDrag, {.position = {0, 0}});
    Pointers::Send(view, PointerAction::Drag, {.position = {70, 30}});
    EXPECT_EQ(content->AnchoredPosition().x, 0);
    EXPECT_NEAR(Scrolled(), 130, 0.01);
}

TEST_F(ScrollViewTest, ThePositionCanBeSetRightAfterFilling) {
    content->Owner()->Add<ColumnGroup>();
    content->Owner()->Add<SizeFitter>()->SetFitHeight(SizeFit::Preferred);
    Ref<SceneObject> last;
    for (int i = 0; i < 8; ++i) last = Box("row", {0, 0, 400, 100}, content->Owner());
    // No frame has passed since the rows came, so the setter itself must do their layout: 8 rows
    // of 100 leave a travel of 300.
    scroll->SetVerticalNormalizedPosition(0);
    EXPECT_NEAR(HitTest::ScreenRect(*last->GetTransform()).y, 500, 0.01);
}

TEST_F(ScrollViewTest, WheelAndScrollbarMoveItAndTheBarHidesWhenAllFits) {
    auto bar = Box("bar", {400, 500, 20, 500})->Add<Scrollbar>();
    bar->Direction = TrackDirection::BottomToTop;
    bar->Handle = Box("handle", {}, bar->Owner())->GetTransform();
    bar->Handle->FillParent();
    scroll->SetScrollbars(nullptr, bar);
    Hover({200, 700});
    Input::Feed::Wheel({0, -100});
    StepFrames(1);
    EXPECT_EQ(Scrolled(), 1500);
    EXPECT_EQ(bar->Handle->Size().y, 125);

    // The finger holds the handle at 20 / 500 = 0.04 and takes it to 0.19, so the value is 0.15 /
    // 0.75 = 0.2. That is 0.2 * 1500 = 300 up from the end.
    Gestures::Drag({410, 520}, {410, 595}, 0.1);
    EXPECT_NEAR(Scrolled(), 1200, 0.1);
    content->SetSize({400, 300});
    StepSeconds(2);
    EXPECT_FALSE(bar->Owner()->ActiveSelf());
    EXPECT_NEAR(Scrolled(), 0, 0.01);
}

TEST_F(ScrollViewTest, TheViewportGetsTheRoomOfBarsThatAreNotNeeded) {
    auto viewport = Place("viewport", {}, view)->GetTransform();
    content->Owner()->SetParent(viewport->Owner());
    auto right = Box("right", {380, 0, 20, 10}, view)->Add<Scrollbar>();
    auto below = Box("below", {0, 0, 10, 30}, view)->Add<Scrollbar>();
    scroll->SetViewport(viewport);
    scroll->SetScrollbars(below, right);
    scroll->Horizontal = true;
    scroll->VerticalScrollbarSpacing = 5;
    scroll->HorizontalScrollbarVisibility = ScrollbarVisibility::AutoHideAndExpandViewport;
    scroll->VerticalScrollbarVisibility = ScrollbarVisibility::AutoHideAndExpandViewport;

    // The vertical bar takes 20 + 5 of the width, the horizontal one 30 of the height. Either can
    // make the other necessary: 390 fits into 400 but not into 375, and 490 into 500 but not into
    // 470.
    std::pair<Vec2, Vec2> cases[] = {
        {{300, 2000}, {375, 500}}, {{390, 2000}, {375, 470}}, {{900, 490}, {375, 470}}, {{390, 490}, {400, 500}}};
    for (auto [contentSize, viewSize] : cases) {
        content->SetSize(contentSize);
        StepFrames(2);
        EXPECT_EQ(viewport->Size(), viewSize);
        EXPECT_EQ(right->Owner()->ActiveSelf(), viewSize.x < 400);
        EXPECT_EQ(right->GetTransform()->Size(), (Vec2{20, viewSize.y}));
    }
}

TEST_F(ScrollViewTest, RestIsReportedOnceForEachNewPlace) {
    std::vector<float> rests;
    listening += scroll->CameToRest.Subscribe([&](Vec2 at) { rests.push_back(at.y); });
    StepFrames(5);
    scroll->GlideTo({0, 750}, 0.5);
    StepSeconds(0.1);
    EXPECT_GT(Scrolled(), 0);
    EXPECT_LT(Scrolled(), 750);
    StepSeconds(1);
    scroll->GlideTo({0, 750}, 0.5);
    StepSeconds(1);
    // The five quiet frames report the top once, the first glide 1 - 750 / 1500 = 0.5, and the
    // second nothing, as it ends where the first did.
    EXPECT_EQ(rests, (std::vector{1.f, 0.5f}));
}

// Adds a list whose cells are made from one of two templates: a row of 120 by 100 or a title of
// 400 by 40. Five rows fill the view's height. Init's provider notes each index it is asked for,
// which shows when the list fills a cell and when it leaves it alone.
struct RecyclingListTest : ScrollViewTest {
    Ref<RecyclingList> list = view->Add<RecyclingList>();
    std::vector<int> asked;

    RecyclingListTest() {
        Box("Row", {0, 0, 120, 100}, content->Owner());
        Box("Title", {0, 0, 400, 40}, content->Owner());
    }

    void Init(int count, std::function<const char*(int)> templateOf = [](int) { return "Row"; }) {
        list->Init(count, [this, templateOf](int index) {
            asked.push_back(index);
            return list->NewCell(templateOf(index));
        });
    }

    std::string Shown() const {
        auto cells = list->ShownCells();
        return cells.empty() ? ""
                             : std::to_string(cells.front()->Index()) + ".." + std::to_string(cells.back()->Index());
    }

    // From the view's upper left corner.
    Vec2 CornerOf(int index) const {
        Rect rect = HitTest::ScreenRect(*list->ShownCell(index)->GetTransform());
        // Screen y grows upwards, so the distance down from the view's top is turned round.
        // Rounding allows exact comparisons.
        return {std::round(rect.x), std::round(1000 - rect.Max().y)};
    }

    int ActiveObjects() const { return content->Owner()->GetAllInChildren<ListCell>().size(); }
};

TEST_F(RecyclingListTest, AFewObjectsShowManyItemsWithoutAGapInAnyFrame) {
    Init(10000);
    EXPECT_EQ(Shown(), "0..4");
    scroll->SetVelocity({0, 6000});
    for (int i = 0; i < 100; ++i) {
        frame.Step();
        auto cells = list->ShownCells();
        ASSERT_LE(CornerOf(cells.front()->Index()).y, 0);
        ASSERT_GE(CornerOf(cells.back()->Index()).y + 100, 500);
    }
    EXPECT_GT(asked.size(), 30);
    // Going forward, an item asked for twice would make the count too large, and a skipped one too
    // small.
    EXPECT_EQ(asked.back() + 1, asked.size());
    // The two templates and six cells: a view of 500 cuts across six rows when it starts within
    // one.
    EXPECT_EQ(content->Owner()->ChildCount(), 2 + 6);

    list->ScrollTo(9999);
    EXPECT_EQ(Shown(), "9995..9999");
    list->ScrollTo(500, 30);
    EXPECT_EQ(CornerOf(500).y, 30);
}

TEST_F(RecyclingListTest, RefreshingFillsTheSameObjectsAgain) {
    int fresh = 0;
    list->Init(20, [&](int) {
        auto cell = list->NewCell();
        fresh += cell->IsNew();
        return cell;
    });
    auto before = list->ShownCells();
    list->Refresh();
    EXPECT_EQ(list->ShownCells(), before);
    EXPECT_EQ(fresh, 5);
}

TEST_F(RecyclingListTest, ANewCountKeepsOrResetsThePosition) {
    Init(20);
    list->ScrollTo(10);
    asked.clear();
    list->SetCount(40, false);
    EXPECT_EQ(Shown(), "10..14");
    EXPECT_TRUE(asked.empty());
    list->SetCount(7, false);
    // 7 rows of 100 can go up by 200 at most, so the kept position gives way to the new end.
    EXPECT_EQ(Shown(), "2..6");
    list->SetCount(3);
    EXPECT_EQ(Shown(), "0..2");
    EXPECT_EQ(ActiveObjects(), 3);
    list->SetCount(0);
    EXPECT_EQ(ActiveObjects(), 0);
}

TEST_F(RecyclingListTest, TemplatesOfDifferentLengthsFollowEachOtherInBothDirections) {
    list->SetSpacing({0, 10});
    Init(60, [](int index) { return index % 3 == 0 ? "Title" : "Row"; });
    EXPECT_EQ(CornerOf(1).y, 50);
    // Above item 4 are two titles and two rows, with a gap after each: 2 * 40 + 2 * 100 + 4 * 10 =
    // 320.
    EXPECT_EQ(CornerOf(4).y, 320);

    list->ScrollTo(59);
    EXPECT_EQ(CornerOf(59).y, 400);
    // Back through lines that have never been seen: what is in view moves only as far as the content was moved.
    while (Scrolled() > 20) {
        int index = list->ShownCells()[1]->Index();
        float before = CornerOf(index).y;
        scroll->ShiftContent({0, -20});
        frame.Step();
        ASSERT_EQ(CornerOf(index).y, before + 20);
    }
    EXPECT_EQ(content->Size().y, 20 * 40 + 40 * 100 + 59 * 10);
}

TEST_F(RecyclingListTest, AGridCellStandsAtItsPlaceInsideTheCallback) {
    list->SetCellsPerLine(3);
    list->SetSpacing({15, 20});
    list->SetPadding({5, 8, 0, 0});
    std::map<int, Vec2> places;
    list->Init(8, [&](int index) {
        auto cell = list->NewCell();
        // Read here and not after Init, because NewCell must return a cell that is already placed.
        places[index] = cell->GetTransform()->AnchoredPosition();
        return cell;
    });
    EXPECT_EQ(Shown(), "0..7");
    EXPECT_EQ(places[0], (Vec2{5, -8}));
    EXPECT_EQ(CornerOf(5), (Vec2{275, 128}));
    list->SetCellsPerLine(2);
    EXPECT_EQ(CornerOf(5), (Vec2{140, 248}));
}

TEST_F(RecyclingListTest, AnUnboundedCarouselGoesBelowZero) {
    scroll->Vertical = false;
    scroll->Horizontal = true;
    scroll->Inertia = false;
    Init(RecyclingList::Unbounded);
    Gestures::Drag({10, 700}, {390, 700}, 0.5);
    StepSeconds(1);
    EXPECT_EQ(Shown(), "-4..0");
    // Takes back the cell's own place within the content, on x alone, which brings its left edge
    // to the view's.
    content->SetAnchoredPosition(-list->ShownCell(-2)->GetTransform()->AnchoredPosition() * Vec2{1, 0});
    StepFrames(1);
    EXPECT_EQ(CornerOf(-2).x, 0);
}

TEST_F(RecyclingListTest, AProviderMayFailChangeTheCountOrDestroyTheList) {
    LogCapture log;
    // Item 1 fails for want of a template, item 2 after it has got a cell, item 3 cuts the count
    // during the filling, and item 4 is asked for only when the count goes up again.
    list->Init(20, [&](int index) -> Ref<ListCell> {
        auto cell = list->NewCell(index == 1 ? "Missing" : "Row");
        if (index == 2) throw Error("broken");
        if (index == 3) list->SetCount(4, false);
        if (index == 4) DestroyNow(view);
        return cell;
    });
    StepFrames(2);
    EXPECT_EQ(Shown(), "0..3");
    EXPECT_EQ(ActiveObjects(), 2);
    list->SetCount(20, false);
    EXPECT_FALSE(view);
    // Asking again for a failed item would add to these two.
    EXPECT_EQ(log.Errors().size(), 2);
}

TEST_F(RecyclingListTest, HooksMayChangeItWhileItIsFilled) {
    struct Refresher : Component {
        // Runs when the content's children change, thus also in the middle of the list's own work
        // on its cells.
        void OnChildrenChanged() override { list->Refresh(); }
        Ref<RecyclingList> list;
    };
    Init(20);
    std::string shown = Shown();
    content->Owner()->Add<Refresher>()->list = list;
    list->SetTemplate(list->Template());
    EXPECT_EQ(Shown(), shown);
    EXPECT_EQ(ActiveObjects(), 5);
}

TEST_F(RecyclingListTest, StaysAsItIsWhenItsNewTemplateIsMissing) {
    Init(20);
    std::string shown = Shown();
    // The throw must come before the list gives up its cells, and the frame after it shows that
    // nothing was merely put off.
    EXPECT_THROW(list->SetTemplate({}), MissingReference);
    StepFrames(1);
    EXPECT_EQ(Shown(), shown);
}

} // namespace
} // namespace Engine
