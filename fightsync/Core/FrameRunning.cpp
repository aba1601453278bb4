/*
 * Runs two coroutines side by side: ConsumeAsync takes frames and starts their commands, and
 * MonitorAsync waits for those that play on. Whichever first meets an error, or the monitor once
 * all shows have ended after the over frame, completes the run through End or Fail. Both cancel
 * _running, which stops the other coroutine.
 */
#include "fightsync/Core/FrameRunning.h"
#include "engine/tasks/Wait.h"
#include "foundation/Log.h"
#include <algorithm>

namespace Orbel::Kit::TBSFight::Core {

using enum eFrameRunningResult;

FrameRunning::FrameRunning(Held<IFrameDataProducer> producer, RuntimeFrameCreator runtimeFrameCreator, int maxQueueSize)
    : _frameDataProducer(std::move(producer)),
      _runtimeFrameCreator(std::move(runtimeFrameCreator)),
      _maxQueueSize(maxQueueSize) {
    if (!_frameDataProducer) throw Error("Producer cannot be null (Parameter 'producer')");
    if (!_runtimeFrameCreator) throw Error("RuntimeFrameCreator cannot be null (Parameter 'runtimeFrameCreator')");
}

bool FrameRunning::HasUnconfirmedPrediction() const {
    // With predictions 7 and 8 and server frames up to 7, this gives 8 > 7 and true. Without
    // frames both stay at -1, which gives false.
    int newestPredicted = -1, newestRemote = -1;
    for (auto& frameData : _allFrames) {
        int& newest = frameData.IsLocalFrame() ? newestPredicted : newestRemote;
        newest = std::max(newest, frameData.Num());
    }
    return newestPredicted > newestRemote;
}

void FrameRunning::RunAsyncCore(CancellationToken token) {
    // A completed producer would fail the next ProduceAsync, so the run succeeds without asking
    // it.
    if (_frameDataProducer->IsCompleted()) return End(Success);
    _running = CancellationSource::Linked({token});
    // Commands get the outer token and not _running, which is why their shows outlast the end of
    // the run.
    Forget(ConsumeAsync(token));
    Forget(MonitorAsync());
}

Task<> FrameRunning::ConsumeAsync(CancellationToken token) {
    try {
        for (bool more = true; more && !IsCompleted();)
            more = co_await RunFrame(co_await _frameDataProducer->ProduceAsync(_running.Token()), token);
    } catch (const std::exception&) {
        Fail(std::current_exception());
    }
}

Task<bool> FrameRunning::RunFrame(FrameData frameData, CancellationToken token) {
    auto earlier = std::ranges::find(_allFrames, frameData.Num(), &FrameData::Num);
    bool isAreayRun = earlier != _allFrames.end();
    // Returns before a command is made, so the contradicting frame has not touched the model when
    // the processor corrects the prediction.
    if (isAreayRun && earlier->IsLocalFrame() && !frameData.IsLocalFrame() && !frameData.CustomEquals(*earlier)) {
        End(PredictError, frameData);
        co_return false;
    }

    auto command = _runtimeFrameCreator(frameData, isAreayRun);
    _allFrames.push_back(frameData);
    Forget(command->RunAsync(token));
    co_await Wait::Until([command] { return command->CanNextFrame() || command->IsCompleted(); }, _running.Token());

    // A command that has already ended is not monitored, so its failure is checked right below.
    if (!command->IsCompleted()) _frameMonitor->AddRunningFrame(command);
    if (command->IsFaulted())
        EndWithFailed(*command);
    else if (frameData.IsOverFrame())
        _frameMonitor->SetFinish();
    else if (IsCheckOutOfQueue && _frameDataProducer->Count() > _maxQueueSize)
        End(OutOfQueueError, frameData);
    // This is also true after an error; the consumer then stops because the run is completed.
    co_return !frameData.IsOverFrame();
}

Task<> FrameRunning::MonitorAsync() {
    try {
        auto failed = co_await _frameMonitor->RunAsync(_running.Token());
        failed ? EndWithFailed(*failed) : End(Success);
    } catch (const std::exception&) {
        Fail(std::current_exception());
    }
}

void FrameRunning::End(eFrameRunningResult result, std::optional<FrameData> frameData) {
    // Cancelled first, so that the consumer has its signal before anyone who awaits the result can
    // start another run.
    _running.Cancel();
    SetCompleted(FrameRunningEnd{result, std::move(frameData)});
}

void FrameRunning::EndWithFailed(const RuntimeFrameCommand& command) {
    Log::Error(FightLogTag, "FrameRunning", command);
    End(FrameRunningError, command.FrameData());
}

void FrameRunning::Fail(std::exception_ptr error) {
    _running.Cancel();
    SetFailed(std::move(error));
}

} // namespace Orbel::Kit::TBSFight::Core
