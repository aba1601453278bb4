/*
 * Exercises PackContent from end to end: a test writes small sources into a temporary folder,
 * packs them, opens the packages and compares what the engine loads with worked-out numbers. The
 * fixture starts each test with a blue symbol in Common and, in Game, a sheet of two sprites and a
 * score of two sounds, so a test adds only what it is about. Pack must come before Open, for Open
 * reads the packed folder. Where a test expects errors from Pack, it matches the complete list, so
 * a surplus message fails it too.
 */
#include "engine/assets/packing/PackContent.h"
#include "engine/assets/SpriteAtlas.h"
#include "engine/assets/TextAsset.h"
#include "engine/assets/testing/PackedContent.h"
#include "engine/core/Format.h"
#include "engine/io/Application.h"
#include "engine/io/Files.h"
#include "engine/media/AudioClip.h"
#include "engine/media/Pictures.h"
#include "engine/motion/animator/AnimatorData.h"
#include "engine/motion/skeleton/Rig.h"
#include "engine/render/Camera.h"
#include "engine/render/Material.h"
#include "engine/render/RenderTypes.h"
#include "engine/render/Screen.h"
#include "engine/scene/SceneTypes.h"
#include "engine/scene/audio/AudioSource.h"
#include "engine/testing/Folders.h"
#include "engine/testing/LogCapture.h"
#include "engine/ui/UiTypes.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/text/Font.h"
#include "engine/ui/text/SpriteAsset.h"
#include "engine/ui/text/SystemFonts.h"
#include "engine/ui/text/Text.h"
#include <future>
#include <gmock/gmock.h>

