/*
 * Looks up configuration rows by id and turns a missing one into an Error, so callers use the
 * result without a null test.
 */
#include "Tovrin/Scripts/FightContext/Model/DataView/TableRows.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include "engine/core/Format.h"

namespace Tovrin {

namespace {
// The kind serves only the message: an unknown sprite 7 gives "The configuration has no sprite 7".
template <class Row> Held<const Row> RequireRow(const ConfigTableModel::Rows<Row>& rows, const char* kind, int id) {
    if (auto row = rows.ValueOr(id)) return row;
    throw Error(Format("The configuration has no {} {}", kind, id));
}
} // namespace

Held<const ElfSpriteTable> SpriteRow(int spriteId) {
    return RequireRow(Game::Model<ConfigTableModel>()->ElfSpriteTables(), "sprite", spriteId);
}

Held<const SkillEventRuleTable> RuleRow(int ruleId) {
    return RequireRow(Game::Model<ConfigTableModel>()->SkillEventRuleTables(), "rule", ruleId);
}

// Shares its row type with RuleRow but reads another table, so the two kinds of id must not be
// mixed.
Held<const SkillEventRuleTable> SkillRow(int skillId) {
    return RequireRow(Game::Model<ConfigTableModel>()->SkillIdDataTables(), "skill", skillId);
}

// Keeps the order and repeats of the ids. One missing id fails the whole call.
std::vector<Held<const SpecialEffectsTable>> EffectRows(const std::vector<int>& effectIds) {
    std::vector<Held<const SpecialEffectsTable>> rows;
    for (int id : effectIds)
        rows.push_back(RequireRow(Game::Model<ConfigTableModel>()->SpecialEffectsTable(), "special effect", id));
    return rows;
}

} // namespace Tovrin
