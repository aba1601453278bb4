/*
 * Builds a whole leaderboard for each request. The range and the period choose one of four boards,
 * whose length and own place are read at that moment, so changes show in the next reply. The
 * holders are numbered people, with the user put in at their own place.
 */
#include "standins/servers/RankBoards.h"
#include "engine/core/Format.h"
#include <algorithm>
#include <array>
#include <cmath>

namespace StandIns {
namespace {

struct Rank {
    UserRecord user;
    int64_t rankValue = 0;
    int ranking = 0;
    FIELDS(user, rankValue, ranking)
};

struct RankList {
    int64_t lastUpdateTime = 0;
    std::vector<Rank> ranks;
    Rank me;
    FIELDS(lastUpdateTime, ranks, me)
};

// What makes each board look different.
struct Cast {
    double bestScore;
    int firstPerson;
};
// In the order of the pages below: world week, world total, friend week, friend total.
constexpr Cast Casts[] = {{9862, 0}, {1284730, 7}, {5079, 21}, {89140, 18}};

int Choice(const ApiRequest& request, std::string_view name, std::initializer_list<std::string_view> choices) {
    auto found = std::ranges::find(choices, request.Text(name));
    if (found == choices.end()) throw ApiError(ApiError::BadRequest, Format("Unknown {} {}", name, request.Text(name)));
    return found - choices.begin();
}

// Steep at the top and flat further down, as real boards are.
int64_t ScoreAt(int place, double best) { return place < 1 ? 0 : std::llround(best / std::pow(place, 0.37)); }

} // namespace

RankBoards::RankBoards(GameServer& server, const People& people, const UserRecord& user) {
    server.On("GET", "/v2/api/game/rank", [&, this](const ApiRequest& request) {
        // The results of these two are dropped: the calls only refuse an unknown game or type.
        Choice(request, "game", {"Tovrin", "Voskar", "Quillmarsh", "Zorvik", "TestGame"});
        Choice(request, "type", {"complete"});
        // Friends by week is 2 * 1 + 0 = 2, the third board and the third cast.
        int page = 2 * Choice(request, "range", {"world", "friend"}) + Choice(request, "periodType", {"week", "total"});
        RankBoard board = std::array{worldWeek, worldTotal, friendWeek, friendTotal}[page];
        auto [best, firstPerson] = Casts[page];

        // The user's own rank is filled in even when the loop never reaches it. On the world's
        // week, place 1 scores 9862, place 2 7631 and place 10 4207.
        RankList list{.lastUpdateTime = server.Now(), .me = {user, ScoreAt(board.ownPlace, best), board.ownPlace}};
        for (int place = 1; place <= board.length; ++place) {
            // The user replaces the person of that place, and nobody moves down.
            auto holder = place == board.ownPlace ? user : people.Person(firstPerson + place - 1);
            list.ranks.push_back({std::move(holder), ScoreAt(place, best), place});
        }
        return list;
    });
}

} // namespace StandIns
