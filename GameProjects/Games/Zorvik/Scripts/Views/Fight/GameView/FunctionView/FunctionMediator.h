#pragma once
#include "GameLauncher/Common/BasePanel/IMediatorAndroidBackPressedEvent.h"
#include "Zorvik/Scripts/Views/Fight/GameView/FunctionView/FunctionView.h"
#include "framework/view/BaseMediator.h"

namespace Zorvik {

class PropBtnItem;

// The keys at the foot of a fight: settings, chat, the microphone and, in the own turn, the props.
class FunctionMediator : public MediatorOf<FunctionView>, public IMediatorAndroidBackPressedEvent {
public:
    // With the flag, seats and table stop asking for a prop's target once none is armed.
    void RefreshView(bool isPropStateChange);
    // `x` is in the world.
    void ShowPropDesc(float x, const std::string& propDesc, const std::string& propName);
    bool OnAndroidBackPressed() override;

    // For a challenge that has to hear the player. Handing it back closes it, unless the player had it open.
    void ForceSetMicOn(bool isEnableClick);
    void RecoveryMicOff();
    // When the player last switched it, by the server's clock, and how it stands by the player's choice.
    int64_t LastControlMicTimestampMs() const { return _lastControlMicTimestampMs; }
    bool LastControlMicOn() const { return _lastControlMicOn; }

private:
    void OnLoaded() override;

    void OnClickSettingBtn();
    void OnClickClosePropDescBtn();
    Task<> OnClickChatBtn();
    Task<> SendShortcut(std::string text, std::string groupName, CancellationToken token);

    void InitMicrophone();
    // As the own player has it.
    void RefreshMicrophoneState();
    Task<> OnClickMicrophoneBtn();
    Task<> OpenMicToSing();
    // The icon follows when the voice room has agreed. Gives whether it has; cancelled by an opposite switch.
    Task<bool> SwitchMic(bool isOpen);
    // The player learns why it has not been switched, and the others how it is.
    void TellOfRefusal();
    // Ends when the server knows.
    Task<> TellOthers(bool isOpen);

    std::vector<Ref<PropBtnItem>> _propBtnItems;
    bool _isMicOn = false;
    bool _isEnableClickMic = true, _isForceSetMic = false, _beforeMicOpen = false;
    int64_t _lastControlMicTimestampMs = 0;
    bool _lastControlMicOn = false;
};

} // namespace Zorvik
