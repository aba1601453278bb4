#pragma once
#include "Tovrin/Scripts/FightContext/Define/SongQuizViewDefines.h"
#include "Tovrin/Scripts/GameContext/Config/EElfAnimationType.h"
#include <string>
#include <vector>

namespace Tovrin {

struct SpriteData;
struct EventRuleData;
struct EffectData;
struct SpecialEffectData;

// The rows of ConfigTableModel. Their texts are in the current language. ConvertToTable raises an Error for a name that
// is no member of its enum.

struct ElfSpriteTable {
    int Id = 0;
    // Begins the names of its assets: "TKL".
    std::string Code;
    std::vector<int> SkillIds;
    std::string NameLanguageKey, InfoLanguageKey;
    // Names for PlaySound.
    std::string VoicePickRes, VoiceVictoryRes, VoiceDefeatRes;

    std::string Name() const;
    std::string Info() const;
    // Also raises for fewer than two texts.
    static ElfSpriteTable ConvertToTable(const SpriteData& data);
};

// A sprite's row for the scores of its rounds. The game builds no table of them.
struct SubjectSettlementTable : ElfSpriteTable {
    struct RoundScore {};
    struct TimeScore {};
    struct DifficultyScore {};
};

struct SkillEventRuleTable {
    int RuleId = 0;
    // The skill's, which may have several rules.
    int Id = 0;
    std::string Icon;
    EnumSkillTargetType Target{};
    EnumGameEventType EventType{};
    // In percent.
    int Probability = 0;
    std::string EffectRes;
    // Ids of SpecialEffectsTable.
    std::vector<int> EffectSuccessRes, EffectFailureRes;
    // Ids of SkillEffectTable.
    std::vector<int> EffectContent;
    bool IsShow = false;
    std::string NameLanguageKey, DescLanguageKey, BriefDescLanguageKey;
    // The name of an EnumEffectHiddenResType, or empty.
    std::string EffectHiddenRes;

    std::string Name() const;
    // With the probability filled in, in light gold: for a dark ground.
    std::string Desc() const;
    std::string BriefDesc() const;
    static SkillEventRuleTable ConvertToTable(const EventRuleData& data);
};

struct SkillEffectTable {
    int Id = 0, SkillType = 0;
    EnumSkillTargetType TargetRole{};

    static SkillEffectTable ConvertToTable(const EffectData& data);
};

// What a sprite does when its skill succeeds or fails.
struct SpecialEffectsTable {
    int Id = 0;
    std::string Name, Action;
    std::vector<std::string> Voice;
    bool IsShowSkillSettle = false;

    // Raises an Error when `Action` names none.
    EElfAnimationType GetEElfAnimationType() const;
    static SpecialEffectsTable ConvertToTable(const SpecialEffectData& data);
};

} // namespace Tovrin
