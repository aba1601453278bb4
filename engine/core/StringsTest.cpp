/*
 * Checks the text, number and colour helpers with fixed inputs and expected results. The tests
 * share no state, so their order does not matter. Much of the weight lies on input that must be
 * refused or left as it is.
 */
#include "engine/core/Strings.h"
#include "engine/core/Color.h"
#include "engine/core/Numbers.h"
#include <gmock/gmock.h>

using namespace Engine;
using testing::ElementsAre;

TEST(Strings, SplitKeepsEmptyPiecesAndSplitWordsDoesNot) {
    EXPECT_THAT(Split(",a,,b", ','), ElementsAre("", "a", "", "b"));
    EXPECT_THAT(Split("", ','), ElementsAre(""));
    EXPECT_THAT(SplitWords("  a\tbc \n"), ElementsAre("a", "bc"));
    // Would not end if the inserted letters were searched again.
    EXPECT_EQ(ReplaceAll("aaa", "a", "aa"), "aaaaaa");
}

TEST(Strings, ConvertBetweenEncodings) {
    // One character of each UTF-8 length, from one byte to four. The last also needs two units in
    // UTF-16.
    EXPECT_EQ(ToCodePoints("aé歌🎵"), U"aé歌🎵");
    EXPECT_EQ(ToUtf16("aé歌🎵"), u"aé歌🎵");
    EXPECT_EQ(ToUtf8(U"aé歌🎵"), "aé歌🎵");
}

// The "z" behind each case shows that decoding picks up again at the first good byte.
TEST(Strings, EachBadByteBecomesOneReplacementCharacter) {
    // A lone continuation, a cut character, an overlong form, a surrogate, a number beyond Unicode.
    for (std::string bad : {"\x80", "\xE6\xAD", "\xC0\xAF", "\xED\xA0\x80", "\xF4\x90\x80\x80"})
        EXPECT_EQ(ToCodePoints(bad + "z"), std::u32string(bad.size(), 0xFFFD) + U"z");
}

TEST(Numbers, OnlyAWholeTextThatFitsIsANumber) {
    EXPECT_EQ(ParseInt(" +12 "), 12);
    // The one number whose positive counterpart does not fit, so a parser cannot read the digits
    // first and negate them afterwards in int64_t.
    EXPECT_EQ(ParseInt64("-9223372036854775808"), INT64_MIN);
    EXPECT_EQ(ParseDouble("1e3"), 1000);
    // The last one is INT_MAX plus one.
    for (auto bad : {"", "12a", "+-1", "1.5", "2147483648"}) EXPECT_EQ(ParseInt(bad), std::nullopt) << bad;
    for (auto bad : {"1,5", "nan", "inf"}) EXPECT_EQ(ParseDouble(bad), std::nullopt) << bad;
    EXPECT_EQ(RoundToEven(2.5), 2);
    // 0.375 is exact in binary, so this is a true tie: 37.5 hundredths go to the even 38.
    EXPECT_EQ(RoundToEven(0.375, 2), 0.38);
}

TEST(Strings, AddressesLoseTheirQueriesAndNothingElseChanges) {
    // In the fifth row the question mark before the first "://" stays, and the one after "d" cuts
    // off the rest of the word, a second address included.
    for (auto [text, expected] : {std::pair{"GET https://a.b/c?token=1&x=猫#d failed?", "GET https://a.b/c failed?"},
                                  {R"("http://a?t=1","http://b/?t=2")", R"("http://a","http://b/")"},
                                  {R"({"url":"https:\/\/a\/b?t=1","n":1})", R"({"url":"https:\/\/a\/b","n":1})"},
                                  {"what? a://b", "what? a://b"},
                                  {"a?b://c://d?e:\\/\\/f?g", "a?b://c://d"},
                                  {"://", "://"}})
        EXPECT_EQ(WithoutQueries(text), expected);
    // In a time that grows no faster than the text: by the square, this would take minutes.
    std::string addresses;
    // Two million characters without a gap make a single word, the worst case for a search that
    // starts anew at each address.
    for (int i = 0; i < 500'000; ++i) addresses += "a://";
    EXPECT_EQ(WithoutQueries(addresses + '?'), addresses);
}

TEST(Numbers, NearnessIsMeasuredByTheLargerNumber) {
    EXPECT_TRUE(Approximately(1e6f, 1e6f + 0.5f) && Approximately(0, 0));
    // The allowance shrinks with the numbers: next to 0, even 1e-9 differs by its whole size.
    EXPECT_FALSE(Approximately(1, 1.00001f) || Approximately(0, 1e-9f));
}

TEST(Color, ReadsShortAndLongForms) {
    // Each short digit is doubled: F, 8, 0 become FF, 88, 00.
    EXPECT_EQ(Color::Parse("#F80"), Color::Rgb(0xFF8800));
    // The last two of eight digits become the second argument of Rgb.
    EXPECT_EQ(Color::Parse("#2b1b4500"), Color::Rgb(0x2B1B45, 0));
    EXPECT_EQ(Color::Rgb(0x2B1B45).Hex(), "2B1B45");
    for (auto bad : {"", "F80", "#12345", "#GG0000"}) EXPECT_EQ(Color::Parse(bad), std::nullopt) << bad;
}
