#pragma once
#include "GameLauncher/LauncherModule.h"
#include "framework/mvs/BaseCommand.h"
#include "kit/bridge/app/EOstrelState.h"

namespace GameLauncher {

// Tells the host, and the scheduler of the requests to it, what state the engine is in. Errors are logged.
class ChangeStateCommand : public BaseCommand<EOstrelState, std::string> {
public:
    void Execute(EOstrelState state, std::string gameName = "") { ExecuteCore(state, std::move(gameName)); }

private:
    void ExecuteCore(EOstrelState state, std::string gameName) override;
};

} // namespace GameLauncher
