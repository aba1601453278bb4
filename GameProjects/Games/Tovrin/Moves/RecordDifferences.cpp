/*
 * Compares the game's models with the simulated server's record of the same player and joins a
 * line for each value that differs. Nothing is changed on either side.
 */
#include "Tovrin/Moves/RecordDifferences.h"
#include "Tovrin/Scripts/FightContext/FightManager.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include "Tovrin/Scripts/GameContext/Model/UserGameModel.h"
#include "engine/core/Format.h"
#include "standins/games/tovrin/TovrinStandIn.h"

namespace Tovrin {
namespace {

// With "rank", 3 and 4 this gives "rank: 3, on the server 4" and a line break. Equal values give
// an empty string, so the sum stays empty when all agree.
std::string Difference(const char* what, int own, int servers) {
    return own == servers ? "" : Format("{}: {}, on the server {}\n", what, own, servers);
}

} // namespace

std::string RecordDifferences(StandIns::World& world) {
    auto& server = world.games.Get<StandIns::TovrinStandIn>();
    auto& user = server.User();
    // The level, stars and progress compared below are derived from the points.
    auto servers = StandIns::SongQuiz::Standing::Of(user.season.points);
    auto home = Game::Model<UserGameModel>();
    auto& own = home->SeasonInfo().userSeasonLevel;
    auto battle = FightManager::Instance();
    // Either side may stay with a duel that is over.
    bool isPlaying = battle && battle->IsGaming() && !battle->IsGameOver();
    // Null counts as no duel; the two bools are compared as 0 or 1.
    auto* duel = server.CurrentDuel();
    return Difference("rank", own.levelId, servers.levelId) + Difference("stars", own.stars, servers.stars) +
           Difference("way to the next star", own.currentProgressValue, servers.currentProgressValue) +
           Difference("duels", home->PlayNum(), user.playNum) +
           Difference("in a duel", isPlaying, duel && duel->IsUnderWay());
}

} // namespace Tovrin
