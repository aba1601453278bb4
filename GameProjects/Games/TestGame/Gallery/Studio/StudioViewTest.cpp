/*
 * Drives the studio screen by touch, as a user would, and judges it by its pixels, its texts and
 * an empty error log. The fixture builds the view under a canvas with a camera; each test opens
 * pages by tab number and works their controls.
 */
#include "TestGame/Gallery/Studio/StudioView.h"
#include "TestGame/Gallery/Studio/ControlsPage.h"
#include "TestGame/Gallery/Studio/FiguresPage.h"
#include "TestGame/Gallery/Studio/ModelPage.h"
#include "TestGame/Gallery/Studio/ShadersPage.h"
#include "TestGame/Gallery/Studio/TextPage.h"
#include "TestGame/TestGameTypes.h"
#include "engine/assets/testing/PackedContent.h"
#include "engine/render/Screen.h"
#include "engine/testing/LogCapture.h"
#include "engine/testing/Stepping.h"
#include "engine/ui/graphics/Canvas.h"
#include "engine/ui/graphics/CanvasScaler.h"
#include "engine/ui/graphics/HitTest.h"
#include "engine/ui/input/Gestures.h"
#include "setup/LauncherSetup.h"
#include <gmock/gmock.h>

namespace TestGame {
namespace {

using Gestures::Tap;

// Every test ends with the same check: the view is destroyed, a few frames pass, and only then
// must the log be empty, so errors from the teardown count too.
class StudioViewTest : public testing::Test {
protected:
    StudioViewTest() {
        Setup::AddLauncherTypes();
        TypeRegistry::Add(TestGameTypes());
        Testing::UseContent({Assets::CommonPackage, "TestGame"});
        Screen::SetSize(375, 812);
        auto canvas = SceneObject::Create("Canvas")->Add<Canvas>();
        canvas->Owner()->Add<CanvasScaler>();
        canvas->SetCamera(SceneObject::Create("Camera")->Add<Camera>());
        view = Assets::Load<Template>("StudioView").Get<Template>()->Instantiate(canvas->Owner())->Get<StudioView>();
    }

    ~StudioViewTest() override {
        Destroy(view->Owner());
        Testing::StepSeconds(0.1);
        EXPECT_THAT(log.Errors(), testing::IsEmpty());
    }

    // Goes through the tab itself, and the step gives the page a frame to start in before it is
    // looked for.
    template <class Page> Ref<Page> Open(int tab) {
        Tap(view->Tabs.at(tab)->Owner());
        frame.Step(0.1);
        return view->Owner()->GetInChildren<Page>();
    }

    // A member, so it is already listening when the constructor loads the view.
    Testing::LogCapture log;
    Ref<StudioView> view;
};

TEST_F(StudioViewTest, ATapPicksWhatTheTurnedModelShowsThere) {
    auto page = Open<ModelPage>(0);
    Vec2 knob = HitTest::LocalToScreen(*page->Picture->GetTransform(), {10, -290});
    // The capture's rows run from the top while screen points run from the bottom, so the height
    // is turned over.
    Pixel shown = Screen::Capture().At(knob.x, Screen::Height() - knob.y);
    EXPECT_TRUE(shown.g > 120 && shown.b < 80) << "it is yellow";
    Tap(knob);
    EXPECT_EQ(page->PartName->GetText(), "Bass");

    // 200 pixels sideways turn the stand, so the same point on the screen then lies over another
    // part.
    Gestures::Drag({60, 400}, {260, 400}, 0.1);
    EXPECT_EQ(page->PartName->GetText(), "Bass") << "a drag picks nothing";
    Tap(knob);
    EXPECT_EQ(page->PartName->GetText(), "Cabinet");
}

TEST_F(StudioViewTest, EveryKindOfMovingPictureMoves) {
    auto page = Open<FiguresPage>(3);
    EXPECT_TRUE(view->TabSound->IsPlaying());
    using enum Orbel::Kit::GifExtension::EGifState;
    // The two files load in tasks that the page does not wait for, so the test waits for both to
    // play.
    ASSERT_TRUE(Testing::StepUntil([&] { return page->Gif->State() == Playing && page->WebP->State() == Playing; }));

    // Three pictures, since a hop looks the same on its way up and on its way down.
    std::vector<Bitmap> pictures;
    for (int count = 0; count < 3; count++) {
        pictures.push_back(Screen::Capture());
        Testing::StepSeconds(0.15);
    }
    for (Ref<Component> part :
         std::initializer_list<Ref<Component>>{page->Cats.at(0), page->Movie, page->Gif, page->WebP, page->FlipBook}) {
        // The same turn from bottom to top: the area's upper edge becomes the first row of the
        // cut.
        Rect area = HitTest::ScreenRect(*part->GetTransform());
        auto cut = [&](const Bitmap& picture) {
            return picture.Cropped(area.x, Screen::Height() - area.Max().y, area.width, area.height);
        };
        // Fails only if all three cuts are alike; one change is enough.
        EXPECT_FALSE(cut(pictures[0]) == cut(pictures[1]) && cut(pictures[1]) == cut(pictures[2]))
            << part->Owner()->Name();
    }
}

TEST_F(StudioViewTest, TheOtherPagesDrawAndAnswer) {
    auto shaders = Open<ShadersPage>(1);
    // A tap in the middle sets the slider to half and stops its swing. After 0.2 seconds a slider
    // still swinging would have moved away from 0.5.
    Tap(shaders->Amount->Owner());
    Testing::StepSeconds(0.2);
    // Nobody looks at this picture; taking it makes the page draw, so that errors in drawing reach
    // the log.
    Screen::Capture();
    EXPECT_NEAR(shaders->Silhouette->GetMaterial()->GetFloat("_FillAmount"), 0.5, 0.01);

    auto texts = Open<TextPage>(2);
    Tap(texts->TakePicture->Owner());
    // 1624 is twice the screen's height of 812, so the picture must be taller than two screens.
    EXPECT_GT(texts->Picture->GetTexture()->Height(), 1624);

    auto controls = Open<ControlsPage>(4);
    Tap(controls->RowName->Owner());
    Gestures::Type("<b>小满");
    Tap(controls->ToEnd->Owner());
    // The last row has index 399 and the label 400, and the typed tag stays in the text as it was
    // entered.
    EXPECT_EQ(controls->Rows->ShownCells().back()->Owner()->GetInChildren<Text>()->GetText(), "400  <b>小满");
}

} // namespace
} // namespace TestGame
