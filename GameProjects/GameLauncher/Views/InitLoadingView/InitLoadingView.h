#pragma once
#include "GameProjects/GameLauncher/LauncherModule.h"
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

    FIELDS(BackBtn, Bg, Title, Icon, LoadingProgressBar, LoadingTip)
};

} // namespace GameLauncher
