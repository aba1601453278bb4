/*
 * Holds the controls of the settings panel: a switch that reports its state through a callback,
 * and a view that groups three of them with the keys to close, leave and save. The view has no
 * logic; GameSettingMediator wires it.
 */
#pragma once
#include "GameLauncher/Command/CommonGameCommand/OptionCommands.h"
#include "Zorvik/Scripts/Views/Common/Animations/PopupAnim.h"
#include "Zorvik/Scripts/Views/Common/ZorvUIButton.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/text/Text.h"
#include "framework/view/BaseView.h"

namespace Zorvik {

// A switch with two faces, of which one shows.
class GameSettingToggleUI : public Component {
public:
    using Listener = std::function<void(OptionType type, bool isOn)>;

    // The first state is not reported.
    void Init(OptionType optionType, Listener toggleChangedEvent, bool isOn);
    // Once Init has set a listener, each call is reported, even one that repeats the current
    // state.
    void SetIsOn(bool isOn);

    FIELDS(_onBtn, _offBtn)

private:
    // _onBtn shows while the option is on, so tapping it turns the option off.
    Ref<ZorvUIButton> _onBtn, _offBtn;
    OptionType _optionType{};
    Listener _toggleChangedEvent;
};

class GameSettingView : public BaseView {
public:
    Ref<Zorvik::PopupAnim> PopupAnim;
    Ref<Transform> Panel, ToggleParent;
    Ref<ZorvUIButton> CloseBtn;
    Ref<Button> MaskBtn;
    Ref<GameSettingToggleUI> MusicToggle, SoundToggle, ShakeToggle;
    // What only a fight shows.
    Ref<SceneObject> FightKeys;
    Ref<ZorvUIButton> ExitGameBtn, SaveAndExitBtn;
    Ref<Text> LeftSaveCountText;
    FIELDS(PopupAnim, Panel, ToggleParent, CloseBtn, MaskBtn, MusicToggle, SoundToggle, ShakeToggle, FightKeys,
           ExitGameBtn, SaveAndExitBtn, LeftSaveCountText)
};

} // namespace Zorvik
