#include "standins/Phrasebook.h"
#include "standins/TraditionalCharacters.h"
#include <algorithm>
#include <gtest/gtest.h>
#include <set>

namespace StandIns {

TEST(Phrasebook, GivesJapaneseAndKoreanAndElseTheEnglish) {
    EXPECT_EQ(InLanguage("ja-JP", "Leave", "离开"), "やめる");
    EXPECT_EQ(InLanguage("ko-KR", "Leave", "离开"), "나가기");
    EXPECT_EQ(InLanguage("en-US", "Leave", "离开"), "Leave");
    EXPECT_EQ(InLanguage("ja-JP", "Clementine", "克莱门汀"), "Clementine");
    EXPECT_EQ(InLanguage("ja-JP", "Love", "Love"), "Love") << "a word of a song";
}

TEST(Phrasebook, HasEachPhraseOnceAndKeepsItsGaps) {
    auto gaps = [](std::string_view text) { return std::ranges::count(text, '{'); };
    std::set<std::string_view> seen;
    for (auto& [english, japanese, korean] : Phrasebook()) {
        EXPECT_TRUE(seen.insert(english).second) << english;
        EXPECT_EQ(gaps(japanese), gaps(english)) << english;
        EXPECT_EQ(gaps(korean), gaps(english)) << english;
    }
}

} // namespace StandIns
