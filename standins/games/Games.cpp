#include "standins/games/Games.h"
#include "standins/games/GameStandIn.h"
#include "standins/games/quillmarsh/QuillmarshStandIn.h"
#include "standins/games/tovrin/TovrinStandIn.h"
#include "standins/games/voskar/VoskarStandIn.h"
#include "standins/games/zorvik/ZorvikStandIn.h"

namespace StandIns {

Games::Games(World& world) : _world(world) {
    Add<QuillmarshStandIn>();
    Add<TovrinStandIn>();
    Add<VoskarStandIn>();
    Add<ZorvikStandIn>();
}

Games::~Games() = default;

GameStandIn* Games::Find(std::string_view name) const {
    for (auto& game : _all)
        if (game->Name() == name) return game.get();
    return nullptr;
}

} // namespace StandIns
