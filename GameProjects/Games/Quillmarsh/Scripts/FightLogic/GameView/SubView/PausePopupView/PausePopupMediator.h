#pragma once
#include "GameLauncher/Common/View/CanvasGroups.h"
#include "Quillmarsh/Scripts/FightLogic/GameView/SubView/PausePopupView/SwitchButton.h"
#include "Quillmarsh/Scripts/Views/PopUpBase/PopUpBaseView.h"
#include "Quillmarsh/Scripts/Views/PopUpBase/PopUpMediator.h"
#include "Quillmarsh/Scripts/Views/Tools/LyricsPointerHandler.h"

namespace Quillmarsh {

class PausePopupView : public PopUpBaseView {
public:
    Ref<LyricsPointerHandler> ExitButton, ContinueButton;
    Ref<SwitchButton> SoundSwitchButton, ShakeSwitchButton;
    FIELDS_OF(PopUpBaseView, ExitButton, ContinueButton, SoundSwitchButton, ShakeSwitchButton)
};

// The level's pause, with the switches for sound and vibration. The controller opens and closes it.
class PausePopupMediator : public PopUpOf<PausePopupView> {
public:
    void SetDisable(Showing state) { ShowContent(View()->GetOrAdd<CanvasGroup>(), state.isShow); }

private:
    void OnOpen() override;
    void OnClickCloseBtn() override;
};

} // namespace Quillmarsh
