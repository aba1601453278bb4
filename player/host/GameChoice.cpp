#include "player/host/GameChoice.h"
#include "engine/ui/text/TextSettings.h"
#include "player/host/HostText.h"

namespace Player {

void GameChoice::Follow(StandIns::HostApp& host) {
    for (auto& offer : Offers) Keep(offer.Key->Clicked.Subscribe([&host, game = offer.Game] { host.StartGame(game); }));
    Keep(host.Game().Subscribe([this, &host](auto&) { Show(host); }));
    Keep(host.language.SubscribeChanges([this, &host](auto) { Show(host); }));
}

void GameChoice::Show(const StandIns::HostApp& host) {
    // In the order of HostLanguage.
    constexpr const char* LanguageCodes[] = {"zh", "zh-tw", "en", "zh-hk", "ja", "ko"};
    Page->SetActive(host.Game().Value().empty());
    if (!Page->ActiveSelf()) return;
    // For the regional forms of the characters; the next game sets its own.
    TextSettings::SetLanguage(LanguageCodes[size_t(host.language.Value())]);
    for (auto& text : Texts) text->Show(host.language.Value());
}

} // namespace Player
