/*
 * Converts the records of the server's payload into the rows that the game's tables hold, with one
 * RowOf overload for each record type. Most fields are copied as they are; the helpers at the top
 * deal with keys, comma lists and decimals. A missing key, a missing list or a list piece that is
 * no integer throws, so no partial row is ever returned, whereas an unreadable decimal quietly
 * becomes 0. Each overload sees a single record and so cannot notice duplicate keys or references
 * to absent rows.
 */
#include "Zorvik/Scripts/Config/ZorvikServerTables.h"
#include "GameLauncher/Common/ConfigTable/TableSources.h"
#include "engine/core/Numbers.h"
#include "engine/core/Strings.h"

namespace Zorvik {
namespace {

// The result refers to the argument itself, so it lasts only as long as the record that owns the
// key.
const std::string& KeyOf(const std::string& key) {
    if (key.empty()) throw Error("A row of the server's tables has no key");
    return key;
}

// Empty pieces are kept: "a,,b" gives "a", "" and "b", so positions in the list do not shift.
std::vector<std::string> TextList(const CommaList& list) {
    if (!list) throw Error("A row of the server's tables lacks a list");
    return Split(*list, ',');
}

// One bad piece rejects the whole list: "1,200,30" gives three numbers, while "1,,30" throws at
// its empty second piece.
std::vector<int> IntegerList(const CommaList& list) {
    std::vector<int> numbers;
    for (auto& piece : TextList(list)) {
        auto number = ParseInt(piece);
        // The message quotes the whole list and not just the piece, which may be empty. Reading
        // through list is fine here, since TextList has already thrown if it was missing.
        if (!number) throw Error(Format("\"{}\" is no list of integers", *list));
        numbers.push_back(*number);
    }
    return numbers;
}

// Text that does not parse counts as 0 and raises nothing: "1.5" gives 1.5, "x" gives 0. A caller
// cannot tell such a 0 from one that was sent.
float DecimalOrZero(const std::string& text) { return float(ParseDouble(text).value_or(0)); }

} // namespace

// The key is checked before LanguageRowOf sees it; an empty text is let through.
LanguageRow RowOf(const LanguageData& record) { return LanguageRowOf({KeyOf(record.id), record.text}); }

// Designated initialisers must follow the order in which the row declares its fields, so a new
// column has to go in at its place. They are also evaluated in that order: a record with neither
// key nor lists fails on the key. The number isShow becomes text on the way, 2 turning into "2".
LevelConfigData RowOf(const LevelServerData& record) {
    return {.LevelID = KeyOf(record.levelId),
            .GroupLevelID = record.levelGroupId,
            .LevelIndex = record.levelIndex,
            .LevelMood = record.levelMood,
            .LevelDifficulty = record.levelDifficulty,
            .LevelName = record.levelName,
            .UnlockCondition = record.unlockCondition,
            .UnlockText = record.unlockText,
            .IsShow = std::to_string(record.isShow),
            .BOSSID = record.bossId,
            .TeamHP = record.teamHp,
            .TeamHPMax = record.teamHpMax,
            .BossDmgBase = record.bossDmgBase,
            .BossHPMax = record.bossHpMax,
            .BOSSStage = record.bossStage,
            .GameStage = record.gameStage,
            .LevelText = TextList(record.levelText),
            .DailyCount = record.dailyCount,
            .LimitGuide = record.limitGuide,
            .LimitSwap = IntegerList(record.limitSwap),
            .LimitMallet = IntegerList(record.limitMallet),
            .LimitEraser = IntegerList(record.limitEraser),
            .RevivalSetting = IntegerList(record.revivalSetting),
            .ISLowPass = record.isLowPass,
            .DailyChallenge = record.dailyChallenge,
            .DailyChallengeText = record.dailyChallengeText};
}

// All five text lists are required: a boss that lacks one is refused as a whole, even if its other
// columns are complete.
BossConfigData RowOf(const BossServerData& record) {
    return {.BossID = KeyOf(record.bossId),
            .BossName = record.bossName,
            .BossIntroduction = record.bossIntroduction,
            .BossImage = record.bossImage,
            .BossBG = record.bossBg,
            .BossMusic = record.BossMusic,
            .BossRes1 = record.bossRes1,
            .BossRes2 = record.bossRes2,
            .BossRes3 = record.bossRes3,
            .BossRes4 = record.bossRes4,
            .BossEntranceText = TextList(record.bossEntranceText),
            .BossAttackText = TextList(record.bossAttackText),
            .BossStageSwitchText = TextList(record.bossStageSwitchText),
            .BossWinText = TextList(record.bossfailTextWin),
            .BossFailText = TextList(record.bossfailTextLose)};
}

// Six of the record's eight fields go into the row; stageCondition and des stop here.
BossStageConfigData RowOf(const BossStageServerData& record) {
    return {.BossStageID = KeyOf(record.bossStageId),
            .GroupBossStageID = record.groupBossStageId,
            .BOOSStage = record.boosStage,
            .StageBlood = record.stageBlood,
            .HPColor = record.hpColor,
            .GroupQuesID = record.groupQuesId};
}

// Only the key is checked. A count that the server leaves out arrives as 0, the record's default.
GameStageConfigData RowOf(const GameStageServerData& record) {
    return {.GameStageID = KeyOf(record.gameStageId),
            .GroupGameStageID = record.groupGameStageId,
            .GameStageType = record.gameStageType,
            .TriggerCondition = record.triggerCondition,
            .ContinuousRounds = record.continuousRounds,
            .TriggerTimes = record.triggerTimes,
            .DamageBonus = record.damageBonus,
            .SongType = record.songType,
            .GuessSongNum1 = record.guessSongNum1,
            .GuessSongNum2 = record.guessSongNum2,
            .SingerNum = record.singerNum};
}

// The difficulty setting stays unparsed text; des is not carried over.
QuestionDifficultyConfigData RowOf(const QuestionDifficultyServerData& record) {
    return {.QuesID = KeyOf(record.quesId),
            .GroupQuesID = record.groupQuesId,
            .QuesType = record.quesType,
            .DifficultySetting = record.difficultySetting};
}

// The record's comment is not carried over.
ChallengeModeRatingConfigData RowOf(const ChallengeModeRatingServerData& record) {
    return {.RuleID = KeyOf(record.ruleId),
            .ScoreType = record.scoreType,
            .ScoreCondition = record.scoreCondition,
            .Score = record.score};
}

// Grades keep the order of the payload; nothing here sorts or compares their thresholds.
ChallengeModeGradeConfigData RowOf(const ChallengeModeGradeServerData& record) {
    return {.RankID = KeyOf(record.rankId), .Threshold = record.threshold, .RankName = record.rankName};
}

// ParamType plays no part in reading the two decimals: a parameter whose value is a word arrives
// as 0, whatever its type says.
GlobalConfigData RowOf(const GlobalServerData& record) {
    return {.ParamID = KeyOf(record.paramId),
            .ParamName = record.paramName,
            .ParamType = record.paramType,
            .Values = DecimalOrZero(record.values),
            .Redundancy = DecimalOrZero(record.redundancy)};
}

// The entrance text is the one list a cat must have. CatBuff is copied as a plain name, without a
// look at the buff rows.
CatSkinConfigData RowOf(const CatSkinServerData& record) {
    return {.CatID = KeyOf(record.catId),
            .CatName = record.catName,
            .CatIntroduction = record.catIntroduction,
            .GetIntroduction = record.getIntroduction,
            .CatBuff = record.catBuff,
            .CatImage = record.catImage,
            .CatEntranceText = TextList(record.catEntranceText),
            .Dance = record.dance,
            .CatRes = record.catRes,
            .DressLevel = record.dressLevel,
            .DiamondPrice = record.diamondPrice,
            .CatAnimation = record.catAnimation,
            .IsDefaultRes = record.isDefaultRes};
}

// The four bonuses are passed on as whole numbers, without scaling.
CatDamageBonusConfigData RowOf(const CatDamageBonusServerData& record) {
    return {.BuffID = KeyOf(record.buffId),
            .DamageBonusCK = record.damageBonusCk,
            .DamageBonusTZK = record.damageBonusTzk,
            .DamageBonusCGK = record.damageBonusCgk,
            .DamageBonusGSK = record.damageBonusGsk};
}

CardSkinConfigData RowOf(const CardSkinServerData& record) {
    return {.OutfitID = KeyOf(record.cardId),
            .CardType = record.cardType,
            .OutfitName = record.outfitName,
            .GetDescription = record.getDescription,
            .ShowImages = record.showImages,
            .ResourcesCard = record.resourcesCard,
            .ResourcesDetail = record.resourcesDetail,
            .DressLevel = record.dressLevel,
            .DiamondPrice = record.diamondPrice,
            .IsDefaultRes = record.isDefaultRes};
}

// IsShow keeps its number here, unlike that of a level, which becomes text. Of the two prices in
// the record only the textual one reaches the row.
ShopConfigData RowOf(const ShopServerData& record) {
    return {.ProductID = KeyOf(record.productId),
            .ProductCategories = record.productCategories,
            .IconCategories = record.iconCategories,
            .ProductType = record.productType,
            .ItemsID = record.itemsId,
            .Price = record.price,
            .IsShow = record.isShow};
}

} // namespace Zorvik
