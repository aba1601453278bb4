#pragma once
#include "GameLauncher/LauncherModule.h"
#include "engine/core/Enum.h"
#include "engine/core/Property.h"
#include "framework/mvs/ContextItem.h"

namespace Kesto::Kit::SaveData {
class SaveDataService;
}

namespace GameLauncher {

ENUM(OptionType, Music, Sound, Vibrate)

// The player's switches, which all users of a game on this device share. The game adds it to its context, and has a
// SaveDataService there that is configured by the time this starts.
class OptionModel : public BaseModel {
public:
    const Property<bool>& IsMusicOn() const { return _isMusicOn; }
    const Property<bool>& IsSoundOn() const { return _isSoundOn; }
    const Property<bool>& IsVibrateOn() const { return _isVibrateOn; }

    // A type that does not exist is on, cannot be set, and tells nobody.
    bool GetIsOnByType(OptionType type);
    // Tells the subscribers, then saves.
    void SetIsOnByType(OptionType type, bool value);
    // Calls at once, then after every change.
    Subscription SubscribeIsOn(OptionType type, std::function<void(bool)> listener);

protected:
    void OnStart() override;
    void OnDestroy() override;

private:
    Held<Kesto::Kit::SaveData::SaveDataService> SaveDataService() const;
    Property<bool>* Switch(OptionType type);

    Property<bool> _isMusicOn{true}, _isSoundOn{true}, _isVibrateOn{true};
};

} // namespace GameLauncher
