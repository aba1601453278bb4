/*
 * Checks images, their materials and related graphics by the pixels that they produce. Each test
 * puts graphics on a small screen, changes a property and reads single pixels with At, whose y
 * counts from the bottom. The sample points mostly lie right beside an expected edge, so a shift
 * of a few pixels fails the test. Later graphics are drawn over earlier ones, which several tests
 * rely on.
 */
#include "engine/ui/graphics/Gradient.h"
#include "engine/ui/graphics/LineGraphic.h"
#include "engine/ui/graphics/RawImage.h"
#include "engine/ui/graphics/SmallScreen.h"

namespace Engine::Testing {
namespace {

constexpr Rect Whole{0, 0, 100, 100};
constexpr Color Grey(float level) { return {level, level, level}; }

class ImageTest : public SmallScreen {
protected:
    // Red and green above, blue and white below; 20 x 20 in a corner of a larger, yellow texture.
    static Held<Sprite> Quarters(Margins border = {}) {
        // The patches reach 2 pixels past the region on every side, so filtering at its edge does
        // not pick up yellow. The region spans 40 to 60 and 4 to 24, and the colours meet at 50
        // and 14, its exact middle.
        Bitmap sheet(64, 32, {255, 255, 0, 255});
        sheet.Paste(Bitmap(12, 12, {255, 0, 0, 255}), 38, 2);
        sheet.Paste(Bitmap(12, 12, {0, 255, 0, 255}), 50, 2);
        sheet.Paste(Bitmap(12, 12, {0, 0, 255, 255}), 38, 14);
        sheet.Paste(Bitmap(12, 12, {255, 255, 255, 255}), 50, 14);
        return Sprite::Create(Texture::Create(sheet), {.region = {40, 4, 20, 20}, .border = border});
    }

    Ref<Image> AddQuarters(Rect area = Whole, Margins border = {}) {
        auto image = Add(area);
        image->SetSprite(Quarters(border));
        return image;
    }

