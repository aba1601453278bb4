#pragma once
#include "GameLauncher/LauncherModule.h"
#include "engine/core/Color.h"
#include "engine/core/Property.h"
#include "engine/core/Shared.h"
#include "engine/tasks/Cancellation.h"

namespace GameLauncher {

struct InitLoadingData {
    std::function<void()> ClickBackBtnEvent;
    Color BgColor;
    // The address of a sprite, or empty for plain colour.
    std::string BgPath;
    // From 0 to 1, where the screen closes. Without one it closes at once.
    Held<Property<float>> LoadingProgress;
    Held<Property<std::string>> LoadingTip;
};

class IShowInitLoading {
public:
    virtual ~IShowInitLoading() = default;

    // Ends in the frame after the progress has reached 1, and removes the screen, as does `ct`.
    virtual Task<> ShowInitLoading(InitLoadingData data, CancellationToken ct) = 0;
};

} // namespace GameLauncher
