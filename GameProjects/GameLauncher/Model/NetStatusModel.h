#pragma once
#include "GameLauncher/LauncherModule.h"
#include "engine/core/Enum.h"
#include "engine/core/Property.h"
#include "framework/mvs/ContextItem.h"
#include <map>

namespace GameLauncher {

ENUM(ENetChannel, Http, IM, TRTC)

// Which of a game's channels are connected, and for how many whole seconds the others have been gone. The game adds it
// to its context and registers its channels; using any other is logged as an error.
class NetStatusModel : public BaseModel {
public:
    using EType = ENetChannel;

    // With `isAutoUpdateTime` the channel is refreshed twice a second from its first SetStatus on.
    void Register(EType type, bool isAutoUpdateTime);
    // A change reaches the channel's flag at once. Its seconds and the values for all channels follow with the next
    // refresh; repeating the state is one.
    void SetStatus(EType type, bool isConnect);
    // Counts all seconds from now.
    void ResetTime();

    // Null for a channel that is not registered.
    const Property<bool>* GetIsConnectProperty(EType type);
    const Property<int>* GetDisconnectDurationProperty(EType type);
    // Whether all channels are connected, and the longest time that one has been gone.
    const Property<bool>& Connect() const { return _connect; }
    const Property<int>& DisconnectDuration() const { return _disconnectDuration; }

protected:
    void OnDestroy() override;

private:
    struct NetStatusData {
        // In real time; none until the state has been set.
        std::optional<double> statusStartTime;
        bool isAutoUpdateTime = false;
        Subscription ticker;
        Property<bool> isConnect{true};
        Property<int> disconnectDuration;
    };

    NetStatusData* GetNetStatusData(EType type);
    void Refresh(NetStatusData& channel);

    Property<bool> _connect{true};
    Property<int> _disconnectDuration;
    std::map<EType, NetStatusData> _channels;
};

} // namespace GameLauncher
