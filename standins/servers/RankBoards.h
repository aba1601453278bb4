#pragma once
#include "standins/servers/People.h"

namespace StandIns {

struct RankBoard {
    int length = 0;
    // Where the logged-in user stands: from 1, and perhaps below the board's end; 0 for one who has not played.
    int ownPlace = 0;
};

// Answers GET /v2/api/game/rank, with the same four boards for every game.
class RankBoards {
public:
    RankBoards(GameServer& server, const People& people, const UserRecord& user);

    RankBoard worldWeek{50, 12}, worldTotal{10000, 2718}, friendWeek{5, 2}, friendTotal{14, 6};
};

} // namespace StandIns
