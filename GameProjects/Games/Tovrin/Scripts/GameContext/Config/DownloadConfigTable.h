/*
 * Holds the downloaded configuration as plain records, gathered in DownloadConfigTable. Each
 * struct names its members in FIELDS, and a derived one adds its own to those of its base with
 * FIELDS_OF. Flags are ints and enum values are names here; the ConvertToTable methods of the rows
 * turn them into bools and enum members, and copy only part of the fields.
 */
#pragma once
#include "GameLauncher/Common/ConfigTable/BaseTable.h"
#include "Tovrin/Scripts/TovrinModule.h"

namespace Tovrin {

// The configuration as the server publishes it; ConfigRows.h has what the game makes of it. A `multiLang` holds the
// ids of texts. The numbers of the scoring and of the effects are the server's business, and are only carried.

struct SpriteData {
    // Becomes the Id of the row, while the table is keyed by the map's key in `sprites`. The two
    // must agree for a row to be found under its own Id.
    int spriteId = 0;
    // Called "tag" in the data, hence the pair in FIELDS.
    std::string spriteCode;
    // Name and description.
    std::vector<int> multiLang;
    std::vector<int> skills;
    // Only the three voice names are copied to ElfSpriteTable.
    std::string picRes, picResUrl, voicePickRes, voiceVictoryRes, voiceDefeatRes;
    FIELDS(spriteId, (spriteCode, "tag"), multiLang, skills, picRes, picResUrl, voicePickRes, voiceVictoryRes,
           voiceDefeatRes)
};

struct EventRuleData {
    // ruleId must be unique among the rules, or the load throws. skillId may repeat, and the order
    // of the rules then decides which one stands for the skill.
    int ruleId = 0, skillId = 0, isAttack = 0, maxHp = 0;
    // Name, description and, perhaps, a brief one.
    std::vector<int> multiLang;
    // `target` and `event` must name members of EnumSkillTargetType and EnumGameEventType. One
    // unknown name makes the whole load fail, not just this rule.
    std::string icon, effectRes, target, event, conditionExpr;
    // In whole percent: 30 is shown as 30%, with no scaling on the way.
    int probability = 0;
    // Ids of entries in `specialEffects` and, for effectIds, in `effects`. The conversion copies
    // them without looking them up, so a wrong id shows only when it is used.
    std::vector<int> effectSuccessRes, effectFailureRes, effectIds;
    // Only an isShow of 1 counts as shown.
    int isShow = 0, pityValue = 0;
    std::string effectHiddenRes;
    FIELDS(ruleId, skillId, isAttack, maxHp, multiLang, icon, effectRes, target, event, conditionExpr, probability,
           effectSuccessRes, effectFailureRes, effectIds, isShow, pityValue, effectHiddenRes)
};

struct EffectBonusScoreRandData {
    int min = 0, max = 0, step = 0;
    FIELDS(min, max, step)
};

struct EffectOptionData {
    int coverBasicScoreType = 0, basicScoreChangedTo = 0, finalScoreChangedTo = 0, bonusScore = 0;
    EffectBonusScoreRandData bonusScoreRand;
    int bonusCombo = 0, scoreFactor = 0;
    std::string bonusScoreExpr;
    int duplicate = 0, answerResultChangedTo = 0, distractorDecNum = 0;
    FIELDS(coverBasicScoreType, basicScoreChangedTo, finalScoreChangedTo, bonusScore, bonusScoreRand, bonusCombo,
           scoreFactor, bonusScoreExpr, duplicate, answerResultChangedTo, distractorDecNum)
};

struct EffectData {
    // effectId must be unique among the effects. The row takes the id, the type and the target;
    // `options` stays behind in this record.
    int effectId = 0, effectType = 0;
    std::string target;
    EffectOptionData options;
    FIELDS(effectId, effectType, target, options)
};

struct SpecialEffectData {
    // Must be unique among the special effects, as the load throws for a repeated id.
    int id = 0;
    // `action` is checked only when the animation is asked for. It must name a member of
    // EElfAnimationType, and all of those but `none` begin with an underscore, as in _idle.
    std::string name, action;
    std::vector<std::string> voice;
    // Only 1 turns it on in the row.
    int skillSettle = 0;
    FIELDS(id, name, action, voice, skillSettle)
};

struct RoundScoreData {
    int min = 0, max = 0, score = 0;
    FIELDS(min, max, score)
};
using DifficultyScoreData = RoundScoreData;
using ComboScoreData = RoundScoreData;

// Takes min, max and score from the base, so FIELDS_OF lists only the field that is new.
struct TimeScoreData : RoundScoreData {
    std::string answerResult;
    FIELDS_OF(RoundScoreData, answerResult)
};

struct ResultScoreData {
    int wrong = 0, timeout = 0;
    FIELDS(wrong, timeout)
};

struct SubjectSettlementData {
    std::vector<RoundScoreData> roundScore;
    std::vector<TimeScoreData> timeScore;
    std::vector<DifficultyScoreData> difficultyScore;
    std::vector<ComboScoreData> comboScore;
    ResultScoreData resultScore;
    FIELDS(roundScore, timeScore, difficultyScore, comboScore, resultScore)
};

struct DownloadConfigTable : DownloadConfigTableBase {
    // A map, unlike the lists below. ConfigTableModel takes its keys as they are, but checks the
    // ids of the lists for duplicates.
    OrderedMap<int, SpriteData> sprites;
    std::vector<EventRuleData> eventRules;
    std::vector<EffectData> effects;
    SubjectSettlementData subjectSettlementCfg;
    std::vector<SpecialEffectData> specialEffects;
    // They replace all packaged texts.
    std::vector<LanguageData> languages;
    int gameOverTimeout = 0;
    FIELDS_OF(DownloadConfigTableBase, sprites, eventRules, effects, subjectSettlementCfg, specialEffects, languages,
              gameOverTimeout)
};

} // namespace Tovrin
