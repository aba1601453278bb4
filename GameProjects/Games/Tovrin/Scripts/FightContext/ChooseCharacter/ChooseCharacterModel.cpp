/*
 * Keeps the server's message about the sprite pick and turns ids and codes into rows of the
 * configuration's sprite table. The table is fetched from ConfigTableModel on each call, and a
 * missing model shows as an empty table, so the methods need no null check.
 */
#include "Tovrin/Scripts/FightContext/ChooseCharacter/ChooseCharacterModel.h"
#include "Tovrin/Scripts/GameContext/Config/ConfigTableModel.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include "engine/io/Random.h"
#include "foundation/Log.h"

namespace Tovrin {

namespace {
ConfigTableModel::Rows<ElfSpriteTable> ElfSpriteTables() {
    auto config = Game::Model<ConfigTableModel>();
    return config ? config->ElfSpriteTables() : ConfigTableModel::Rows<ElfSpriteTable>();
}
} // namespace

std::optional<std::vector<int>> ChooseCharacterModel::GetPlayerElf() const {
    for (auto& player : _selectSpriteData.players)
        if (player.userId == Game::UserId()) return player.availableSpriteIds;
    // No value differs from an empty list, which means that the user is a player with nothing to
    // pick from.
    return {};
}

ChooseCharacterModel::Sprites ChooseCharacterModel::GetCharactersByCodes(const std::vector<int>& ids) const {
    auto table = ElfSpriteTables();
    // Logs a missing table once instead of once for each id. Asking for no ids is no error, even
    // without a table.
    if (table.empty() && !ids.empty()) {
        Log::Error(this, "GetCharactersByCodes ElfSpriteTables is null or empty!");
        return {};
    }
    Sprites sprites;
    for (int id : ids) {
        if (auto sprite = table.ValueOr(id))
            sprites.push_back(sprite);
        else
            Log::Error(this, "GetCharactersByCodes not find elf id:", id);
    }
    return sprites;
}

int ChooseCharacterModel::GetElfIdByCode(const std::string& code) const {
    auto table = ElfSpriteTables();
    // Rows are found by id, so a code needs a walk through all of them.
    for (auto& [key, sprite] : table)
        if (sprite->Code == code) return sprite->Id;
    if (table.empty())
        Log::Error(this, "GetElfIdByCode ElfSpriteTables is null or empty!");
    else
        Log::Error(this, "GetElfIdByCode elfcode:", code, " not find!");
    return 0;
}

ChooseCharacterModel::Sprites ChooseCharacterModel::GetRandomThreeElfs() const {
    auto sprites = ElfSpriteTables().Values();
    // Shuffling all rows before the cut gives three different sprites. With only two rows, both
    // are returned.
    Random::Common().Shuffle(sprites);
    if (sprites.size() > 3) sprites.resize(3);
    return sprites;
}

} // namespace Tovrin
