#pragma once
#include "GameLauncher/Common/ConfigTable/BaseTable.h"
#include "GameLauncher/Common/ConfigTable/LanguageTable.h"
#include "Zorvik/Scripts/Config/CoverableTable.h"
#include "Zorvik/Scripts/Config/LevelRows.h"
#include "Zorvik/Scripts/Config/SkinRows.h"
#include <functional>

namespace Zorvik {

using LanguageConfigData = LanguageRow;
using TbLanguageConfig = CoverableTable<LanguageConfigData, &LanguageConfigData::Key, LanguageTable>;
using TbLevelConfig = CoverableTable<LevelConfigData, &LevelConfigData::LevelID>;
using TbBossStageConfig = CoverableTable<BossStageConfigData, &BossStageConfigData::BossStageID>;
using TbQuestionDifficultyConfig = CoverableTable<QuestionDifficultyConfigData, &QuestionDifficultyConfigData::QuesID>;
using TbGameStageConfig = CoverableTable<GameStageConfigData, &GameStageConfigData::GameStageID>;
using TbBossConfig = CoverableTable<BossConfigData, &BossConfigData::BossID>;
using TbCatSkinConfig = CoverableTable<CatSkinConfigData, &CatSkinConfigData::CatID>;
using TbCatDamageBonusConfig = CoverableTable<CatDamageBonusConfigData, &CatDamageBonusConfigData::BuffID>;
using TbChallengeModeRatingConfig =
    CoverableTable<ChallengeModeRatingConfigData, &ChallengeModeRatingConfigData::RuleID>;
using TbChallengeModeGradeConfig = CoverableTable<ChallengeModeGradeConfigData, &ChallengeModeGradeConfigData::RankID>;
using TbCardSkinConfig = CoverableTable<CardSkinConfigData, &CardSkinConfigData::OutfitID>;
using TbShopConfig = CoverableTable<ShopConfigData, &ShopConfigData::ProductID>;

class TbGlobalConfig : public CoverableTable<GlobalConfigData, &GlobalConfigData::ParamID> {
public:
    using CoverableTable::CoverableTable;
    // The `Values` of that row, if there is one.
    float ValueOr(const std::string& paramId, float absent) const;
};

// The game's thirteen tables, read from its package when the model is made. CoverConfigTable puts the rows of the
// server's stored set in their place: all that it has, or none when one of them is malformed.
class Tables : public BaseTable {
public:
    // A table that is missing or malformed raises an Error. `load` gives the JSON of the asset with that name.
    Tables();
    explicit Tables(const std::function<std::string(const std::string&)>& load);

    const Held<Zorvik::TbLanguageConfig> TbLanguageConfig;
    Zorvik::TbGlobalConfig TbGlobalConfig;
    Zorvik::TbLevelConfig TbLevelConfig;
    Zorvik::TbBossStageConfig TbBossStageConfig;
    Zorvik::TbQuestionDifficultyConfig TbQuestionDifficultyConfig;
    Zorvik::TbGameStageConfig TbGameStageConfig;
    Zorvik::TbBossConfig TbBossConfig;
    Zorvik::TbCatSkinConfig TbCatSkinConfig;
    Zorvik::TbCatDamageBonusConfig TbCatDamageBonusConfig;
    Zorvik::TbChallengeModeRatingConfig TbChallengeModeRatingConfig;
    Zorvik::TbChallengeModeGradeConfig TbChallengeModeGradeConfig;
    Zorvik::TbCardSkinConfig TbCardSkinConfig;
    Zorvik::TbShopConfig TbShopConfig;

private:
    void OnStart() override;
    void OnCoverConfigTable() override;
};

} // namespace Zorvik
