#pragma once
#include "GameLauncher/LauncherModule.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/text/Text.h"

namespace GameLauncher {

// A tab of the rank list. Its parts follow the selection by their ControlLook.
class RankToggle : public Button {
public:
    Ref<Text> Text_ToggleName;
    FIELDS_OF(Button, Text_ToggleName)

    void SetToggleName(std::string_view name) { Text_ToggleName->SetText(name); }
};

} // namespace GameLauncher
