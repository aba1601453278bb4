/*
 * Shows one of a switch's two faces, where tapping the visible one flips the state and tells the
 * listener.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/GameSettingView/GameSettingView.h"

namespace Zorvik {

void GameSettingToggleUI::Init(OptionType optionType, Listener toggleChangedEvent, bool isOn) {
    _optionType = optionType;
    // With no listener set, the SetIsOn below changes the faces without reporting.
    _toggleChangedEvent = {};
    SetIsOn(isOn);
    _toggleChangedEvent = std::move(toggleChangedEvent);
    _onBtn->OnClick([this] { SetIsOn(false); });
    _offBtn->OnClick([this] { SetIsOn(true); });
}

void GameSettingToggleUI::SetIsOn(bool isOn) {
    _onBtn->Owner()->SetActive(isOn);
    _offBtn->Owner()->SetActive(!isOn);
    if (_toggleChangedEvent) _toggleChangedEvent(_optionType, isOn);
}

} // namespace Zorvik
