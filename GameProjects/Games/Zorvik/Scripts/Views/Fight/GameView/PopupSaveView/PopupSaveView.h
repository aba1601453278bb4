/*
 * Holds the parts of the save pop-up, which its mediator fills and listens to. Either MessageText
 * or PortraitLine carries the message, and either CloseBtn with CenterBtn or Btn1 with Btn2 can be
 * tapped.
 */
#pragma once
#include "GameLauncher/Views/CommonUserPortrait/CommonUserPortraitView.h"
#include "Zorvik/Scripts/Views/Common/Animations/PopupAnim.h"
#include "Zorvik/Scripts/Views/Common/ZorvUIButton.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/text/Text.h"
#include "framework/view/BaseView.h"

namespace Zorvik {

class PopupSaveView : public BaseView {
public:
    Ref<PopupAnim> Anim;
    Ref<Button> MaskBtn;
    Ref<Text> TitleText, MessageText, Tip;
    // A message that names the partner: its beginning, the portrait, the name, and the rest.
    Ref<SceneObject> PortraitLine;
    // The two texts are given their full width as a minimum, so it is the name that yields.
    Ref<Text> PortraitText1, PartnerName, PortraitText2;
    Ref<CommonUserPortraitView> UserPortraitView;
    Ref<Image> CenterIcon;
    Ref<ZorvUIButton> CloseBtn, CenterBtn, Btn1, Btn2;
    Ref<Text> CenterBtnText, Btn1Text, Btn2Text;
    FIELDS(Anim, MaskBtn, TitleText, MessageText, Tip, PortraitLine, PortraitText1, PartnerName, PortraitText2,
           UserPortraitView, CenterIcon, CloseBtn, CenterBtn, Btn1, Btn2, CenterBtnText, Btn1Text, Btn2Text)
};

} // namespace Zorvik
