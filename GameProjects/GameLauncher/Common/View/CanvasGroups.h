#pragma once
#include "GameLauncher/LauncherModule.h"
#include "engine/ui/graphics/CanvasGroup.h"

namespace GameLauncher {

// For SetDisable, whose name says the opposite.
struct Showing {
    bool isShow = false;
};

// Off, its controls are locked and touches pass through to what lies below.
inline void EnableInput(Ref<CanvasGroup> group, bool isOn) {
    group->SetInteractable(isOn);
    group->SetBlocksRaycasts(isOn);
}

// Shown, it takes touches; hidden, it lets them through.
inline void ShowContent(Ref<CanvasGroup> content, bool isShow) {
    content->SetAlpha(isShow);
    EnableInput(content, isShow);
}

} // namespace GameLauncher
