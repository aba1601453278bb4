#pragma once
#include "engine/ui/controls/Button.h"
#include "engine/ui/text/Text.h"
#include "player/PlayerModule.h"
#include "standins/host/HostApp.h"

namespace Player {

// Draws what the host shows over the page, and hands it the presses on that, and the back key.
class HostOverlay : public Component {
public:
    // Whether it says that no game runs while the host has started none. Set it before Follow.
    bool ExplainsLobby = true;
    // The host must outlive it.
    void Follow(StandIns::HostApp& host);

    Ref<SceneObject> NoGame, Page, Loading, Toast;
    // These two cover the page.
    Ref<Button> Dialog, Background;
    Ref<Button> PageBack, Sure, Cancel;
    Ref<Text> PageTitle, PageText, Message, SureLabel, CancelLabel, ToastText;
    FIELDS(NoGame, Page, Loading, Toast, Dialog, Background, PageBack, Sure, Cancel, PageTitle, PageText, Message,
           SureLabel, CancelLabel, ToastText)

private:
    void Update() override;
    void ShowDialog(const std::optional<StandIns::HostDialog>& dialog);
    void ShowPage(const std::optional<StandIns::HostPage>& page);
    void ShowToast(const std::string& text);

    StandIns::HostApp* _host = nullptr;
};

} // namespace Player
