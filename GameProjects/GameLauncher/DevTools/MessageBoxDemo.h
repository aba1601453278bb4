#pragma once
#include "GameLauncher/LauncherModule.h"
#include "engine/scene/Component.h"

namespace GameLauncher {

// Marks a layout's object as a sample of a message box. It has no behaviour.
class MessageBoxDemo : public Component {};

} // namespace GameLauncher
