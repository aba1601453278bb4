#pragma once
#include "GameProjects/Games/Zorvik/Scripts/ZorvikModule.h"
#include "engine/ui/graphics/CanvasGroup.h"

namespace Zorvik {

// Shown, it takes touches; hidden, it lets them through.
inline void ShowContent(Ref<CanvasGroup> content, bool isShow) {
    content->SetAlpha(isShow);
    content->SetInteractable(isShow);
    content->SetBlocksRaycasts(isShow);
}

} // namespace Zorvik
