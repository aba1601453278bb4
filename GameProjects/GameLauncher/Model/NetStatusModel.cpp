/*
 * Tracks for each registered channel whether it is connected and since when, and sums the channels
 * up into one flag and one longest duration. SetStatus records a change and its time, while
 * Refresh turns times into whole seconds and recomputes the sums. Refresh runs from a channel's
 * ticker or from a repeated SetStatus, so a channel without a ticker keeps its old seconds until
 * one of its own refreshes.
 */
#include "GameLauncher/Model/NetStatusModel.h"
#include "engine/tasks/Frame.h"
#include "engine/tasks/Timer.h"
#include "foundation/Log.h"

namespace GameLauncher {
namespace {
constexpr double RefreshSeconds = 0.5;
}

void NetStatusModel::Register(EType type, bool isAutoUpdateTime) {
    if (_channels.contains(type)) return Log::Warning(this, "Register type:", type, "is Registered!");
    _channels[type].isAutoUpdateTime = isAutoUpdateTime;
}

void NetStatusModel::SetStatus(EType type, bool isConnect) {
    auto* channel = GetNetStatusData(type);
    if (!channel) return;
    // The start time is checked too, because the flag begins as true: a first SetStatus with true
    // must still count as a change and start the ticker.
    if (channel->statusStartTime && channel->isConnect.Value() == isConnect) return Refresh(*channel);

    // The flag comes last: its subscribers may set the state again, or end the game.
    channel->statusStartTime = frame.RealTime();
    // Each change replaces the ticker, so the next refresh comes half a second after it. The
    // captured pointer stays good because a std::map does not move its entries when others are
    // added.
    if (channel->isAutoUpdateTime)
        channel->ticker = Timer::Every(RefreshSeconds, [this, channel] { Self()->Refresh(*channel); }, Clock::Real);
    channel->isConnect.Set(isConnect);
}

void NetStatusModel::ResetTime() {
    _disconnectDuration.Set(0);
    for (auto& [type, channel] : _channels) {
        // The flags stay as they are; a channel that is gone remains gone and counts from zero
        // again.
        channel.statusStartTime = frame.RealTime();
        channel.disconnectDuration.Set(0);
    }
}

const Property<bool>* NetStatusModel::GetIsConnectProperty(EType type) {
    auto* channel = GetNetStatusData(type);
    return channel ? &channel->isConnect : nullptr;
}

const Property<int>* NetStatusModel::GetDisconnectDurationProperty(EType type) {
    auto* channel = GetNetStatusData(type);
    return channel ? &channel->disconnectDuration : nullptr;
}

void NetStatusModel::OnDestroy() {
    for (auto& [type, channel] : _channels) channel.ticker.Dispose();
}

NetStatusModel::NetStatusData* NetStatusModel::GetNetStatusData(EType type) {
    if (auto found = _channels.find(type); found != _channels.end()) return &found->second;
    Log::Error(this, "GetNetStatusData type:", type, "is not Register!");
    return nullptr;
}

void NetStatusModel::Refresh(NetStatusData& channel) {
    // The start time is set on both ways into here. The cast drops the fraction, so 3.7 seconds
    // count as 3.
    channel.disconnectDuration.Set(channel.isConnect.Value() ? 0 : int(frame.RealTime() - *channel.statusStartTime));

    bool allConnected = true;
    int longest = 0;
    for (auto& [type, other] : _channels) {
        // The other channels contribute the seconds of their own last refresh, not a newly
        // computed value.
        if (other.isConnect.Value()) continue;
        allConnected = false;
        longest = std::max(longest, other.disconnectDuration.Value());
    }
    _connect.Set(allConnected);
    _disconnectDuration.Set(longest);
}

} // namespace GameLauncher
