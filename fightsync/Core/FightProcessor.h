#pragma once
#include "fightsync/Core/FrameRunning.h"
#include "fightsync/Core/IRemoteSnapshot.h"
#include "fightsync/Core/IRuntimeCommand.h"

namespace Orbel::Kit::TBSFight::Core {

// The loop of one fight: one frame run after another. It repairs a wrong prediction by rolling back and a queue that is
// too long by catching up; after anything else it re-aligns the fight to a snapshot from the server. It succeeds when
// the fight is over, and fails when no snapshot is to be had.
class FightProcessor : public AsyncOperationWrapper<> {
public:
    FightProcessor(Held<IRemoteSnapshot> remoteSnapshot, Held<IFrameDataProducer> producer,
                   RuntimeFrameCreator runtimeFrameCreator, Held<IRuntimeCommand> runtimeSnapshotCommand,
                   int maxQueueSize);

    // Until then the loop only waits.
    void StartUp() { _isStartUp = true; }

    // A break and a new run end the present frame run inside the call.
    // A snapshot is requested next; if one is on its way, which may be too old by now, another follows it. False when
    // neither a run nor a request was under way.
    bool UserCustomBreak();
    // A new run starts at once, for a caller who has given the queue a snapshot itself.
    void ReStartFrame();
    bool CanReStart() const { return _interruptions.has_value(); }

private:
    enum class Step { CatchUpAndRun, Run, Align, End };

    struct Interruptions {
        CancellationSource userCustomBreak, reStartFrame;
    };

    void RunAsyncCore(CancellationToken token) override { Forget(Loop(token)); }
    Task<> Loop(CancellationToken token);
    Task<Step> RunFrames(bool catchUp, CancellationToken token);
    Task<Step> TryAlignRemoteSnapshotAsync(CancellationToken token);
    Task<RemoteSnapshot> RequestSnapshot(CancellationToken token);

    bool ReadyToRunFrame(bool catchUp);
    // False when there was nothing to catch up with.
    bool RunToLast();
    Step StepAfter(const FrameRunning& run, const FrameRunningEnd& end);
    bool TryToFixError(const FrameRunning& run, const FrameRunningEnd& end);
    Step Finish();
    void OnFrameRunningStop(eFrameRunningStopResaon reason);

    Held<IRemoteSnapshot> _remoteSnapshot;
    Held<IFrameDataProducer> _frameDataProducer;
    RuntimeFrameCreator _runtimeFrameCreator;
    Held<IRuntimeCommand> _runtimeSnapshotCommand;
    int _maxQueueSize;
    // Only while a frame run is under way.
    std::optional<Interruptions> _interruptions;
    bool _isStartUp = false, _awaitsSnapshot = false, _needsNewerSnapshot = false;
};

} // namespace Orbel::Kit::TBSFight::Core
