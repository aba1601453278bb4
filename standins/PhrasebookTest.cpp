/*
 * Checks InLanguage for each supported kind of language, and the Phrasebook's table for slips that
 * would show only when a phrase is used.
 */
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
    // English and Chinese are the same here, which alone keeps the text as it is, whatever the
    // Phrasebook holds.
    EXPECT_EQ(InLanguage("ja-JP", "Love", "Love"), "Love") << "a word of a song";
}

TEST(Phrasebook, SpeaksToTaiwanAndHongKongInTheirOwnWords) {
    // Chinese never reaches the Phrasebook. The sentence packs in several wordings: 网络 differs
    // between the two places, 匹配 does not.
    EXPECT_EQ(InLanguage("zh-TW", "", "背包里的“舞台”：湿着匹配，网络平局"), "背包裡的「舞台」：濕著配對，網路平手");
    EXPECT_EQ(InLanguage("zh-HK", "", "背包里的“舞台”：湿着匹配，网络平局"), "背包裏的「舞台」：濕着配對，網絡平手");
}

TEST(Phrasebook, HasEachPhraseOnceAndKeepsItsGaps) {
    auto gaps = [](std::string_view text) { return std::ranges::count(text, '{'); };
    std::set<std::string_view> seen;
    for (auto& [english, japanese, korean] : Phrasebook()) {
        // InLanguage takes the first match, so a second entry with the same English would never be
        // heard.
        EXPECT_TRUE(seen.insert(english).second) << english;
        // A translation with fewer gaps than the English would drop a value that is filled in
        // later.
        EXPECT_EQ(gaps(japanese), gaps(english)) << english;
        EXPECT_EQ(gaps(korean), gaps(english)) << english;
    }
}

} // namespace StandIns
