#pragma once
#include "fightsync/Core/RuntimeFrameCommand.h"

namespace Orbel::Kit::TBSFight::Core {

// Looks once a frame at the commands that let the next frame start before their own end. It completes with the first
// that fails, or with none when it is finished and all have ended.
class FrameMonitor : public AsyncOperationWrapper<Held<RuntimeFrameCommand>> {
public:
    void AddRunningFrame(Held<RuntimeFrameCommand> command);
    // No further command will be added.
    void SetFinish() { _isFinished = true; }

private:
    void RunAsyncCore(CancellationToken token) override { Forget(Watch(token)); }
    Task<> Watch(CancellationToken token);
    void Check();

    std::vector<Held<RuntimeFrameCommand>> _runningFrames;
    bool _isFinished = false;
};

} // namespace Orbel::Kit::TBSFight::Core
