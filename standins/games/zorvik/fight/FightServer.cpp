/*
 * Owns the user's fight and the partner who plays in it. The constructor registers the routes
 * once, and they look up whichever fight is current. Prepare drops the former fight, notes the new
 * one in the profile and builds the fight before its partner; Begin then starts it. A fight that
 * has ended is kept until Abandon, for snapshots and re-entry still read it.
 */
#include "standins/games/zorvik/fight/FightServer.h"
#include "standins/games/zorvik/fight/Partner.h"

namespace StandIns::CatBand {

FightServer::FightServer(Backstage& backstage, GameStandIn& standIn, OnEnded onEnded)
    : _backstage(backstage),
      _onEnded(std::move(onEnded)),
      _roundOrder(std::make_unique<Arena::RoundOrder>()),
      _partnerOrder(std::make_unique<Arena::PartnerOrder>()) {
    ServeMoves();
    ServeChallenges();
    ServeLeaving();
    ServeData();
    AddRoundWords(standIn);
    AddPartnerWords(standIn);
}

// Defined here because the header only declares Fight and Partner, and unique_ptr needs complete
// types to delete them.
FightServer::~FightServer() = default;

void FightServer::Begin(const Pairing& pairing) {
    Prepare(pairing);
    _fight->Start();
}

bool FightServer::IsRunning() const { return _fight && !_fight->IsOver(); }

void FightServer::Abandon() {
    // The partner goes first, since it was built on the fight.
    _partner.reset();
    _fight.reset();
    _endedUnseen = false;
}

int FightServer::TakeRoomToReenter() {
    // The exchange hands out an ended fight's room once; while a fight runs, the flag isn't
    // touched.
    if (IsRunning() || std::exchange(_endedUnseen, false)) return _fight->pairing.room.roomId;
    return _backstage.Change([this](auto& user) { return user.EndOpenFight(_backstage.world.calendar.Now()); });
}

std::string FightServer::FreshCheckpoint(const Level& level) {
    return WriteJson(Arena::Battle::Fresh(level, _backstage.RandomFor("save", level.Level_Index).Next(), true));
}

void FightServer::PartnerRunsAway() { ThePartner().RunAway(); }

void FightServer::Prepare(const Pairing& pairing) {
    Abandon();
    _backstage.Change([&](auto& user) {
        // An entry still open is closed before the new one overwrites it.
        user.EndOpenFight(_backstage.world.calendar.Now());
        user.openFight = {pairing.room.roomId, pairing.levelId, pairing.partner.user.userId, pairing.save};
    });
    _fight = std::make_unique<Arena::Fight>(_backstage, pairing, *_roundOrder, [this](const FightResult& result) {
        // Reads _fight, which is assigned only after the constructor returns, so a fight must not
        // end while it is being built.
        _endedUnseen = !_fight->UserIsListening();
        _onEnded(_fight->pairing, result);
    });
    _partner = std::make_unique<Arena::Partner>(*_fight, *_partnerOrder);
}

} // namespace StandIns::CatBand
