#pragma once
#include "GameLauncher/LauncherModule.h"
#include "engine/core/Property.h"
#include "framework/mvs/ContextItem.h"
#include "kit/bridge/voice/TRTCBridge.h"

namespace GameLauncher {

using Kesto::Kit::TRTCBridge::TRTCBridge;

// Whether the host lets background music play. It may pause and resume it at any moment, whichever game runs, or none.
//
// The host tells the one listener that its voice room has. So this holds the bridge to that: a game's while it runs,
// and between games one that only listens.
class HostMusicService : public BaseService {
public:
    // False from the host's pause until it resumes it.
    const Property<bool>& IsPlaying() const { return _isPlaying; }

    // A new bridge in place of the present one, which is disposed. Raises HostError when the host has no voice room.
    Held<TRTCBridge> RenewBridge();

protected:
    void OnStart() override;
    void OnDestroy() override;

private:
    Held<TRTCBridge> _bridge;
    Property<bool> _isPlaying{true};
};

} // namespace GameLauncher