    static Held<Material> Apply(Ref<Graphic> graphic, std::string_view shader) {
        graphic->SetMaterial(Material::Create(shader));
        return graphic->GetMaterial();
    }
};

TEST_F(ImageTest, ShowsItsPartOfTheTextureUpright) {
    auto image = AddQuarters();
    EXPECT_THAT(At(0, 99), Shows(Red));
    EXPECT_THAT(At(99, 99), Shows(Green));
    EXPECT_THAT(At(0, 0), Shows(Blue));

    auto raw = Add<RawImage>(Whole);
    raw->SetTexture(image->GetSprite()->GetTexture());
    // On the 64 x 32 texture this is 40 to 48 across and 8 to 16 up from the bottom, which lies
    // wholly in the blue patch and gives the native size of 8 x 8.
    raw->SetUvRect({0.625, 0.25, 0.125, 0.25});
    raw->SetNativeSize();
    EXPECT_EQ(raw->GetTransform()->Size(), (Vec2{8, 8}));
    EXPECT_THAT(At(52, 52), Shows(Blue));
}

TEST_F(ImageTest, SlicesKeepTheBorder) {
    // The left and bottom borders of 14 reach past the colour change at 10, so that change is
    // drawn unstretched at pixel 10. Stretched over the whole area it would lie at 50.
    auto image = AddQuarters(Whole, {.left = 14, .top = 2, .right = 2, .bottom = 14});
    image->SetSliced(true);
    EXPECT_THAT(At(9, 9), Shows(Blue));
    EXPECT_THAT(At(10, 9), Shows(White));
    EXPECT_THAT(At(10, 10), Shows(Green));
}

TEST_F(ImageTest, FillsFromEverySide) {
    auto image = AddBox(Whole, Red);
    struct Case {
        FillMethod method;
        float amount;
        // One pixel just inside the filled part and one just outside it.
        int shownX, shownY, cutX, cutY;
    };
    using enum FillMethod;
    for (auto fill : {Case{FromLeft, 0.3, 29, 50, 30, 50},
                      {FromRight, 0.3, 70, 50, 69, 50},
                      {FromBottom, 0.3, 50, 29, 50, 30},
                      {FromTop, 0.3, 50, 70, 50, 69},
                      {Clockwise, 0.125, 88, 92, 92, 88},
                      {Clockwise, 0.75, 5, 48, 5, 52},
                      {Anticlockwise, 0.25, 5, 52, 55, 95}}) {
        image->SetFillMethod(fill.method);
        image->SetFillAmount(fill.amount);
        EXPECT_THAT(At(fill.shownX, fill.shownY), Shows(Red)) << EnumName(fill.method);
        EXPECT_THAT(At(fill.cutX, fill.cutY), Shows(Black)) << EnumName(fill.method);
    }
}

TEST_F(ImageTest, ClearPixelsLendNoColourAndShrinkingAverages) {
    Bitmap stripes(256, 256, {0, 255, 0, 0});
    // One column in four is opaque red and the rest are clear green. Averaged by coverage this
    // gives a quarter red; any green would mean that the clear pixels' colour had leaked in.
    for (int y = 0; y < 256; y++)
        for (int x = 0; x < 256; x += 4) stripes.At(x, y) = {255, 0, 0, 255};
    Add<RawImage>({0, 0, 15, 15})->SetTexture(Texture::Create(stripes));
    for (int x : {3, 4, 5}) EXPECT_THAT(At(x, 7), Shows(Color{0.25, 0, 0}));
}

TEST_F(ImageTest, ShowsPixelsThatAreWrittenAfterItWasDrawn) {
    // Point filtering keeps the four texels apart, so (51, 51) shows the upper right one alone
    // although it lies next to the centre.
    auto texture = Texture::Create(Bitmap(2, 2, {255, 0, 0, 255}), {.filter = FilterMode::Point});
    Add<RawImage>(Whole)->SetTexture(texture);
    EXPECT_THAT(At(51, 51), Shows(Red));
    texture->Write(Bitmap(1, 1, {0, 255, 0, 255}), 1, 0);
    EXPECT_THAT(At(51, 51), Shows(Green));
    EXPECT_THAT(texture->ToBitmap().At(1, 0), Shows(Green));
    // Two pixels starting at column 1 would run past the texture's width of 2.
    EXPECT_THROW(texture->Write(Bitmap(2, 1), 1, 0), Error);
}

TEST_F(ImageTest, GreySilhouetteAndAdditiveMaterials) {
    AddBox(Whole, Blue);
    auto image = AddQuarters();
    auto grey = Apply(image, Shaders::Grey);
    // This pixel is in the green quarter, whose weight in the grey is 0.587. A gamma of 2 squares
    // that to 0.345.
    EXPECT_THAT(At(90, 90), Shows(Grey(0.587)));
    grey->SetFloat("_Gamma", 2);
    EXPECT_THAT(At(90, 90), Shows(Grey(0.345)));

    Apply(image, Shaders::Silhouette)->SetFloat("_FillAmount", 0.5);
    // The copy is changed to show that the image's own material keeps its 0.5, which is red
    // halfway to white.
    image->GetMaterial()->Copy()->SetFloat("_FillAmount", 1);
    EXPECT_THAT(At(10, 90), Shows(Color{1, 0.5, 0.5}));

    Apply(image, Shaders::Additive);
    // Red added to the blue box beneath gives magenta.
    EXPECT_THAT(At(10, 90), Shows(Color{1, 0, 1}));
    EXPECT_THROW(Material::Create("UI/Nothing"), Error);
}

TEST_F(ImageTest, AMaterialsTextureShowsOnAnImageWithoutASprite) {
    auto material = Apply(AddBox(Whole, White), Shaders::Default);
    EXPECT_THAT(At(50, 50), Shows(White));
    material->SetTexture(Material::MainTexture, Texture::Create(Bitmap(3, 3, {0, 255, 0, 255})));
    EXPECT_THAT(At(50, 50), Shows(Green));
}

TEST_F(ImageTest, PictureWindowShowsAPartOfTheSprite) {
    auto window = Apply(AddQuarters(), Shaders::PictureWindow);
    EXPECT_THAT(At(5, 5), Shows(Blue));
    // At 0.6 of its height the sprite is past its colour change at one half, so the bottom of the
    // image now shows red and green.
    window->SetVector("_BottomUV", {0, 0.6, 1, 0.6});
    EXPECT_THAT(At(5, 5), Shows(Red));
    EXPECT_THAT(At(95, 5), Shows(Green));
}

TEST_F(ImageTest, SweepCrossesTheGraphicAndIsGoneAtBothEnds) {
    // Taken before the image is added, so an equal capture later proves that the sweep draws no
    // pixel at all.
    auto empty = Screen::Capture();
    auto sweep = Apply(AddQuarters(), Shaders::Sweep);
    EXPECT_TRUE(Screen::Capture() == empty);
    sweep->SetFloat("_SweepPos", 0.5);
    EXPECT_THAT(At(50, 50), Shows(Grey(0.8)));
    EXPECT_THAT(At(5, 50), Shows(Black));
    sweep->SetFloat("_SweepPos", 1.3);
    EXPECT_TRUE(Screen::Capture() == empty);
}

TEST_F(ImageTest, RoundsEachCornerByItsOwnRadiusWithASmoothEdge) {
    auto rounded = Apply(AddBox(Whole, Red), Shaders::RoundedCorners);
    rounded->SetVector("_RoundedCorner", {40, 0, 20, 0});
    rounded->SetFloat("_BorderWidth", 2);
    rounded->SetColor("_BorderColor", Green);
    // The radius of 40 puts the arc's centre at (40, 40). The middle of pixel (9, 9) is about 43
    // away and so cut off, while that of (11, 11) is about 40.3 away, on the smooth edge checked
    // last.
    EXPECT_THAT(At(9, 9), Shows(Black));
    EXPECT_THAT(At(96, 96), Shows(Black));
    EXPECT_THAT(At(90, 90), Shows(Red));
    // A radius of 0 leaves this corner square, with the border running right into it.
    EXPECT_THAT(At(99, 0), Shows(Green));
    EXPECT_THAT(At(1, 98), Shows(Green));
    EXPECT_THAT(At(2, 97), Shows(Red));
    EXPECT_THAT(At(11, 11).g, testing::AllOf(testing::Gt(20), testing::Lt(235)));
}

TEST_F(ImageTest, BlursWhatLiesBelowAndNotWhatLiesAbove) {
    AddBox({0, 0, 50, 100}, White);
    Apply(AddBox({0, 0, 100, 50}, White), Shaders::Blur);
    AddBox({40, 0, 20, 10}, Red);
    // The white box ends at x = 50, so a pixel beside that edge blurs to about half and one
    // further out to less. The wide tolerance leaves room for the exact shape of the blur.
    EXPECT_NEAR(At(49, 25).r, 128, 20);
    EXPECT_NEAR(At(58, 25).r, 38, 20);
    EXPECT_THAT(At(5, 25), Shows(White));
    EXPECT_THAT(At(50, 75), Shows(Black));
    EXPECT_THAT(At(40, 9), Shows(Red));
}

TEST_F(ImageTest, AGradientCountsWhileItIsEnabled) {
    auto gradient = AddBox(Whole, White)->Owner()->Add<Gradient>();
    gradient->SetColors(Red, Blue);
    // Three quarters of the way up is a quarter of the way from red at the top to blue at the
    // bottom.
    EXPECT_THAT(At(50, 75), Shows(Color{0.75, 0, 0.25}));
    gradient->SetEnabled(false);
    EXPECT_THAT(At(50, 75), Shows(White));
}

TEST_F(ImageTest, ALineIsDrawnUpToItsProgress) {
    auto line = Add<LineGraphic>({});
    // The repeated first point adds a segment of no length, which must not disturb the line. The
    // others measure 40 and 80, so half of 120 ends 20 up the second one, at (50, 30).
    line->SetPoints({{10, 10}, {10, 10}, {50, 10}, {50, 90}});
    line->SetProgress(0.5);
    EXPECT_THAT(At(7, 10), Shows(White));
    EXPECT_THAT(At(50, 31), Shows(White));
    EXPECT_THAT(At(50, 36), Shows(Black));
    EXPECT_THAT(At(30, 15), Shows(Black));
}

} // namespace
} // namespace Engine::Testing
