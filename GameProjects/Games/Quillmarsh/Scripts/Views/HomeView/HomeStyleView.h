#pragma once
#include "Quillmarsh/Scripts/QuillmarshModule.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "engine/ui/graphics/Image.h"
#include "framework/view/BaseView.h"

namespace Quillmarsh {

class HomeStyleView : public BaseView {
public:
    Ref<Image> Mask;
    Ref<Button> Btn_Close;
    Ref<Transform> StylePanel;
    Ref<CanvasGroup> StylePanelCanvasGroup;
    // Holds the tiles.
    Ref<SceneObject> Styles;
    FIELDS(Mask, Btn_Close, StylePanel, StylePanelCanvasGroup, Styles)

    // The panel slides up, and fades away; while it fades it takes no touches. Cancelling jumps to the end, and ends
    // normally.
    Task<> ShowTween(CancellationToken token);
    Task<> CloseTween(CancellationToken token);
};

} // namespace Quillmarsh
