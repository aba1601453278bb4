#pragma once
#include "Quillmarsh/Scripts/FightLogic/GameView/SubView/RewardListBox/RewardListBox.h"
#include "Quillmarsh/Scripts/Views/PopUpBase/PopUpBaseView.h"
#include "Quillmarsh/Scripts/Views/PopUpBase/PopUpMediator.h"
#include "Quillmarsh/Scripts/Views/Tools/LyricsPointerHandler.h"

namespace Quillmarsh {

class GameExitPopupView : public PopUpBaseView {
public:
    Ref<LyricsPointerHandler> ExitButton, ContinueButton;
    Ref<Quillmarsh::RewardListBox> RewardListBox;
    FIELDS_OF(PopUpBaseView, ExitButton, ContinueButton, RewardListBox)
};

// Asks before a level is left, and shows what that would forfeit. The controller opens and closes it.
class GameExitPopupMediator : public PopUpOf<GameExitPopupView> {
    void OnOpen() override;
    void OnClickCloseBtn() override;
    void UpdateRewardListBox();
    void LeaveLevel();
};

} // namespace Quillmarsh
