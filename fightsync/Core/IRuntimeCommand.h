#pragma once
#include "engine/core/Enum.h"
#include "engine/tasks/Cancellation.h"
#include "fightsync/FightSyncModule.h"

namespace Orbel::Kit::TBSFight::Core {

ENUM(eFrameRunningStopResaon, Error, UnKnown, Stop, Finish, UserBreak)
ENUM(eFixFrameError, None, PredictError, OutOfQueueError)

struct RemoteSnapshot {
    // The last frame that it includes; negative when no valid snapshot was to be had, which fails the fight.
    int num = -1;
    bool isOver = false;
};

// What a game does for the fight processor, and hears from it. There is one for each fight.
class IRuntimeCommand : public Shared {
public:
    // A frame run's error has been repaired without the server.
    virtual void OnFixFrameError(eFixFrameError /*reason*/) {}
    // `isRunToLast`: waiting frames have just been caught up without their shows.
    virtual void OnFrameRunningStart(bool /*isRunToLast*/) {}
    virtual void OnFrameRunningStop(eFrameRunningStopResaon /*reason*/) {}
    // Just before the runtime takes a snapshot's frame number over.
    virtual void OnBuildLocalModel() {}
    // Fetches the server's snapshot and brings the game's model up to it.
    virtual Task<RemoteSnapshot> ReqRemoteSnapshotAsync(CancellationToken token) = 0;
};

} // namespace Orbel::Kit::TBSFight::Core
