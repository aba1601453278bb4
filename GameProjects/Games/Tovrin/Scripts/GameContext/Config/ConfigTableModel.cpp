/*
 * Fills the model from a downloaded configuration and finds the first rule of a skill.
 * LoadAllTables converts into local tables, stores them once the last conversion has succeeded,
 * and then derives the skill table from the stored rules.
 */
#include "Tovrin/Scripts/GameContext/Config/ConfigTableModel.h"
#include "Tovrin/Scripts/GameContext/Config/DownloadConfigTable.h"
#include "engine/core/Format.h"
#include "foundation/Log.h"
#include <set>

namespace Tovrin {
namespace {

// The rows come from a server, and may be very many: no map is searched for each.
template <class Row, class Record>
ConfigTableModel::Rows<Row> ConvertAll(const std::vector<Record>& records, int Row::* key) {
    ConfigTableModel::Rows<Row> rows;
    std::set<int> ids;
    for (auto& record : records) {
        auto row = std::make_shared<const Row>(Row::ConvertToTable(record));
        int id = (*row).*key;
        // The insertion both checks and records the id. Ids 4, 7, 4 throw at the third record,
        // before the caller gets any table.
        if (!ids.insert(id).second) throw Error(Format("The configuration has the id {} twice", id));
        rows.Append(id, row);
    }
    return rows;
}

} // namespace

void ConfigTableModel::LoadAllTables(const DownloadConfigTable& config) {
    Rows<ElfSpriteTable> sprites;
    // These come keyed by id already, so they need no check for duplicates. The row is filed under
    // the key of the map, not under the record's own spriteId.
    for (auto& [id, sprite] : config.sprites)
        sprites.Append(id, std::make_shared<const ElfSpriteTable>(ElfSpriteTable::ConvertToTable(sprite)));
    auto rules = ConvertAll(config.eventRules, &SkillEventRuleTable::RuleId);
    auto specialEffects = ConvertAll(config.specialEffects, &Tovrin::SpecialEffectsTable::Id);
    // The last conversion that can throw. It may assign straight to the member, since a throw
    // leaves before the assignment; the other members change only after it.
    _effects = ConvertAll(config.effects, &SkillEffectTable::Id);
    _sprites = sprites;
    _rules = rules;
    _specialEffects = specialEffects;
    _gameOverTimeout = config.gameOverTimeout;

    // Built anew from the rules just stored. If rules 11 and 12 both belong to skill 3, rule 11
    // stands for it because it comes first. Rules with a skill id of 0 or less are left out.
    _skills = {};
    std::set<int> skills;
    for (auto& [ruleId, rule] : _rules)
        if (rule->Id > 0 && skills.insert(rule->Id).second) _skills.Append(rule->Id, rule);
}

// Searches the rules in their order and not `_skills`, so it also finds a rule whose skill id is 0
// or less.
Held<const SkillEventRuleTable> ConfigTableModel::GetSkillById(int skillId) const {
    for (auto& [ruleId, rule] : _rules)
        if (rule->Id == skillId) return rule;
    // Two messages, to tell a configuration without any rules from an id that is unknown.
    if (_rules.empty())
        Log::Error(this, "GetSkillById SkillEventRuleTables is null or empty!");
    else
        Log::Error(this, "GetSkillById id:", skillId, " not find!");
    return nullptr;
}

} // namespace Tovrin
