#pragma once
#include "GameLauncher/LauncherModule.h"
#include "engine/core/Property.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/text/Text.h"

namespace GameLauncher {

struct LoadingViewData {
    Property<std::string> LoadingTip;
    // From 0 to 1.
    Property<float> Progress;
    Property<int> TotalDownloadCount, CurrentDownloadCount;
    Property<int64_t> TotalDownloadBytes, CurrentDownloadBytes;

    void UpdateTip(std::string tip) { LoadingTip.Set(std::move(tip)); }
    void UpdateProgress(float progress, int totalDownloadCount, int currentDownloadCount, int64_t totalDownloadBytes,
                        int64_t currentDownloadBytes);
};

// A bar and a tip that follow a LoadingViewData while they are shown.
class ProgressView : public Component {
public:
    Ref<Image> Bg, Title, Icon;
    // The track, and the part of it that is filled.
    Ref<RectTransform> ProgressBar, Progress;
    Ref<Text> Tip;
    FIELDS(Bg, Title, Icon, ProgressBar, Progress, Tip)

    // Without data it hides.
    void SetShowData(Held<LoadingViewData> loadingViewData);

private:
    void OnEnable() override { Bind(); }
    void OnDisable() override { _bindings.Dispose(); }
    void Bind();
    void ShowProgress(float progress);

    Held<LoadingViewData> _loadingViewData;
    Subscriptions _bindings;
};

} // namespace GameLauncher
