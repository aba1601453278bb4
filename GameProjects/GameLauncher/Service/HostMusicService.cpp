#include "GameLauncher/Service/HostMusicService.h"

namespace GameLauncher {

void HostMusicService::OnStart() {
    try {
        RenewBridge();
    } catch (const HostError&) {
        // Without a voice room nobody pauses anything.
    }
}

void HostMusicService::OnDestroy() {
    if (_bridge) _bridge->Dispose();
    _isPlaying.Dispose();
}

Held<TRTCBridge> HostMusicService::RenewBridge() {
    if (_bridge) _bridge->Dispose();
    _bridge = TRTCBridge::Create();
    // The host may keep the listener for ever.
    *_bridge->OnPlayingBgm = [weak = Weak()](bool isPlaying) {
        if (auto self = weak.lock()) self->_isPlaying.Set(isPlaying);
    };
    return _bridge;
}

} // namespace GameLauncher
