/*
 * Tests the view helpers on real elements, with pictures from a package in memory and texts from a
 * loopback server. Loads do not end within the call that starts them, so the tests step frames
 * before they look at the outcome. The fixture's `note` adds each reported result to `results`,
 * which shows both how many callbacks came and in what order.
 */
#include "engine/assets/testing/MemoryPackage.h"
#include "engine/motion/MotionTypes.h"
#include "engine/render/Screen.h"
#include "engine/server/LoopbackServer.h"
#include "engine/testing/LogCapture.h"
#include "engine/testing/Stepping.h"
#include "engine/ui/UiTypes.h"
#include "engine/ui/graphics/CanvasScaler.h"
#include "engine/ui/input/TestCanvas.h"
#include "kits/KitsTypes.h"
#include "kits/viewhelpers/LongScreenshotWithList.h"
#include "kits/viewhelpers/MethodExtension.h"
#include "kits/viewhelpers/ResourceHandleMonoLoader.h"
#include <gmock/gmock.h>

namespace Orbel::Kit::OstrelSupport {
namespace {

using namespace MethodExtension;
using testing::ElementsAre;
using Testing::StepFrames;

class ViewHelpersTest : public testing::Test {
protected:
    void SetUp() override {
        for (auto module : {UiTypes, MotionTypes, KitsTypes}) TypeRegistry::Add(module());
        package.Add("wide", wide).Add("tall", tall).Add("icon", Sprite::Create(wide)).MakeDefault();
    }
    Ref<SceneObject> Build(std::string layout) {
        package.AddLayout("View", std::move(layout));
        return Assets::Load<Template>("View").Get<Template>()->Instantiate({});
    }

