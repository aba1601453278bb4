#pragma once
#include "standins/World.h"

namespace StandIns {

// What is to happen later, unless it is called off. Inside a request's handler the seconds count from the reply, so
// that no message overtakes it.
class Agenda {
public:
    explicit Agenda(World& world) : _followUps(world.server.followUps) {}

    void After(double seconds, std::function<void()> action) {
        _waiting += _followUps.AfterReply(seconds, std::move(action));
    }
    void Clear() { _waiting.Dispose(); }

private:
    FollowUps& _followUps;
    Subscriptions _waiting;
};

} // namespace StandIns
