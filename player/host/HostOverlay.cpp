#include "player/host/HostOverlay.h"
#include "engine/ui/input/Input.h"

namespace Player {

void HostOverlay::Follow(StandIns::HostApp& host) {
    _host = &host;
    auto& screen = host.screen;
    Keep(screen.Dialog().Subscribe([this](auto& dialog) { ShowDialog(dialog); }));
    Keep(screen.PagesChanged().Subscribe(
        [this, &screen] { ShowPage(screen.Pages().empty() ? std::nullopt : std::optional(screen.Pages().back())); }));
    Keep(screen.Toast().Subscribe([this](auto& text) { ShowToast(text); }));
    Keep(screen.loading.Subscribe([this](bool shown) { Loading->SetActive(shown); }));
    Keep(host.Game().Subscribe([this](auto& game) { NoGame->SetActive(ExplainsLobby && game.empty()); }));
    Keep(host.Focused().Subscribe([this](bool focused) { Background->Owner()->SetActive(!focused); }));

    Keep(Sure->Clicked.Subscribe([&screen] { screen.AnswerDialog(true); }));
    Keep(Cancel->Clicked.Subscribe([&screen] { screen.AnswerDialog(false); }));
    for (auto& leaves : {Dialog, PageBack}) Keep(leaves->Clicked.Subscribe([&screen] { screen.Back(); }));
    Keep(Background->Clicked.Subscribe([&host] { host.SetFocus(true); }));
}

void HostOverlay::Update() {
    if (_host && Input::BackPressed()) _host->PressBack();
}

void HostOverlay::ShowDialog(const std::optional<StandIns::HostDialog>& dialog) {
    Dialog->Owner()->SetActive(dialog.has_value());
    if (!dialog) return;
    Message->SetText(dialog->message);
    SureLabel->SetText(dialog->sureText.empty() ? "OK" : dialog->sureText);
    CancelLabel->SetText(dialog->cancelText);
    Cancel->Owner()->SetActive(!dialog->cancelText.empty());
}

void HostOverlay::ShowPage(const std::optional<StandIns::HostPage>& page) {
    Page->SetActive(page.has_value());
    if (!page) return;
    PageTitle->SetText(page->title);
    PageText->SetText(page->text);
}

void HostOverlay::ShowToast(const std::string& text) {
    Toast->SetActive(!text.empty());
    ToastText->SetText(text);
}

} // namespace Player
