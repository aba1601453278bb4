#pragma once
#include "engine/scene/Component.h"
#include "player/PlayerModule.h"
#include "standins/host/HostApp.h"

namespace Player {

// The wordings of the Text on its object. The host knows nothing of the games' language tables.
class HostText : public Component {
public:
    void Show(StandIns::HostLanguage language);

    // The Chinese is simplified, and is made traditional where it must be.
    std::string En, Zh, Ja, Ko;
    FIELDS(En, Zh, Ja, Ko)

private:
    std::string In(StandIns::HostLanguage language) const;
};

} // namespace Player