namespace Engine {
namespace {

using namespace Testing;
using testing::HasSubstr;
using testing::IsEmpty;

constexpr Pixel Red{255, 0, 0, 255}, Blue{0, 0, 255, 255};

// Counts in pixels of the texture from the corner of the sprite's region, so that negative numbers
// reach into the padding.
Pixel PixelOf(const Sprite& sprite, int x, int y) {
    return sprite.GetTexture()->ToBitmap().At(sprite.Region().x + x, sprite.Region().y + y);
}

class Packing : public testing::Test {
protected:
    Packing() {
        // The check of layouts builds them, so the classes they name must be registered before
        // Pack. Tests that use a Camera or an AudioSource add more.
        TypeRegistry::Add(UiTypes());
        Write("colors.json", R"({"ink": "#2B1B45"})");
        Write("Common/art/symbols/family.svg",
              R"svg(<svg><linearGradient id="paint"><stop stop-color="#00F"/></linearGradient>
            <rect id="dot" width="10" height="10" fill="url(#paint)"/></svg>)svg");
        // The plate takes its red from the outer svg. The dot covers 0 to 10 of a view box from
        // -10 to 10, so only the right half of `dotted` is painted.
        Write("Game/art/Home.svg", R"(<svg fill="#F00">
            <svg id="plate@2x" x="500" width="40" height="20" data-slice="8 4"><rect width="40" height="20"/></svg>
            <svg id="dotted" viewBox="-10 0 20 10"><use href="#dot"/></svg></svg>)");
        Write("Game/sounds/Effects.score", "sound Click\npop: x\nsound Ding\nbell: C6");
    }

    void Write(const std::string& path, std::string_view text) { Files::Write(_folder / ("source/" + path), text); }
    PackReport Pack() { return PackContent({_folder / "source", _folder / "packed"}); }

    void Open() {
        Application::SetPackagedFolder(_folder / "packed");
        // Game comes last and so stays the default package.
        for (std::string name : {"Common", "Game"}) {
            Assets::SetDefaultPackage(Assets::GetOrCreatePackage(name));
            Assets::DefaultPackage()->Open(_folder / ("packed/" + name));
        }
    }
    template <class T> static Held<T> Load(const std::string& address) {
        return Assets::Load<T>(address).template Get<T>();
    }

    TempFolder _folder;
};

TEST_F(Packing, MakesARigForEachSkinAndALayoutForEachCombination) {
    Write("Game/art/symbols/birds.svg", R"(<svg><g id="hen"><rect width="4" height="4"/></g>
        <g id="jay"><rect width="4" height="4"/><rect class="crest" width="2" height="2"/></g></svg>)");
    // Only jay has a crest. As the crest is optional, hen does without it: one attachment against
    // two.
    Write("Game/figures/Bird.json",
          R"({"apart": true, "bones": {"root": {}}, "slots": {"rest": "root", "crest": "root"},
        "drawing": {"viewBox": "0 0 8 8", "optional": ["crest"], "skins": {"hen": "hen", "jay": "jay"}}})");
    // The figure's name stands for its skins, so two skins and two sizes give four layouts, from
    // hen_1 to jay_2.
    Write("Game/variants/Cards.json",
          R"({"address": "{who}_{size}", "each": {"who": "Bird", "size": ["1", "2"]},
        "layout": "<Object><Object name='{who}{size}'/></Object>"})");
    Write("Game/art/Cages.svg", R"(<svg><svg id="caged_{skin}" data-each="Bird" viewBox="0 0 8 8">
        <use href="#{symbol}"/></svg></svg>)");
    // Both values of n lead to the address Same, which can be taken only once.
    Write("Game/variants/Twice.json", R"({"address": "Same", "layout": "<Object/>", "each": {"n": ["1", "2"]}})");
    EXPECT_THAT(Pack().errors, testing::ElementsAre(HasSubstr("Twice.json")));
    Open();
    EXPECT_EQ(Load<Rig>("Bird_hen")->skins.at(0).attachments.size(), 1);
    EXPECT_EQ(Load<Rig>("Bird_jay")->skins.at(0).attachments.size(), 2);
    EXPECT_TRUE(Load<Template>("hen_2")->Root()->Find("hen2"));
    EXPECT_TRUE(Load<Template>("jay_1")->Root()->Find("jay1"));
    EXPECT_TRUE(Load<Sprite>("caged_jay"));
}

TEST_F(Packing, TakesFiguresApartByClassAndNamesSlipsInRigsAndAnimators) {
    // The beak lies within the head, yet has a slot of its own: it is cut out of the head and
    // still keeps the red it inherits there.
    Write("Game/art/symbols/bird.svg", R"(<svg><g id="bird"><rect width="4" height="4"/><g class="head" fill="#F00">
        <rect x="10" width="10" height="10"/><rect class="beak" x="20" y="4" width="6" height="2"/></g></g></svg>)");
    auto rig = [](std::string slots) {
        return R"({"drawing": {"viewBox": "0 0 40 40", "density": 1, "skins": {"red": "bird"}},
                   "bones": {"root": {}}, "slots": {)" +
               slots + "}}";
    };
    Write("Game/figures/Bird.json", rig(R"("rest": "root", "head": "root", "beak": "root")"));
    Write("Game/figures/Winged.json", rig(R"("wing": "root")"));
    Write("Game/movies/Still.json", rig(R"("head": "root")"));
    Write("Game/animators/Calm.json", R"({"layers": {"Base": {"states": {"rest": {}}}}})");
    Write("Game/animators/Empty.json", R"({"layers": {"Base": {}}})");
    EXPECT_THAT(Pack().errors, testing::ElementsAre(HasSubstr("Winged.json: no skin has a part of the class 'wing'"),
                                                    HasSubstr("Still.json: a movie has exactly one animation"),
                                                    HasSubstr("Empty.json: layer 'Base': has no states")));
    Open();
    EXPECT_TRUE(Load<AnimatorData>("Calm"));
    auto bird = Load<Rig>("Bird");
    auto parts = bird->skins.at(0).attachments;
    // Each with a rim of 2.
    EXPECT_EQ(parts["rest"].place, (Rect{-2, -2, 8, 8}));
    // The rect from 10 to 20 grows by 2 on each side: 10 - 2 = 8, and 10 + 4 = 14. With the beak
    // left in, which ends at 26, the width would be 20.
    EXPECT_EQ(parts["head"].place, (Rect{8, -2, 14, 14}));
    EXPECT_EQ(parts["beak"].place, (Rect{18, 2, 10, 6}));
    Vec2 middle = parts["beak"].pixels.Center();
    EXPECT_EQ(bird->atlas->ToBitmap().At(middle.x, middle.y), Red);
}

TEST_F(Packing, FilmsEachSkinsDanceIntoASheet) {
    Write("Game/art/symbols/dot.svg", R"(<svg><g id="dot"><rect width="8" height="20" fill="#F00"/></g></svg>)");
    // The view box of 40 by 20 is drawn into a cell of 20 by 10, so a unit is half a pixel and the
    // dot is 4 pixels wide.
    Write("Game/sheets/Dots.json", R"({"cell": [20, 10], "bones": {"root": {}}, "slots": {"rest": "root"},
        "drawing": {"viewBox": "0 0 40 20", "skins": {"walker": "dot", "ghost": "dot"}},
        "animations": {"walk": {"ease": "Linear", "bones": {"root": {"move": [[0, 0, 0], [1, 64, 0]]}}},
                       "ghost": {"slots": {"rest": {"alpha": [[0, 0.5]]}}}}})");
    Write("Game/sheets/Vague.json", "{}");
    EXPECT_THAT(Pack().errors, testing::ElementsAre(HasSubstr("Vague.json: 'cell' is")));
    Open();
    Bitmap walker = Load<Texture>("walker")->ToBitmap();
    // Four columns of 20 and four rows of 10 make sixteen frames. The root moves 64 units in the
    // second, so each frame is 4 units, or 2 pixels, further than the last.
    EXPECT_EQ(std::pair(walker.Width(), walker.Height()), std::pair(80, 40));
    EXPECT_EQ(walker.At(2, 5), Red);
    EXPECT_EQ(walker.At(20 + 9, 15).a, 0);
    EXPECT_EQ(walker.At(20 + 10, 15), Red) << "frame 5 is the second of the second row, and has come 10 pixels";
    // In frame 10 the dot has moved 20 pixels, the full width of its cell, which begins at 40;
    // unclipped, it would cover 60 to 64 on the sheet.
    EXPECT_EQ(walker.At(60 + 2, 25).a, 0) << "what leaves frame 10 does not show in frame 11";
    // Half of 255 is 127.5, which may be rounded either way.
    EXPECT_NEAR(Load<Texture>("ghost")->ToBitmap().At(2, 5).a, 128, 1);
}

TEST_F(Packing, CutsSpritesFromSheetsWithSharedSymbols) {
    Write("Game/layouts/Home.xml", R"(<Image sprite="dotted" color="ink"/>)");
    ASSERT_THAT(Pack().errors, IsEmpty());
    Open();
    auto plate = Load<Sprite>("plate@2x"), dotted = Load<Sprite>("dotted");
    EXPECT_EQ(plate->Size(), (Vec2{40, 20}));
    EXPECT_EQ(plate->Border(), (Margins{8, 4, 8, 4}));
    EXPECT_EQ(plate->GetTexture(), dotted->GetTexture());
    // Drawn at two pixels a unit, the plate of 40 by 20 has its last pixel at 79, 39.
    EXPECT_EQ(PixelOf(*plate, 79, 39), Red);
    EXPECT_EQ(PixelOf(*plate, -4, -4), Red) << "the edge is repeated into the padding";
    // Units -10 to 0 are empty, which makes 20 pixels; the blue begins with the next.
    EXPECT_EQ(PixelOf(*dotted, 19, 0).a, 0);
    EXPECT_EQ(PixelOf(*dotted, 20, 0), Blue);
    EXPECT_EQ(Load<SpriteAtlas>("Home")->Sprites.at("dotted"), dotted);

    auto image = Load<Template>("Home")->Root()->Get<Image>();
    EXPECT_EQ(image->GetSprite(), dotted);
    EXPECT_EQ(image->GetColor().Hex(), "2B1B45");
}

TEST_F(Packing, APackedLayoutIsDrawnWhereItSays) {
    Write("Game/layouts/Home.xml", R"(<Canvas><Image fill="parent" color="ink"/>
        <Image sprite="plate@2x" sliced="yes" left="10" right="10" top="10" height="30"/>
        <Image sprite="dotted" right="0" bottom="0"/></Canvas>)");
    ASSERT_THAT(Pack().errors, IsEmpty());
    Open();
    Screen::SetSize(100, 100);
    Load<Template>("Home")->Instantiate({});
    auto picture = Screen::Capture();
    EXPECT_EQ(picture.At(10, 10), Red);
    // With 10 left free on either side of a screen 100 wide, the plate spans 10 to 90 across and
    // 10 to 40 down, so this is its last pixel.
    EXPECT_EQ(picture.At(89, 39), Red);
    EXPECT_EQ(picture.At(95, 95), Blue);
    // The empty left half of `dotted`, which fills 80 to 100 by 90 to 100, lets the ink behind it
    // through.
    EXPECT_EQ(picture.At(85, 95), (Pixel{0x2B, 0x1B, 0x45, 255}));
}

TEST_F(Packing, ALayoutShowsWhatItsOwnCameraSeesPixelForPixel) {
    TypeRegistry::Add(RenderTypes());
    Write("Game/layouts/Home.xml", R"(<Canvas with="CanvasScaler" reference-resolution="50 50">
        <Camera name="Eye" background="#00F"/><CameraImage camera="Eye" size="20 10"/></Canvas>)");
    ASSERT_THAT(Pack().errors, IsEmpty());
    Open();
    // At 100 pixels for a reference of 50 the canvas doubles: the picture of 20 by 10 covers 40 by
    // 20 in the middle, from 30 to 70 across and from 40 to 60 down.
    Screen::SetSize(100, 100);
    auto eye = Load<Template>("Home")->Instantiate({})->GetInChildren<Camera>();
    EXPECT_EQ(Screen::Capture().At(50, 50), Blue);
    EXPECT_NE(Screen::Capture().At(50, 30), Blue);
    EXPECT_EQ(eye->PixelSize(), (Vec2{40, 20}));
    // Now the scale is 4, and the camera's picture must grow with it rather than be stretched.
    Screen::SetSize(200, 200);
    EXPECT_EQ(Screen::Capture().At(100, 100), Blue);
    EXPECT_EQ(eye->PixelSize(), (Vec2{80, 40}));
}

TEST_F(Packing, ASpriteMayBeNamedLikeItsSymbol) {
    // The href must lead to the shared symbol, not back to the sprite that bears the same id.
    Write("Game/art/Dots.svg", R"(<svg><svg id="dot" viewBox="0 0 10 10"><use href="#dot"/></svg></svg>)");
    ASSERT_THAT(Pack().errors, IsEmpty());
    Open();
    EXPECT_EQ(PixelOf(*Load<Sprite>("dot"), 5, 5), Blue);
}

TEST_F(Packing, SpritesThatOverflowAPageNeverOverlap) {
    // At two pixels a unit even the smallest, 120 by 160, takes 76,800 pixels. Sixty of them need
    // 4,608,000, while a page of 2048 by 2048 has 4,194,304.
    for (int i = 0; i < 60; ++i)
        Write(Format("Game/art/Big/s{}.svg", i), Format("<svg width='{}' height='{}'/>", 120 + i / 2, 160 - i / 3));
    Write("Game/art/Big/tall.svg", "<svg width='10' height='1624'/>");
    ASSERT_THAT(Pack().errors, IsEmpty());
    Open();
    auto sprites = Load<SpriteAtlas>("Big")->Sprites;
    ASSERT_EQ(sprites.size(), 60u);
    // 1624 units at 1.5 pixels each. Padded makes 2444 of it, over the 2048 of a page.
    EXPECT_EQ(Load<Sprite>("tall")->GetTexture()->Height(), 2436) << "large ones stand alone, outside the atlas";
    for (auto& [name, a] : sprites) {
        EXPECT_EQ(a->Region().Intersection(Rect::Between({}, a->GetTexture()->Size())), a->Region()) << name;
        for (auto& [other, b] : sprites) {
            auto common = a->Region().Intersection(b->Region());
            EXPECT_TRUE(a == b || a->GetTexture() != b->GetTexture() || common.width * common.height == 0) << name;
        }
    }
}

TEST_F(Packing, PacksTheOtherKinds) {
    Write("Game/textures/photo.png", EncodePng({3, 2, Red}));
    Write("Game/materials/Dim.xml", R"(<Material shader="UI/Sweep" _SweepWidth=".5" _SweepColor="ink"/>)");
    Write("Game/glyphs/Digits.xml", R"(<SpriteAsset><entries sprite="dotted" character="0"/></SpriteAsset>)");
    Write("Game/fonts/Score.xml", R"(<Font sprites="Digits"/>)");
    Write("Common/fonts/Heavy.xml", R"(<Font weight="bold"/>)");
    Write("Common/tags.json", R"({"FontsText": ["Heavy"]})");
    // What is loose keeps its folder and is opened by its path, not by an address.
    Write("Game/loose/Audio/Voices.score", "sound Hello\nvoice: C4");
    // The address of a table keeps its folder: `Config/texts` is found, and `texts` alone is not.
    Write("Builtin/tables/Config/texts.json", "[]");
    ASSERT_THAT(Pack().errors, IsEmpty());
    Open();
    EXPECT_EQ(Load<Sprite>("photo")->GetTexture(), Load<Texture>("photo"));
    EXPECT_EQ(Load<Sprite>("photo")->Size(), (Vec2{3, 2}));
    EXPECT_EQ(Load<Material>("Dim")->GetFloat("_SweepWidth"), 0.5);
    EXPECT_EQ(Load<Material>("Dim")->GetColor("_SweepColor").Hex(), "2B1B45");
    EXPECT_EQ(Load<Font>("Score")->Sprites()->FindCharacter("0")->sprite, Load<Sprite>("dotted"));
    EXPECT_TRUE(Load<Font>(Assets::FindPackage("Common")->AssetsTagged("FontsText").at(0).address)->IsBold());
    EXPECT_GT(Load<AudioClip>("Ding")->Length(), Load<AudioClip>("Click")->Length());
    EXPECT_GT(AudioClip::Load(_folder / "packed/Game/Audio/Hello.wav")->Length(), 0.5);
    EXPECT_EQ(Assets::LoadBuiltin<TextAsset>("Config/texts")->Text(), "[]");
    EXPECT_FALSE(Assets::LoadBuiltin<TextAsset>("texts"));
}

TEST_F(Packing, JoinsTheScreensTextsAndNamesAKeyThatStandsTwice) {
    Write("Game/texts/words/Home.json", R"({"1": {"en": "Start", "zh": "开始"}})");
    // Home.json comes first and keeps key 1, so `Go` is dropped while key 2 is still taken.
    Write("Game/texts/words/Shop.json", R"({"2": {"en": "Buy"}, "1": {"en": "Go"}})");
    EXPECT_THAT(Pack().errors, testing::ElementsAre(HasSubstr("The text 1 is also in Game/texts/words/Home.json")));
    Open();
    EXPECT_EQ(Load<TextAsset>("words")->Text(),
              R"([{"Key":"1","langs":[["en","Start"],["zh","开始"]]},{"Key":"2","langs":[["en","Buy"]]}])");
}

TEST_F(Packing, ALayoutMayNameATypefaceAndASound) {
    TypeRegistry::Add(SceneTypes());
    Write("Game/typefaces/Serif.ttc", Files::Read(SystemFonts::FindFile("NotoSerifCJK-Regular.ttc")));
    Write("Game/layouts/Home.xml", R"(<Text with="AudioSource" text="Mill" font="Serif" clip="Ding" volume="0.5"/>)");
    ASSERT_THAT(Pack().errors, IsEmpty());
    Open();
    auto home = Load<Template>("Home")->Instantiate({});
    EXPECT_EQ(home->Get<AudioSource>()->Clip(), Load<AudioClip>("Ding"));
    float serifWidth = home->Get<Text>()->PreferredWidth();
    // With the default font the same word must come out narrower; equal widths would mean that
    // Serif had not been used.
    home->Get<Text>()->SetFont({});
    EXPECT_GT(serifWidth, home->Get<Text>()->PreferredWidth());
}

TEST_F(Packing, MakesOnlyWhatHasChangedAndOnlyOnceWhenSeveralPack) {
    // Two packs at once share one folder. The first to get the lock makes all three files, the
    // page and two sounds, and the other finds nothing due.
    auto other = std::async(std::launch::async, [&] { return PackContent({_folder / "source", _folder / "packed"}); });
    EXPECT_EQ(Pack().filesMade + other.get().filesMade, 3);
    auto catalog = Files::Read(_folder / "packed/Game/BuildinCatalog.json");
    EXPECT_EQ(Pack().filesMade, 0);
    EXPECT_EQ(Files::Read(_folder / "packed/Game/BuildinCatalog.json"), catalog);

    Write("Game/sounds/Effects.score", "sound Click\npop: x\nsound Ding\nbell: D6");
    EXPECT_EQ(Pack().filesMade, 1);
    // The symbol lies in Common, but the page that shows it is Game's.
    Write("Common/art/symbols/family.svg", R"(<svg><rect id="dot" width="5" height="5"/></svg>)");
    EXPECT_EQ(Pack().filesMade, 1);
    Files::Delete(Files::List(_folder / "packed/Game", "*.png").at(0));
    EXPECT_EQ(Pack().filesMade, 1);
    // Ding and the page were made anew with changed contents, so leftovers would raise the count
    // above five.
    EXPECT_EQ(Files::List(_folder / "packed/Game").size(), 5u) << "three files, a manifest and the catalog";
}

TEST_F(Packing, ReportsEachMistakeWithItsPlaceAndPacksTheRest) {
    // The path of a source, its text and a part of the one error it must give. A number after the
    // file's name is the line of the mistake.
    std::array<const char*, 3> cases[] = {
        {"Game/layouts/A.xml", "<Object>\n<Image sprite='nothing'/></Object>", "A.xml:2: there is no Sprite 'nothing'"},
        {"Common/layouts/B.xml", "<Image sprite='dotted'/>", "B.xml:1: there is no Sprite 'dotted'"},
        {"Game/parts/C.xml", "<Image field='Elsewhere'\nslised='yes'/>", "C.xml:2: Image has no field 'slised'"},
        {"Game/art/D.svg", "<svg>\n<svg id='d' viewBox='0 0 9 9'><use href='#x'/></svg></svg>",
         "D.svg:2: there is no '#x'"},
        {"Game/art/E.svg", "<svg>\n<g>\n</svg>", "E.svg:3: "},
        {"Game/art/F.svg", "<svg/>", "F.svg:1: a sprite needs a width"},
        {"Game/art/G.svg", "<svg width='9' height='9' data-slice='5'/>", "G.svg:1: data-slice is larger"},
        {"Game/art/Later/dotted.svg", "<svg width='9' height='9'/>", "'dotted' is taken by Game/art/Home.svg:3"},
        {"Game/sounds/H.score", "piano: C4\npiano: H4", "H.score:2: 'H4' is no note"},
        {"Game/sounds/I.score", "piano: -", "I: nothing sounds"},
        {"Game/sounds/Score.txt", "piano: C4", "Game/sounds/Score.txt: "},
        {"Game/typefaces/Torn.ttf", "no font", "Game/typefaces/Torn.ttf: "},
        {"Game/models/Torn.gltf", "{", "Game/models/Torn.gltf: The model 'Torn' cannot be read"},
        {"Game/tables/J.json", "[1,", "Game/tables/J.json: "},
        {"Game/textures/K.png", "no picture", "K.png: this is no picture"},
        {"Game/materials/L.xml", "<Material shader='UI/Grey' _Gama='1'/>", "L.xml:1: the shader 'UI/Grey' has no"},
        {"Game/tags.json", R"({"t": ["M"]})", "tags.json: there is no asset 'M'"},
        {"Game/layout/N.xml", "<Object/>", "Game/layout: no kind of asset"},
    };
    std::vector<testing::Matcher<std::string>> expected;
    for (auto& [path, text, message] : cases) {
        Write(path, text);
        expected.push_back(HasSubstr(message));
    }
    // Unordered, but complete: each mistake must be reported once, and none may call forth a
    // second message.
    EXPECT_THAT(Pack().errors, testing::UnorderedElementsAreArray(expected));
    Open();
    // The other `dotted`, in Later, is 9 by 9. The atlases are packed in order of name, so Home's
    // comes first and keeps the address.
    EXPECT_EQ(Load<Sprite>("dotted")->Size(), (Vec2{20, 10}));
    EXPECT_TRUE(Load<AudioClip>("Click"));
}

TEST_F(Packing, ABrokenPictureLeavesTheRestOfALayoutStanding) {
    // The first 50 bytes still begin with the PNG signature but end before the picture does.
    Write("Game/textures/torn.png", EncodePng({64, 64, Red}).substr(0, 50));
    Write("Game/layouts/Home.xml", "<Image sprite='torn'><Image sprite='dotted'/></Image>");
    Pack();
    Open();
    // Starts after Pack and Open, to catch only what loading the layout logs.
    LogCapture log;
    EXPECT_TRUE(Load<Template>("Home")->Root()->Child(0)->Get<Image>()->GetSprite());
    EXPECT_THAT(log.Errors(), testing::ElementsAre(HasSubstr("Game/layouts/Home.xml:1: ")));
}

TEST(ProjectContent, PacksWithoutErrors) {
    // Must exist before UseContent, or errors logged there would be missed.
    LogCapture log;
    UseContent();
    EXPECT_TRUE(Assets::Load<Sprite>("icon_gem").Succeeded());
    EXPECT_THAT(log.Errors(), IsEmpty());
}

} // namespace
} // namespace Engine
