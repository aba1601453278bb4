#pragma once
#include "GameLauncher/Model/NetStatusModel.h"
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/tasks/Cancellation.h"

namespace Zorvik {

// Watches a fight's connections. While one is lost the player is told, and in the end the fight is given up. The others
// may hear the player until then, or until the watch ends.
class FightConnection : public Shared {
public:
    explicit FightConnection(Held<BaseContext> game);
    // For the screen with the microphone's key.
    void OpenMicrophone();
    // Ends the watch, and reports what it has seen.
    void UnregisterNetListener();

    // Stops the fight for good, tells the player that the connection is lost, and then goes home.
    Task<> GiveUpReconnecting();
    bool IsReconnecting() const { return _reconnectMsgBox.has_value(); }
    bool IsReconnectTimeout() const { return _isReconnectTimeout; }

private:
    struct RecordNetConnnet {
        std::string time;
        ENetChannel type{};
        bool connnect = false;
        FIELDS(time, type, connnect)
    };

    void OnConnectionChanged(ENetChannel channel, bool isConnected);
    void OnDisconnectedFor(int seconds);
    void CancelReconnectMsgBox();
    void ReportConnections();

    Held<BaseContext> _game;
    Subscriptions _netListener;
    Subscription _microphone;
    std::vector<RecordNetConnnet> _recordNetConnnets;
    // While the box is open.
    std::optional<CancellationSource> _reconnectMsgBox;
    // In seconds; negative for no limit.
    float _maxDisconnectDuration = -1;
    bool _isReconnectTimeout = false;
};

} // namespace Zorvik
