#include "GameProjects/GameLauncher/GameBaseContext.h"
#include "GameProjects/GameLauncher/Command/CommonBridgeCommand/DialogCommands.h"
#include "GameProjects/GameLauncher/Common/CommonLanguage/CommonLanguages.h"
#include "GameProjects/GameLauncher/Common/CommonLanguage/ELanguageKey.h"
#include "GameProjects/GameLauncher/GameLauncherContext.h"
#include "engine/core/Numbers.h"
#include "engine/io/Application.h"
#include "engine/render/Screen.h"
#include <cmath>

namespace GameBase {
namespace {
constexpr float DefaultRenderScale = 0.76f;
constexpr int UsualRefreshRate = 60, PlatformDefaultRate = -1;
} // namespace

void GameBaseContext::OnLauncher() {
    if (!Cancellation()) SetCancellation(CancellationSource());
    UpdateFrameRate(_isFocus);
    SetRenderScale(DefaultRenderScale);
}

void GameBaseContext::ShowErrorExitGame() {
    using namespace GameLauncher;
    if (std::exchange(_isShowErrorExitGame, true)) return;
    Forget(Launcher::Command<AppErrorShowDialogCommand>()->Execute(CommonLanguages::Get(ELanguageKey::ConnectionError),
                                                                   CommonLanguages::Get(ELanguageKey::Confirm)));
}

void GameBaseContext::OnApplicationFocus(bool hasFocus) {
    _isFocus = hasFocus;
    UpdateFrameRate(hasFocus);
}

void GameBaseContext::SetAllFrameRate(int activeFrameRate, int inactiveFrameRate) {
    _activeFrameRate = activeFrameRate;
    _inactiveFrameRate = inactiveFrameRate;
    UpdateFrameRate(_isFocus);
}

void GameBaseContext::SetFrameRate(bool isFocus, int frameRate) {
    (isFocus ? _activeFrameRate : _inactiveFrameRate) = frameRate;
    UpdateFrameRate(_isFocus);
}

void GameBaseContext::UpdateFrameRate(bool hasFocus) {
    Application::SetTargetFrameRate(GetEffectiveFPS(hasFocus ? _activeFrameRate : _inactiveFrameRate));
}

int GameBaseContext::GetEffectiveFPS(int targetFPS) {
    int rate = GetScreenRefreshRate();
    return targetFPS <= 0 || targetFPS > rate ? PlatformDefaultRate : rate / (rate / targetFPS);
}

int GameBaseContext::GetScreenRefreshRate() {
    double rate = Screen::RefreshRate();
    return rate > 0 && std::isfinite(rate) ? int(RoundToEven(rate)) : UsualRefreshRate;
}

void GameBaseContext::SetRenderScale(float renderScale) { Screen::SetRenderScale(renderScale); }

} // namespace GameBase
