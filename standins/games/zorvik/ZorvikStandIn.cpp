/*
 * Puts the game's parts together: it registers the lobby's handlers and the keys, and passes a
 * fight's end on to the record and the teams. Resetting the user and shuffling the goods also
 * happen here, because they touch several parts at once.
 */
#include "standins/games/zorvik/ZorvikStandIn.h"
#include "standins/games/zorvik/lobby/LobbyRequests.h"

namespace StandIns {

ZorvikStandIn::ZorvikStandIn(World& world) : GameStandIn(world, CatBand::GameName) {
    CatBand::ServeHome(backstage);
    CatBand::ServeTasks(backstage);
    CatBand::ServeShop(backstage);
    CatBand::ServeWardrobe(backstage);
    AddSituations();
    // Lets the fights ask the teams whether a room still has its pair.
    fights.isGathering = [this](int64_t roomId) { return teams.HasPairedFor(roomId); };

    AddCostlyKey("New user", "新用户", "user new");
    AddCostlyKey("Veteran", "老玩家", "user veteran");
    AddKey("Add a win", "记一场胜利", "win");
    AddKey("Juniper invites", "Juniper 来邀请", "invite");
    AddKey("Partner leaves", "队友离开", "partner leaves");
    AddKey("Slow search", "匹配变慢", "search slow");
}

void ZorvikStandIn::ForgetUser() {
    constexpr int NewUsersDiamonds = 100;
    // Fight and team end before the record is wiped, so what they still write to it does not land
    // in the new user's.
    fights.Abandon();
    teams.Leave();
    backstage.ForgetUser();
    world.wallet.SetGold(NewUsersDiamonds);
}

void ZorvikStandIn::ChangeGoods(Random& chance) {
    backstage.Change([&](CatBand::Profile& user) {
        // Whole numbers: 5 fish become 2, or 105.
        user.fish = chance.Chance(0.5) ? user.fish / 2 : user.fish + 100;
        // A fight says what it has taken from the stock, and hears of nothing else.
        if (fights.IsRunning()) return;
        for (auto& [prop, stock] : user.props) stock = chance.Range(0, 4);
    });
}

void ZorvikStandIn::EndFight(const CatBand::Pairing& pairing, const CatBand::FightResult& result) {
    backstage.Change([&](CatBand::Profile& user) {
        user.EndFight(pairing, result, backstage.IsFriend(pairing.partner.user.userId), world.calendar.Now());
    });
    // The teams hear of the end after the record holds the result.
    teams.OnFightEnded(pairing, result);
}

} // namespace StandIns
