/*
 * Mirrors the state of the host's screen in the scene and sends presses back to the host. Follow
 * subscribes to the host's properties, whose handlers show or hide the matching objects, and ties
 * the buttons to calls on the host. A press does not change the view itself; that happens when the
 * host's state changes.
 */
#include "player/host/HostOverlay.h"
#include "engine/ui/graphics/Canvas.h"
#include "engine/ui/input/Input.h"

namespace Player {

void HostOverlay::Follow(StandIns::HostApp& host) {
    // Comes before the subscriptions, whose handlers read it.
    _host = &host;
    auto& screen = host.screen;
    Keep(screen.Dialog().Subscribe([this](auto& dialog) { ShowDialog(dialog); }));
    Tab->Follow(host, StandIns::HostPage::Kind::Tab);
    Page->Follow(host, StandIns::HostPage::Kind::Page);
    Sheet->Follow(host, StandIns::HostPage::Kind::Sheet);
    Keep(screen.tabBarHeight.Subscribe([this](auto) { ShowTabBar(); }));
    // Height and mask are shown together, so a change of either runs the same method, which reads
    // both.
    Keep(screen.tabBarMask.Subscribe([this](auto) { ShowTabBar(); }));
    Keep(screen.Toast().Subscribe([this](auto& text) { ShowToast(text); }));
    Keep(screen.scoreboard.Subscribe([this](auto& board) { Scoreboard->Show(board); }));
    Keep(screen.showsExit.Subscribe([this](bool shown) { Exit->Owner()->SetActive(shown); }));
    Keep(screen.loading.Subscribe([this](bool shown) { Loading->SetActive(shown); }));
    Keep(host.Focused().Subscribe([this](bool focused) { Background->Owner()->SetActive(!focused); }));

    Keep(Sure->Clicked.Subscribe([&screen] { screen.AnswerDialog(true); }));
    Keep(Cancel->Clicked.Subscribe([&screen] { screen.AnswerDialog(false); }));
    // A press on the dialog's own button, rather than on one of its answers, counts as going back.
    Keep(Dialog->Clicked.Subscribe([&screen] { screen.Back(); }));
    Keep(Exit->Clicked.Subscribe([&host] { host.CloseGame(); }));
    Keep(Background->Clicked.Subscribe([&host] { host.SetFocus(true); }));
}

void HostOverlay::Update() {
    // There is no host until Follow has been called.
    if (_host && Input::BackPressed()) _host->PressBack();
}

void HostOverlay::ShowDialog(const std::optional<StandIns::HostDialog>& dialog) {
    Dialog->Owner()->SetActive(dialog.has_value());
    if (!dialog) return;
    Message->SetText(dialog->message);
    // A dialog without a text for its consent gets a default in the host's language. One without a
    // text for refusal has no such button.
    SureLabel->SetText(dialog->sureText.empty() ? _host->Say("OK", "确定") : dialog->sureText);
    CancelLabel->SetText(dialog->cancelText);
    Cancel->Owner()->SetActive(!dialog->cancelText.empty());
}

void HostOverlay::ShowTabBar() {
    constexpr float UsualHeight = 208;
    auto& pixels = _host->screen.tabBarHeight.Value();
    // Pixels become canvas units: 312 pixels at a scale factor of 1.5 make 208. The usual height
    // applies while the host has set none; a height of 0 is kept.
    float height = pixels ? *pixels / Get<Canvas>()->ScaleFactor() : UsualHeight;
    Tab->GetTransform()->SetOffsets({0, height}, {0, 0});
    TabBarMask->GetTransform()->SetSizeDelta({0, height});
    TabBarMask->SetColor(_host->screen.tabBarMask.Value());
    TabBarMask->Owner()->SetActive(_host->screen.tabBarMask.Value().a > 0);
}

void HostOverlay::ShowToast(const std::string& text) {
    Toast->SetActive(!text.empty());
    ToastText->SetText(text);
}

} // namespace Player
