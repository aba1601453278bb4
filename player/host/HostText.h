#pragma once
#include "engine/scene/Component.h"
#include "player/PlayerModule.h"
#include "standins/host/HostApp.h"

namespace Player {

// Has the Text on its object speak the host's language: what the layout says is the English, and the Phrasebook has
// the Japanese and the Korean. The host knows nothing of the games' language tables.
class HostText : public Component {
public:
    // The host must outlive it.
    void Follow(const StandIns::HostApp& host);

    // Simplified; it is made traditional where it must be. Without it the text stays as it is.
    std::string Zh;
    FIELDS(Zh)
};

} // namespace Player
