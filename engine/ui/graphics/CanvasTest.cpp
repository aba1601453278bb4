/*
 * Builds small trees, mostly of boxes, and reads single pixels and hit lists between changes to
 * check how canvases draw and take touches. Some tests count mesh builds, batches or screen
 * changes instead, to show that nothing is done without need. Positions start at the lower left,
 * except in a captured picture, whose rows start at the top.
 */
#include "engine/testing/LogCapture.h"
#include "engine/testing/Stepping.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "engine/ui/graphics/CanvasLayers.h"
#include "engine/ui/graphics/CanvasScaler.h"
#include "engine/ui/graphics/HitTest.h"
#include "engine/ui/graphics/Hole.h"
#include "engine/ui/graphics/Mask.h"
#include "engine/ui/graphics/RawImage.h"
#include "engine/ui/graphics/SmallScreen.h"
#include <random>

namespace Engine::Testing {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

constexpr Rect Everything{0, 0, 100, 100};

class CanvasTest : public SmallScreen {
protected:
    // A white disc of radius 20. Distances are measured from 19.5, the middle of 40 pixels, so the
    // corners, more than 27 away, stay unset and can tell a shaped mask from its rectangle.
    static Held<Sprite> Disc() {
        Bitmap disc(40, 40);
        for (int y = 0; y < 40; y++)
            for (int x = 0; x < 40; x++)
                if (Vec2{x - 19.5f, y - 19.5f}.Length() < 20) disc.At(x, y) = {255, 255, 255, 255};
        return Sprite::Create(Texture::Create(disc));
    }
};

// Counts its builds, and when broken throws only after adding a quad, so that there is a half-made
// mesh to be left out.
class CountingGraphic : public Graphic {
public:
    int builds = 0;
    bool broken = false;

