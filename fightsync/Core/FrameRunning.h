#pragma once
#include "engine/core/Enum.h"
#include "fightsync/Core/FrameMonitor.h"
#include "fightsync/Core/IFrameDataProducer.h"

namespace Orbel::Kit::TBSFight::Core {

ENUM(eFrameRunningResult, Success, PredictError, OutOfQueueError, FrameRunningError)

struct FrameRunningEnd {
    eFrameRunningResult result = eFrameRunningResult::Success;
    // The frame that caused it; none for a success.
    std::optional<FrameData> frame;
};

// One frame run: takes frames from the queue one at a time and runs their commands, until the over frame has been shown
// or something goes wrong. Shows that still play then go on, until the run's token is cancelled.
class FrameRunning : public AsyncOperationWrapper<FrameRunningEnd> {
public:
    // Whether more than `maxQueueSize` waiting frames end the run.
    bool IsCheckOutOfQueue = true;

    // Raises an Error without a producer or a creator.
    FrameRunning(Held<IFrameDataProducer> producer, RuntimeFrameCreator runtimeFrameCreator, int maxQueueSize);

    // A prediction has run whose frame from the server has not.
    bool HasUnconfirmedPrediction() const;

private:
    void RunAsyncCore(CancellationToken token) override;
    Task<> ConsumeAsync(CancellationToken token);
    // False when no frame is to follow.
    Task<bool> RunFrame(FrameData frameData, CancellationToken token);
    Task<> MonitorAsync();

    void End(eFrameRunningResult result, std::optional<FrameData> frameData = {});
    void EndWithFailed(const RuntimeFrameCommand& command);
    void Fail(std::exception_ptr error);

    Held<IFrameDataProducer> _frameDataProducer;
    RuntimeFrameCreator _runtimeFrameCreator;
    int _maxQueueSize;
    Held<FrameMonitor> _frameMonitor = std::make_shared<FrameMonitor>();
    std::vector<FrameData> _allFrames;
    // Ends the consumer and the monitor with the run: a consumer that lived on would take the next run's frames.
    CancellationSource _running;
};

} // namespace Orbel::Kit::TBSFight::Core
