/*
 * Holds the references through which LoadingMediator switches the spinner, runs its turning
 * animation and sets the tip.
 */
#pragma once
#include "GameLauncher/LauncherModule.h"
#include "engine/motion/TweenAnimation.h"
#include "engine/ui/text/Text.h"
#include "framework/view/BaseView.h"

namespace GameLauncher {

class LoadingView : public BaseView {
public:
    Ref<SceneObject> RotateParent;
    Ref<TweenAnimation> LocalRotateAnimation;
    Ref<Text> RotateTips;

    FIELDS(RotateParent, LocalRotateAnimation, RotateTips)
};

} // namespace GameLauncher
