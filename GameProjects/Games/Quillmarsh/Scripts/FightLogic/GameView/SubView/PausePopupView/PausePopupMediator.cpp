#include "GameProjects/Games/Quillmarsh/Scripts/FightLogic/GameView/SubView/PausePopupView/PausePopupMediator.h"
#include "GameProjects/Games/Quillmarsh/Scripts/EventTrack/EventTrackingHelper.h"
#include "GameProjects/Games/Quillmarsh/Scripts/FightLogic/LyricsFightController.h"
#include "GameProjects/Games/Quillmarsh/Scripts/GameContext/Model/SettingModel.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Utils/LanguageHelper.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/SettingView/SettingMediator.h"

namespace Quillmarsh {

void PausePopupMediator::OnOpen() {
    auto view = View();
    OnClick(view->ContinueButton, [this] { OnClickCloseBtn(); });
    OnClick(view->ExitButton, [] { LyricsFightController::Instance()->OpenGameExitPopupView(true); });
    view->SoundSwitchButton->SetButtonDefaultText(LanguageHelper::Get(LanguageKey::SoundOn),
                                                  LanguageHelper::Get(LanguageKey::SoundOff));
    view->ShakeSwitchButton->SetButtonDefaultText(LanguageHelper::Get(LanguageKey::VibrationOn),
                                                  LanguageHelper::Get(LanguageKey::VibrationOff));
    view->SoundSwitchButton->OnButtonClickAction = SettingMediator::OnClickSoundBtn;
    view->ShakeSwitchButton->OnButtonClickAction = SettingMediator::OnClickShakeBtn;
    Keep(SettingModel::Ins()->IsSound.Subscribe([view](bool isOn) { view->SoundSwitchButton->SetButtonState(isOn); }));
    Keep(SettingModel::Ins()->IsShake.Subscribe([view](bool isOn) { view->ShakeSwitchButton->SetButtonState(isOn); }));
    EventTrackingHelper::Ins()->LogEventTracking(TrackingEventsEnum::OpenPausePanel, "暂停游戏");
}

void PausePopupMediator::OnClickCloseBtn() { LyricsFightController::Instance()->OpenGamePausePopupView(false); }

} // namespace Quillmarsh
