/*
 * Converts downloaded records into the rows that the game reads, and looks up their texts. A row
 * keeps language keys rather than texts: ConvertToTable writes the numeric ids as strings, and the
 * text methods look them up at each call. Target and event names become enum members during the
 * conversion, whereas the action of a special effect stays a string until it is asked for.
 */
#include "Tovrin/Scripts/GameContext/Config/ConfigRows.h"
#include "Tovrin/Scripts/GameContext/Config/DownloadConfigTable.h"
#include "engine/core/Format.h"
#include "foundation/Lang/Languages.h"
#include "foundation/Log.h"

namespace Tovrin {

std::string ElfSpriteTable::Name() const { return Languages::Get(NameLanguageKey); }

std::string ElfSpriteTable::Info() const { return Languages::Get(InfoLanguageKey); }

ElfSpriteTable ElfSpriteTable::ConvertToTable(const SpriteData& data) {
    // The two checks differ in weight. Three texts are logged and still give a row from the first
    // two; a single text is logged and then stops the conversion, because the second index below
    // would not exist.
    if (data.multiLang.size() != 2) Log::Error("ElfSpriteTable multiLang ConvertToTable Error!");
    if (data.multiLang.size() < 2) throw Error(Format("Sprite {} lacks its texts", data.spriteId));
    return {.Id = data.spriteId,
            .Code = data.spriteCode,
            .SkillIds = data.skills,
            .NameLanguageKey = std::to_string(data.multiLang[0]),
            .InfoLanguageKey = std::to_string(data.multiLang[1]),
            .VoicePickRes = data.voicePickRes,
            .VoiceVictoryRes = data.voiceVictoryRes,
            .VoiceDefeatRes = data.voiceDefeatRes};
}

std::string SkillEventRuleTable::Name() const { return Languages::Get(NameLanguageKey); }

std::string SkillEventRuleTable::Desc() const {
    // A Probability of 30 reaches the text as 30% inside a colour tag, so the label that shows it
    // must understand rich text.
    return Languages::Instance()->Evalute(DescLanguageKey, Format("<color=#FFCE6F>{}%</color>", Probability));
}

std::string SkillEventRuleTable::BriefDesc() const { return Languages::Get(BriefDescLanguageKey); }

SkillEventRuleTable SkillEventRuleTable::ConvertToTable(const EventRuleData& data) {
    auto& texts = data.multiLang;
    // Too few texts are only logged here, unlike for a sprite: the rule still works without them,
    // and its row is kept.
    if (texts.size() < 2)
        Log::Error(
            Format("SkillEventRuleTable MultiLang is Error. For Id:{} Exception:{} texts", data.ruleId, texts.size()));
    // Gives an empty key past the end. With one text, key(0) is its id and key(1) is empty.
    auto key = [&](size_t index) { return index < texts.size() ? std::to_string(texts[index]) : ""; };
    // The brief description is taken only from exactly three texts; with two or four its key stays
    // empty. `isShow` is true for 1 alone.
    return {.RuleId = data.ruleId,
            .Id = data.skillId,
            .Icon = data.icon,
            .Target = EnumNamed<EnumSkillTargetType>(data.target),
            .EventType = EnumNamed<EnumGameEventType>(data.event),
            .Probability = data.probability,
            .EffectRes = data.effectRes,
            .EffectSuccessRes = data.effectSuccessRes,
            .EffectFailureRes = data.effectFailureRes,
            .EffectContent = data.effectIds,
            .IsShow = data.isShow == 1,
            .NameLanguageKey = key(0),
            .DescLanguageKey = key(1),
            .BriefDescLanguageKey = texts.size() == 3 ? key(2) : "",
            .EffectHiddenRes = data.effectHiddenRes};
}

SkillEffectTable SkillEffectTable::ConvertToTable(const EffectData& data) {
    // Filled by position, so the order must follow the members of SkillEffectTable.
    return {data.effectId, data.effectType, EnumNamed<EnumSkillTargetType>(data.target)};
}

// Resolved at the call, so an unknown action does not stop the configuration from loading but
// raises here, when the effect is used.
EElfAnimationType SpecialEffectsTable::GetEElfAnimationType() const { return EnumNamed<EElfAnimationType>(Action); }

SpecialEffectsTable SpecialEffectsTable::ConvertToTable(const SpecialEffectData& data) {
    // Also by position. The name and the action are both strings, so the compiler would not notice
    // if they were swapped.
    return {data.id, data.name, data.action, data.voice, data.skillSettle == 1};
}

} // namespace Tovrin
