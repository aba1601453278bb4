/*
 * Answers the request for an endless level's rankings with two boards of pairs, the world's and
 * the friends'. The entries are made up: persons drawn by a repeatable shuffle get damages that
 * fall evenly from the top place to the last. The user's own best is then added and sorted in. For
 * a level that is not endless, or without a fight, both boards are empty.
 */
#include "standins/games/zorvik/fight/Fight.h"
#include "standins/games/zorvik/fight/FightServer.h"
#include <algorithm>

namespace StandIns::CatBand {
namespace {

constexpr int WorldsPlaces = 20, FriendsPlaces = 10;

// Place 0 gets from and the last place gets to. From 9000 to 2500 over 20 places, place 1 gets
// 9000 - 6500 / 19, which is 8658 in whole numbers.
int64_t FallingEvenly(int64_t from, int64_t to, int place, int places) {
    return from - (from - to) * place / (places - 1);
}

Json RankedPlayer(const Player& player) {
    return Json::Object{{"user", Json::From(player.user)}, {"pendantUrl", ""}, {"cat", player.outfits.catId}};
}

Json RankedPairs(const std::vector<FightServer::BoardEntry>& board) {
    Json::Array pairs;
    for (auto& entry : board) {
        Json pair = Json::Object{{"left", RankedPlayer(entry.first)}, {"right", RankedPlayer(entry.second)}};
        pairs.push_back(Json::Object{{"userPair", pair}, {"rankValue", entry.damage}});
    }
    return pairs;
}

// Different persons, who are always the same ones for a level and a purpose.
std::vector<Player> Regulars(Backstage& backstage, const std::string& purpose, const Level& level, int count) {
    constexpr int FirstRegular = 100, RegularsToChooseFrom = 400;
    std::vector<int> numbers;
    for (int number = 0; number < RegularsToChooseFrom; ++number) numbers.push_back(FirstRegular + number);
    backstage.RandomFor(purpose, level.Level_Index).Shuffle(numbers);
    // Each number from 100 to 499 occurs once, so the first ones after the shuffle are all
    // different. The count must not exceed 400, or resize would fill up with zeros.
    numbers.resize(count);
    std::vector<Player> players;
    for (int number : numbers) players.push_back(backstage.Person(People::FirstUserId + number));
    return players;
}

} // namespace

std::vector<FightServer::BoardEntry> FightServer::Board(const Level& level) {
    auto [best, least] = level.Level_Difficulty == "survival" ? std::pair(16'000, 2'000) : std::pair(9'000, 2'500);
    auto players = Regulars(_backstage, "board", level, 2 * WorldsPlaces);
    std::vector<BoardEntry> board;
    // Each place takes two neighbours from the list: place 3 gets players 6 and 7.
    for (int place = 0; place < WorldsPlaces; ++place)
        board.push_back({players[2 * place], players[2 * place + 1], FallingEvenly(best, least, place, WorldsPlaces)});
    AddUsersBest(board, level);
    // The user's entry may have made it one too long. The lowest pair then drops out, which can be
    // the user's own.
    board.resize(WorldsPlaces);
    return board;
}

std::vector<FightServer::BoardEntry> FightServer::FriendsBoard(const Level& level) {
    auto friends = _backstage.world.people.Friends();
    int count = friends.size();
    auto partners = Regulars(_backstage, "friends' board", level, count);
    std::vector<BoardEntry> board;
    // The order of the friends' list decides their damage, the first friend getting the most.
    for (int place = 0; place < count; ++place)
        board.push_back(
            {_backstage.Person(friends[place].userId), partners[place], FallingEvenly(6'000, 1'000, place, count)});
    AddUsersBest(board, level);
    return board;
}

void FightServer::AddUsersBest(std::vector<BoardEntry>& board, const Level& level) {
    auto record = _backstage.User().RecordOf(level.Level_ID);
    // A best of 0 means there is nothing to show, and a partner who can no longer be found keeps
    // the entry off the board.
    if (record.bestDamage == 0 || !_backstage.world.people.Find(record.bestPartnerId)) return;
    Player user{_backstage.world.settings.user, _backstage.User().Dressed(_backstage.Data())};
    board.push_back({user, _backstage.Person(record.bestPartnerId), record.bestDamage});
    // The user's entry was added last and the sort is stable, so it lands below others with the
    // same damage.
    std::ranges::stable_sort(board, std::greater(), &BoardEntry::damage);
}

Json FightServer::Boards(const ApiRequest& request) {
    auto* fight = FightNamedBy(request);
    std::vector<BoardEntry> worlds, friends;
    if (fight && fight->Rules().level.IsEndless()) {
        worlds = Board(fight->Rules().level);
        friends = FriendsBoard(fight->Rules().level);
    }
    return Json::Object{{"friendMaxRankItemNum", FriendsPlaces},
                        {"playerMaxRankItemNum", WorldsPlaces},
                        {"friends", RankedPairs(friends)},
                        {"player", RankedPairs(worlds)}};
}

} // namespace StandIns::CatBand
