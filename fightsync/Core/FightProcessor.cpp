/*
 * Drives a fight as a small state machine: Loop hands the current Step to RunFrames or
 * TryAlignRemoteSnapshotAsync, and whichever ran returns the next one. RunFrames catches up if
 * asked, plays one FrameRunning and turns its result, fault or cancellation into a step, with
 * StepAfter and TryToFixError deciding on repairs. _interruptions is filled only during a run and
 * _awaitsSnapshot is set only during a request, which is how UserCustomBreak tells what there is
 * to break.
 */
#include "fightsync/Core/FightProcessor.h"
#include "engine/tasks/Wait.h"
#include "foundation/Log.h"

namespace Orbel::Kit::TBSFight::Core {

namespace {

using StopReason = eFrameRunningStopResaon;

template <class... A> void LogError(const A&... parts) { Log::Error(FightLogTag, "FightProcessor", parts...); }

} // namespace

FightProcessor::FightProcessor(Held<IRemoteSnapshot> remoteSnapshot, Held<IFrameDataProducer> producer,
                               RuntimeFrameCreator runtimeFrameCreator, Held<IRuntimeCommand> runtimeSnapshotCommand,
                               int maxQueueSize)
    : _remoteSnapshot(std::move(remoteSnapshot)),
      _frameDataProducer(std::move(producer)),
      _runtimeFrameCreator(std::move(runtimeFrameCreator)),
      _runtimeSnapshotCommand(std::move(runtimeSnapshotCommand)),
      _maxQueueSize(maxQueueSize) {}

bool FightProcessor::UserCustomBreak() {
    // No run is under way during a request, so there is nothing to cancel; the flag makes the
    // aligning step ask once more.
    if (_awaitsSnapshot) return _needsNewerSnapshot = true;
    if (!_interruptions) return false;
    // A copy: the field is emptied inside the call.
    CancellationSource(_interruptions->userCustomBreak).Cancel();
    return true;
}

void FightProcessor::ReStartFrame() {
    // Cancels through a copy for the same reason as above; without a run this does nothing.
    if (_interruptions) CancellationSource(_interruptions->reStartFrame).Cancel();
}

Task<> FightProcessor::Loop(CancellationToken token) {
    co_await Wait::Until([this] { return _isStartUp; }, token);
    for (Step step = Step::CatchUpAndRun; step != Step::End && !IsCompleted();) {
        if (step == Step::Align)
            step = co_await TryAlignRemoteSnapshotAsync(token);
        else
            step = co_await RunFrames(step == Step::CatchUpAndRun, token);
    }
}

Task<FightProcessor::Step> FightProcessor::RunFrames(bool catchUp, CancellationToken token) {
    // Catching up raises an error when frames are missing, and a snapshot then has to fill the
    // gap.
    if (!ReadyToRunFrame(catchUp)) {
        // A game that fails here every time and has its snapshots at hand would otherwise never let the frame end.
        co_await Wait::NextFrame(token);
        co_return Step::Align;
    }

    // The binding copies both sources, so reStartFrame can still be asked after the field has been
    // reset.
    auto [userCustomBreak, reStartFrame] = _interruptions.emplace();
    // Not disposed after the run, so that the fight's end still reaches the shows that outlast it.
    auto linked = CancellationSource::Linked({userCustomBreak.Token(), reStartFrame.Token(), token});
    // Each run gets a new object, because the list of frames already run and the monitor must
    // start empty.
    auto run = std::make_shared<FrameRunning>(_frameDataProducer, _runtimeFrameCreator, _maxQueueSize);
    auto outcome = co_await Attempt(run->RunAsync(linked.Token()));
    // Emptied before the game hears of the stop, so that CanReStart is already false in its
    // callbacks.
    _interruptions.reset();

    // A result that was reached counts even if a break came at the same moment.
    if (outcome.Value) co_return StepAfter(*run, *outcome.Value);
    if (outcome.Status == TaskStatus::Faulted) {
        LogError("帧处理器运行异常", outcome.Exception);
        OnFrameRunningStop(StopReason::UnKnown);
        co_return Step::Align;
    }
    // The fight's own token goes first: if it is cancelled together with a break, the fight stops
    // and does not align.
    bool interrupted = !token.IsCancelled() && linked.IsCancelled();
    OnFrameRunningStop(interrupted ? StopReason::UserBreak : StopReason::Stop);
    // A restart skips the snapshot and also the catching up, so the waiting frames are shown. It
    // wins over a break if both were cancelled.
    co_return !interrupted ? Step::End : reStartFrame.IsCancelled() ? Step::Run : Step::Align;
}

Task<FightProcessor::Step> FightProcessor::TryAlignRemoteSnapshotAsync(CancellationToken token) {
    try {
        auto [num, isOver] = co_await RequestSnapshot(token);
        if (num < 0) {
            constexpr const char* Invalid = "请求远端快照失败,远端返回了无效的帧序列号";
            LogError("TryAlignRemoteSnapshotAsync", Invalid, num);
            SetFailed(std::make_exception_ptr(Error(Invalid)));
            co_return Step::End;
        }
        _runtimeSnapshotCommand->OnBuildLocalModel();
        // With a snapshot of frame 12, both ends of the queue now stand at 12, and 13 is the next
        // frame to run.
        _remoteSnapshot->SetLocalSnapshotNum(num);
        _remoteSnapshot->SetRemoteSnapshotNum(num, isOver);
        // The exchange clears the flag even when the fight is over, so one break costs at most one
        // further request.
        if (std::exchange(_needsNewerSnapshot, false) && !isOver) co_return Step::Align;
        // What has come during the request is news to the player, and is shown.
        if (!isOver) co_return Step::Run;
        // No frame run follows, but the game still gets a start before the stop that Finish
        // reports.
        _runtimeSnapshotCommand->OnFrameRunningStart(false);
        co_return Finish();
    } catch (...) {
        // A cancelled fight ends without being marked as failed here. Errors of the game's
        // callbacks above also land in this handler.
        if (token.IsCancelled()) co_return Step::End;
        LogError("请求远端快照失败发生异常", std::current_exception());
        SetFailed(std::current_exception());
        co_return Step::End;
    }
}

Task<RemoteSnapshot> FightProcessor::RequestSnapshot(CancellationToken token) {
    auto request = _runtimeSnapshotCommand->ReqRemoteSnapshotAsync(token);
    _awaitsSnapshot = true;
    // Lowers the flag however the wait ends, be it by an answer, an error or cancellation.
    Subscription answered([this] { _awaitsSnapshot = false; });
    co_return co_await Attach(request, token);
}

bool FightProcessor::ReadyToRunFrame(bool catchUp) {
    try {
        bool isRunToLast = catchUp && RunToLast();
        _runtimeSnapshotCommand->OnFrameRunningStart(isRunToLast);
        return true;
    } catch (...) {
        LogError("准备运行帧处理器失败", std::current_exception());
        return false;
    }
}

bool FightProcessor::RunToLast() {
    auto frames = _remoteSnapshot->FastRun();
    for (auto& frameData : frames) {
        // FastRun leaves predictions out, so each frame is built as one that was not predicted,
        // with predicted and credible data.
        auto command = _runtimeFrameCreator(frameData, false);
        command->SetIsRunPipeline(false);
        Forget(command->RunAsync());
        // Without its pipeline a command ends inside RunAsync, so its error can be read at once.
        // Going on would build later frames on a broken model.
        if (command->IsFaulted()) std::rethrow_exception(command->Exception());
    }
    return !frames.empty();
}

FightProcessor::Step FightProcessor::StepAfter(const FrameRunning& run, const FrameRunningEnd& end) {
    if (end.result == eFrameRunningResult::Success) return Finish();
    OnFrameRunningStop(StopReason::Error);
    return TryToFixError(run, end) ? Step::CatchUpAndRun : Step::Align;
}

// A false answer, which a failed command always gets, leads to a snapshot that replaces the model.
// An error during the repair ends the same way.
bool FightProcessor::TryToFixError(const FrameRunning& run, const FrameRunningEnd& end) {
    try {
        if (end.result == eFrameRunningResult::PredictError) {
            // PredictError always comes with the server's frame, so the optional is filled here.
            _runtimeFrameCreator(*end.frame, true)->CorrectPrediction();
            _runtimeSnapshotCommand->OnFixFrameError(eFixFrameError::PredictError);
            return true;
        }
        // Catching up checks no prediction, and would leave out the server's frame of that number.
        if (end.result == eFrameRunningResult::OutOfQueueError && !run.HasUnconfirmedPrediction()) {
            RunToLast();
            _runtimeSnapshotCommand->OnFixFrameError(eFixFrameError::OutOfQueueError);
            return true;
        }
    } catch (...) {
        LogError("TryToFixError异常", end.result, std::current_exception());
    }
    return false;
}

FightProcessor::Step FightProcessor::Finish() {
    OnFrameRunningStop(StopReason::Finish);
    SetCompleted();
    return Step::End;
}

// The game's errors are logged and go no further, since one that escaped would cost the loop its
// next step.
void FightProcessor::OnFrameRunningStop(StopReason reason) {
    try {
        _runtimeSnapshotCommand->OnFrameRunningStop(reason);
    } catch (...) {
        LogError("OnFrameRunningStop执行异常", "请检查你的逻辑:", std::current_exception());
    }
}

} // namespace Orbel::Kit::TBSFight::Core
