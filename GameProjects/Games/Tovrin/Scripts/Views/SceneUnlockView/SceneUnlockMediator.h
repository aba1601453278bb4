#pragma once
#include "GameLauncher/Common/BasePanel/IMediatorAndroidBackPressedEvent.h"
#include "GameLauncher/Common/View/PopupMotion.h"
#include "GameLauncher/Common/View/ScreenMediator.h"
#include "Tovrin/Scripts/TovrinModule.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/text/Text.h"
#include "framework/view/BaseView.h"

namespace Tovrin {

class SceneUnlockView : public BaseView {
public:
    Ref<PopupMotion> Popup;
    Ref<Image> Img_SceneIcon;
    Ref<Text> Text_SceneName;
    Ref<Button> Btn_Enter, Btn_Skip;
    FIELDS(Popup, Img_SceneIcon, Text_SceneName, Btn_Enter, Btn_Skip)
};

// Announces new decorations of the square, one after another; the caller removes it.
class SceneUnlockMediator : public ScreenOf<SceneUnlockView>, public IMediatorAndroidBackPressedEvent {
public:
    // Resumes in the frame after the tap, with true for Skip; at once for the picture that it shows already.
    // Cancelled when it is removed first.
    Task<bool> Show(std::string rewardImgAddr, std::string rewardName, bool isShowSkipBtn);
    bool OnAndroidBackPressed() override;

private:
    void OnLoaded() override;
    void OnDestroy() override { _picture = {}; }
    void Finish(bool isSkip);

    bool _isPlayComplete = false, _isPlaySkip = false;
    AssetHandle _picture;
};

} // namespace Tovrin
