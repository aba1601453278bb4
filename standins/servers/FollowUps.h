#pragma once
#include "engine/core/Subscription.h"
#include "standins/StandInsModule.h"
#include <map>
#include <string>

namespace StandIns {

// What a server does a while after a reply, such as sending a message that must not overtake it.
class FollowUps {
public:
    static constexpr auto RequestIdHeader = "x-request-id";

    // Inside a request's handler, the seconds count from when the host has the reply, or has given up on it. Elsewhere,
    // and for a request past the host, they count from now. They are the frame's real time. Detach the subscription
    // unless the action may have to be called off.
    Subscription AfterReply(double seconds, std::function<void()> action);
    // Then nothing waits for a reply, and what follows it soon comes before it.
    bool overtake = false;

    // For the server, while its handler runs, and for the host.
    Subscription Answering(std::string requestId);
    void OnReplyArrived(const std::string& requestId);

private:
    struct FollowUp {
        std::string requestId;
        double seconds;
        std::function<void()> action;
        Subscription timer;
    };

    void StartTimer(int id);

    std::string _answering;
    std::map<int, FollowUp> _waiting;
    int _lastId = 0;
};

} // namespace StandIns
