#pragma once
#include "GameLauncher/Common/BasePanel/IMediatorAndroidBackPressedEvent.h"
#include "Zorvik/Scripts/Views/Common/AskingPopup.h"
#include "Zorvik/Scripts/Views/Common/ZorvUIButton.h"
#include "Zorvik/Scripts/Views/PopupOptionsView/PopupOptionsData.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/text/Text.h"

namespace Zorvik {

class PopupOptionsView : public BaseView {
public:
    Ref<Button> MaskButton;
    Ref<Text> TitleText, MessageText;
    Ref<Image> CenterIconImage;
    Ref<ZorvUIButton> LeftButton, RightButton, CenterBigButton;
    Ref<Zorvik::PopupAnim> PopupAnim;
    FIELDS(MaskButton, TitleText, MessageText, CenterIconImage, LeftButton, RightButton, CenterBigButton, PopupAnim)
};

// The game's one pop-up for questions. PopupOptionsViewCommand opens it.
class PopupOptionsMediator : public AskingPopup<PopupOptionsView, EnumPopupOptionType>,
                             public IMediatorAndroidBackPressedEvent {
public:
    using Showing = std::pair<Task<EnumPopupOptionType>, Held<PopupOptionsMediator>>;

    // The task ends when the pop-up has gone; with ExceptionCancellation when it was dismissed, replaced by another
    // question or removed. Without isShow it only hides, and the task has ended so.
    Showing SetDataAndGetMediator(bool isShow, const PopupOptionsData& data = {});

    void SetCenterBigButtonText(std::string_view caption);
    void SetLeftButtonText(std::string_view caption);
    void SetRightButtonText(std::string_view caption);
    // Chooses as a click would.
    void ExecuteButtonClick(EnumPopupOptionType option);

    bool OnAndroidBackPressed() override;

private:
    void OnLoaded() override;
    void UpdateView(const PopupOptionsData& data);
    void Dismiss();

    bool _allowClickMaskClose = false;
};

} // namespace Zorvik