    void BuildMesh(MeshBuilder& mesh) override {
        builds++;
        mesh.AddQuad(LocalRect(), {});
        if (broken) throw Error("no mesh today");
    }
};

// For 1536 by 2048 the factors are 2.048 by width and 1.261 by height. Expand takes the smaller,
// which gives 1218 by 1624 units; Shrink takes the larger, which gives 750 by 1000.
TEST_F(CanvasTest, KeepsAHundredUnitsToTheWorldUnitOnEveryScreen) {
    auto scaler = root->Add<CanvasScaler>();
    struct Case {
        ScreenMatchMode mode;
        float match;
        Vec2 size;
    };
    using enum ScreenMatchMode;
    for (auto [mode, match, size] : {Case{Expand, 0, {1218, 1624}},
                                     {Shrink, 0, {750, 1000}},
                                     {MatchWidthOrHeight, 0, {750, 1000}},
                                     {MatchWidthOrHeight, 0.5, {955.77, 1274.36}}}) {
        // Moves away from the tested size first, so that the canvas must follow the later change
        // of screen by itself.
        Screen::SetSize(100, 100);
        scaler->SetMatchMode(mode);
        scaler->SetMatchWidthOrHeight(match);
        Screen::SetSize(1536, 2048);

        EXPECT_NEAR(root->GetTransform()->Size().x, size.x, 0.01);
        EXPECT_NEAR(root->GetTransform()->Size().y, size.y, 0.01);
        Vec3 topRight = Vec3::From(size / 200);
        EXPECT_LT((camera->WorldToScreen(topRight) - Screen::Size()).Length(), 0.1);
        EXPECT_LT((canvas->ScreenToWorld(Screen::Size()) - topRight).Length(), 0.001);
    }
}

TEST_F(CanvasTest, DrawsAndHitsByCameraThenSortingOrderThenTree) {
    auto first = AddBox(Everything, Red), second = AddBox(Everything, Green);
    EXPECT_THAT(At(50, 50), Shows(Green));
    EXPECT_THAT(HitTest::All({50, 50}), ElementsAre(second, first));

    auto lift = first->Owner()->Add<Canvas>();
    // The order has no effect yet, as the inner canvas does not override the sorting.
    lift->SetSortingOrder(20000);
    EXPECT_THAT(At(50, 50), Shows(Green));
    lift->SetOverrideSorting(true);
    EXPECT_THAT(At(50, 50), Shows(Red));

    auto frontCamera = SceneObject::Create("Front")->Add<Camera>();
    // Depth orders the cameras before any sorting order counts, so the popup at order 0 beats the
    // box at 20000.
    frontCamera->SetDepth(1);
    auto frontCanvas = SceneObject::Create("Popups")->Add<Canvas>();
    frontCanvas->SetCamera(frontCamera);
    auto popup = AddBox(Everything, Blue, frontCanvas->Owner());
    EXPECT_THAT(At(50, 50), Shows(Blue));
    EXPECT_THAT(HitTest::All({50, 50}), ElementsAre(popup, first, second));

    frontCamera->SetEnabled(false);
    DestroyNow(lift);
    EXPECT_THAT(At(50, 50), Shows(Green));
    EXPECT_THAT(HitTest::All({50, 50}), ElementsAre(second, first));

    canvas->SetEnabled(false);
    EXPECT_THAT(At(50, 50), Shows(Black));
    EXPECT_THAT(HitTest::All({50, 50}), IsEmpty());
}

TEST_F(CanvasTest, GroupsMultiplyAndOnlyBlockingDecidesAboutTouches) {
    auto outer = Add<CanvasGroup>(Everything);
    auto box = AddBox(Everything, White, outer->Owner());
    auto inner = box->Owner()->Add<CanvasGroup>();
    outer->SetAlpha(0.5);
    inner->SetAlpha(0.5);
    EXPECT_THAT(At(5, 5), Shows(Color{0.25, 0.25, 0.25}));

    outer->SetAlpha(0);
    outer->SetInteractable(false);
    EXPECT_THAT(HitTest::All({5, 5}), ElementsAre(box));
    EXPECT_FALSE(CanvasGroup::AllowsInteraction(*box->Owner()));
    outer->SetBlocksRaycasts(false);
    EXPECT_THAT(HitTest::All({5, 5}), IsEmpty());

    // From here the outer group no longer counts: its alpha of 0 and its refusal of touches are
    // both passed over, and the inner 0.5 remains.
    inner->SetIgnoreParentGroups(true);
    EXPECT_THAT(At(5, 5), Shows(Color{0.5, 0.5, 0.5}));
    EXPECT_THAT(HitTest::All({5, 5}), ElementsAre(box));
}

TEST_F(CanvasTest, HitsFollowChangesAtOnce) {
    auto box = AddBox({40, 45, 20, 10}, Red);
    // The box spans 45 to 55 in height. Turned by 90 degrees about its centre it spans 40 to 60,
    // and the point 8 above the centre becomes 8 along its own x axis.
    EXPECT_THAT(HitTest::All({50, 58}), IsEmpty());
    box->GetTransform()->SetLocalEulerAngles({0, 0, 90});
    EXPECT_THAT(HitTest::All({50, 58}), ElementsAre(box));
    EXPECT_LT((*HitTest::ScreenToLocal(*box->GetTransform(), {50, 58}) - Vec2{8, 0}).Length(), 0.001);

    // A scale of zero flattens the box, so no local point can be found from a screen point.
    box->GetTransform()->SetLocalScale({});
    EXPECT_EQ(HitTest::ScreenToLocal(*box->GetTransform(), {50, 50}), std::nullopt);
    box->GetTransform()->SetLocalScale(Vec3::All(1));
    Destroy(box->Owner());
    EXPECT_THAT(HitTest::All({50, 50}), IsEmpty());
    EXPECT_THAT(At(50, 50), Shows(Black));
}

TEST_F(CanvasTest, RectangleMasksCutDrawingAndTouches) {
    auto outer = Add<RectMask>({10, 10, 40, 40});
    auto inner = Add<RectMask>({20, 0, 80, 80}, outer->Owner());
    auto box = AddBox({-100, -100, 300, 300}, Red, inner->Owner());
    // The outer mask spans 10 to 50 and the inner one starts 20 further in, at 30, so pixels 30 to
    // 49 remain. Hits are asked at pixel centres.
    for (auto [x, shown] : {std::pair{29, false}, {30, true}, {49, true}, {50, false}}) {
        EXPECT_THAT(At(x, 20), Shows(shown ? Red : Black)) << x;
        EXPECT_EQ(HitTest::All({x + 0.5f, 20}).size(), shown) << x;
    }

    box->Owner()->Add<Canvas>()->SetOverrideSorting(true);
    EXPECT_THAT(At(90, 90), Shows(Red));
    EXPECT_THAT(HitTest::All({90, 90}), ElementsAre(box));
}

TEST_F(CanvasTest, ShapedMasksNestAndLeaveTheirSiblingsAlone) {
    auto addDisc = [&](Rect area, Ref<SceneObject> parent) {
        auto disc = AddBox(area, Blue, parent);
        disc->SetSprite(Disc());
        return disc->Owner()->Add<Mask>();
    };
    auto outer = addDisc({0, 0, 40, 40}, root);
    AddBox(Everything, Red, addDisc({20, 0, 40, 40}, outer->Owner())->Owner());
    AddBox({0, 0, 10, 40}, Green, outer->Owner());
    AddBox({0, 60, 10, 10}, White);

    // The discs have radius 20 around (20, 20) and (40, 20). Point (30, 20) lies in both; (38, 35)
    // is 23.4 from the first centre and (22, 35) as far from the second, so each of these fails
    // one mask.
    EXPECT_THAT(At(30, 20), Shows(Red));
    EXPECT_THAT(At(38, 35), Shows(Black));
    EXPECT_THAT(At(22, 35), Shows(Black));
    EXPECT_THAT(At(5, 20), Shows(Green));
    EXPECT_THAT(At(1, 1), Shows(Black));
    EXPECT_THAT(At(5, 65), Shows(White));
    outer->SetShowGraphic(true);
    EXPECT_THAT(At(22, 35), Shows(Blue));
}

TEST_F(CanvasTest, HolesShowAndLetTouchesThrough) {
    auto below = AddBox(Everything, Red), dim = AddBox(Everything, Blue);
    // Being a child of the box is enough for this hole; the next one stands elsewhere and has to
    // name the box.
    auto round = Add<Hole>({0, 0, 40, 40}, dim->Owner());
    round->SetSprite(Disc());
    auto elsewhere = Add<Hole>({60, 60, 20, 20});
    elsewhere->SetCutFrom(dim);

    EXPECT_THAT(At(20, 20), Shows(Red));
    EXPECT_THAT(At(1, 1), Shows(Blue));
    EXPECT_THAT(At(70, 70), Shows(Red));
    EXPECT_THAT(HitTest::All({70, 70}), ElementsAre(below));
    EXPECT_THAT(HitTest::All({50, 50}), ElementsAre(dim, below));

    elsewhere->Owner()->SetActive(false);
    EXPECT_THAT(At(70, 70), Shows(Blue));
    EXPECT_THAT(HitTest::All({70, 70}), ElementsAre(dim, below));
}

TEST_F(CanvasTest, BuildsAMeshAgainOnlyWhenItsShapeChanges) {
    auto graphic = Add<CountingGraphic>({0, 0, 10, 10});
    StepFrames(2);
    // Place and colour need no new mesh. The new size further down does, and only then is the
    // point (65, 65) covered.
    graphic->GetTransform()->SetAnchoredPosition({50, 50});
    graphic->SetColor(Green);
    EXPECT_THAT(At(50, 50), Shows(Green));
    EXPECT_EQ(graphic->builds, 1);

    graphic->GetTransform()->SetSize({40, 40});
    EXPECT_THAT(At(65, 65), Shows(Green));
    EXPECT_EQ(graphic->builds, 2);

    auto changes = Screen::Changes();
    StepFrames(3);
    EXPECT_EQ(Screen::Changes(), changes);
}

TEST_F(CanvasTest, AnyRunOfChangesLooksLikeAPictureMadeAfresh) {
    // A fixed seed makes a failing step come again.
    std::minstd_rand random(7);
    auto upTo = [&](int limit) { return float(random() % limit); };
    std::vector<Ref<Image>> boxes;
    for (int count = 0; count < 12; count++) {
        // Three boxes under the root get the canvas, the group and the mask; the other nine hang
        // below them, so changes reach whole branches.
        auto parent = count < 3 ? root : boxes[random() % 3]->Owner();
        boxes.push_back(AddBox({upTo(30), upTo(30), 50, 50}, Color::Rgb(random()), parent));
        boxes.back()->SetFillMethod(FillMethod::Clockwise);
    }
    auto lift = boxes[0]->Owner()->Add<Canvas>();
    auto group = boxes[1]->Owner()->Add<CanvasGroup>();
    boxes[2]->Owner()->Add<Mask>();

    for (int step = 0; step < 300; step++) {
        auto box = boxes[random() % boxes.size()];
        switch (random() % 7) {
        case 0: box->Owner()->SetActive(upTo(3)); break;
        case 1: box->SetAlpha(upTo(3) / 2); break;
        case 2: box->SetFillAmount(upTo(6) / 5); break;
        case 3: box->GetTransform()->SetAnchoredPosition({upTo(150), upTo(60)}); break;
        case 4: box->Owner()->SetAsLastSibling(); break;
        case 5: group->SetAlpha(upTo(3) / 2); break;
        case 6: lift->SetOverrideSorting(upTo(2)); break;
        }
        Canvas::UpdateAll();
        // Three updates pass between comparisons, so kept vertices have to survive several changes
        // in a row.
        if (step % 3) continue;
        auto kept = Screen::Capture();
        for (auto& each : boxes) each->MarkVerticesDirty();
        ASSERT_TRUE(kept == Screen::Capture()) << "step " << step;
    }
}

TEST_F(CanvasTest, WhatChangesWhileHiddenCostsNoPictureAndShowsLater) {
    auto box = AddBox({0, 0, 10, 10}, Red);
    auto group = box->Owner()->Add<CanvasGroup>();
    group->SetAlpha(0.5);
    // This picture leaves vertices with the old place, colour and opacity; the next one settles
    // the hiding, so that the count below starts from rest.
    Screen::Capture();
    box->Owner()->SetActive(false);
    Screen::Capture();

    auto changes = Screen::Changes();
    box->GetTransform()->SetAnchoredPosition({50, 50});
    box->SetColor(Green);
    group->SetAlpha(1);
    EXPECT_EQ(Screen::Changes(), changes);
    box->Owner()->SetActive(true);
    EXPECT_THAT(At(50, 50), Shows(Green));
}

TEST_F(CanvasTest, NeighboursWithOneTextureShareABatch) {
    auto cells = Sprite::CutSheet(Disc()->GetTexture(), 2, 2);
    for (auto& cell : cells) Add({0, 0, 10, 10})->SetSprite(cell);
    // Lies outside the picture, which is 100 wide, and must not split the five cells around it
    // into two batches.
    AddBox({500, 0, 10, 10}, Red);
    Add({0, 0, 10, 10})->SetSprite(cells[0]);
    Canvas::UpdateAll();
    EXPECT_EQ(CanvasLayers::Sorted()[0]->list.batches.size(), 1u);
}

TEST_F(CanvasTest, TheRestStandsWhenAGraphicFails) {
    LogCapture log;
    Add<CountingGraphic>(Everything)->broken = true;
    Add<RawImage>(Everything)->SetTexture(Texture::Create(Bitmap(Bitmap::MaxSide, 1)));
    AddBox({0, 0, 10, 10}, Green);
    SceneObject::Create("Second")->Add<Camera>()->SetTarget(Texture::CreateTarget(1, Bitmap::MaxSide));
    auto picture = Screen::Capture();
    EXPECT_THAT(picture.At(5, 95), Shows(Green));
    EXPECT_THAT(picture.At(50, 50), Shows(Black));
    // Logged once: the failed build is not tried again in a further pass.
    EXPECT_EQ(log.Count("no mesh today"), 1);
    EXPECT_TRUE(log.Contains("32768 x 1"));
    EXPECT_TRUE(log.Contains("1 x 32768"));
}

TEST_F(CanvasTest, CapturesAPictureTallerThanTheScreenAndGoesBack) {
    auto header = AddBox({}, Red);
    header->GetTransform()->SetAnchors({0, 1}, {1, 1});
    header->GetTransform()->SetOffsets({0, -10}, {});
    AddBox({0, 0, 100, 10}, Blue.WithAlpha(0.5));

    // The canvas is laid out for 5000 rows, so the header goes to the top and the bar to the
    // bottom, with nothing between. Afterwards size and camera are as before: 100 * 0.01 / 2 =
    // 0.5.
    auto picture = camera->Capture(100, 5000);
    EXPECT_THAT(picture.At(50, 5), Shows(Red));
    EXPECT_EQ(picture.At(50, 2500), Pixel{});
    EXPECT_THAT(picture.At(50, 4995), Shows(Blue.WithAlpha(0.5)));
    EXPECT_EQ(root->GetTransform()->Size(), Screen::Size());
    EXPECT_FLOAT_EQ(camera->OrthographicSize(), 0.5);
}

TEST_F(CanvasTest, ShowsWhatAnotherCameraDrewIntoATexture) {
    AddBox({0, 10, 20, 10}, Green);
    camera->SetBackground(Red);
    camera->SetTarget(Texture::CreateTarget(20, 20));
    auto overlay = SceneObject::Create("Overlay")->Add<Canvas>();
    // The first canvas is now 20 units a side and shown at twice that. Green fills its upper half
    // and so appears from 20 to 40, which also proves that the texture is not upside down.
    Add<RawImage>({0, 0, 40, 40}, overlay->Owner())->SetTexture(camera->Target());

    EXPECT_THAT(At(20, 35), Shows(Green));
    EXPECT_THAT(At(20, 5), Shows(Red));
    EXPECT_THAT(At(60, 60), Shows(Black));
}

} // namespace
} // namespace Engine::Testing
