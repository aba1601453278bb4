#include "player/host/GameChoice.h"
#include "engine/ui/text/TextSettings.h"
#include "foundation/Lang/Languages.h"

namespace Player {

using namespace AOT::Lang;

void GameChoice::Follow(StandIns::HostApp& host) {
    for (auto& offer : Offers) Keep(offer.Key->Clicked.Subscribe([&host, game = offer.Game] { host.StartGame(game); }));
    // For the regional forms of the characters; the next game sets its own. Host and game number the languages alike.
    Keep(host.language.Subscribe(
        [](auto language) { TextSettings::SetLanguage(Languages::GetLanguage(ELanguage(language))); }));
}

} // namespace Player