    Testing::TestCanvas canvas;
    Testing::MemoryPackage package{"Game"};
    Held<Texture> wide = Texture::Create(Bitmap(8, 2)), tall = Texture::Create(Bitmap(2, 8));
    std::vector<bool> results;
    std::function<void(bool)> note = [this](bool success) { results.push_back(success); };
};

TEST_F(ViewHelpersTest, AFailedSpriteClearsTheImageUnlessToldOtherwise) {
    Testing::LogCapture log;
    auto image = canvas.Box("Icon", {})->Get<Image>();
    // Each row holds the address, succeedReset, and whether a sprite is to be there afterwards.
    // The order counts: the second load fails and keeps the icon of the first, the third fails and
    // clears it.
    for (auto [address, keep, shows] :
         {std::tuple{"icon", false, true}, {"none", true, true}, {"none", false, false}}) {
        UpdateImageSprite(image, address, note, true, keep);
        StepFrames(3);
        EXPECT_EQ(bool(image->GetSprite()), shows);
    }
    EXPECT_THAT(results, ElementsAre(true, false, false));
    // The size is still that of the icon, 8 by 2, although the last load left no sprite and asked
    // for the native size as well.
    EXPECT_EQ(image->GetTransform()->Size(), (Vec2{8, 2}));
    EXPECT_FALSE(UpdateImageSprite(image, "", note));
}

TEST_F(ViewHelpersTest, NothingIsDrawnWithoutAPicture) {
    auto image = canvas.Box("Icon", {10, 10, 20, 20})->Get<Image>();
    auto draws = [image] { return !image->Mesh().Vertices().empty(); };
    // No load has been asked for yet, so the image does not have the mesh filter and its plain box
    // is drawn.
    EXPECT_TRUE(draws()) << "plain colour is a picture";
    for (auto [address, isThere] : {std::pair{"icon", true}, {"none", false}}) {
        // What is drawn during a load depends on the sprite from before: nothing in the first
        // round, the icon in the second.
        bool before = bool(image->GetSprite());
        UpdateImageSprite(image, address);
        EXPECT_EQ(draws(), before) << "while it loads";
        StepFrames(3);
        EXPECT_EQ(draws(), isThere);
    }
}

TEST_F(ViewHelpersTest, OnlyTheLastLoadOfALivingElementArrives) {
    auto image = canvas.Place("Picture", {})->Add<RawImage>();
    UpdateRawImage(image, "wide", note);
    // This step starts the loader and its load but does not finish it, so each of the next two
    // calls releases a load that is still under way.
    frame.Step();
    UpdateRawImage(image, "wide", note);
    AssetHandle handle = UpdateRawImage(image, "tall", note)->AssetHandle();
    StepFrames(3);
    EXPECT_EQ(image->GetTexture(), tall);
    UpdateRawImage(image, "wide", note);
    Destroy(image->Owner());
    StepFrames(3);
    // Four loads were asked for, but only that of "tall" calls back: the two before it were
    // replaced, and the one after it lost its element.
    EXPECT_THAT(results, ElementsAre(true));
    // This is a copy of the loader's handle, yet it is no longer valid once the loader has
    // released that load.
    EXPECT_FALSE(handle);
}

TEST_F(ViewHelpersTest, TheResourceLoaderLoadsItsLastUrlWithoutHoldingTheFrameUp) {
    LoopbackServer server;
    // Both answers are held back, so the first cannot arrive before the second request has
    // replaced it.
    server.Inject("*", {.held = true}, 2);
    auto loader = SceneObject::Create("Lyrics")->Add<ResourceHandleMonoLoader>();
    // The loader has to start before the loop. Otherwise it would keep only the last url and ask
    // for that alone, and two held requests would not come about.
    frame.Step();
    std::vector<std::string> texts;
    for (auto* path : {"/first", "/second"}) {
        server.Serve(path, path);
        loader->SetAssetsData(ResourceType::Text, server.Address(path),
                              [&](auto& done) { texts.push_back(done.Text()); });
    }
    ASSERT_TRUE(Testing::StepUntil([&] { return server.HeldCount() == 2; }));
    server.ReleaseHeld();
    ASSERT_TRUE(Testing::StepUntil([&] { return !texts.empty(); }));
    EXPECT_THAT(texts, ElementsAre("/second"));
}

TEST_F(ViewHelpersTest, ACopyIsActiveAndBesideItsOriginalOrWhereItIsAskedFor) {
    auto item = canvas.Box("Item", {10, 10, 20, 20})->Get<Image>();
    auto list = canvas.Place("List", {100, 100, 50, 50});
    item->Owner()->SetActive(false);
    auto beside = CopyTargetComponent(item), moved = CopyTargetComponent(item, list, true);
    EXPECT_TRUE(beside->ActiveAndEnabled() && beside->Owner()->Parent() == item->Owner()->Parent());
    EXPECT_EQ(moved->Owner()->Parent(), list);
    // The list lies elsewhere, so an equal position shows that the copy kept its place in the
    // world when its parent changed.
    EXPECT_NEAR((moved->GetTransform()->Position() - item->GetTransform()->Position()).Length(), 0, 1e-4);
}

TEST_F(ViewHelpersTest, ASpinnerTurnsOnlyWhileItIsShown) {
    auto spinner = Build(R"(<TweenAnimation with="TweenAnimPlayAndPause" property="rotation" by="0 0 -360" duration="2"
                                            ease="linear" loops="-1"/>)");
    for (bool shown : {true, false, true}) {
        spinner->SetActive(shown);
        frame.Step(0.25);
    }
    // Only the two shown steps count. A turn of -360 in 2 seconds is -180 a second, so 0.5 seconds
    // give -90, which reads as 270; with the hidden step it would be -135, or 225.
    EXPECT_NEAR(spinner->GetTransform()->LocalEulerAngles().z, 270, 1e-3);
}

TEST_F(ViewHelpersTest, ALongScreenshotShowsTheWholeListAndLeavesItWhereItWas) {
    Screen::SetSize(200, 400);
    auto root = Build(R"(
        <Canvas with="CanvasScaler" reference-resolution="100.2 200" match-mode="match-width-or-height">
          <ScrollView top="0" size="100 150">
            <Image name="Content" top="0" size="100 1000" color="#F00"><Image bottom="0" size="100 10" color="#00F"/></Image>
          </ScrollView>
        </Canvas>)");
    auto camera = SceneObject::Create("Camera")->Add<Camera>();
    root->Get<Canvas>()->SetCamera(camera);
    auto list = root->GetInChildren<ScrollView>();
    list->SetVerticalNormalizedPosition(0);
    frame.Step();
    Bitmap before = Screen::Capture();

    std::vector<Held<Texture>> shots;
    auto keep = [&](Held<Texture> shot) { shots.push_back(shot); };
    LongScreenshotWithList::Capture(root->Get<Canvas>(), camera, list, 1000, keep);
    // The canvas is 100.2 units wide, which is rounded up to 101 pixels.
    ASSERT_EQ(shots.at(0)->Size(), (Vec2{101, 1000}));
    // The blue strip fills the last 10 of the content's 1000 units. Row 985 is red and row 995
    // blue only if the list is drawn far beyond its 150 units, from its top and with a pixel for
    // each unit.
    EXPECT_EQ(shots[0]->ToBitmap().At(50, 985), (Pixel{255, 0, 0, 255}));
    EXPECT_EQ(shots[0]->ToBitmap().At(50, 995), (Pixel{0, 0, 255, 255}));

    Testing::LogCapture log;
    // A height of 0 passes the checks in Capture and fails only within Draw, when the scene has
    // already been changed; the missing camera is found before Draw. Both still call back, without
    // a texture.
    LongScreenshotWithList::Capture(root->Get<Canvas>(), camera, list, 0, keep);
    LongScreenshotWithList::Capture(root->Get<Canvas>(), {}, list, 1000, keep);
    EXPECT_THAT(shots, ElementsAre(testing::NotNull(), nullptr, nullptr));
    EXPECT_TRUE(Screen::Capture() == before && list->Enabled());
}

} // namespace
} // namespace Orbel::Kit::OstrelSupport
