/*
 * Wires the pause pop-up when it opens: its keys call the fight controller, and its two switches
 * call the setting handlers. The switches are painted from the settings model rather than by the
 * tap, so what they show follows the setting itself.
 */
#include "Quillmarsh/Scripts/FightLogic/GameView/SubView/PausePopupView/PausePopupMediator.h"
#include "Quillmarsh/Scripts/EventTrack/EventTrackingHelper.h"
#include "Quillmarsh/Scripts/FightLogic/LyricsFightController.h"
#include "Quillmarsh/Scripts/GameContext/Model/SettingModel.h"
#include "Quillmarsh/Scripts/Utils/LanguageHelper.h"
#include "Quillmarsh/Scripts/Views/SettingView/SettingMediator.h"

namespace Quillmarsh {

void PausePopupMediator::OnOpen() {
    auto view = View();
    OnClick(view->ContinueButton, [this] { OnClickCloseBtn(); });
    OnClick(view->ExitButton, [] { LyricsFightController::Instance()->OpenGameExitPopupView(true); });
    // SetButtonState picks from the labels stored by then, so they have to be in place before the
    // first state arrives.
    view->SoundSwitchButton->SetButtonDefaultText(Game::Text(LanguageKey::SoundOn), Game::Text(LanguageKey::SoundOff));
    view->ShakeSwitchButton->SetButtonDefaultText(Game::Text(LanguageKey::VibrationOn),
                                                  Game::Text(LanguageKey::VibrationOff));
    view->SoundSwitchButton->OnButtonClickAction = SettingMediator::OnClickSoundBtn;
    view->ShakeSwitchButton->OnButtonClickAction = SettingMediator::OnClickShakeBtn;
    Keep(SettingModel::Ins()->IsSound.Subscribe([view](bool isOn) { view->SoundSwitchButton->SetButtonState(isOn); }));
    Keep(SettingModel::Ins()->IsShake.Subscribe([view](bool isOn) { view->ShakeSwitchButton->SetButtonState(isOn); }));
    EventTrackingHelper::Ins()->LogEventTracking(TrackingEventsEnum::OpenPausePanel, "暂停游戏");
}

// The continue key ends here too, so both ways go through the controller.
void PausePopupMediator::OnClickCloseBtn() { LyricsFightController::Instance()->OpenGamePausePopupView(false); }

} // namespace Quillmarsh
