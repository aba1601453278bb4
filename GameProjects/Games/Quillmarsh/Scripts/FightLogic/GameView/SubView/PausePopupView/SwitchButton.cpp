/*
 * Reports taps through a callback and shows whichever state it is told; a tap alone changes
 * neither image nor label.
 */
#include "Quillmarsh/Scripts/FightLogic/GameView/SubView/PausePopupView/SwitchButton.h"
#include "foundation/Log.h"

namespace Quillmarsh {

void SwitchButton::Awake() {
    // The callback is looked up at each tap, so it may be assigned after Awake.
    Keep(Key->OnPointerClickEvent.Subscribe([this] {
        if (!OnButtonClickAction) return Log::Error(this, "未绑定按钮回调");
        OnButtonClickAction();
    }));
}

void SwitchButton::SetButtonDefaultText(std::string openText, std::string closeText) {
    _openText = std::move(openText);
    _closeText = std::move(closeText);
}

void SwitchButton::SetButtonState(bool isOpen) {
    OpenImage->SetActive(isOpen);
    CloseImage->SetActive(!isOpen);
    ButtonText->SetText(isOpen ? _openText : _closeText);
}

} // namespace Quillmarsh
