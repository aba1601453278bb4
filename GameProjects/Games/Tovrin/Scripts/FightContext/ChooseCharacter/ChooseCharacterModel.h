#pragma once
#include "Tovrin/Scripts/FightContext/DataStruct/MatchMessages.h"
#include "Tovrin/Scripts/GameContext/Config/ConfigRows.h"
#include "framework/mvs/ContextItem.h"

namespace Tovrin {

// The sprite pick of a battle: FightManager::SongFightContext()->GetModel<ChooseCharacterModel>().
class ChooseCharacterModel : public BaseModel {
public:
    using Sprites = std::vector<Held<const ElfSpriteTable>>;

    const IM_SELECTSPRITE& SelectSpriteData() const { return _selectSpriteData; }
    void SetSelectElfData(IM_SELECTSPRITE message) { _selectSpriteData = std::move(message); }

    // The user's choice, as the server has it; 0 before the first.
    int SelectedSpriteId() const { return _selectedSpriteId; }
    void SetSelectedSpriteId(int spriteId) { _selectedSpriteId = spriteId; }

    // The ids that the user may pick; none when the user is not among the players.
    std::optional<std::vector<int>> GetPlayerElf() const;
    // Their rows in that order. An unknown id is logged and left out.
    Sprites GetCharactersByCodes(const std::vector<int>& ids) const;
    // 0, and logged, for an unknown code.
    int GetElfIdByCode(const std::string& code) const;
    // Any three of the configuration, or all that it has.
    Sprites GetRandomThreeElfs() const;

private:
    IM_SELECTSPRITE _selectSpriteData;
    int _selectedSpriteId = 0;
};

} // namespace Tovrin
