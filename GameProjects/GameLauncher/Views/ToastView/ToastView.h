#pragma once
#include "GameLauncher/LauncherModule.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "engine/ui/text/Text.h"
#include "framework/view/BaseView.h"

namespace GameLauncher {

class ToastView : public BaseView {
public:
    Ref<RectTransform> Bg;
    Ref<CanvasGroup> BgCanvasGroup;
    // Stretches with the background.
    Ref<Text> Tip;
    // What the background adds to the text's size.
    float XPadding = 78, YPadding = 38;
    // Seven lines fit; what a server says may be longer, and is cut.
    float MaxBgWidth = 667, BgHeight = 80, MaxBgHeight = 320;
    // Off for a toast that is part of a screen, and is only hidden at its end.
    bool IsRemove = true;

    FIELDS(Bg, BgCanvasGroup, Tip, XPadding, YPadding, MaxBgWidth, BgHeight, MaxBgHeight, IsRemove)
};

} // namespace GameLauncher
