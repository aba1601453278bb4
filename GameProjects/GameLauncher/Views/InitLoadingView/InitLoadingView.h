#pragma once
#include "GameLauncher/LauncherModule.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/Slider.h"
#include "engine/ui/text/Text.h"
#include "framework/view/BaseView.h"

namespace GameLauncher {

class InitLoadingView : public BaseView {
public:
    Ref<Button> BackBtn;
    Ref<Image> Bg, Title, Icon;
    Ref<Slider> LoadingProgressBar;
    Ref<Text> LoadingTip;

    // What lies behind the tip, and is hidden without one. It may be absent.
    Ref<SceneObject> TipPlate;
    FIELDS(BackBtn, Bg, Title, Icon, LoadingProgressBar, LoadingTip, TipPlate)
};

} // namespace GameLauncher
