#pragma once
#include "standins/Agenda.h"
#include "standins/games/tovrin/rules/Rival.h"
#include "standins/games/tovrin/rules/Scoreboard.h"

namespace StandIns::SongQuiz {

// The numbers with which the server refuses a request.
enum Refusal {
    Barred = 443150,
    NoSeason = 447001,
    NoTicket = 447003,
    TooLate = 447005,
    TooEarly = 447008,
    NoSuchPlay = 110001
};

inline ApiError NoSuchDuel(const ApiRequest& request) {
    return {NoSuchPlay, request.Say("This duel is over", "这场对决已经结束")};
}

// The whole name of a message such as "ROUND_START".
inline std::string Action(const std::string& name) { return "OSTREL_TOVRIN_" + name; }

// Two players whom the matching has put into a room.
struct Meeting {
    struct Member {
        UserRecord user;
        // 2 once it has left.
        int onlineStatus = 1;
        int voiceStatus = 0;
        FIELDS(user, onlineStatus, voiceStatus)
    };

    Room room;
    // With the seed, it decides all that is drawn for this room.
    int number = 0;
    // The language of the request that asked for the match.
    std::string language;
    // By seat.
    std::array<Member, 2> members;
    Rival rival;

    int64_t IdOf(Seat seat) const { return members[seat].user.userId; }
    Random RandomFor(const World& world, const std::string& purpose) const {
        return world.settings.RandomFor("Tovrin/" + purpose, number);
    }
};

} // namespace StandIns::SongQuiz
