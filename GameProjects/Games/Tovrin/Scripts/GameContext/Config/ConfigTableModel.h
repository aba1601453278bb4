#pragma once
#include "Tovrin/Scripts/GameContext/Config/ConfigRows.h"
#include "engine/core/OrderedMap.h"
#include "framework/mvs/ContextItem.h"

namespace Tovrin {

struct DownloadConfigTable;

// The sprites and skills of the downloaded configuration, in its order; filled before the home screen opens.
// ValueOr(id) gives a row or empty. A row stays good for whoever holds it when a new configuration comes.
class ConfigTableModel : public BaseModel {
public:
    template <class Row> using Rows = OrderedMap<int, Held<const Row>>;

    const Rows<ElfSpriteTable>& ElfSpriteTables() const { return _sprites; }
    // By rule id.
    const Rows<SkillEventRuleTable>& SkillEventRuleTables() const { return _rules; }
    // The first rule of each skill, by skill id.
    const Rows<SkillEventRuleTable>& SkillIdDataTables() const { return _skills; }
    const Rows<SkillEffectTable>& SkillEffectTables() const { return _effects; }
    const Rows<Tovrin::SpecialEffectsTable>& SpecialEffectsTable() const { return _specialEffects; }
    // Always empty: the server does the scoring.
    Rows<SubjectSettlementTable> SubjectSettlementTables() const { return {}; }
    // The seconds that the board waits for the game's end after the last answer, before it asks the server.
    int GameOverTimeout() const { return _gameOverTimeout; }

    // Its first rule. Empty, and logged, when there is none.
    Held<const SkillEventRuleTable> GetSkillById(int skillId) const;
    // Raises an Error for a row that cannot be converted and for an id that comes twice; nothing changes then.
    void LoadAllTables(const DownloadConfigTable& config);

private:
    Rows<ElfSpriteTable> _sprites;
    Rows<SkillEventRuleTable> _rules, _skills;
    Rows<SkillEffectTable> _effects;
    Rows<Tovrin::SpecialEffectsTable> _specialEffects;
    int _gameOverTimeout = 0;
};

} // namespace Tovrin
