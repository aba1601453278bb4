#pragma once
#include "engine/core/Json.h"
#include "standins/WorldSettings.h"
#include "standins/games/zorvik/rules/Items.h"
#include "standins/servers/Rooms.h"

// What the lobby and the fight tell each other.
namespace StandIns::CatBand {

struct Player {
    UserRecord user;
    Outfits outfits;
    bool microphoneOn = false;
};

// A fight that was put aside.
struct Save {
    std::string playId, levelId;
    int64_t partnerId = 0;
    // By the calendar.
    int64_t time = 0;
    int64_t totalDamage = 0;
    // The fight's own, as JSON.
    std::string checkpoint;
    FIELDS(playId, levelId, partnerId, time, totalDamage, checkpoint)
};

// Two players who have both entered their fight's room.
struct Pairing {
    // Its id is never used again.
    Room room;
    std::string trtcRoomId, levelId;
    // As requests name it.
    std::string language;
    Player user, partner;
    // The team's host is. A save has its own order.
    bool userIsFirst = true;
    // The one that is loaded. It has left the user's record.
    std::optional<Save> save;
};

struct FightResult {
    enum class Ending { Normal, PartnerRanAway, UserRanAway, Saved };

    Ending ending = Ending::Normal;
    bool won = false;
    // Of a challenge level that was won.
    int score = 0;
    std::string grade;
    // The team's.
    int64_t damage = 0;
    // The user's own.
    int songsPassed = 0, rightAnswers = 0;
    // For a saved one. The lobby makes the Save of them.
    std::string playId, checkpoint;
};

} // namespace StandIns::CatBand
