/*
 * Names the parts of the acorn bar for its mediator, without behaviour of its own.
 */
#pragma once
#include "Quillmarsh/Scripts/QuillmarshModule.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/text/Text.h"
#include "framework/view/BaseView.h"

namespace Quillmarsh {

// The part AcornBar.
class AcornBarView : public BaseView {
public:
    Ref<Button> Btn_Acorn;
    Ref<Image> AcornIcon;
    Ref<Text> Text_Acorn;
    // Its width follows the text; its height stays.
    Ref<Transform> ParentRect;
    FIELDS(Btn_Acorn, AcornIcon, Text_Acorn, ParentRect)
};

} // namespace Quillmarsh
