#pragma once
#include "standins/Agenda.h"
#include "standins/games/zorvik/team/Team.h"

namespace StandIns::CatBand {

// What a situation asks of the next search or start. It is used up when it comes true.
ENUM(SearchWish, usual, quick, slow, nobody, noshow)

// Takes a team room from its start to the fight: the search, the offer of another level, and the entry of both.
class Matchmaker {
public:
    Matchmaker(Team& team, SearchWish& wish) : _team(team), _wish(wish) {}

    // Pairs the team, or searches for one who is alone. Does nothing while it is at it.
    void Start();
    // The user's requests. They raise ApiError.
    void Stop(const ApiRequest& request);
    void AcceptOffer(const ApiRequest& request);
    void Enter(const ApiRequest& request);
    bool HasPairedFor(int64_t roomId) const { return _pairing && _pairing->room.roomId == roomId; }

    // The two players have entered, and the fight takes over.
    Event<const Pairing&> began;
    // A start has come to nothing, and the room is back at teaming up.
    Event<> calledOff;

private:
    struct Offer {
        std::string matchId, levelId;
    };

    void Search();
    void FindStrangerAfter(double seconds);
    void OfferAnotherLevel();
    void FixPair(Player partner);
    void Begin();
    void Abandon();
    void GiveUp();
    void CallOff();

    Team& _team;
    Backstage& _backstage = _team.backstage;
    SearchWish& _wish;
    Random _random{0};
    std::optional<Offer> _offer;
    // From when the pair is fixed; it stays through the fight.
    std::optional<Pairing> _pairing;
    bool _partnerStaysAway = false, _userHasEntered = false;
    Agenda _steps{_backstage.world}, _deadline{_backstage.world};
};

} // namespace StandIns::CatBand
