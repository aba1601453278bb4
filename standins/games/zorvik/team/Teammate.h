#pragma once
#include "standins/games/zorvik/rules/Friends.h"
#include "standins/games/zorvik/team/Matchmaker.h"

namespace StandIns::CatBand {

// Plays whoever else is in the team room, or is invited to it: a guest, or Juniper as the host.
class Teammate {
public:
    // `closeRoom` runs when the host has left or has removed the user. It destroys this object.
    Teammate(Team& team, Matchmaker& matchmaker, std::function<void()> closeRoom);

    // What the user has done.
    void Invite(int64_t userId);
    void OnUserJoined();
    // As the host, sees whether the user is ready.
    void AwaitUser();
    // The guest is gone, without a message.
    void Vacate();
    // Calls off all plans while a fight is being started.
    void HoldStill();
    void OnFightEnded(const Player& partner, bool won);
    void OnUserBackFromFight();

    // Now.
    void Leave();
    void KickUser();
    void SetReady(bool ready);

private:
    // Numbered as on the wire.
    enum class Quit { Kicked, Left, HostLeft };

    void Join(int64_t userId, const Manner& manner);
    void Follow(const Manner& manner, size_t step);
    void Do(Manner::Deed deed);
    void ChangeToNewestLevel();
    void StartAsHost();
    void TellQuit(int64_t userId, Quit reason);
    void Chatter();
    bool UserListens() const;

    Team& _team;
    Matchmaker& _matchmaker;
    std::function<void()> _closeRoom;
    World& _world = _team.backstage.world;
    Random _random = _team.backstage.RandomFor("teammate", 0);
    bool _hasFought = false, _userIsAtSettlement = false;
    // `_patience` is the host's, with the user.
    Agenda _arrivals{_world}, _plans{_world}, _patience{_world}, _chatter{_world};
    Subscription _callingOff;
};

} // namespace StandIns::CatBand
