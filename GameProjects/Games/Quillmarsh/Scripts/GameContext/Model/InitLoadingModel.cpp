/*
 * Turns the start-up's steps into a progress bar and a tip. StartStep closes the running step,
 * notes where the next begins and picks its text.
 */
#include "Quillmarsh/Scripts/GameContext/Model/InitLoadingModel.h"
#include "GameLauncher/Common/CommonLanguage/CommonLanguages.h"
#include "GameLauncher/Common/CommonLanguage/ELanguageKey.h"
#include <algorithm>

namespace Quillmarsh {

void InitLoadingModel::StartStep(ELoadingStep step) {
    if (_step != ELoadingStep::None) EndStep();
    _step = step;
    _recordStartProgress = LoadingProgress.Value();
    if (step == ELoadingStep::None) return;
    LoadingTip.Set(CommonLanguages::Get(step <= ELoadingStep::LoadEmoji  ? ELanguageKey::LoadingFirstResources
                                        : step < ELoadingStep::EnterGame ? ELanguageKey::LoadingGameResources
                                                                         : ELanguageKey::EnteringGame));
}

void InitLoadingModel::EndStep() {
    // With eight steps each is worth 0.125, so a step begun at 0.25 ends at 0.375. A second call
    // changes nothing, as the recorded start stays.
    LoadingProgress.Set(std::max(LoadingProgress.Value(), _recordStartProgress + StepOneProgress));
}

} // namespace Quillmarsh
