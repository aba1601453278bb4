#pragma once
#include "Quillmarsh/Scripts/Data/UserData.h"
#include "Quillmarsh/Scripts/GameContext/Game.h"

namespace Quillmarsh {

// The switches for sounds and vibration, as the screens show them.
class SettingModel : public GameModel<SettingModel> {
public:
    Property<bool> IsSound{true}, IsShake{true};

    // A change writes the player's record to the device, and the server gets it with the next save. Without an argument
    // it turns the switch over.
    void SetSound(bool isOn);
    void SetShake(bool isOn);
    void SetSound() { SetSound(!IsSound.Value()); }
    void SetShake() { SetShake(!IsShake.Value()); }

    // A strong buzz, unless vibration is off.
    void Vibrate() const;

    void InitData(const SettingData& settings);
};

} // namespace Quillmarsh
