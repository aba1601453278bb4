#pragma once
#include "Zorvik/Scripts/FightContext/Service/FightResponses.h"
#include "framework/mvs/BaseCommandAsync.h"
#include "framework/mvs/CommonResult.h"

namespace Zorvik {

// Fetches the play's state, brings the model and the screens to it, and has the ordered messages go on from there.
// Succeeds with the number of the last message that it includes.
class SyncSnapshotCommand : public BaseCommandResultAsync<CommonResult<int>> {
public:
    // Its failure lay in the snapshot, not in the way to the server.
    bool WasUnusable() const { return _wasUnusable; }

private:
    Task<CommonResult<int>> ExecuteCore() override;
    Task<GameSyncResponse> Fetch();
    void Apply(const GameSyncResponse& snapshot);

    bool _wasUnusable = false;
};

} // namespace Zorvik
