/*
 * Registers the words with which a tester brings a fight into a chosen situation. Some leave an
 * order in _roundOrder or _partnerOrder, to be followed later, while others act on the running
 * fight at once. StartDuel goes further and sets up a whole fight, starting the game if need be.
 * Bad values and a fight that is needed but does not run are answered with an Error.
 */
#include "engine/core/Format.h"
#include "standins/games/GameStandIn.h"
#include "standins/games/zorvik/fight/Advice.h"
#include "standins/games/zorvik/fight/FightServer.h"
#include "standins/games/zorvik/fight/Partner.h"

namespace StandIns::CatBand {
namespace {

// Returns the first argument once it is checked: with a least of 1, 0 throws and 1 passes.
int AtLeast(int least, const Words& words) {
    if (words.Number(0) < least) throw Error(Format("That is {} or more", least));
    return words.Number(0);
}

} // namespace

void FightServer::AddRoundWords(GameStandIn& standIn) {
    // Any second argument but "second" lets the user begin, and so does none.
    standIn.AddWords("duel LEVEL [first|second]", "starts the game into a fight with a stranger, as a re-entry",
                     [this](const Words& words) { StartDuel(words[0], words.Text(1) != "second"); });
    standIn.AddWords("deal sing|challenge|songquiz|singer [LINES]",
                     "the next round offers three such cards, which complete 0, 1 or 2 lines",
                     [this](const Words& words) {
                         // LINES may be left out and then counts as 1.
                         int lines = words.Number(1, 1);
                         if (lines < 0 || lines > 2) throw Error("The lines are 0, 1 or 2");
                         _roundOrder->deal = {*ParseEnum<CardKind>(words[0]), lines};
                     });
    standIn.AddWords("set team HP", "as the next round begins",
                     [this](const Words& words) { _roundOrder->teamHp = AtLeast(1, words); });
    standIn.AddWords("set boss DAMAGE", "what the boss has lost, as the next round begins",
                     [this](const Words& words) { _roundOrder->damage = AtLeast(0, words); });
    standIn.AddWords("set round N", "the next round's number; moons rise in 2 and 4",
                     [this](const Words& words) { _roundOrder->round = AtLeast(1, words); });
    // Unlike the partner's words, this one answers with a line instead of an Error when no fight
    // runs.
    standIn.AddWords("fight", "phase, table and hands, the best move and the right answer",
                     [this] { return IsRunning() ? Arena::Describe(*_fight) : Lines{"no fight runs"}; });
}

void FightServer::AddPartnerWords(GameStandIn& standIn) {
    standIn.AddWords("partner away", "drops out of the fight", [this] { ThePartner().SetAway(true); });
    standIn.AddWords("partner back", "returns to the fight", [this] { ThePartner().SetAway(false); });
    // ThePartner must come first: it throws when no fight runs, before _fight is used.
    standIn.AddWords("partner saves", "asks to save the fight", [this] {
        auto& partner = ThePartner();
        if (!_fight->MayAskToSave()) throw Error("The fight is paused or decided, or no save is free");
        partner.AskToSave();
    });
    // This order and the skill below need no running fight, so they can be given before one
    // starts.
    standIn.AddWords("partner refuses", "the next save is refused", [this] { _partnerOrder->refusesSave = true; });
    standIn.AddWords("partner skill N", "from now on, 0 to 1: with 0 the team soon falls", [this](const Words& words) {
        if (words.Fraction(0) < 0 || words.Fraction(0) > 1) throw Error("A skill is 0 to 1");
        _partnerOrder->skill = words.Fraction(0);
    });
}

// The level is checked before the host is touched, so a wrong id leaves a running game alone.
void FightServer::StartDuel(const std::string& levelId, bool userIsFirst) {
    if (!_backstage.Data().FindLevel(levelId)) throw Error("There is no level " + levelId);
    auto& host = _backstage.world.host;
    // Read before WhileClosed, which interferes with the running game. Only a game that did not
    // run before is started at the end.
    bool runs = host.Game().Value() == GameName;
    host.WhileClosed(GameName, [this, levelId, userIsFirst] {
        // Raises the guide to skip at least, and never sets back a user who is further on.
        _backstage.Change([](Profile& user) { user.guide = std::max(user.guide, GuideState::skip); });
        auto pairing = _backstage.Pair(levelId, _backstage.Stranger(_backstage.User().rooms));
        // Must be set before Prepare, which gets the finished pairing.
        pairing.userIsFirst = userIsFirst;
        Prepare(pairing);
        _fight->Start();
        // Without this the game would come back to the entrance rather than to a round that has
        // begun.
        _fight->SkipEntrance();
    });
    if (!runs) host.StartGame(GameName);
}

Arena::Partner& FightServer::ThePartner() {
    if (!IsRunning()) throw Error("No fight runs");
    return *_partner;
}

} // namespace StandIns::CatBand
