#include "GameProjects/Games/Quillmarsh/Scripts/FightLogic/GameView/SubView/PausePopupView/SwitchButton.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Utils/LanguageHelper.h"

namespace Quillmarsh {

void SwitchButton::SetButtonState(bool isOpen) {
    OpenImage->SetActive(isOpen);
    CloseImage->SetActive(!isOpen);
    ButtonText->SetText(LanguageHelper::Get(isOpen ? _openText : _closeText));
}

} // namespace Quillmarsh
