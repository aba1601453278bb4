/*
 * Sets values from the game's models beside the server's record of the player, one pair at a time.
 * Each pair gives a line of its own or nothing, so the results can simply be joined.
 */
#include "Zorvik/Moves/RecordDifferences.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/Match/MatchModel.h"
#include "Zorvik/Scripts/GameContext/ViewElement/DailyTask/DailyTaskModel.h"
#include "Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/ZorvHomeModel.h"
#include "Zorvik/Scripts/GameContext/ViewElement/Shop/ShopModel.h"
#include "engine/core/Format.h"
#include "standins/games/zorvik/ZorvikStandIn.h"

namespace Zorvik {
namespace {

// For "camp" with 1 here and 2 there: "camp: 1, on the server 2" and a line break.
std::string Difference(const char* what, const auto& own, const auto& servers) {
    return own == servers ? "" : Format("{}: {}, on the server {}\n", what, own, servers);
}

std::string OwnRoom() {
    // While a level is being selected the room counts as none, whatever MatchId holds. The empty
    // text then equals that of a player without a team.
    bool isInRoom = Game::Model<SelectGameModel>()->Status() != ESelectGameStatus::SelectLevel;
    return isInRoom ? Game::Model<MatchModel>()->MatchId() : "";
}

} // namespace

std::string RecordDifferences(StandIns::World& world) {
    auto& server = world.games.Get<StandIns::ZorvikStandIn>();
    auto& user = server.backstage.User();
    auto* team = server.teams.Current();
    auto& home = Game::Model<ZorvHomeModel>()->UserInfoData();
    auto cat = user.WornOn(StandIns::CatBand::CardKind::none, server.backstage.Data());
    // Whichever of the two screens was open last.
    int64_t tasksFish = Game::Model<DailyTaskModel>()->DriedFish();
    int64_t shopsFish = Game::Model<ShopModel>()->DriedFish().Value();
    // Zero from both counts as not known, and the fish is then not compared.
    bool isFishKnown = tasksFish || shopsFish;
    return Difference("room", OwnRoom(), team ? team->matchId : "") + Difference("camp", home.factionId, user.camp) +
           Difference("cat", home.catId, cat) +
           (shopsFish == user.fish || !isFishKnown ? "" : Difference("fish", tasksFish, user.fish));
}

} // namespace Zorvik
