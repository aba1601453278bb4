#pragma once
#include "GameLauncher/Common/BasePanel/IMediatorAndroidBackPressedEvent.h"
#include "GameLauncher/Common/View/PopupMotion.h"
#include "GameLauncher/Common/View/ScreenMediator.h"
#include "Tovrin/Scripts/Views/Common/OptionView/OptionToggle.h"

namespace Tovrin {

class OptionView : public BaseView {
public:
    Ref<PopupMotion> Popup;
    Ref<Transform> Content;
    Ref<Button> CloseBtn, Mask, ExitBtn;
    // Music, sound, vibration.
    std::vector<Ref<OptionToggle>> ToggleList;
    FIELDS(Popup, Content, CloseBtn, Mask, ExitBtn, ToggleList)
};

// The settings, which OpenOptionCommand opens. A switch counts, and is saved, at once.
class OptionMediator : public ScreenOf<OptionView>, public IMediatorAndroidBackPressedEvent {
public:
    enum class ECloseType { None, ClickClose, ClickExit };

    // Resumes in the frame after the choice, with the pop-up removed. Cancelled, and removed too, with the token or
    // when somebody else removes it.
    Task<ECloseType> Show(bool isShowExitBtn, CancellationToken ct);
    bool OnAndroidBackPressed() override;

private:
    void OnLoaded() override;
    void BindSwitch(OptionType type, int onTextId, int offTextId);

    ECloseType _closeType = ECloseType::None;
};

} // namespace Tovrin
