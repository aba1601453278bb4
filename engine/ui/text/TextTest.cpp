/*
 * Checks texts from measuring to pixels: sizes, line breaks, tags, cutting, shrinking, alignment,
 * colours, fonts and scripts. Most tests change one text of font size 20 in a rectangle of 100 by
 * 100 and read its carets, quads or mesh, or the captured screen. The expected numbers rest on two
 * measures: a Chinese character is 20 wide at that size, and a line is 1.3 * 20 = 26 high. Carets
 * and quads are measured from the rectangle's centre, with y pointing up.
 */
#include "engine/ui/text/Text.h"
#include "engine/testing/Folders.h"
#include "engine/testing/LogCapture.h"
#include "engine/ui/graphics/SmallScreen.h"
#include "engine/ui/layout/SizeFitter.h"
#include "engine/ui/text/SystemFonts.h"
#include "engine/ui/text/TextSettings.h"
#include <fstream>
#include <set>

using namespace Engine;
using namespace Engine::Testing;
using testing::ElementsAre;

namespace {

// Cyan pictures, the "1" half as wide as the "2". Having no red, they stand out from yellow text
// and from emoji, and each can be found by its character as well as by its sprite name.
Held<SpriteAsset> Digits() {
    auto digits = std::make_shared<SpriteAsset>();
    for (auto [digit, width] : {std::pair("1", 4), {"2", 8}}) {
        auto sprite = Sprite::Create(Texture::Create(Bitmap(width, 8, {0, 255, 255, 255})));
        sprite->SetName(std::string("digit_") + digit + "@2x");
        digits->Entries.push_back({.sprite = sprite, .character = digit});
    }
    return digits;
}

class TextTest : public SmallScreen {
protected:
    TextTest() { text->SetFontSize(20); }

    // How many characters each line has, with the spaces at its end.
    std::vector<int> LineLengths() {
        std::vector<int> lengths;
        for (int index = 0; index < text->CharacterCount(); ++index) {
            // A new line shows as a change of the caret's height. This holds only without size
            // tags, because carets at a line's end have the text's font size and the others that
            // of the line's largest character.
            if (index == 0 || text->CaretAt(index).y != text->CaretAt(index - 1).y) lengths.push_back(0);
            ++lengths.back();
        }
        return lengths;
    }
    // BuildMesh adds four vertices for each visible quad. Spaces have none, so this is not the
    // number of characters.
    size_t QuadCount() { return text->Mesh().Vertices().size() / 4; }
    void Resize(float width, float height) { text->GetTransform()->SetSize({width, height}); }

    // How many pixels' worth of red the screen has, and how many pixels have some but not all.
    static std::pair<float, int> Ink() {
        float covered = 0;
        int grey = 0;
        Bitmap picture = Screen::Capture();
        for (Pixel pixel : picture.Pixels()) covered += pixel.r / 255.f, grey += pixel.r > 8 && pixel.r < 247;
        return {covered, grey};
    }

