#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "framework/mvs/ContextItem.h"
#include <set>

namespace GameLauncher {
class TRTCControlService;
}

namespace Zorvik {

// The game's music, and the tick that its timers share. It mutes what the player has switched off, and everything
// while the app is in the background. Single sounds are in Sounds.h.
class GameAudioService : public BaseService {
public:
    // In a loop, in place of the music that plays.
    void PlayBgm(const std::string& audioName);
    void PauseBgm();
    void ResumeBgm();

    // Ticks now, and every second while time is left. While it runs, a further call only adds its owner.
    void PlayCountdownSound(float seconds, const void* owner = nullptr);
    // It stops when its last owner has let go.
    void StopCountdownSound(const void* owner);

private:
    void OnStart() override;
    void OnDestroy() override;

    Held<TRTCControlService> ControlService() const;
    void ApplyMutes();
    void Tick();
    void EndCountdown();
    void StopCountdown();

    bool _isMusicOn = true, _isSoundOn = true, _isIOSBackground = false;
    std::optional<Subscription> _countdown;
    float _secondsLeft = 0;
    std::set<const void*> _countdownOwners;
};

} // namespace Zorvik
