#pragma once
#include "GameLauncher/LauncherModule.h"
#include "framework/mvs/BaseCommand.h"
#include "framework/view/BaseMediator.h"

namespace GameLauncher {

// Shows a short message that fades by itself and replaces the one before. Inside the host app it is the host's toast.
class ToastCommand : public BaseCommand<std::string, Held<BaseMediator>> {
public:
    // Without a parent, on the global view.
    void Execute(std::string tip, Held<BaseMediator> parent = {}) { ExecuteCore(std::move(tip), std::move(parent)); }

private:
    void ExecuteCore(std::string tip, Held<BaseMediator> parent) override;
};

} // namespace GameLauncher
