#pragma once
#include "standins/games/zorvik/team/Teammate.h"

namespace StandIns::CatBand {

// Serves the requests of team rooms. The user is in at most one, and nothing is sent about one that was left.
class Teams {
public:
    struct Invitation {
        std::string matchId, levelId;
    };

    // `beginFight` runs when both players have entered.
    Teams(Backstage& backstage, std::function<void(const Pairing&)> beginFight);

    // Null outside any room.
    const Team* Current() const { return _room ? &_room->team : nullptr; }
    // Raises an Error unless somebody is teaming up with the user.
    Teammate& Partner();
    // Whether that is the fight room into which the team was sent.
    bool HasPairedFor(int64_t roomId) const { return _room && _room->matchmaker.HasPairedFor(roomId); }

    // The user asks somebody into the room.
    void Invite(const std::string& matchId, int64_t userId);
    // Juniper opens a room, which the user may join for a minute, and again after leaving it.
    Invitation InviteUser();
    void OnFightEnded(const Pairing& pairing, const FightResult& result);
    void Leave() { _room.reset(); }

    SearchWish nextSearch = SearchWish::usual;

private:
    struct TeamRoom {
        Team team;
        Teams& teams;
        Matchmaker matchmaker{team, teams.nextSearch};
        Teammate teammate{team, matchmaker, [&teams = teams] { teams.Close(); }};
        Agenda replies{team.backstage.world};
        Subscription beginning = matchmaker.began.Subscribe(teams._beginFight);
    };

    void Open(Team team);
    // Its host has left it, or has removed the user.
    void Close();
    bool IsOwnRoom(const ApiRequest& request) const;
    // A request that breaks the rules raises ApiError.
    TeamRoom& RoomOf(const ApiRequest& request);
    void CheckVerified(const ApiRequest& request) const;
    void CheckLevel(const std::string& levelId, const ApiRequest& request);
    Save SaveOf(const std::string& playId, const ApiRequest& request);

    Json Create(const ApiRequest& request);
    void ChangeLevel(const ApiRequest& request);
    void Join(const ApiRequest& request);
    void Prepare(const ApiRequest& request);
    void PushOutfits();
    void Quit(const ApiRequest& request);
    void Start(const ApiRequest& request);
    Json Sync(const ApiRequest& request);

    Backstage& _backstage;
    std::function<void(const Pairing&)> _beginFight;
    std::unique_ptr<TeamRoom> _room;
    std::optional<Invitation> _invitation;
    std::string _lastFightsLevel;
    Subscription _invitationsEnd, _closing, _network;
};

} // namespace StandIns::CatBand
