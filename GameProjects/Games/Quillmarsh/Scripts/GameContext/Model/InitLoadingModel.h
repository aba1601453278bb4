#pragma once
#include "Quillmarsh/Scripts/GameContext/Game.h"
#include "engine/core/Enum.h"
#include "engine/core/Property.h"

namespace Quillmarsh {

ENUM(ELoadingStep, None, InitAssetPackage, LoadGlobalFont, LoadEmoji, GetUserData, GetKeyItemsData, SetConfig,
     PreLoadingInitializeGuideLevel, EnterGame)

// How far the start-up is. Each step has an equal share.
class InitLoadingModel : public GameModel<InitLoadingModel> {
public:
    // From 0 to 1.
    Property<float> LoadingProgress;
    Property<std::string> LoadingTip;

    // Ends the one before.
    void StartStep(ELoadingStep step);
    // The running one. The start scene ends the last.
    void EndStep();
    // How far the running step is, from 0 to 1.
    void ReportProgress(float fraction) { LoadingProgress.Set(_recordStartProgress + StepOneProgress * fraction); }

private:
    static constexpr float StepOneProgress = 1.f / int(ELoadingStep::EnterGame);

    ELoadingStep _step = ELoadingStep::None;
    float _recordStartProgress = 0;
};

} // namespace Quillmarsh
