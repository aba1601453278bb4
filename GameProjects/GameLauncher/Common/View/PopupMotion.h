#pragma once
#include "GameLauncher/Common/View/CommonSounds.h"
#include "engine/ui/graphics/CanvasGroup.h"

namespace GameLauncher {

// How a pop-up comes and goes; the layout part Popup has one. It opens whenever its object is shown, and fingers
// wait until its panel stands.
class PopupMotion : public Component {
public:
    Ref<CanvasGroup> MaskGroup, PanelGroup;
    CommonSound OpenSound = CommonSound::PopupOpen, CloseSound = CommonSound::PopupClose;
    FIELDS(MaskGroup, PanelGroup, OpenSound, CloseSound)

    // The panel alone, once more: for one that now shows something else.
    void PopPanel();

    // Call it just before the view, whose child this object is, is removed. The object steps out of the view, takes
    // touches without answering them while it fades, and destroys itself; so nobody has to wait for it.
    void Leave();

private:
    void OnEnable() override;
    void RaiseShield();

    Ref<SceneObject> _shield;
    Subscription _lowerShield;
    bool _leaving = false;
};

} // namespace GameLauncher
