/*
 * Holds back actions until the reply they follow has arrived, then runs each on a timer.
 * Destroying the subscription erases the entry, and its timer with it.
 */
#include "standins/servers/FollowUps.h"
#include "engine/tasks/Timer.h"

namespace StandIns {
namespace {

// In seconds. What takes longer, such as a search that finds nobody, overtakes no reply.
constexpr double Soon = 1;

} // namespace

Subscription FollowUps::AfterReply(double seconds, std::function<void()> action) {
    int id = ++_lastId;
    bool waits = !_answering.empty() && !overtake;
    // With overtake, a delay of 1 second or less becomes 0, but one of 5 stays 5.
    if (overtake && !_answering.empty() && seconds <= Soon) seconds = 0;
    _waiting[id] = {waits ? _answering : "", seconds, std::move(action)};
    if (!waits) StartTimer(id);
    return Subscription([this, id] { _waiting.erase(id); });
}

Subscription FollowUps::Answering(std::string requestId) {
    _answering = std::move(requestId);
    return Subscription([this] { _answering.clear(); });
}

void FollowUps::OnReplyArrived(const std::string& requestId) {
    for (auto& [id, followUp] : _waiting)
        if (followUp.requestId == requestId) StartTimer(id);
}

void FollowUps::StartTimer(int id) {
    auto& followUp = _waiting.at(id);
    // The entry leaves the map before its action runs, so the action may add follow-ups or drop
    // its own subscription.
    followUp.timer =
        Timer::After(followUp.seconds, [this, id] { _waiting.extract(id).mapped().action(); }, Clock::Real);
}

} // namespace StandIns
