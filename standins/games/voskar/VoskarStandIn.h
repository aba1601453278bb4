#pragma once
#include "standins/games/GameStandIn.h"
#include "standins/games/voskar/ToothParty.h"

namespace StandIns {

// The model viewer has no server and no rules. The host gives it Snapper, a toy crocodile, and plays Sore Tooth on him.
// Nothing is kept when the program ends.
class VoskarStandIn : public GameStandIn {
public:
    explicit VoskarStandIn(World& world);
    ~VoskarStandIn() override;

    // Null while none is played.
    const Snapper::ToothParty* Party() const { return _party.get(); }

private:
    std::string StartParameters() override;
    void AddSituations();
    void AddViewerCommands();

    void BeginParty();
    void EndParty();
    void OnLoadFailed(const std::string& reason);

    Snapper::VoskarPlugin _viewer{world.host};
    Snapper::ToothParty::Luck _luck{RandomFor("sore teeth", world.settings.visit), random};
    std::shared_ptr<Snapper::ToothParty> _party;
    bool _playsGame = true;
    Subscriptions _listening;
};

} // namespace StandIns
