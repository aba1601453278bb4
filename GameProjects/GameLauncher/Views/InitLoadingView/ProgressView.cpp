/*
 * Binds a bar and a tip to shared loading data for as long as the widget is enabled.
 */
#include "GameLauncher/Views/InitLoadingView/ProgressView.h"
#include "foundation/Common/TransformExtension.h"

namespace GameLauncher {

void LoadingViewData::UpdateProgress(float progress, int totalDownloadCount, int currentDownloadCount,
                                     int64_t totalDownloadBytes, int64_t currentDownloadBytes) {
    Progress.Set(progress);
    TotalDownloadCount.Set(totalDownloadCount);
    CurrentDownloadCount.Set(currentDownloadCount);
    TotalDownloadBytes.Set(totalDownloadBytes);
    CurrentDownloadBytes.Set(currentDownloadBytes);
}

void ProgressView::SetShowData(Held<LoadingViewData> loadingViewData) {
    _loadingViewData = std::move(loadingViewData);
    // An object that is already enabled gets no OnEnable from SetActive, so it is bound here;
    // otherwise enabling it does that.
    if (_loadingViewData && ActiveAndEnabled()) return Bind();
    Owner()->SetActive(bool(_loadingViewData));
}

void ProgressView::Bind() {
    // The old data must not write to the widget any more.
    _bindings.Dispose();
    Tip->SetText("");
    ShowProgress(0);
    if (!_loadingViewData) return;
    _bindings += _loadingViewData->LoadingTip.Subscribe([this](auto& tip) { Tip->SetText(tip); });
    _bindings += _loadingViewData->Progress.Subscribe([this](float progress) { ShowProgress(progress); });
}

// Out-of-range values are clamped: 1.2 on a track of 200 fills 200, and 0.25 fills 50.
void ProgressView::ShowProgress(float progress) { SetWidth(Progress, Clamp01(progress) * ProgressBar->Size().x); }

} // namespace GameLauncher
