#pragma once
#include "engine/ui/controls/Button.h"
#include "player/PlayerModule.h"
#include "standins/host/HostApp.h"

namespace Player {

// The host's own screen while no game runs: a card for each game, which starts it.
class GameChoice : public Component {
public:
    // The host must outlive it.
    void Follow(StandIns::HostApp& host);

    struct Offer {
        std::string Game;
        Ref<Button> Key;
        FIELDS(Game, Key)
    };

    std::vector<Offer> Offers;
    FIELDS(Offers)
};

} // namespace Player
