#pragma once
#include "GameLauncher/LauncherModule.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/Dropdown.h"
#include "engine/ui/text/InputField.h"

namespace GameLauncher {

// The developers' start panel, which starts a game in the host app's stead while the bridge is off. It remembers its
// choices; language, user and token for each project and environment.
class SimulateStartGameView : public Component {
public:
    // For TopView. A game that has started without the bridge closes it there.
    static constexpr auto ViewName = "SimulateStartGameView";

    Ref<Dropdown> Dd_ChooseProject, Dd_ChooseGame, Dd_ChooseEnv, Dd_ChooseLanguage, Dd_InputUserId;
    Ref<InputField> If_InputToken, If_InputUserId;
    // The first two carry a token from one project or environment to another; it never leaves the panel.
    Ref<Button> Btn_CopyToken, Btn_PasteToken, Btn_EnterGame;
    FIELDS(Dd_ChooseProject, Dd_ChooseGame, Dd_ChooseEnv, Dd_ChooseLanguage, Dd_InputUserId, If_InputToken,
           If_InputUserId, Btn_CopyToken, Btn_PasteToken, Btn_EnterGame)

    // Fills the controls with what was chosen last.
    void Show();
    // Stores the choices, and starts the game unless there is no user or the bridge is on, which is logged.
    void EnterGame();

private:
    void Awake() override;
    void OnEnable() override;
    void OnDisable() override { _whileEnabled.Dispose(); }

    void SwitchEnvironment();
    void SwitchUserIdDropdown();
    void StoreChoices();
    // The preference of that name for the chosen project and environment.
    std::string Key(const std::string& name) const;

    Subscriptions _whileEnabled;
    std::string _copiedToken;
};

// Put into a scene, it brings up the start panel.
class SimulateStartGame : public Component {
    void Awake() override;
};

} // namespace GameLauncher
