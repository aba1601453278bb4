#pragma once
#include "GameLauncher/LauncherModule.h"
#include "engine/core/Enum.h"
#include <functional>

namespace GameLauncher {

ENUM(EMessageBoxPriority, Normal, Warning, Exception)
ENUM(EMessageBoxClickType, None, ClickBtn1, ClickBtn2)
ENUM(EMessageBoxBtnStyle, Light, Dark)

struct MessageBoxBtnData {
    using Refresh = std::function<void(MessageBoxBtnData& shown, int remainingSeconds)>;

    std::string text;
    EMessageBoxBtnStyle style = EMessageBoxBtnStyle::Light;
    bool isEnableClick = true;
    float btnAndTextAlpha = 1;

    // In seconds of real time from when the box is first shown, covered or not; 0 for none.
    int countdown = 0;
    // Called ten times a second to change the four fields above. A box that comes back starts from their first values.
    Refresh countdownRefresh;
    bool isAutoCallClickEventByCountdown = false;
    // The panel sets it.
    std::optional<double> countdownStartTime;
};

// One question to the user.
struct MessageBoxData {
    std::string title, showTip;
    // A movie of the game's package above the tip; without a path, the cut cable.
    bool isShowSvga = false;
    std::string showSvgaPath;
    std::optional<MessageBoxBtnData> btn1, btn2;

    // The highest is shown, and of equals the newest.
    EMessageBoxPriority priority = EMessageBoxPriority::Normal;
    // When this box goes, it cancels all of lower priority.
    bool isClearLowMsg = false;
    // Whether a click beside it, and the back key, cancel it.
    bool isClickMaskClose = false, isHandleAndroidBackPressed = true;

    bool IsShowTitle() const { return !title.empty(); }
    std::string ToString() const;
};

} // namespace GameLauncher
