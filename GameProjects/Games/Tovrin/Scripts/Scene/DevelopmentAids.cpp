/*
 * Smooths the displayed frame rate and switches a debug object by environment.
 */
#include "Tovrin/Scripts/Scene/DevelopmentAids.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Model/GameStartParamsModel.h"
#include "engine/core/Format.h"
#include "engine/tasks/Frame.h"

namespace Tovrin {

void FPSDisplay::Update() {
    constexpr double Smoothing = 0.1;
    // The average starts from 0, so steady frames of 0.02 s give 0.002 first, and the text reads
    // 500 before sinking towards 50.
    _deltaTime += (frame.DeltaTime() - _deltaTime) * Smoothing;
    if (_deltaTime > 0) fpsText->SetText(Format("FPS: {:.2f}", 1 / _deltaTime));
}

void QualityDebugButton::Awake() {
    using enum KestoEnv::EnvType;
    auto environment = Launcher::Model<GameStartParamsModel>()->Environment();
    Owner()->SetActive(environment == LITE_DEV || environment == LITE_TEST);
}

} // namespace Tovrin
