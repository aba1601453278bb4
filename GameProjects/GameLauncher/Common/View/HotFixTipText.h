#pragma once
#include "GameLauncher/Model/GameConfigModel.h"
#include "engine/ui/text/Text.h"

namespace GameLauncher {

// Names the version of a game's code while a delivered configuration is in force.
class HotFixTipText : public Component {
public:
    Ref<Text> DebugText;
    EGameName Game{};
    FIELDS(DebugText, Game)

private:
    void Awake() override;
};

} // namespace GameLauncher
