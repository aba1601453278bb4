/*
 * Holds the references to the parts of the leave-or-retry dialog; CommonMessgeBoxMediator writes
 * its texts and listens to its two answer keys.
 */
#pragma once
#include "GameLauncher/Common/View/PopupMotion.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/text/Text.h"
#include "framework/view/BaseView.h"

namespace GameLauncher {

class CommonMessgeBoxView : public BaseView {
public:
    Ref<PopupMotion> Popup;
    Ref<Button> MaskBtn, ExitBtn, RetryBtn;
    Ref<Text> Title, Tip, ExitBtnText, RetryBtnText;

    FIELDS(Popup, MaskBtn, ExitBtn, RetryBtn, Title, Tip, ExitBtnText, RetryBtnText)
};

} // namespace GameLauncher
