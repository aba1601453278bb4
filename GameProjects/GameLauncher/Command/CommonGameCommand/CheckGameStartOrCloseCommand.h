#pragma once
#include "GameProjects/GameLauncher/LauncherModule.h"
#include "framework/mvs/BaseCommand.h"

namespace GameLauncher {

struct GameMsgData;

// Takes the host's waiting requests, until one of them is under way.
class CheckGameStartOrCloseCommand : public BaseCommand<> {
    void ExecuteCore() override;
    void StartGame(const GameMsgData& request);
    void StopGame(const GameMsgData& request);
};

} // namespace GameLauncher
