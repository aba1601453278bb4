#include "player/host/HostText.h"
#include "engine/ui/text/Text.h"
#include "standins/TraditionalCharacters.h"

namespace Player {

void HostText::Show(StandIns::HostLanguage language) { Get<Text>()->SetText(In(language)); }

std::string HostText::In(StandIns::HostLanguage language) const {
    using enum StandIns::HostLanguage;
    switch (language) {
    case Chinese: return Zh;
    case ChineseTaiwan:
    case ChineseHongKong: return StandIns::ToTraditionalCharacters(Zh);
    case Japanese: return Ja;
    case Korean: return Ko;
    default: return En;
    }
}

} // namespace Player
