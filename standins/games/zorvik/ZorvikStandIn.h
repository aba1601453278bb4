#pragma once
#include "standins/games/GameStandIn.h"
#include "standins/games/zorvik/fight/FightServer.h"
#include "standins/games/zorvik/host/ZorvikPlugin.h"

namespace StandIns {

// The other side of the cats' card fight. lobby/ answers from the user's record, team/ brings two players together,
// fight/ takes them from there, and host/ is the app's part.
class ZorvikStandIn : public GameStandIn {
public:
    explicit ZorvikStandIn(World& world);

    void ChangeGoods(Random& chance) override;

    CatBand::Backstage backstage{world};
    CatBand::FightServer fights{backstage, *this, [this](auto& pairing, auto& result) { EndFight(pairing, result); }};
    CatBand::Teams teams{backstage, [this](auto& pairing) { fights.Begin(pairing); }};

private:
    std::string StartParameters() override { return _plugin.StartParameters(); }
    void ForgetUser() override;
    void EndFight(const CatBand::Pairing& pairing, const CatBand::FightResult& result);

    // ZorvikSituations.cpp
    void AddSituations();
    void MakeVeteran();
    void CountWin(const std::string& levelId);
    void TellPartner(const std::string& what);

    CatBand::ZorvikPlugin _plugin{backstage, teams, fights};
};

} // namespace StandIns
