/*
 * Tests the game's config tables as they are packaged and after rows from the server have replaced
 * them. The fixture starts the game and fetches the Tables model; Cover then feeds it a JSON
 * payload in two steps, first stored, then laid over the tables. The checks go from references
 * between tables, through coloured level names and mistyped columns, to which tables a payload may
 * change and what remains after a bad one.
 */
#include "Zorvik/Scripts/Config/Tables.h"
#include "GameLauncher/Common/ConfigTable/TableSources.h"
#include "Zorvik/Scripts/Config/ZorvikServerTables.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Testing/ZorvikFixture.h"
#include "engine/core/Strings.h"

namespace Zorvik {
namespace {

struct TablesTest : ZorvikFixture {
    void SetUp() override {
        Start();
        tables = Game::Model<Tables>();
    }
    // ASSERT_TRUE leaves only this helper, so after a refused payload the caller's checks would
    // still run, against uncovered tables.
    void Cover(const std::string& json) {
        ASSERT_TRUE(tables->SetConfigTable<ZorvikServerTables>("url", json, false));
        tables->CoverConfigTable();
    }
    // All five lists are given because RowOf throws when one is missing; only the revival list
    // varies between tests.
    static std::string Level(const std::string& revival) {
        return R"({"levelId": "101", "isShow": 2, "levelText": "a,,b", "limitSwap": "1,2", "limitMallet": "1,2",
                   "limitEraser": "1,2", "revivalSetting": ")" +
               revival + "\"}";
    }

    Held<Tables> tables;
};

} // namespace

TEST_F(TablesTest, WhatARowNamesIsThere) {
    std::vector<std::string> texts;
    // Gathers language keys from the tables below, so that the one loop at the end looks them all
    // up.
    auto named = [&](const std::vector<std::string>& keys) { texts.insert(texts.end(), keys.begin(), keys.end()); };
    for (auto& level : tables->TbLevelConfig.DataList()) {
        named({level.LevelName});
        named(level.LevelText);
        // The unlock text needs a translation only where a condition can lock the level.
        if (!level.UnlockCondition.empty()) named({level.UnlockText});
        EXPECT_TRUE(tables->TbBossConfig.GetOrDefault(level.BOSSID)) << level.LevelID;
        int hp = 0;
        // Blood is added up over the stages of the level's group: stages of 500 and 700 would
        // match a BossHPMax of 1200.
        for (auto& bar : tables->TbBossStageConfig.DataList())
            if (bar.GroupBossStageID == level.BOSSStage) hp += bar.StageBlood;
        EXPECT_EQ(hp, level.BossHPMax) << level.LevelID;
    }
    // The lone name is wrapped in braces to become a list of one, like the text lists beside it.
    for (auto& boss : tables->TbBossConfig.DataList())
        for (auto& keys : {{boss.BossName},
                           boss.BossEntranceText,
                           boss.BossAttackText,
                           boss.BossStageSwitchText,
                           boss.BossWinText,
                           boss.BossFailText})
            named(keys);
    for (auto& cat : tables->TbCatSkinConfig.DataList()) {
        named({cat.CatName, cat.CatIntroduction, cat.GetIntroduction});
        named(cat.CatEntranceText);
        EXPECT_TRUE(tables->TbCatDamageBonusConfig.GetOrDefault(cat.CatBuff)) << cat.CatID;
    }
    for (auto& outfit : tables->TbCardSkinConfig.DataList()) named({outfit.OutfitName, outfit.GetDescription});
    for (auto& product : tables->TbShopConfig.DataList()) named({product.ProductCategories});
    for (auto& key : texts) EXPECT_TRUE(tables->TbLanguageConfig->GetOrDefault(key)) << key;
}

TEST_F(TablesTest, ALevelIsNamedInTheColourOfItsDifficulty) {
    // A copy, so the difficulties set below stay out of the shared table.
    auto level = tables->TbLevelConfig["101"];
    for (auto [difficulty, text] : {std::pair{"easy", "<color=#7DE8EC>Set 1-Easy</color>"},
                                    {"5", "<color=#F761A8>Set 1-Conquest</color>"},
                                    {"none", "<color=#FFFFFF>Set 1-</color>"}}) {
        level.LevelDifficulty = difficulty;
        EXPECT_EQ(level.GetModeAndDifficultyLanguageColorText(), text);
    }
    // Case counts: "easy" is known, "Easy" throws.
    level.LevelDifficulty = "Easy";
    EXPECT_THROW(level.GetDifficultyLanguageText(), Error);
}

TEST_F(TablesTest, AMistypedColumnFailsTheLoad) {
    // The replacement is literal, spacing included: if the packaged text were laid out
    // differently, nothing would be mistyped and this test would fail.
    EXPECT_THROW(Tables([](const std::string& name) {
                     return ReplaceAll(PackagedTable(name), R"("Is_Show": 1)", R"("Is_Show": "1")");
                 }),
                 JsonMismatchError);
}

TEST_F(TablesTest, TheServersRowsReplaceOnlyTheirOwnTables) {
    AllowError("CoverConfigTable array is null or empty!");
    ExpectError("CoverConfigTable ContainsKey");
    // Taken before the cover and read after it: the old row has to outlive its replacement, whose
    // BossHPMax is 0 because the payload gives none.
    auto* before = tables->TbLevelConfig.GetOrDefault("101");
    Cover(R"({"level": [)" + Level("1,200,30") + R"(],
              "global": [{"paramId": "G", "values": "1.5", "redundancy": "x"}, {"paramId": "G", "values": "2"}]})");

    auto& level = tables->TbLevelConfig["101"];
    EXPECT_THAT(level.RevivalSetting, testing::ElementsAre(1, 200, 30));
    EXPECT_THAT(level.LevelText, testing::ElementsAre("a", "", "b"));
    EXPECT_EQ(level.IsShow, "2");
    EXPECT_EQ(tables->TbLevelConfig.DataList().size(), 1);
    EXPECT_EQ(before->BossHPMax, 1200);
    // Of two rows with one key the first answers lookups, so 1.5 and not 2, while DataList keeps
    // both.
    EXPECT_EQ(tables->TbGlobalConfig.ValueOr("G", 0), 1.5);
    EXPECT_EQ(tables->TbGlobalConfig.DataList().size(), 2);
    // The payload has no boss rows, so the packaged six remain.
    EXPECT_EQ(tables->TbBossConfig.DataList().size(), 6);
}

TEST_F(TablesTest, OneMalformedRecordLeavesAllTablesAsTheyWere) {
    AllowError("1,,30");
    // The global row is well formed and comes first, yet it must not be applied either: had its
    // table been replaced, G_005 would be gone and give 0.
    EXPECT_THROW(Cover(R"({"global": [{"paramId": "G"}], "level": [)" + Level("1,,30") + "]}"), Error);
    EXPECT_EQ(tables->TbGlobalConfig.ValueOr("G_005", 0), 15);
    EXPECT_EQ(tables->TbLevelConfig["101"].BossHPMax, 1200);
}

} // namespace Zorvik
