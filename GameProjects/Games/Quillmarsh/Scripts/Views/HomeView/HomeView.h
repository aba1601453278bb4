#pragma once
#include "GameLauncher/Common/View/ComImageGray.h"
#include "Quillmarsh/Scripts/Data/Enums.h"
#include "Quillmarsh/Scripts/Views/Tools/LyricsPointerHandler.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/text/Text.h"
#include "framework/view/BaseView.h"

namespace Quillmarsh {

class HomeView : public BaseView {
public:
    Ref<Button> Btn_Close, Btn_Setting, Btn_Rank, Btn_Postcard, Btn_Task;
    Ref<LyricsPointerHandler> Btn_ChangeStyle, Btn_Start;
    Ref<Text> Text_Style, Text_NewUnlock, Text_Level, Text_PostcardRedNum;
    Ref<ComImageGray> ComImageGray_BtnStart;
    Ref<SceneObject> Image_New, Img_Hard, Img_NotOpen, Img_PostcardRed, Img_PostcardRedGift, BtnTaskRed;
    // Has one scenery for each style, in the order of their ids.
    Ref<SceneObject> StyleBG;
    FIELDS(Btn_Close, Btn_Setting, Btn_Rank, Btn_Postcard, Btn_Task, Btn_ChangeStyle, Btn_Start, Text_Style,
           Text_NewUnlock, Text_Level, Text_PostcardRedNum, ComImageGray_BtnStart, Image_New, Img_Hard, Img_NotOpen,
           Img_PostcardRed, Img_PostcardRedGift, BtnTaskRed, StyleBG)

    // A scenery that was not showing plays its entrance.
    void ShowScenery(StyleType style);

    // Sets the start key's label, and ends a change that is under way.
    void ShowLevel(const std::string& label);
    // Ends a change that is under way. Then the label that shows flies out, if it is the last level's, and this one
    // pops in. Cancelling jumps to the end, and ends normally.
    Task<> ShowLevelChange(bool isHaveLastLevel, CancellationToken token, const std::string& showLevelStr);
};

} // namespace Quillmarsh
