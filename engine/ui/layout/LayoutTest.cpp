/*
 * Checks groups, fitters and the safe area by the rectangles they produce. Most tests change the
 * tree under a group of 400 by 200, step a frame through Settled and compare the children's places
 * as text. Others call Layout::Rebuild or read the result directly, where it has to be there
 * without a frame.
 */
#include "engine/core/Format.h"
#include "engine/render/Screen.h"
#include "engine/testing/Stepping.h"
#include "engine/ui/graphics/HitTest.h"
#include "engine/ui/input/TestCanvas.h"
#include "engine/ui/layout/GridGroup.h"
#include "engine/ui/layout/LayoutElement.h"
#include "engine/ui/layout/LineGroup.h"
#include "engine/ui/layout/SafeArea.h"
#include "engine/ui/layout/SizeFitter.h"
#include "engine/ui/text/Text.h"
#include <cmath>
#include <gtest/gtest.h>

namespace Engine {
namespace {

using namespace Testing;

// "left,top widthxheight" of each active child, from the parent's upper left corner.
std::string Children(Ref<SceneObject> parent) {
    Rect outer = HitTest::ScreenRect(*parent->GetTransform());
    std::string all;
    for (auto& child : parent->Children()) {
        if (!child->ActiveSelf()) continue;
        Rect rect = HitTest::ScreenRect(*child->GetTransform());
        // Screen rectangles are measured from below, so the top edges are subtracted to count
        // downwards. Rounding keeps small float errors out of the comparison.
        all += Format("{},{} {}x{}; ", std::lround(rect.x - outer.x), std::lround(outer.Max().y - rect.Max().y),
                      std::lround(rect.width), std::lround(rect.height));
    }
    return all;
}

struct LayoutTest : testing::Test, TestCanvas {
    // The TestCanvas base is constructed before this member, so Place already has a root to put it
    // under.
    Ref<SceneObject> group = Place("group", {100, 100, 400, 200});

    Ref<SceneObject> Child(Vec2 size) { return Place("child", {0, 0, size.x, size.y}, group); }

    std::string Settled() {
        frame.Step();
        return Children(group);
    }

