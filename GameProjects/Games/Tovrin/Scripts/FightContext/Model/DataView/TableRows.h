#pragma once
#include "Tovrin/Scripts/GameContext/Config/ConfigTableModel.h"

namespace Tovrin {

// The configuration's rows that a message names. All raise an Error for an id that it lacks.
Held<const ElfSpriteTable> SpriteRow(int spriteId);
Held<const SkillEventRuleTable> RuleRow(int ruleId);
Held<const SkillEventRuleTable> SkillRow(int skillId);
std::vector<Held<const SpecialEffectsTable>> EffectRows(const std::vector<int>& effectIds);

} // namespace Tovrin
