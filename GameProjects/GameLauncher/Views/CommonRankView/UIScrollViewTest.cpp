/*
 * Checks the list on a ScrollView in a test canvas by its scrolled distance, the names and number
 * of its item objects, and a record of the fills. Five items fit into the view, and without
 * spacing or padding the scrolled distance divided by 100 is the first one in view. The tests step
 * frames or seconds before they read a position that takes time to settle.
 */
#include "GameLauncher/Views/CommonRankView/UIScrollView.h"
#include "engine/testing/Stepping.h"
#include "engine/ui/input/Gestures.h"
#include "engine/ui/input/TestCanvas.h"
#include "engine/ui/layout/LineGroup.h"
#include <gmock/gmock.h>

namespace GameLauncher {
namespace {

using namespace Testing;
using testing::ElementsAre;
using testing::IsEmpty;

// A view 500 high, for items 100 high.
struct UIScrollViewTest : testing::Test {
    UIScrollViewTest() {
        canvas.Box("Item", {0, 0, 100, 100}, content);
        content->Add<ColumnGroup>();
        list = view->Add<UIScrollView>();
        listening = list->OnItemRender.Subscribe([this](int index, auto) { rendered.push_back(index); });
    }

    float Scrolled() const { return content->GetTransform()->AnchoredPosition().y; }
    // The template is a child of the content too and is not counted.
    int Objects() const { return content->ChildCount() - 1; }
    std::vector<std::string> Names() const {
        std::vector<std::string> names;
        for (auto& cell : list->ShownCells()) names.push_back(cell->Owner()->Name());
        return names;
    }
    // Stepping 0.4 s outlasts the glide of 0.3 s, so the position returned is the final one.
    float After(int index) {
        list->ScrollTo(index, 0.3f);
        StepSeconds(0.4);
        return Scrolled();
    }

    // Members are initialized in the order of their declaration, and view, content and scroll each
    // need an earlier one.
    TestCanvas canvas;
    Ref<SceneObject> view = canvas.Place("View", {0, 500, 400, 500});
    Ref<SceneObject> content = canvas.Place("Content", {}, view);
    Ref<ScrollView> scroll = view->Add<ScrollView>();
    Ref<UIScrollView> list;
    std::vector<int> rendered;
    Subscription listening;
};

TEST_F(UIScrollViewTest, MakesNoMoreObjectsThanTheItemsOrTheViewNeed) {
    list->SetPadding({0, 20, 0, 30});
    list->SetSpacing({0, 10});
    // The height is 50 of padding, 100 for each item and 10 between two, so 3 items make 50 + 300
    // + 20. The last case has one item but still 6 objects, because those made for 1000 are kept.
    struct {
        int count, objects;
        float height;
    } cases[] = {{0, 0, 50}, {3, 3, 370}, {1000, 6, 110040}, {1, 6, 150}};
    for (auto [count, objects, height] : cases) {
        list->SetNumItems(count);
        StepFrames(2);
        EXPECT_EQ(Objects(), objects);
        EXPECT_EQ(content->GetTransform()->Size().y, height);
    }
}

TEST_F(UIScrollViewTest, ScrollingFillsOnlyTheItemsThatComeAndARefreshAll) {
    list->SetNumItems(100);
    rendered.clear();
    // The view goes from items 0 to 4 on to items 2 to 6, so only 5 and 6 are filled.
    EXPECT_EQ(After(2), 200);
    EXPECT_THAT(std::exchange(rendered, {}), ElementsAre(5, 6));

    std::vector<int> relayed;
    list->AcOnItemRander = [&](int index, auto) { relayed.push_back(index); };
    list->SetNumItems(50);
    EXPECT_THAT(rendered, ElementsAre(2, 3, 4, 5, 6));
    EXPECT_EQ(relayed, rendered);
}

TEST_F(UIScrollViewTest, ScrollToReachesTheItemsLineAndStaysBetweenTheEnds) {
    list->SetCellsPerLine(3);
    list->SetSpacing({0, 10});
    list->SetPadding({0, 250, 0, 0});
    list->SetNumItems(60);
    EXPECT_EQ(Names().front(), "0");
    EXPECT_EQ(After(13), 4 * 110);
    EXPECT_EQ(After(59), 250 + 20 * 110 - 10 - 500);
    list->BackTop();
    StepFrames(1);
    EXPECT_EQ(Scrolled(), 0);
}

TEST_F(UIScrollViewTest, ALoopGoesRoundByTheShorterWay) {
    list->SetLoop(true);
    EXPECT_THAT(Names(), IsEmpty());
    list->SetNumItems(10);
    EXPECT_EQ(After(1), 100);
    // Item 9 is 8 steps ahead of item 1 but only 2 back, which leads past the start to -100.
    EXPECT_EQ(After(9), -100);
    EXPECT_EQ(list->PresentIndex(), -1);
    EXPECT_THAT(Names(), ElementsAre("9", "0", "1", "2", "3"));
    auto first = list->GetListItemInfo().front();
    EXPECT_EQ(std::pair(first.virtualIndex, first.actualIndex), std::pair(-1, 9));

    list->SetLoop(false);
    // Without the loop, -100 lies before the start, and the list needs time to come back.
    StepSeconds(2);
    EXPECT_NEAR(Scrolled(), 0, 0.1);
}

TEST_F(UIScrollViewTest, WithAutoAttachEveryMovementEndsOnALine) {
    list->AutoAttach = true;
    list->SetNumItems(100);
    Gestures::Drag({200, 600}, {200, 737}, 0.3);
    StepSeconds(6);
    EXPECT_GT(Scrolled(), 137);
    EXPECT_EQ(std::fmod(Scrolled(), 100), 0);

    After(0);
    // This drag pulls the list back beyond its start, from where it has to return to exactly 0.
    Gestures::Drag({200, 900}, {200, 600}, 0.3);
    StepSeconds(0.4);
    EXPECT_EQ(Scrolled(), 0);
}

TEST_F(UIScrollViewTest, ItemsShrinkWithTheirDistanceFromTheMiddle) {
    list->SetNumItems(100);
    list->ScaleCurve = true;
    list->ResetList();
    auto scale = [&](int index) { return list->ShownCell(index)->GetTransform()->LocalScale().x; };
    EXPECT_EQ(scale(2), 1);
    // The middle of item 0 is 200 away from that of the view, which is 0.4 of its length. The
    // curve is eased at both ends, hence 0.824 and not the 0.8 of a straight line.
    EXPECT_NEAR(scale(0), 0.824, 0.001);
    After(2);
    EXPECT_EQ(scale(4), 1);
    EXPECT_EQ(scale(2), scale(6));
}

TEST_F(UIScrollViewTest, ANewPrefabReplacesAllItemsAndBringsItsSize) {
    list->SetNumItems(100);
    auto old = list->ShownCell(0);
    list->SetPrefab(canvas.Box("Tall", {0, 0, 100, 250})->GetTransform());
    // The reference turns false because the old objects are destroyed, not filled again.
    EXPECT_FALSE(old);
    EXPECT_THAT(Names(), ElementsAre("0", "1"));
    EXPECT_EQ(content->GetTransform()->Size().y, 25000);
}

} // namespace
} // namespace GameLauncher
