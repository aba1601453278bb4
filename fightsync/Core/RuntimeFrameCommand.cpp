/*
 * Applies a frame to the model through the hooks of the derived command, then either plays the
 * shows as a sequence or, while catching up, completes at once.
 */
#include "fightsync/Core/RuntimeFrameCommand.h"
#include "foundation/TextOf.h"

namespace Orbel::Kit::TBSFight::Core {

std::string RuntimeFrameCommand::ToString() const {
    const char* status = Succeeded() ? "Succeeded" : IsFaulted() ? "Faulted" : IsCanceled() ? "Canceled" : "Pending";
    return Format("FrameData: {}, IsAreayRun:{}, IsRunPipeline:{}, Status:{}, CanNextFrame:{}, Exception:{}",
                  _frameData.ToString(), _isAreayRun, _isRunPipeline, status, _canNextFrame,
                  Exception() ? ErrorText(Exception()) : "null");
}

void RuntimeFrameCommand::SetFrame(Core::FrameData frameData, bool isAreayRun) {
    _frameData = std::move(frameData);
    _isAreayRun = isAreayRun;
}

void RuntimeFrameCommand::CorrectPrediction() {
    UndoToSnapshot();
    BuildModel(true);
}

void RuntimeFrameCommand::RunAsyncCore(CancellationToken token) {
    try {
        // Only a server frame whose number has run before skips the predicted data, because its
        // prediction has already applied it.
        BuildModel(_frameData.IsLocalFrame() || !_isAreayRun);
        if (_isRunPipeline) {
            OnAddChildTasks();
            OnBuildFrameTempData();
        }
    } catch (...) {
        // Control goes on below, so that shows added before the error are still played.
        SetFailed(std::current_exception());
    }
    if (_isRunPipeline)
        SequentialAsyncOperation::RunAsyncCore(token);
    else
        SetCompleted();
}

void RuntimeFrameCommand::BuildModel(bool withPredictedData) {
    if (withPredictedData) OnBuildPredictedData();
    // A prediction takes no snapshot, so undoing returns to the state after the last server frame.
    if (_frameData.IsLocalFrame()) return;
    OnBuildCredibleData();
    OnSnapshot();
}

} // namespace Orbel::Kit::TBSFight::Core
