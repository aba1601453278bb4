#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "fightsync/Contexts/FightContext.h"

namespace Zorvik {

namespace TBS = Orbel::Kit::TBSFight::Contexts;

class FightManager;
class FightNewGuideManager;

// One fight, with its models, its API and its managers. It ends with the game at the latest.
class ZorvikFightContext : public TBS::FightContext {
public:
    // Empty outside a fight.
    static Held<ZorvikFightContext> Ins();
    // Makes and starts one, in place of any that runs.
    static Held<ZorvikFightContext> Begin();
    // Stops the running one's work, closes its screens, and leaves its seat.
    static void End();

    // A fight that does not run has no managers.
    Held<Zorvik::FightManager> FightManager() const { return _fightManager; }
    Held<FightNewGuideManager> NewGuideManager() const { return _newGuideManager; }

private:
    TypeList GetAttributeTypes() const override;
    void OnStart() override;
    void OnDestroy() override;

    Held<Zorvik::FightManager> _fightManager;
    Held<FightNewGuideManager> _newGuideManager;
};

} // namespace Zorvik
