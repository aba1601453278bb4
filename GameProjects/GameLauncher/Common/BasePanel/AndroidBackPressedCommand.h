#pragma once
#include "GameLauncher/LauncherModule.h"
#include "framework/mvs/BaseCommand.h"
#include "framework/view/BaseMediator.h"

namespace GameLauncher {

// Offers one press of the back key to these trees of mediators in turn: sub views before their parent, the newest
// first. It stops at the first that takes it, and at one that fills the screen.
class AndroidBackPressedCommand : public BaseCommand<std::vector<Held<BaseMediator>>> {
    void ExecuteCore(std::vector<Held<BaseMediator>> mediators) override;
};

} // namespace GameLauncher
