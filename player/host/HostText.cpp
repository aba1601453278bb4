/*
 * Keeps a Text in the host's language, taking the words it holds at Follow as the English.
 */
#include "player/host/HostText.h"
#include "engine/ui/text/Text.h"

namespace Player {

void HostText::Follow(const StandIns::HostApp& host) {
    if (Zh.empty()) return;
    Keep(host.language.Subscribe(
        [this, &host, english = Get<Text>()->GetText()](auto) { Get<Text>()->SetText(host.Say(english, Zh)); }));
}

} // namespace Player
