#pragma once
#include "Quillmarsh/Scripts/Views/PopUpBase/PopUpMediator.h"
#include "Quillmarsh/Scripts/Views/Tools/LyricsPointerHandler.h"

namespace Quillmarsh {

class SettingView : public PopUpBaseView {
public:
    Ref<LyricsPointerHandler> SoundSwitchButton, ShakeSwitchButton;
    Ref<SceneObject> SoundSwitchOpenImage, SoundSwitchCloseImage, ShakeSwitchOpenImage, ShakeSwitchCloseImage;
    Ref<Text> SoundText, ShakeText;
    FIELDS_OF(PopUpBaseView, SoundSwitchButton, ShakeSwitchButton, SoundSwitchOpenImage, SoundSwitchCloseImage,
              ShakeSwitchOpenImage, ShakeSwitchCloseImage, SoundText, ShakeText)
};

// The switches for sounds and vibration.
class SettingMediator : public PopUpOf<SettingView> {
public:
    // Each turns its switch over, and gives a sample of what was switched on.
    static void OnClickSoundBtn();
    static void OnClickShakeBtn();
    void SetSoundBtnState(bool isOpen);
    void SetShakeBtnState(bool isOpen);

private:
    void OnOpen() override;
};

} // namespace Quillmarsh
