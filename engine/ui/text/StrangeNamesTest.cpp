/*
 * Feeds awkward nicknames to a one-line text and checks where its pictures land and how they look.
 * Some tests read the text's quads, which tell the character and the corners of each picture;
 * others compare whole captures of the screen. The fixture's narrow row makes long names end in an
 * ellipsis.
 */
#include "engine/ui/graphics/SmallScreen.h"
#include "engine/ui/text/ReadingOrder.h"
#include "engine/ui/text/Text.h"

using namespace Engine;
using namespace Engine::Testing;
using testing::ElementsAre;

namespace {

// What people call themselves, in a row that has room for one line.
class StrangeNames : public SmallScreen {
protected:
    StrangeNames() {
        text->SetFontSize(20);
        text->SetWraps(false);
        text->SetOverflow(TextOverflow::Ellipsis);
    }

    // The numbers of the characters whose pictures stand there, from left to right.
    std::vector<int> FromTheLeft(std::string_view name) {
        text->SetText(name);
        std::vector<int> characters;
        for (auto& quad : text->EditQuads()) characters.push_back(quad.character);
        return characters;
    }

    Ref<Text> text = Add<Text>({0, 0, 100, 26});
};

std::string Repeated(std::string_view part, int times) {
    std::string all;
    while (times-- > 0) all += part;
    return all;
}

TEST_F(StrangeNames, EachStaysInItsRow) {
    std::pair<const char*, std::string> names[] = {
        {"piled marks", "Z" + Repeated("\u0301\u0323", 200) + "oe"},
        {"marks between joiners", "Z" + Repeated("\u0301\u200C\u0302\u200D", 200)},
        {"marks without a letter", Repeated("\u0301", 300)},
        {"marks on blanks", Repeated(" \u0301\u0302\u0303\u0304\u0305", 50)},
        {"long", Repeated("Wolfeschlegelstein", 30)},
        {"long and read from the right", Repeated("محمد שרה ", 30)},
        {"one huge letter", Repeated("﷽", 5)},
        {"turned round", "\u202E\u2067" + Repeated("abc", 30)},
        {"lines", Repeated("a\n", 40)},
        {"emoji", Repeated("👨‍👩‍👧‍👦🇯🇵", 20)},
        {"control codes", Repeated("\x01\x7F\t\u2028", 60) + "a"},
        {"no letters", Repeated("\u200B\u3164", 60)},
    };
    for (auto& [kind, name] : names) {
        text->SetText(name);
        for (auto& quad : text->EditQuads()) {
            for (Vec2 corner : quad.corners) {
                // Corners are measured from the middle of the row, which is 100 by 26. A picture
                // may stick out by 12 at the sides, and above and below by half the row's height.
                EXPECT_LT(std::abs(corner.x), 50 + 12) << kind;
                EXPECT_LT(std::abs(corner.y), 2 * 13) << kind;
            }
        }
    }
}

// The two words differ only in the last sign, the fifth after the letter. If every sign counted as
// a mark, the limit of four would hide it and both would look the same.
TEST_F(StrangeNames, NoSignOfABurmeseSyllableIsTakenForAPile) {
    auto look = [&](std::string_view name) {
        text->SetText(name);
        return Screen::Capture();
    };
    EXPECT_NE(look("လျှော့"), look("လျှော"));
}

TEST_F(StrangeNames, TheDotsOfACutOneFollowTheLastLetterForWhoeverReadsIt) {
    // Three dots belong to the last character that is left.
    EXPECT_THAT(FromTheLeft("אאאאאאאאאאאאאאאאאאאאא").front(), FromTheLeft("אאאאאאאאאאאאאאאאאאאאא")[3]);
    // Read from the left, the dots are the last three quads, so the fourth from the end is the
    // letter they follow. In the Hebrew name the same four stand at the front.
    auto latin = FromTheLeft("nnnnnnnnnnnnnnnnnnnnnn");
    EXPECT_EQ(latin.back(), latin[latin.size() - 4]);
    EXPECT_EQ(latin.front(), 0);
}

TEST_F(StrangeNames, ANumberBehindOneInASentenceStaysThere) {
    // Wide enough that nothing is cut off.
    text->GetTransform()->SetSize({300, 26});
    // The digits are characters 3 and 4 and land left of the name. With the mark as character 2
    // they become 4 and 5 and stay on the right.
    EXPECT_THAT(FromTheLeft("אב 12"), ElementsAre(3, 4, 1, 0));
    EXPECT_THAT(FromTheLeft(ReadingOrder::SetApart("אב") + " 12"), ElementsAre(1, 0, 4, 5));
    EXPECT_EQ(ReadingOrder::SetApart("Ann"), "Ann");
}

TEST_F(StrangeNames, EmojiKeepTheirColoursUnderAGradient) {
    auto look = [&](std::optional<CornerColors> gradient) {
        text->SetColorGradient(gradient);
        return Screen::Capture();
    };
    Color blue{0, 0, 1};
    CornerColors allBlue{blue, blue, blue, blue};
    for (std::string name : {"🍓", "🇯🇵"}) {
        text->SetText(name);
        EXPECT_EQ(look({}), look(allBlue)) << name;
    }
    // The letter shows that the gradient does change ordinary text, without which the comparisons
    // above would prove nothing.
    text->SetText("a");
    EXPECT_NE(look({}), look(allBlue));
}

} // namespace
