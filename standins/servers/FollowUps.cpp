#include "standins/servers/FollowUps.h"
#include "engine/tasks/Timer.h"

namespace StandIns {

Subscription FollowUps::AfterReply(double seconds, std::function<void()> action) {
    int id = ++_lastId;
    bool waits = !_answering.empty() && !overtake;
    _waiting[id] = {waits ? _answering : "", waits || _answering.empty() ? seconds : 0, std::move(action)};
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
    followUp.timer =
        Timer::After(followUp.seconds, [this, id] { _waiting.extract(id).mapped().action(); }, Clock::Real);
}

} // namespace StandIns
