#pragma once
#include "Zorvik/Scripts/Views/Common/ZorvUIButton.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/text/Text.h"
#include "framework/view/BaseView.h"

namespace Zorvik {

class FunctionView : public BaseView {
public:
    Ref<ZorvUIButton> Btn_Setting, Btn_Chat, Btn_Microphone;
    // The microphone's two icons.
    Ref<SceneObject> Open, Close;
    // It holds the PropBtnItems of swap, hammer and eraser, in this order.
    Ref<SceneObject> PropBtnList;
    // All of the screen behind the bubble.
    Ref<Button> Btn_ClosePropDescBubble;
    Ref<Transform> PlayerPropDesc;
    Ref<Text> Text_PropDesc, Text_PropName;
    FIELDS(Btn_Setting, Btn_Chat, Btn_Microphone, Open, Close, PropBtnList, Btn_ClosePropDescBubble, PlayerPropDesc,
           Text_PropDesc, Text_PropName)
};

} // namespace Zorvik
