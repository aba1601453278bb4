#pragma once
#include "Zorvik/Scripts/FightContext/ZorvikFightContext.h"
#include "Zorvik/Scripts/ZorvikModule.h"
#include "fightsync/Core/IRuntimeCommand.h"
#include "framework/mvs/CommonResult.h"

namespace Zorvik {

// Gets the frames going again whenever they have been broken off.
class GameRuntimeCommand : public TBS::IRuntimeCommand {
public:
    // Asks once a second until it has one, or the fight has been saved, is over or is given up.
    Task<TBS::RemoteSnapshot> ReqRemoteSnapshotAsync(CancellationToken token) override;
    // Frames that were caught up with have left the screens behind, and have set no deadline.
    void OnFixFrameError(TBS::eFixFrameError reason) override;
    void OnFrameRunningStart(bool isRunToLast) override;

private:
    // 0 when there is no use in another try.
    Task<int> TrySync(CancellationToken token);
    TBS::RemoteSnapshot ReplayGameOver();
    TBS::RemoteSnapshot Leave();

    CommonResult<int> _lastTry;
    int _unusableSnapshots = 0;
    int _gameOverReplays = 0;
};

} // namespace Zorvik
