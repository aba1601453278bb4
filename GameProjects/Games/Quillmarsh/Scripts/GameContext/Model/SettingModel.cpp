/*
 * Keeps each switch in two forms with opposite senses: the saved record holds a mute, the property
 * holds whether it is on.
 */
#include "Quillmarsh/Scripts/GameContext/Model/SettingModel.h"
#include "GameLauncher/Command/CommonBridgeCommand/DeviceCommands.h"
#include "Quillmarsh/Scripts/Data/GameDataHander.h"

namespace Quillmarsh {

void SettingModel::SetSound(bool isOn) {
    GameDataHander::Ins()->SettingData().AudioMute.Set(!isOn);
    IsSound.Set(isOn);
    // Written last, so that the stored record already has the new value.
    PlayerInfoPrefs::Write(*GameDataHander::Ins()->UserData());
}

void SettingModel::SetShake(bool isOn) {
    GameDataHander::Ins()->SettingData().ShakeMute.Set(!isOn);
    IsShake.Set(isOn);
    PlayerInfoPrefs::Write(*GameDataHander::Ins()->UserData());
}

void SettingModel::Vibrate() const {
    constexpr int Strong = 3;
    if (IsShake.Value()) Game::Command<SetVibrateCommand>()->Execute(Strong);
}

// Only copies the record into the properties; nothing is written back.
void SettingModel::InitData(const SettingData& settings) {
    IsSound.Set(!settings.AudioMute.Value());
    IsShake.Set(!settings.ShakeMute.Value());
}

} // namespace Quillmarsh
