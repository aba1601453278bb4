/*
 * Loads the game's tables from its package and later puts the server's rows in their place.
 * Covering has two stages: PrepareCover converts one table's records and returns a function, and
 * these functions are called only after the records of all the tables have been converted. An
 * Error raised while converting therefore leaves the tables as they were.
 */
#include "Zorvik/Scripts/Config/Tables.h"
#include "GameLauncher/Common/ConfigTable/TableSources.h"
#include "Zorvik/Scripts/Config/ZorvikServerTables.h"
#include "foundation/Log.h"
#include "kits/savedata/SaveDataService.h"

namespace Zorvik {
namespace {

// Converts the records now, which may raise. The table takes them when the result is called, which does not.
template <class Row, auto KeyOf, class Keyed, class Record>
std::function<void()> PrepareCover(CoverableTable<Row, KeyOf, Keyed>& table, const char* name,
                                   const std::vector<Record>& records) {
    std::vector<Row> rows;
    for (auto& record : records) {
        // Language rows have a conversion of their own; RowOf fills the others by matching the
        // names of columns and fields.
        if constexpr (std::is_same_v<Row, LanguageRow>)
            rows.push_back(LanguageRowOf(record));
        else
            rows.push_back(RowOf<Row>(record));
        // Rows are found by their key, so a single row without one stops the cover of all the
        // tables.
        if ((rows.back().*KeyOf).empty()) throw Error("A row of the server's tables has no key");
    }
    // The rows move into the result, but the table is held by reference and must outlive it.
    return [&table, name, rows = std::move(rows)] {
        // An empty set is logged and leaves the table's present rows in place.
        if (rows.empty()) return Log::Error(name, "CoverConfigTable array is null or empty!");
        // The table has already taken the new rows when the repeated keys are logged.
        for (auto& key : table.CoverConfigTable(rows)) Log::Error(name, "CoverConfigTable ContainsKey ", key);
    };
}

} // namespace

float TbGlobalConfig::ValueOr(const std::string& paramId, float absent) const {
    // A row whose `Values` is 0 gives 0; `absent` is only for a missing row.
    auto* row = GetOrDefault(paramId);
    return row ? row->Values : absent;
}

Tables::Tables() : Tables(PackagedTable) {}

// The assets are loaded in the order in which the header declares the tables, and the first Error
// ends the construction.
Tables::Tables(const std::function<std::string(const std::string&)>& load)
    : TbLanguageConfig(std::make_shared<Zorvik::TbLanguageConfig>(load("tblanguageconfig"))),
      TbGlobalConfig(load("tbglobalconfig")),
      TbLevelConfig(load("tblevelconfig")),
      TbBossStageConfig(load("tbbossstageconfig")),
      TbQuestionDifficultyConfig(load("tbquestiondifficultyconfig")),
      TbGameStageConfig(load("tbgamestageconfig")),
      TbBossConfig(load("tbbossconfig")),
      TbCatSkinConfig(load("tbcatskinconfig")),
      TbCatDamageBonusConfig(load("tbcatdamagebonusconfig")),
      TbChallengeModeRatingConfig(load("tbchallengemoderatingconfig")),
      TbChallengeModeGradeConfig(load("tbchallengemodegradeconfig")),
      TbCardSkinConfig(load("tbcardskinconfig")),
      TbShopConfig(load("tbshopconfig")) {}

void Tables::OnStart() {
    SaveDataService()->AddShareFiles({_CONFIG_TABLE_FILE_NAME});
    LoadConfigTable<ZorvikServerTables>();
}

void Tables::OnCoverConfigTable() {
    // The cast gives null when there is no stored set or it is of another kind, and the packaged
    // rows then stay.
    auto* server = dynamic_cast<const ZorvikServerTables*>(ConfigTable());
    if (!server) return;
    // Filling this array does all the converting, so whatever can be malformed shows up before the
    // loop below changes a table.
    std::function<void()> covers[] = {
        PrepareCover(*TbLanguageConfig, "TbLanguageConfig", server->language),
        PrepareCover(TbGlobalConfig, "TbGlobalConfig", server->global),
        PrepareCover(TbLevelConfig, "TbLevelConfig", server->level),
        PrepareCover(TbBossStageConfig, "TbBossStageConfig", server->bossStage),
        PrepareCover(TbQuestionDifficultyConfig, "TbQuestionDifficultyConfig", server->questionDifficulty),
        PrepareCover(TbGameStageConfig, "TbGameStageConfig", server->gameStage),
        PrepareCover(TbBossConfig, "TbBossConfig", server->bossImage),
        PrepareCover(TbCatSkinConfig, "TbCatSkinConfig", server->catOutfit),
        PrepareCover(TbCatDamageBonusConfig, "TbCatDamageBonusConfig", server->catBuff),
        PrepareCover(TbChallengeModeRatingConfig, "TbChallengeModeRatingConfig", server->challengeScore),
        PrepareCover(TbChallengeModeGradeConfig, "TbChallengeModeGradeConfig", server->challengeRank),
        PrepareCover(TbCardSkinConfig, "TbCardSkinConfig", server->cardOutfit),
        PrepareCover(TbShopConfig, "TbShopConfig", server->shop),
    };
    for (auto& cover : covers) cover();
}

} // namespace Zorvik
