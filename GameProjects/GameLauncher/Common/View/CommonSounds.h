#pragma once
#include "GameLauncher/LauncherModule.h"
#include "engine/core/Enum.h"
#include "engine/scene/Component.h"
#include "engine/ui/input/PointerHandler.h"

namespace GameLauncher {

// Each is the clip "Common" + its name in the common package.
ENUM(CommonSound, None, Click, Close, Tab, PopupOpen, PopupClose)

// Silent while the running game's sounds are switched off, and before the common package is ready.
void PlayCommonSound(CommonSound sound);

// Sounds when the key on its object is pressed. For keys that have no sound of their game's.
class KeySound : public Component, public IPressHandler {
public:
    CommonSound Sound = CommonSound::Click;
    FIELDS(Sound)

private:
    void OnPointerDown(const PointerEvent&) override { PlayCommonSound(Sound); }
};

} // namespace GameLauncher
