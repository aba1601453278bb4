/*
 * Checks look-up, filling and language changes on the singleton, through providers backed by maps.
 * Provide registers them, and Get without a language asks for the current one, which is zh by
 * default.
 */
#include "foundation/Lang/Languages.h"
#include "engine/testing/LogCapture.h"
#include <gmock/gmock.h>
#include <map>

namespace AOT {
namespace {

struct Provider : ILangProvider {
    int order;
    // By "language key".
    std::map<std::string, std::string> texts;

    int SortingOrder() const override { return order; }
    std::optional<std::string> Get(const std::string& key, const std::string& language) const override {
        // The key "zh a" is the text of "a" in "zh". A pair that is not in the map gives none,
        // which lets the next provider answer.
        auto found = texts.find(language + " " + key);
        return found == texts.end() ? std::nullopt : std::optional(found->second);
    }
};

void Provide(int order, std::map<std::string, std::string> texts) {
    auto provider = std::make_shared<Provider>();
    provider->order = order;
    provider->texts = std::move(texts);
    Languages::Instance()->AddProvider(provider);
}

TEST(Languages, AsksProvidersByOrderThenByAge) {
    Provide(5, {{"zh a", "first"}, {"zh b", "first"}, {"zh c", "first"}, {"en a", "english"}});
    Provide(5, {{"zh a", "second"}});
    // Added last but asked first, as 1 is below 5. Its empty text for "c" counts as found, so
    // "first" is not reached.
    Provide(1, {{"zh b", "lower"}, {"zh c", ""}});
    EXPECT_EQ(Languages::Get("a"), "first");
    EXPECT_EQ(Languages::Get("b"), "lower");
    EXPECT_EQ(Languages::Get("c"), "");
    EXPECT_EQ(Languages::Get("a", "en"), "english");
    // With no provider left, the key itself comes back.
    Languages::Instance()->ClearAll();
    EXPECT_EQ(Languages::Get("a"), "a");
}

TEST(Languages, AMissingTextFallsBackAsTheCallerAsks) {
    EXPECT_EQ(Languages::Get("key", {}, false), "");
    EXPECT_EQ(Languages::Instance()->GetWith("key", "en", "fallback"), "fallback");
    EXPECT_EQ(Languages::Instance()->GetWith("key", "en"), "key");
    // An empty key is answered with an empty text before any provider is asked, so the fallback
    // plays no part.
    EXPECT_EQ(Languages::Instance()->GetWith("", "en", "fallback"), "");
}

TEST(Languages, FillsPlaceholdersInOrder) {
    auto* languages = Languages::Instance();
    Provide(0, {{"zh level", "第[0]关 [name]"}});
    EXPECT_EQ(languages->Evalute("level"), "第[0]关 [name]");
    // Placeholders are counted, not read: "[0]" takes 3 because it comes first, and "[name]" takes
    // the null, which is written as nothing.
    EXPECT_EQ(languages->Evalute("level", 3, nullptr), "第3关 ");
    // Only "z" is given, so a second placeholder becomes empty. In "[a[b]" the second start opens
    // the placeholder anew and "a" is lost. In "[][]]" the first pair gives "z", the second
    // nothing, and the last end is dropped.
    for (auto [text, filled] : {std::pair{"[a] and [b]", "z and "},
                                {"[[x]]", "[x]"},
                                {"a]b", "ab"},
                                {"a[b", "a"},
                                {"[a[b]", "z"},
                                {"[][]]", "z"}})
        EXPECT_EQ(languages->InternalEvalute(text, "z"), filled) << text;
    languages->EnableDebugKey = true;
    // The number in the error counts from 0, so the second placeholder is 1.
    EXPECT_EQ(languages->InternalEvalute("[a] and [b]", "x"), "x and param error:1");
}

TEST(Languages, TellsSubscribersOfChangesAndKeepsUnknownCodes) {
    Testing::LogCapture log;
    auto* languages = Languages::Instance();
    std::vector<std::string> seen;
    auto subscription = languages->Subscribe([&](auto& code) { seen.push_back(code); });
    EXPECT_FALSE(languages->SetLang(""));
    for (auto [code, language] : {std::pair{"zh", ELanguage::zh},
                                  {"zh-hk", ELanguage::zh_hk},
                                  {"ZH_TW", ELanguage::zh_tw},
                                  {"zh-TW", ELanguage::zh}}) {
        EXPECT_TRUE(languages->SetLang(code));
        EXPECT_EQ(languages->CurLanguage(), language) << code;
    }
    // The first "zh" comes from subscribing. Setting "zh" again is no change and the empty code is
    // refused, so neither adds an entry.
    EXPECT_THAT(seen, testing::ElementsAre("zh", "zh-hk", "ZH_TW", "zh-TW"));
    // Only "zh-TW" is logged: it is neither a hyphenated code in lower case nor an enumerator's
    // name.
    EXPECT_EQ(log.Count("多语言解析异常!"), 1);
    for (auto language : EnumValues<ELanguage>())
        EXPECT_EQ(Languages::ConvertLanguage(Languages::GetLanguage(language)), language);
}

} // namespace
} // namespace AOT
