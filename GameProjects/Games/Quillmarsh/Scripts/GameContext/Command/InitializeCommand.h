#pragma once
#include "Quillmarsh/Scripts/Data/RequestStruct.h"
#include "Quillmarsh/Scripts/GameContext/Model/InitLoadingModel.h"
#include "framework/mvs/BaseCommandAsync.h"

namespace Quillmarsh {

// What the host may add to a start: the postcard that the player has tapped there.
struct GameEnterExtra {
    int64_t postcardId = 0;
    FIELDS(postcardId)
};

// The start-up from the player's record to the scene "Start". After a step that fails, the player is asked whether to
// try it again or to leave. True when the scene is entered.
class InitializeCommand : public BaseCommandResultAsync<bool> {
    Task<bool> ExecuteCore() override;
    Task<bool> RunStep(ELoadingStep step, Task<bool> (InitializeCommand::*work)());

    Task<bool> GetUserData();
    Task<bool> GetKeyItemsData();
    Task<bool> SetConfig();
    Task<bool> PreloadGuideLevels();
    Task<bool> EnterGame();

    // The host may keep a download for ever. So this gives up when no file has come for a while; as one may just be
    // slow, each further try waits longer.
    Task<bool> WhileItGoesOn(std::function<Task<bool>(CancellationToken)> download);

    HttpResourceData _resource;
    int _patienceSeconds = 60;
};

} // namespace Quillmarsh
