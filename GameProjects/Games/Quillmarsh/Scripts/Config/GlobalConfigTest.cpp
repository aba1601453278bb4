/*
 * Checks how the configuration copes with odd input: units and prices in the stable half, reward
 * texts, replaced language tables and audio ids cut from URLs. The tests on the fixture that need
 * the helpers start a level first, and errors that will be logged are announced before the call
 * that causes them.
 */
#include "Quillmarsh/Scripts/Config/GlobalConfig.h"
#include "Quillmarsh/Scripts/Config/LevelConfigHelper.h"
#include "Quillmarsh/Scripts/Config/Tables.h"
#include "Quillmarsh/Testing/QuillmarshFixture.h"

namespace Quillmarsh {
namespace {

using Configuration = QuillmarshFixture;

TEST_F(Configuration, TheJsonNeedsItsPricesAndFallsBackOnTheUsualUnit) {
    StartAtLevel(5);
    auto* config = GlobalConfig::Ins();
    auto good = config->stableConfig;
    AllowError("SetData languages is null or empty!");
    // Only a readable number from 0 up is taken over; the other texts end at 300, and none of them
    // makes InitStable fail.
    for (auto [text, unit] : {std::pair{"soon", 300}, {"-1", 300}, {"", 300}, {"0", 0}, {"45", 45}}) {
        good.Extra = {text};
        EXPECT_TRUE(config->InitStable(good));
        EXPECT_EQ(config->PowerRecoverUnit, unit) << text;
    }
    ExpectError("商品价格表为空");
    // Without energy prices Init throws, which InitStable turns into false.
    good.Stamina.reset();
    EXPECT_FALSE(config->InitStable(good));
}

TEST_F(Configuration, RewardsAddUpAndLeaveOutWhatIsUnknownOrBroken) {
    StartAtLevel(5);
    // Item 1 comes twice, 2 + 3 = 5. The empty piece, the unknown 77, the lone "2" and the
    // unreadable count in "2,x" drop out without spoiling the rest.
    EXPECT_EQ(LevelConfigHelper::GetItemsDictionaryByString(";3,1;1,2;77,1;2;2,x;1,3"),
              (ItemCounts{{ItemTypeEnum::Broom, 1}, {ItemTypeEnum::MarkPen, 5}}));
    std::vector<int> allowChange;
    for (int level : {2, 8, 9, 10})
        if (LevelConfigHelper::Ins()->IsEnableChangeMusic(StyleType::T_00, level)) allowChange.push_back(level);
    EXPECT_THAT(allowChange, testing::ElementsAre(8, 9));
}

TEST_F(Configuration, DownloadedTextsReplaceThePackagedOnes) {
    TbLanguageConfig table(R"([{"Key":"5","langs":[["en","Start"]]}])");
    ExpectError("SetData ContainsKey 7");
    // Of two rows with the same ID the first stays and the second is reported. The packaged "5" is
    // gone afterwards.
    table.SetData({{.ID = 7, .EN = "first"}, {.ID = 7, .EN = "second"}});
    EXPECT_FALSE(table.GetOrDefault("5"));
    EXPECT_EQ(table.Get("7").Langs.ValueOr("en"), "first");
    EXPECT_THROW(TbTrackConfig(R"([{"EventName":"a","EventData":1}])"), JsonError);
}

TEST(MapConfig, TheAudioIdIsTheFilesName) {
    // The name has to stand between a slash and ".mp3": without a slash, with ".mp3" before it, or
    // with another ending, the id is empty.
    for (auto [url, id] :
         {std::pair{"a/abc123.mp3?x=1", "abc123"}, {"abc123.mp3", ""}, {"a.mp3/b", ""}, {"a/b.wav", ""}})
        EXPECT_EQ(MapConfig{.AudioUrl = url}.GetUUID(), id) << url;
}

} // namespace

} // namespace Quillmarsh
