#pragma once
#include "engine/ui/controls/Button.h"
#include "engine/ui/text/Text.h"
#include "player/PlayerModule.h"
#include "player/host/HostPageView.h"
#include "player/host/HostScoreboardView.h"
#include "player/host/SongPadView.h"

namespace Player {

// Draws what the host shows over the page, and hands it the presses on that, and the back key.
class HostOverlay : public Component {
public:
    // The host must outlive it.
    void Follow(StandIns::HostApp& host);

    Ref<SceneObject> Loading, Toast;
    Ref<HostPageView> Tab, Page, Sheet;
    Ref<HostScoreboardView> Scoreboard;
    Ref<SongPadView> SongPad;
    // Over the game's tab bar.
    Ref<Image> TabBarMask;
    // Dialog and background cover the page.
    Ref<Button> Dialog, Background;
    Ref<Button> Sure, Cancel, Exit;
    Ref<Text> Message, SureLabel, CancelLabel, ToastText;
    FIELDS(Loading, Toast, Tab, Page, Sheet, Scoreboard, SongPad, TabBarMask, Dialog, Background, Sure, Cancel, Exit,
           Message, SureLabel, CancelLabel, ToastText)

private:
    void Update() override;
    void ShowDialog(const std::optional<StandIns::HostDialog>& dialog);
    void ShowTabBar();
    void ShowToast(const std::string& text);

    StandIns::HostApp* _host = nullptr;
};

} // namespace Player
