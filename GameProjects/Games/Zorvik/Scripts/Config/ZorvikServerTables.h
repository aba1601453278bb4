/*
 * Describes the JSON that the server sends for the game's tables: a record struct for one row of
 * each kind, and ZorvikServerTables, which gathers the rows in one vector per table. The FIELDS
 * lists tie the members to the JSON, so a column has to appear both as a member and in its list.
 * Once parsed, each record goes through its RowOf overload, which checks it and builds the row
 * that the game uses. The structs themselves check nothing.
 */
#pragma once
#include "GameLauncher/Common/ConfigTable/BaseTable.h"
#include "GameLauncher/Common/ConfigTable/LanguageTable.h"
#include "Zorvik/Scripts/Config/ServerRow.h"

// The tables as the server publishes them. A field is named after the column that it fills (ServerRow.h).
namespace Zorvik {

struct LevelServerData {
    // An absent text stays empty; for the key alone that is an error, raised later by RowOf.
    std::string levelId, groupLevelId, levelMood, levelDifficulty, levelName, unlockCondition, unlockText, bossId,
        bossStage, gameStage, dailyChallengeText;
    // An absent number reads as 0 and cannot be told from a 0 that was sent.
    int levelIndex = 0, isShow = 0, teamHp = 0, teamHpMax = 0, bossDmgBase = 0, bossHpMax = 0, dailyCount = 0,
        limitGuide = 0, isLowPass = 0, dailyChallenge = 0;
    // Held as the text that was sent, such as "1,2", and split only by RowOf. A missing list can
    // be told from a present one, and makes RowOf throw.
    CommaList levelText, limitSwap, limitMallet, limitEraser, revivalSetting;
    FIELDS(levelId, (groupLevelId, "levelGroupId"), levelIndex, levelMood, levelDifficulty, levelName, unlockCondition,
           unlockText, isShow, bossId, teamHp, teamHpMax, bossDmgBase, bossHpMax, bossStage, gameStage, levelText,
           dailyCount, limitGuide, limitSwap, limitMallet, limitEraser, revivalSetting, isLowPass, dailyChallenge,
           dailyChallengeText)
};

struct BossServerData {
    // BossMusic begins with a capital, unlike its neighbours. A plain entry in FIELDS uses the
    // member's name as the JSON key, so tidying the name would change the key that is read.
    std::string bossId, bossName, bossIntroduction, bossImage, bossBg, BossMusic, bossRes1, bossRes2, bossRes3,
        bossRes4;
    CommaList bossEntranceText, bossAttackText, bossStageSwitchText, bossWinText, bossFailText;
    FIELDS(bossId, bossName, bossIntroduction, bossImage, bossBg, BossMusic, bossRes1, bossRes2, bossRes3, bossRes4,
           bossEntranceText, bossAttackText, bossStageSwitchText, (bossWinText, "bossfailTextWin"),
           (bossFailText, "bossfailTextLose"))
};

struct BossStageServerData {
    std::string bossStageId, groupBossStageId, hpColor, groupQuesId, stageCondition, des;
    // The spelling of boosStage is part of the JSON key as well.
    int boosStage = 0, stageBlood = 0;
    FIELDS(bossStageId, groupBossStageId, boosStage, stageBlood, hpColor, groupQuesId, stageCondition, des)
};

struct GameStageServerData {
    std::string gameStageId, groupGameStageId, gameStageType, triggerCondition, songType;
    // Whole numbers in the JSON, not quoted text: a column of the wrong type does not convert by
    // itself.
    int continuousRounds = 0, triggerTimes = 0, damageBonus = 0, guessSongNum1 = 0, guessSongNum2 = 0, singerNum = 0;
    FIELDS(gameStageId, groupGameStageId, gameStageType, triggerCondition, continuousRounds, triggerTimes, damageBonus,
           songType, guessSongNum1, guessSongNum2, singerNum)
};

struct QuestionDifficultyServerData {
    // Everything here is text, the difficulty setting included.
    std::string quesId, groupQuesId, quesType, difficultySetting, des;
    FIELDS(quesId, groupQuesId, quesType, difficultySetting, des)
};

struct ChallengeModeRatingServerData {
    std::string ruleId, scoreType, scoreCondition, comment;
    // The score is a number, while the condition that earns it stays text.
    int score = 0;
    FIELDS(ruleId, scoreType, scoreCondition, score, comment)
};

struct ChallengeModeGradeServerData {
    std::string rankId, rankName;
    // Left out, the threshold is 0, which is also a valid value to send.
    int threshold = 0;
    FIELDS(rankId, threshold, rankName)
};

struct GlobalServerData {
    // The two decimals travel as quoted text, as in "1.5", and become floats in RowOf.
    std::string paramId, paramName, paramType, values, redundancy;
    FIELDS(paramId, paramName, paramType, values, redundancy)
};

struct CatSkinServerData {
    std::string catId, catName, catIntroduction, getIntroduction, catBuff, catImage, dance, catRes, catAnimation;
    // The only list of a cat, and a required one.
    CommaList catEntranceText;
    int dressLevel = 0, diamondPrice = 0, isDefaultRes = 0;
    FIELDS(catId, catName, catIntroduction, getIntroduction, catBuff, catImage, catEntranceText, dance, catRes,
           dressLevel, diamondPrice, catAnimation, isDefaultRes)
};

struct CatDamageBonusServerData {
    std::string buffId;
    // Whole numbers only; a bonus left out is 0.
    int damageBonusCk = 0, damageBonusTzk = 0, damageBonusCgk = 0, damageBonusGsk = 0;
    FIELDS(buffId, damageBonusCk, damageBonusTzk, damageBonusCgk, damageBonusGsk)
};

struct CardSkinServerData {
    std::string outfitId, cardType, outfitName, getDescription, showImages, resourcesCard, resourcesDetail;
    int dressLevel = 0, diamondPrice = 0, isDefaultRes = 0;
    FIELDS((outfitId, "cardId"), cardType, outfitName, getDescription, showImages, resourcesCard, resourcesDetail,
           dressLevel, diamondPrice, isDefaultRes)
};

struct ShopServerData {
    // The price is text here, whereas priceFish below is a number.
    std::string productId, productCategories, iconCategories, productType, itemsId, price;
    int isShow = 0, priceFish = 0;
    FIELDS(productId, productCategories, iconCategories, productType, itemsId, price, isShow, priceFish)
};

// Each member's name is the key of an array in the payload. An array that is left out leaves its
// vector empty, and its table then keeps the rows it had. A new table needs its vector, an entry
// in FIELDS_OF and a RowOf for its record.
struct ZorvikServerTables : DownloadConfigTableBase {
    std::vector<LanguageData> language;
    std::vector<GlobalServerData> global;
    std::vector<LevelServerData> level;
    std::vector<BossStageServerData> bossStage;
    std::vector<QuestionDifficultyServerData> questionDifficulty;
    std::vector<GameStageServerData> gameStage;
    // Holds complete boss rows, texts and music included, despite the key's name.
    std::vector<BossServerData> bossImage;
    std::vector<CatSkinServerData> catOutfit;
    std::vector<CatDamageBonusServerData> catBuff;
    // The rating rules arrive under challengeScore, the grades under challengeRank.
    std::vector<ChallengeModeRatingServerData> challengeScore;
    std::vector<ChallengeModeGradeServerData> challengeRank;
    std::vector<CardSkinServerData> cardOutfit;
    std::vector<ShopServerData> shop;
    FIELDS_OF(DownloadConfigTableBase, language, global, level, bossStage, questionDifficulty, gameStage, bossImage,
              catOutfit, catBuff, challengeScore, challengeRank, cardOutfit, shop)
};

} // namespace Zorvik
