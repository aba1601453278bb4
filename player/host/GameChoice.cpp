#include "player/host/GameChoice.h"
#include "engine/ui/text/TextSettings.h"
#include "foundation/Lang/Languages.h"

namespace Player {

using namespace AOT::Lang;

void GameChoice::Follow(StandIns::HostApp& host) {
    for (auto& offer : Offers) Keep(offer.Key->Clicked.Subscribe([&host, game = offer.Game] { host.StartGame(game); }));
    Keep(host.Game().Subscribe([this, &host](auto&) { Show(host); }));
    Keep(host.language.SubscribeChanges([this, &host](auto) { Show(host); }));
}

void GameChoice::Show(const StandIns::HostApp& host) {
    Page->SetActive(host.Game().Value().empty());
    if (!Page->ActiveSelf()) return;
    // For the regional forms of the characters; the next game sets its own. Host and game number the languages alike.
    TextSettings::SetLanguage(Languages::GetLanguage(ELanguage(host.language.Value())));
}

} // namespace Player
