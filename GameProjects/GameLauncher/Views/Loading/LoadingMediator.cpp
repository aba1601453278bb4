/*
 * Turns the LoadingModel's tip and count into what the player sees. OnEnable subscribes to both: a
 * count of one or more brings the spinner, at once or after the model's delay, and a lower one
 * hides the view. ShowLoadingRotate is the one place that chooses between the view's own spinner
 * and the host's.
 */
#include "GameLauncher/Views/Loading/LoadingMediator.h"
#include "GameLauncher/Command/CommonBridgeCommand/DialogCommands.h"
#include "GameLauncher/Common/Loading/LoadingModel.h"
#include "GameLauncher/GameLauncherContext.h"
#include "GameLauncher/Model/GameConfigModel.h"
#include "GameLauncher/Views/GlobalView/GameGlobalView.h"
#include "GameLauncher/Views/InitLoadingView/InitLoadingMediator.h"

namespace GameLauncher {

void LoadingMediator::ShowIfHeld() {
    if (Launcher::Model<LoadingModel>()->IsCanClose() || ViewHelper::GetMediator<InitLoadingMediator>()) return;
    if (auto overlay = GameGlobalViewMediator::OpenOverlay<LoadingMediator>()) overlay->SetVisible(true);
}

void LoadingMediator::OnEnable() {
    auto model = Launcher::Model<LoadingModel>();
    model->LoadingTipsText().Subscribe(_tipsChanged, [this](auto& tips) { ShowTips(tips); });
    model->CurLoadingCount().Subscribe(_countChanged, [this](int count) { OnLoadingStateChanged(count); });
}

// Also reached when the scene goes while tags are held: the host's spinner must not outlast it.
void LoadingMediator::OnDisable() {
    _tipsChanged.Dispose();
    _countChanged.Dispose();
    // A delay that is still running would otherwise bring the spinner back after the view has
    // gone.
    _delay.Dispose();
    ShowLoadingRotate(false);
    if (View()) View()->LocalRotateAnimation->Pause();
}

void LoadingMediator::OnLoadingStateChanged(int count) {
    if (count < 1 || !View()) return SetVisible(false);
    ShowLoading();
    View()->LocalRotateAnimation->Play();
}

void LoadingMediator::ShowLoading() {
    // Each change of the count starts the wait anew. With a delay of 0.5 s and a second tag 0.3 s
    // after the first, the spinner comes at 0.8 s.
    _delay.Dispose();
    double delay = Launcher::Model<LoadingModel>()->DelayShowRotate();
    if (delay <= 0) return ShowLoadingRotate(true);
    View()->RotateParent->SetActive(false);
    // A fight may stand still meanwhile.
    _delay = Timer::After(delay, [this] { ShowLoadingRotate(true); }, Clock::Real);
}

void LoadingMediator::ShowLoadingRotate(bool isShow) {
    auto config = Launcher::Model<GameConfigModel>();
    bool byHost = config && config->IsBridge();
    // Inside the host the view's own spinner stays off for either value, and the command below
    // carries the value to the host.
    if (View()) View()->RotateParent->SetActive(isShow && !byHost);
    if (byHost) Launcher::Command<ShowLoadingCommand>()->Execute(isShow);
}

void LoadingMediator::ShowTips(const std::string& tips) {
    if (!View()) return;
    View()->RotateTips->SetText(tips);
    View()->RotateTips->Owner()->SetActive(!tips.empty());
}

} // namespace GameLauncher
