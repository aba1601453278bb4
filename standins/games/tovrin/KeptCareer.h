#pragma once
#include "standins/World.h"
#include "standins/games/tovrin/rules/Career.h"

namespace StandIns::SongQuiz {

// Named as on the wire.
ENUM(SeasonStatus, running, end, disabled)

// The user's career on the disk. Whenever it is read or changed, it has first caught up with the calendar.
class KeptCareer {
public:
    explicit KeptCareer(World& world) : _calendar(world.calendar), _kept("Tovrin", world.settings.user) {}

    template <class F> auto Change(F change) {
        return _kept.Change([&](Career& career) {
            // A duel ends with the program, and then costs nothing.
            if (!std::exchange(_opened, true)) career.ReturnStake();
            career.CatchUp(_calendar.Now(), _calendar.Today());
            return change(career);
        });
    }

    const Career& operator*() {
        Change([](Career&) {});
        return *_kept;
    }
    const Career* operator->() { return &**this; }

    // A room's id is never used again, so their count stays.
    void Forget() { _kept.Replace({.rooms = _kept->rooms}); }

    // Seasons follow each other without a gap, unless a situation says otherwise.
    SeasonStatus status = SeasonStatus::running;

private:
    const Calendar& _calendar;
    Kept<Career> _kept;
    bool _opened = false;
};

} // namespace StandIns::SongQuiz