    static void FitBoth(Ref<SceneObject> object) {
        object->Add<SizeFitter>()->SetFitWidth(SizeFit::Preferred);
        object->Get<SizeFitter>()->SetFitHeight(SizeFit::Preferred);
    }
};

TEST_F(LayoutTest, ARowAlignsItsChildrenInsideThePadding) {
    auto row = group->Add<RowGroup>();
    row->SetPadding({10, 20, 30, 40});
    row->SetSpacing(10);
    Child({50, 40});
    Child({100, 80});

    // The padding leaves 360 by 140, and the row takes 50 + 10 + 100 = 160 of the width. The 200
    // left over put its start at 10, at 10 + 100 or at 10 + 200.
    std::pair<ChildAlignment, const char*> cases[] = {{ChildAlignment::TopLeft, "10,20 50x40; 70,20 100x80; "},
                                                      {ChildAlignment::Center, "110,70 50x40; 170,50 100x80; "},
                                                      {ChildAlignment::BottomRight, "210,120 50x40; 270,80 100x80; "}};
    for (auto [alignment, expected] : cases) {
        row->SetAlignment(alignment);
        EXPECT_EQ(Settled(), expected);
    }
    // Each child now gets half of the spare 200, which makes slots of 150 and 200. The row does
    // not control widths, so the children keep theirs and sit at the right of their slots: 10 +
    // 150 - 50 = 110.
    row->SetExpands(0, true);
    EXPECT_EQ(Settled(), "110,120 50x40; 270,80 100x80; ");
}

TEST_F(LayoutTest, RoomGoesToMinimumThenPreferredThenFlexibleSizes) {
    group->Add<RowGroup>()->SetControlsSize(0, true);
    auto fixed = Child({0, 10})->Add<LayoutElement>(), flexible = Child({0, 10})->Add<LayoutElement>();
    fixed->SetMinWidth(50);
    fixed->SetPreferredWidth(150);
    flexible->SetPreferredWidth(100);
    flexible->SetFlexibleWidth(1);

    // Minimums add up to 50 and preferred widths to 250. At 20 the minimums stay and overflow. At
    // 150 half of the growth fits, so the children get 50 + 50 and 0 + 50. At 400 the spare 150
    // goes to the flexible child alone.
    std::pair<float, const char*> cases[] = {
        {20, "0,0 50x10; 50,0 0x10; "}, {150, "0,0 100x10; 100,0 50x10; "}, {400, "0,0 150x10; 150,0 250x10; "}};
    for (auto [width, expected] : cases) {
        group->GetTransform()->SetSize({width, 200});
        EXPECT_EQ(Settled(), expected);
    }
}

TEST_F(LayoutTest, AColumnFollowsEveryChangeOfItsChildrenUntilItIsDisabled) {
    auto column = group->Add<ColumnGroup>();
    auto a = Child({10, 10}), b = Child({20, 20}), c = Child({30, 30});
    EXPECT_EQ(Settled(), "0,0 10x10; 0,10 20x20; 0,30 30x30; ");
    b->SetActive(false);
    EXPECT_EQ(Settled(), "0,0 10x10; 0,10 30x30; ");
    a->GetTransform()->SetSize({10, 50});
    EXPECT_EQ(Settled(), "0,0 10x50; 0,50 30x30; ");
    c->SetAsFirstSibling();
    EXPECT_EQ(Settled(), "0,0 30x30; 0,30 10x50; ");
    // The ignored child stays where it was and is still printed, while the other one moves up to
    // the top as if it were alone.
    c->Add<LayoutElement>()->SetIgnoreLayout(true);
    EXPECT_EQ(Settled(), "0,0 30x30; 0,0 10x50; ");

    // Nothing is placed any more, so the child that returns shows up at 0,10, where the column had
    // last put it.
    column->SetEnabled(false);
    b->SetActive(true);
    EXPECT_EQ(Settled(), "0,0 30x30; 0,0 10x50; 0,10 20x20; ");
}

TEST_F(LayoutTest, AGridWrapsOrKeepsItsColumnsOrRows) {
    auto grid = group->Add<GridGroup>();
    grid->SetCellSize({120, 50});
    grid->SetSpacing({20, 10});
    for (int i = 0; i < 4; ++i) Child({});
    EXPECT_EQ(Settled(), "0,0 120x50; 140,0 120x50; 280,0 120x50; 0,60 120x50; ");
    grid->SetRows(2);
    EXPECT_EQ(Settled(), "0,0 120x50; 140,0 120x50; 0,60 120x50; 140,60 120x50; ");
    // A column count goes before the row count that is still set. Four rows take 4 * 60 - 10 =
    // 230.
    grid->SetColumns(1);
    FitBoth(group);
    Settled();
    EXPECT_EQ(group->GetTransform()->Size(), (Vec2{120, 230}));
}

TEST_F(LayoutTest, APlateGrowsWithItsTextAndWrapsItAtACappedWidth) {
    auto row = group->Add<RowGroup>();
    row->SetPadding({10, 5, 10, 5});
    for (int axis : {0, 1}) row->SetControlsSize(axis, true);
    FitBoth(group);
    auto text = Child({})->Add<Text>();
    text->SetText("one two three four five six");
    Settled();
    float line = text->PreferredHeight();
    EXPECT_EQ(group->GetTransform()->Size(), (Vec2{text->PreferredWidth() + 20, line + 10}));

    // The preferred width of 250 plus 20 of padding makes 270. The text is expected to need two
    // lines there, and the height can follow in the same call because widths are settled first.
    text->Owner()->Add<LayoutElement>()->SetPreferredWidth(250);
    Layout::Rebuild(group->GetTransform());
    EXPECT_EQ(group->GetTransform()->Size(), (Vec2{270, 2 * line + 10}));
}

TEST_F(LayoutTest, RebuildSettlesNestedFittersAtOnceEvenWhileInactive) {
    group->SetActive(false);
    // This rectangle has no controller, so arranging the group does not get past it and Rebuild
    // has to find the outer column by itself.
    auto plain = Child({300, 100});
    auto outer = Place("outer", {}, plain), inner = Place("inner", {}, outer);
    for (auto object : {outer, inner}) {
        object->Add<ColumnGroup>()->SetPadding({1, 1, 1, 1});
        FitBoth(object);
    }
    Place("leaf", {0, 0, 30, 40}, inner);
    Layout::Rebuild(group->GetTransform());
    // The leaf of 30 by 40 gains 2 on each axis from the inner padding and 2 more from the outer
    // one. The outer size is right only if it counts what the inner fitter is yet to set.
    EXPECT_EQ(outer->GetTransform()->Size(), (Vec2{34, 44}));
}

struct CountingRow : RowGroup {
    int passes = 0;

    void Arrange(int axis) override {
        // Adds 0 for widths and 1 for heights, so a full pass counts once.
        passes += axis;
        RowGroup::Arrange(axis);
    }
};

TEST_F(LayoutTest, ManyChangesCostOnePassAndNoneCostsNone) {
    auto row = group->Add<CountingRow>();
    FitBoth(group);
    for (int i = 0; i < 5; ++i) Child({10, 10});
    StepFrames(3);
    group->GetTransform()->SetAnchoredPosition({5, 5});
    StepFrames(3);
    // All the changes before the first step share one queued root, the pass's own resizing does
    // not queue it again, and a mere move asks for no layout.
    EXPECT_EQ(row->passes, 1);
}

TEST_F(LayoutTest, ASafeAreaKeepsItsChosenEdgesClear) {
    auto area = group->Add<SafeArea>();
    area->SetPadding(SafeAreaEdges::Top);
    Screen::SetSafeInsets({10, 80, 10, 40});
    // No frame is stepped, so the area has to follow the insets at once. The full height is 1624,
    // of which the top inset takes 80.
    EXPECT_EQ(Children(group->Parent()), "0,80 750x1544; ");
    area->SetPadding(SafeAreaEdges::All);
    EXPECT_EQ(Children(group->Parent()), "10,80 730x1504; ");
}

} // namespace
} // namespace Engine
