#pragma once
#include "fightsync/AsyncSupport/SequentialAsyncOperation.h"
#include "fightsync/Core/FrameData.h"

namespace Orbel::Kit::TBSFight::Core {

// Runs one frame, once: it applies the frame to the game's model, then plays its shows one after another.
//
//     a prediction:                     predicted data
//     a frame that was not predicted:   predicted data, credible data, snapshot
//     one that confirms a prediction:   credible data, snapshot
//     one that contradicts it:          undo, predicted data, credible data, snapshot; no shows
class RuntimeFrameCommand : public SequentialAsyncOperation {
public:
    const Core::FrameData& FrameData() const { return _frameData; }
    // A frame of this number, as a rule its prediction, has run before.
    bool IsAreayRun() const { return _isAreayRun; }
    // False while the fight catches up: only the model is built then.
    bool IsRunPipeline() const { return _isRunPipeline; }
    // Lets the next frame start while this one's shows still play.
    bool CanNextFrame() const { return _canNextFrame; }
    void SetCanNextFrame(bool canNextFrame) { _canNextFrame = canNextFrame; }
    bool IsFinish() const { return Succeeded(); }
    std::string ToString() const;

    // For the runtime.
    void SetFrame(Core::FrameData frameData, bool isAreayRun);
    void SetIsRunPipeline(bool isRunPipeline) { _isRunPipeline = isRunPipeline; }
    // Instead of a run, for a frame that contradicts its prediction. Errors reach the caller.
    void CorrectPrediction();

protected:
    // An error of any of these but the last fails the command; shows that were added before still play.
    virtual void OnBuildPredictedData() = 0;
    virtual void OnBuildCredibleData() = 0;
    // Records the state after this frame as the one to roll back to.
    virtual void OnSnapshot() = 0;
    // Adds the shows, with AddChildTask.
    virtual void OnAddChildTasks() = 0;
    // Builds what the shows need.
    virtual void OnBuildFrameTempData() = 0;
    virtual void UndoToSnapshot() = 0;

    void RunAsyncCore(CancellationToken token) override;

private:
    void BuildModel(bool withPredictedData);

    Core::FrameData _frameData;
    bool _isRunPipeline = true, _canNextFrame = false, _isAreayRun = false;
};

// Makes the command for a frame; raises an Error when there is none.
using RuntimeFrameCreator = std::function<Held<RuntimeFrameCommand>(const FrameData&, bool isAreayRun)>;

} // namespace Orbel::Kit::TBSFight::Core
