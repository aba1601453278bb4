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

    // For a challenge that has to hear the player; see Microphone::BeginTake.
    void ForceSetMicOn(bool isEnableClick);
    void RecoveryMicOff();

private:
    void OnLoaded() override;

    void OnClickSettingBtn();
    void OnClickClosePropDescBtn();
    Task<> OnClickChatBtn();
    Task<> SendShortcut(std::string text, std::string groupName, CancellationToken token);

    void InitMicrophone();
    void RefreshMicrophoneState();
    void OnClickMicrophoneBtn();

    std::vector<Ref<PropBtnItem>> _propBtnItems;
};

} // namespace Zorvik
