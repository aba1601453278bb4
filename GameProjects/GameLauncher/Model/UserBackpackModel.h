#pragma once
#include "GameLauncher/LauncherModule.h"
#include "framework/mvs/ContextItem.h"

namespace GameLauncher {

// The launcher's place for the user's backpack. It holds nothing, for the host shows the backpack itself.
class UserBackpackModel : public BaseModel {};

} // namespace GameLauncher
