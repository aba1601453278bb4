#pragma once
#include "GameLauncher/Service/TRTCService.h"
#include "framework/mvs/CommonResult.h"

namespace GameLauncher {

// Where the player has a key for the microphone.
struct MicrophonePlace {
    // Those whom the player has chosen to talk to: a choice lasts as long as this stays the same.
    std::string party;
    std::string voiceRoomId;
    // For the host, with every switch.
    int underage = 0;
    // What the player reads when there is no voice room.
    std::string noVoiceRoom;
    // Asks the server whether the player may talk, and shows its refusal.
    std::function<Task<CommonResult<>>()> askServer;
    // Tells the server how it is. The player hears nothing of a lost answer.
    std::function<Task<CommonResult<>>(bool isOn)> tellServer;
};

// Whether the others hear the player. Each game has its own.
//
// It holds only facts. With each change of one it works out from them whether the microphone should be on, and brings
// the host, the key and the server in line, in this order. So "off" reaches the host inside the call that means it.
class Microphone : public BaseService {
public:
    // From asking the host to open it until telling the host to close it: where this says no, nobody hears the player.
    const Property<bool>& IsOn() const { return _isOn; }

    // Until the subscription ends, or another place is entered. Nowhere else it is on.
    Subscription Enter(MicrophonePlace place);
    // For a player who is leaving the place: nobody hears them, whatever they have chosen, until the place is left or
    // the subscription ends because they stay. Detach it once the place is sure to be left.
    Subscription KeepOff();

    // The player's tap on the key. "On" waits for the server's consent; a tap meanwhile means "off".
    void Switch();
    // The same for a player who is known to want that.
    void Set(bool isOn);

    // A take has it on, unless the player mutes it. Afterwards it is on if it was before and has not been muted.
    // A turn that goes on after a break is the same one, and stays muted. While the app sleeps, nobody hears a take.
    void BeginTake(const std::string& turn, bool mayMute);
    void EndTake();
    // It is on for a take in which the player may not mute it.
    bool IsLocked() const { return _isInTake && !_mayMute && _isOn.Value(); }

    // Of its own accord the server has described the player like that. Outside a take, a mistake is put right.
    void OnServerSays(bool isOn);

protected:
    void OnStart() override;
    void OnDestroy() override;

private:
    bool IsWanted() const { return _isInTake ? !_isMuted : _isChosen; }
    // What the server should believe.
    bool IsAnnounced() const { return _isAsking || IsWanted(); }
    bool IsInPlace() const { return _place && !_stay.IsCancelled(); }
    bool IsInVoiceRoom() const;
    // Whatever the player wants.
    bool IsKeptOff() const { return _leavings > 0 || (_isInTake && _isAsleep); }

    void Want(bool isOn);
    void LeaveTake();
    void Leave();

    void OnPaused(bool isPaused);
    void Update();
    void TellHost(bool isOn);
    void OnHostAnswered(int call, bool isOpen);
    void GiveUp();
    Task<> TellServer();
    Task<CommonResult<>> TellSilently(bool isOn);
    void OnServerAnswered(bool isOn, bool wasAsked, const CommonResult<>& answer);

    Held<TRTCService> _voice;
    std::optional<MicrophonePlace> _place;
    // Cancelled when the place is left.
    CancellationSource _stay;
    // How often the player is on the way out of it.
    int _leavings = 0;

    bool _isChosen = false;
    // The player has chosen "on", and the server has not consented yet.
    bool _isAsking = false;

    bool _isInTake = false, _mayMute = true;
    // The last take's, and whether the player has muted it in that.
    std::string _turn;
    bool _isMuted = false;
    bool _isAsleep = false;
    Subscription _waking;

    // As the host was told last, in so many calls.
    Property<bool> _isOn;
    int _calls = 0;
    // It should be on, and the host has not confirmed that yet.
    bool _isDue = false;
    Subscription _patience;

    // What the server believes; empty while that is uncertain.
    std::optional<bool> _belief = false;
    bool _isTelling = false;
};

} // namespace GameLauncher
