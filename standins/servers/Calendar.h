#pragma once
#include "engine/core/Event.h"
#include "standins/Kept.h"

namespace StandIns {

class GameServer;

// The date for all games' rules. It may run ahead of the server's clock, and keeps its lead between starts. Times are
// milliseconds since 1970. Days begin at the device's midnight, weeks on Monday.
class Calendar {
public:
    static constexpr int64_t DayMs = 24 * 60 * 60 * 1000;

    Calendar(const GameServer& server, const UserRecord& user) : _server(server), _kept("Calendar", user) {}

    int64_t Now() const;
    // Days and weeks count up from 1970.
    int Today() const { return DayOf(Now()); }
    int ThisWeek() const { return (Today() + 3) / 7; }
    static int DayOf(int64_t time);
    static int64_t StartOf(int day);
    // What the clock shows at that time of the calendar: a game is told only such times.
    int64_t ToClock(int64_t time) const { return time - _kept->lead; }

    // To the Nth midnight from now. Raises an Error unless that is 1 to 3650.
    void JumpDays(int days);
    Event<> jumped;

private:
    struct Record {
        int64_t lead = 0;
        FIELDS(lead)
    };

    const GameServer& _server;
    Kept<Record> _kept;
};

} // namespace StandIns
