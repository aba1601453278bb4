/*
 * Defines the typed commands that put the user, the team or a fight into a wanted state without
 * playing there. Some write straight into the record through Backstage::Change, and others act on
 * the teams, the fights or the plugin as the partner would.
 */
#include "standins/games/zorvik/ZorvikStandIn.h"
#include "standins/games/zorvik/lobby/LobbyRequests.h"

namespace StandIns {

void ZorvikStandIn::AddSituations() {
    AddWords("user veteran", "one who has a camp, all levels, money, a one-day cat and a save",
             [this] { ReplaceUser([this] { MakeVeteran(); }); });
    AddWords("win [LEVEL]", "counts a win without a fight; of the newest open level unless one is named",
             [this](const Words& words) { CountWin(words.Text(0)); });
    AddWords("invite", "Juniper invites the user now", [this] { _plugin.InviteUser(); });
    AddWords("partner leaves|kicks|ready", "the other one does it now",
             [this](const Words& words) { TellPartner(words[0]); });
    // The words in the usage must be names of SearchWish, since the parsed value is taken without
    // a test.
    AddWords("search quick|slow|nobody|noshow", "how the next search or start goes",
             [this](const Words& words) { teams.nextSearch = *ParseEnum<CatBand::SearchWish>(words[0]); });
}

void ZorvikStandIn::MakeVeteran() {
    using namespace CatBand;
    constexpr auto Punk = "C_008", SavedLevel = "102";
    auto& tables = backstage.Data();
    auto now = world.calendar.Now();
    // The save is made before the record is changed, because the levels below name its partner as
    // well.
    Save save{NewKey(), SavedLevel, Juniper().UserId(), now, 0, fights.FreshCheckpoint(*tables.FindLevel(SavedLevel))};
    world.wallet.SetGold(500);
    backstage.Change([&](Profile& user) {
        user.guide = GuideState::finished;
        user.camp = RankedCamps(backstage).front();
        user.fish = 5000;
        for (auto& level : tables.levels) {
            // Hidden and endless levels get no result.
            if (!level.Is_Show || level.IsEndless()) continue;
            // The grades fall as the levels rise.
            user.levels[level.Level_ID] = {true, 110 - 5 * level.Level_Index, level.Boss_HP_Max, save.partnerId};
            // Each level won counts as one finished fight, so both counts end equal.
            user.fightsFinished = ++user.wins;
        }
        user.GiveSkin(Punk, 1, now);
        user.Wear(*tables.FindSkin(Punk));
        user.saves = {save};
    });
}

void ZorvikStandIn::CountWin(const std::string& levelId) {
    using namespace CatBand;
    auto* level = backstage.Data().FindLevel(levelId);
    // Without a name the loop runs through the whole table, and the last open level that is not
    // endless wins. A named level need not be open.
    if (levelId.empty())
        for (auto& one : backstage.Data().levels)
            if (!one.IsEndless() && backstage.User().IsOpen(one)) level = &one;
    if (!level || !level->Is_Show) throw Error("There is no level " + levelId);

    FightResult result{.won = true, .damage = level->Boss_HP_Max};
    // An endless level is won without score or grade.
    if (!level->IsEndless()) {
        result.score = 85;
        result.grade = "S";
    }
    // The room count picks the stranger, and Pair then raises it, so the next win asks for another
    // number: Stranger(4), then Stranger(5).
    auto pairing = backstage.Pair(level->Level_ID, backstage.Stranger(backstage.User().rooms));
    backstage.Change([&](Profile& user) { user.EndFight(pairing, result, false, world.calendar.Now()); });
}

void ZorvikStandIn::TellPartner(const std::string& what) {
    if (what == "leaves") return fights.IsRunning() ? fights.PartnerRunsAway() : teams.Partner().Leave();
    auto& partner = teams.Partner();
    // Kicking needs the partner as host, and getting ready needs the user as host. "kicks" while
    // the user is host makes both sides true and raises, as does "ready" while the partner is
    // host, with both sides false.
    if (teams.Current()->userIsHost == (what == "kicks"))
        throw Error(what == "kicks" ? "The user is the host" : "The partner is the host");
    what == "kicks" ? partner.KickUser() : partner.SetReady(true);
}

} // namespace StandIns
