/*
 * Ties the sound and vibration switches to SettingModel. A tap changes the model and nothing on
 * the view; the subscriptions made in OnOpen carry the new value back to the images and the text,
 * so the pop-up shows what the model holds.
 */
#include "Quillmarsh/Scripts/Views/SettingView/SettingMediator.h"
#include "Quillmarsh/Scripts/EventTrack/EventTrackingHelper.h"
#include "Quillmarsh/Scripts/GameContext/Model/SettingModel.h"
#include "Quillmarsh/Scripts/GameContext/Service/AudioService/AudioCommands.h"
#include "Quillmarsh/Scripts/Utils/LanguageHelper.h"

namespace Quillmarsh {

void SettingMediator::OnOpen() {
    Keep(SettingModel::Ins()->IsSound.Subscribe([this](bool isOn) { SetSoundBtnState(isOn); }));
    Keep(SettingModel::Ins()->IsShake.Subscribe([this](bool isOn) { SetShakeBtnState(isOn); }));
    OnClick(View()->SoundSwitchButton, OnClickSoundBtn);
    OnClick(View()->ShakeSwitchButton, OnClickShakeBtn);
}

void SettingMediator::OnClickSoundBtn() {
    SettingModel::Ins()->SetSound();
    EventTrackingHelper::Ins()->LogEventTracking(TrackingEventsEnum::ChangeSettings);
    // Read after the switch has turned, so the click is heard on switching on and not on switching
    // off.
    if (SettingModel::Ins()->IsSound.Value()) PlaySound(ESoundName::Click);
}

void SettingMediator::OnClickShakeBtn() {
    SettingModel::Ins()->SetShake();
    // Has to follow SetShake, so that the new setting applies. It is called whichever way the
    // switch went.
    SettingModel::Ins()->Vibrate();
    EventTrackingHelper::Ins()->LogEventTracking(TrackingEventsEnum::ChangeSettings);
}

void SettingMediator::SetSoundBtnState(bool isOpen) {
    View()->SoundSwitchOpenImage->SetActive(isOpen);
    View()->SoundSwitchCloseImage->SetActive(!isOpen);
    View()->SoundText->SetText(Game::Text(isOpen ? LanguageKey::SoundOn : LanguageKey::SoundOff));
}

void SettingMediator::SetShakeBtnState(bool isOpen) {
    View()->ShakeSwitchOpenImage->SetActive(isOpen);
    View()->ShakeSwitchCloseImage->SetActive(!isOpen);
    View()->ShakeText->SetText(Game::Text(isOpen ? LanguageKey::VibrationOn : LanguageKey::VibrationOff));
}

} // namespace Quillmarsh