    Ref<Text> text = Add<Text>({0, 0, 100, 100});
};

TEST_F(TextTest, PreferredSizesAreRightOnTheNextLineEvenWhileInactive) {
    text->Owner()->SetActive(false);
    EXPECT_EQ(text->PreferredHeight(), 0);
    text->SetText("一二三四五六七");
    EXPECT_FLOAT_EQ(text->PreferredWidth(), 140);
    // Five characters fill the width of 100, so seven need two lines of 26.
    EXPECT_FLOAT_EQ(text->PreferredHeight(), 52);
    Resize(50, 10);
    text->SetLineSpacing(2);
    // A width of 50 holds two characters, so seven take four lines with three gaps.
    EXPECT_FLOAT_EQ(text->PreferredHeight(), 4 * 26 + 3 * 2);
    text->SetCharacterSpacing(1);
    // Three characters with two gaps between them: 3 * 20 + 2. The height is two lines and the
    // line spacing set above: 2 * 26 + 2.
    EXPECT_EQ(text->PreferredSize("一二三\n四"), (Vec2{62, 54}));
    EXPECT_FLOAT_EQ(text->PreferredWidth(), 146);
}

TEST_F(TextTest, ARectangleOfThePreferredWidthHoldsOneLine) {
    text->SetText("AVATAR Toy, 그리고 喵！");
    // Uneven sizes bring out rounding errors, for which TextLines has its tolerance.
    for (float size = 11; size < 70; size += 1.7f) {
        text->SetFontSize(size);
        Resize(text->PreferredWidth(), 10);
        ASSERT_EQ(LineLengths().size(), 1u) << size;
    }
    // Kerning moves the two letters together, so the pair is narrower than its parts.
    EXPECT_LT(text->PreferredSize("AV").x, text->PreferredSize("A").x + text->PreferredSize("V").x);
}

TEST_F(TextTest, LinesBreakByTheRulesOfEachScript) {
    // Five full-width characters fit. A full stop or a small っ may not begin a line, so the
    // character before it moves down too; an opening 《 may not end one. Korean breaks at its
    // spaces, and "Hello" moves down whole. The row of zeros has no place to break, so it is split
    // where the width ends.
    std::pair<const char*, std::vector<int>> cases[] = {
        {"一二三四五六", {5, 1}},   {"一二三四五。六", {4, 3}},    {"一二三四《五》", {4, 3}},
        {"あいうえおっと", {4, 3}}, {"한국어 문장입니다", {4, 5}}, {"one two three", {8, 5}},
        {"一二三Hello", {3, 5}},    {"00000000000", {9, 2}},       {"a\r\n\nb", {3, 1, 1}},
        {"song-and-dance", {9, 5}},
    };
    for (auto& [source, lengths] : cases) {
        text->SetText(source);
        EXPECT_EQ(LineLengths(), lengths) << source;
    }
}

TEST_F(TextTest, TagsAreOnlyReadWhenAskedFor) {
    text->SetText("<size=40>一</size><space=5>二");
    // As plain text, the tags count letter by letter: 9 + 1 + 7 + 9 + 1.
    EXPECT_EQ(text->CharacterCount(), 27);
    text->SetRichTextEnabled(true);
    EXPECT_EQ(text->CharacterCount(), 3);
    // The tag for space counts as a character too: 40 + 5 + 20. The larger character sets the
    // line's height, 40 * 1.3 = 52.
    EXPECT_FLOAT_EQ(text->PreferredWidth(), 65);
    EXPECT_FLOAT_EQ(text->PreferredHeight(), 52);
}

TEST(RichText, TagsNestAndWhatIsNoTagStays) {
    auto parsed =
        RichText::Parse("<color=red>a<COLOR=\"#00FF0080\"><b>b</b></color>c</color></color><size=50%>d", {20});
    // Closing a colour goes back to the one around it, so c is red again. The surplus closing tag
    // vanishes without becoming text, and 50% of 20 gives d a size of 10.
    ASSERT_EQ(parsed.characters.size(), 4u);
    EXPECT_EQ(parsed.characters[1].style, (CharacterStyle{20, {.bold = true}, Color{0, 1, 0, 128 / 255.f}}));
    EXPECT_EQ(parsed.characters[2].style, (CharacterStyle{20, {}, Red}));
    EXPECT_EQ(parsed.characters[3].style, (CharacterStyle{10}));

    // These are all ASCII, so a source that is kept whole has as many characters as bytes.
    for (std::string_view kept : {"1 < 2 > 0", "<<", "<>", "<color=nice>", "<size=nan>", "<size=", "<blink>", "<b"})
        EXPECT_EQ(RichText::Parse(kept, {20}).characters.size(), kept.size()) << kept;
    // The first < and the last > stay as text around a tag that is read.
    EXPECT_EQ(RichText::Parse("<<b>>", {20}).characters.size(), 2u);
}

TEST_F(TextTest, EmojiSequencesAndAccentsCountOnceAndAppearOneByOne) {
    // A family of three joined people, two flags, a thumb with a skin tone, an e with a separate
    // accent, a heart with a variation selector, and a byte that is not valid UTF-8: seven
    // characters, each with one quad.
    text->SetText("👨‍👩‍👧🇯🇵🇰🇷👍🏽e\u0301❤️\xff");
    EXPECT_EQ(text->CharacterCount(), 7);
    EXPECT_EQ(QuadCount(), 7u);
    // Vertex 4 is the first corner of the second quad. It must not move when the characters after
    // it are hidden.
    Vec2 second = text->Mesh().Vertices()[4].position;
    text->SetMaxVisibleCharacters(2);
    EXPECT_EQ(QuadCount(), 2u);
    EXPECT_EQ(text->Mesh().Vertices()[4].position, second);
}

TEST_F(TextTest, WhatDoesNotFitIsCutWithOrWithoutAnEllipsis) {
    text->SetText("一二三四五六七八九十百");
    Resize(100, 55);
    // Three lines of 26 are higher than 55, but Overflow still shows them all. Truncate keeps two
    // lines of five characters.
    EXPECT_EQ(QuadCount(), 11u);
    text->SetOverflow(TextOverflow::Truncate);
    EXPECT_EQ(QuadCount(), 10u);
    text->SetOverflow(TextOverflow::Ellipsis);
    // The second line holds characters 5 to 9. The ellipsis takes the place of the last, and its
    // quad counts as part of character 8.
    EXPECT_EQ(text->EditQuads().back().character, 8);
    text->SetWraps(false);
    Resize(70, 5);
    // Two characters and the ellipsis take 60 of the 70. The height of 5 does not matter, since
    // the first line is never too high.
    EXPECT_EQ(QuadCount(), 3u);
    text->SetText("一二三");
    EXPECT_EQ(text->EditQuads().back().character, 2);
}

TEST_F(TextTest, AutoSizeShrinksBeforeItWraps) {
    text->SetAutoSize(true);
    Resize(100, 47);
    auto shownSize = [&](const char* source) {
        text->SetText(source);
        return text->CaretAt(0).height;
    };
    EXPECT_FLOAT_EQ(shownSize("一二"), 20);
    // Six characters shrink to a sixth of the width each, which is still above the minimum of 16.
    EXPECT_NEAR(shownSize("一二三四五六"), 100 / 6.f, 0.01);
    EXPECT_THAT(LineLengths(), ElementsAre(6));
    // Seven would have to shrink to 100 / 7 = 14.3, so they wrap instead, as large as two lines of
    // 1.3 font sizes fit into 47. The search stops within 0.005 of the scale, or 0.1 units here,
    // hence the wider margin.
    EXPECT_NEAR(shownSize("一二三四五六七"), 47 / 2.6f, 0.15);
    EXPECT_THAT(LineLengths(), ElementsAre(5, 2));
    // Twenty characters do not fit even at 80 % of the size, so they stay at that minimum.
    EXPECT_FLOAT_EQ(shownSize("一二三四五六七八九十一二三四五六七八九十"), 16);
}

TEST_F(TextTest, AlignmentPlacesEachLine) {
    text->SetText("一二\n三");
    text->SetAlignment(TextAlignment::BottomRight);
    // Character 3 is the one after the line feed. It is 20 wide and ends at the right edge, at 50;
    // its middle is half a line above the lower edge: -50 + 13.
    EXPECT_NEAR(text->CaretAt(3).x, 30, 0.01);
    EXPECT_NEAR(text->CaretAt(3).Center().y, -37, 0.01);
    text->SetAlignment(TextAlignment::Top);
    // The first line is 40 wide and so begins 20 to the left of the centre.
    EXPECT_NEAR(text->CaretAt(0).x, -20, 0.01);
    EXPECT_NEAR(text->CaretAt(0).Center().y, 37, 0.01);
}

TEST_F(TextTest, EditedQuadsStayUntilTheTextReallyChanges) {
    text->SetText("A");
    text->EditQuads()[0].corners[0] = {7, 7};
    // Neither an equal text nor a new colour may lay the text out again, as that would undo the
    // edit. EditQuads itself does, which the last line checks.
    text->SetText("A");
    text->SetColor(Red);
    EXPECT_EQ(text->Mesh().Vertices()[0].position, (Vec2{7, 7}));
    EXPECT_NE(text->EditQuads()[0].corners[0], (Vec2{7, 7}));
}

TEST_F(TextTest, ColourReachesGlyphsAndBitmapDigitsButNotTagsOrSprites) {
    text->SetRichTextEnabled(true);
    text->SetFont(Font::FromSprites(Digits()));
    text->SetSprites(Digits());
    text->SetColor({1, 1, 0});
    text->SetText("█<color=#0000FF>█</color>2<sprite name=digit_1@2x>");
    // Two blocks of 20, the digit 2 as wide as it is high, and the sprite half as wide: 20 + 20 +
    // 20 + 10.
    EXPECT_FLOAT_EQ(text->PreferredWidth(), 70);
    EXPECT_THAT(At(10, 50), Shows(Color{1, 1, 0}));
    EXPECT_THAT(At(30, 50), Shows(Blue));
    // The digit comes from the text's font, so its cyan is multiplied by the yellow, which leaves
    // green. The sprite beyond it keeps its cyan.
    EXPECT_THAT(At(50, 50), Shows(Green));
    EXPECT_THAT(At(65, 50), Shows(Color{0, 1, 1}));
    text->SetAlpha(0.5);
    // A colour tag replaces the text's colour, but the text's alpha still applies.
    EXPECT_THAT(At(30, 50), Shows(Color{0, 0, 0.5}));

    text->SetAlpha(1);
    text->SetColorGradient(CornerColors{Red, Red, Green, Green});
    // The upper corners are red and the lower ones green, so red must prevail above the middle and
    // green below it.
    EXPECT_GT(At(10, 57).r, At(10, 57).g);
    EXPECT_LT(At(10, 43).r, At(10, 43).g);
}

TEST_F(TextTest, EdgesStayOnePixelWideAndStrokesKeepTheirWeightAtEveryScale) {
    text->SetAlignment(TextAlignment::Center);
    text->SetText("■");
    text->GetTransform()->SetLocalScale(Vec3::All(5));
    auto [area, edge] = Ink();
    EXPECT_GT(area, 4000);
    // The outline of a square is 4 * sqrt(area) long, so this allows an edge hardly wider than one
    // pixel.
    EXPECT_LT(edge, 4.4 * std::sqrt(area));

    text->SetText("響");
    // Ink grows with the square of the scale. Dividing by 5 * 5 here and by 0.6 * 0.6 below makes
    // the two comparable.
    float large = Ink().first / 25;
    text->GetTransform()->SetLocalScale(Vec3::All(0.6f));
    EXPECT_NEAR(Ink().first / 0.36f, large, large * 0.12f);
}

TEST_F(TextTest, AFitterFollowsTheText) {
    auto fitter = text->Owner()->Add<SizeFitter>();
    fitter->SetFitWidth(SizeFit::Preferred);
    fitter->SetFitHeight(SizeFit::Preferred);
    Layout::Flush();
    text->SetText("一二三四五六七");
    Layout::Flush();
    // The height has to be taken at the new width: at the old one of 100 the text would wrap and
    // be 52 high.
    EXPECT_EQ(text->GetTransform()->Size(), (Vec2{140, 26}));
}

TEST_F(TextTest, ShownTextsFollowTheLanguageAndTheSharedSprites) {
    text->SetFontSize(80);
    text->SetText("骨");
    Bitmap simplified = Screen::Capture();
    TextSettings::SetLanguage("ja");
    // This character is drawn differently in Chinese and Japanese. Nothing touches the text in
    // between, so the change must reach it through the event.
    EXPECT_NE(Screen::Capture(), simplified);

    auto emoji = Digits();
    emoji->Entries[1].character = "😀";
    text->SetText("😀");
    // The system's emoji has much red at this spot and the cyan sprite none, which tells the two
    // apart.
    EXPECT_GT(At(45, 50).r, 200);
    TextSettings::SetFallbackSpriteAssets({emoji});
    EXPECT_THAT(At(45, 50), Shows(Color{0, 1, 1}));
    TextSettings::SetFallbackSpriteAssets({});
    EXPECT_GT(At(45, 50).r, 200);
}

TEST_F(TextTest, FontsFromBytesServeAsOwnAndAsFallbackAndMayGoAtAnyTime) {
    std::stringstream bytes;
    bytes << std::ifstream(SystemFonts::FindFile("NotoSerifCJK-Regular.ttc")).rdbuf();
    auto serif = Font::FromBytes(bytes.view());
    text->SetText("Mill");
    float sansWidth = text->PreferredWidth();
    text->SetFont(serif);
    float serifWidth = text->PreferredWidth(), regularInk = Ink().first;
    EXPECT_NE(serifWidth, sansWidth);
    text->SetStyle({.bold = true});
    EXPECT_GT(Ink().first, regularInk * 1.2f);

    text->SetStyle({});
    text->SetFont(Font::FromSprites(Digits()));
    // The text's own font has only digits, so its letters come from the fallback. The move leaves
    // this test without a hold on the serif font.
    TextSettings::SetFallbackFonts({std::move(serif)});
    EXPECT_EQ(text->PreferredWidth(), serifWidth);
    // A disabled text gets no event, so it must notice by the version alone that the glyphs it had
    // chosen are out of date.
    text->SetEnabled(false);
    TextSettings::SetFallbackFonts({});
    EXPECT_EQ(text->EditQuads().size(), 4u);
    EXPECT_EQ(text->PreferredWidth(), sansWidth);
}

std::vector<uint32_t> GlyphsOf(std::string_view source, bool bold = false) {
    std::vector<uint32_t> ids;
    for (auto& glyph : ShapedText::Shape(RichText::Plain(source, {20, {.bold = bold}}), {}).glyphs)
        ids.push_back(glyph.id);
    return ids;
}

TEST_F(TextTest, NamesFromAllOverTheWorldHaveNoEmptyBoxes) {
    for (auto* name : {"Łukasz", "Işık", "Nguyễn", "Ελένη", "Олексій", "สมศักดิ์", "محمد", "שָׂרָה", "प्रिया", "অর্ণব", "தமிழ்",
                       "ნინო", "(๑•̀ㅂ•́)و"})
        for (bool bold : {false, true}) EXPECT_THAT(GlyphsOf(name, bold), testing::Each(testing::Ne(0u))) << name;
    for (auto& glyph : ShapedText::Shape(RichText::Plain("Zoé 小猫ねこ고양이, 12!", {20}), {}).glyphs)
        EXPECT_EQ(glyph.face, SystemFonts::Sans(false));
}

TEST_F(TextTest, EachScriptIsShapedByItsOwnRules) {
    // One Arabic letter has a form each for the beginning, the middle and the end of a word.
    auto joined = GlyphsOf("ههه");
    EXPECT_EQ(std::set(joined.begin(), joined.end()).size(), 3u);
    // Two consonants become one sign, whatever stands before them.
    EXPECT_EQ(GlyphsOf("Łक्ष").size(), 2u);
    text->SetText("ดิ์कि");
    // A Thai consonant with two marks above it, and a Devanagari consonant with its vowel sign.
    EXPECT_EQ(text->CharacterCount(), 2);
}

TEST_F(TextTest, HebrewAndArabicRunFromTheRightWithinALineThatRunsFromTheLeft) {
    auto fromTheLeft = [&](std::string source) {
        text->SetText(std::move(source));
        std::vector<int> characters;
        for (auto& quad : text->EditQuads()) characters.push_back(quad.character);
        return characters;
    };
    Resize(300, 100);
    // Spaces have no quads, so 3 and 6 are absent. The Hebrew letters run from the right around
    // the number, whose digits keep their order.
    EXPECT_THAT(fromTheLeft("aאב 12 גb"), ElementsAre(0, 7, 4, 5, 2, 1, 8));
    // The control character that would reverse the letters counts as character 0, but has neither
    // a quad nor an effect.
    EXPECT_THAT(fromTheLeft("\u202Eab"), ElementsAre(1, 2));
    EXPECT_THAT(fromTheLeft("אב\nגד"), ElementsAre(1, 0, 4, 3));
    // In the second line, caret 3 stands to the right of its first letter, and caret 5, after the
    // last, at the left end.
    EXPECT_GT(text->CaretAt(3).x, text->CaretAt(4).x);
    EXPECT_GT(text->CaretAt(4).x, text->CaretAt(5).x);
}

TEST_F(TextTest, DamagedAndMissingFontsAreLoggedOnceAndTheRestStands) {
    EXPECT_THROW(Font::FromBytes("<html>Not found</html>"), Error);
    EXPECT_THROW(Font::FromBytes(""), Error);

    LogCapture log;
    TempFolder folder;
    std::ofstream(folder / "NotoSansCJK-Regular.ttc") << "ttcf, but no more";
    text->SetRichTextEnabled(true);
    text->SetSprites(Digits());
    text->SetText("<b>Hi</b> 你好😀<sprite name=digit_2@2x><sprite name=none>");
    // Two letters, two Chinese characters, the emoji and the known sprite. The space and the
    // unknown sprite have no quad.
    EXPECT_EQ(QuadCount(), 6u);
    SystemFonts::SetFolders({folder.Path()});
    // With only a damaged font in the folder, the letters vanish without taking any width, and the
    // sprite moves to the left edge.
    EXPECT_THAT(At(10, 50), Shows(Color{0, 1, 1}));
    EXPECT_EQ(log.Errors().size(), 3u);
    EXPECT_TRUE(log.Contains("no sprite named none"));
    SystemFonts::SetFolders({});
    EXPECT_EQ(QuadCount(), 6u);
}

} // namespace
