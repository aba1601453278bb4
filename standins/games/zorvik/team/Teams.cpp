#include "standins/games/zorvik/team/Teams.h"
#include "engine/tasks/Timer.h"
#include "standins/games/zorvik/Refusals.h"
#include "standins/games/zorvik/lobby/LobbyRequests.h"
#include <algorithm>

namespace StandIns::CatBand {

Teams::Teams(Backstage& backstage, std::function<void(const Pairing&)> beginFight)
    : _backstage(backstage), _beginFight(std::move(beginFight)) {
    backstage.Serve("GET", "match/home", [this](auto&) { return LevelStates(_backstage); });
    backstage.Serve("POST", "match", [this](auto& request) { return Create(request); });
    backstage.Serve("PATCH", "match", [this](auto& request) { ChangeLevel(request); });
    backstage.Serve("DELETE", "match", [this](auto& request) { Quit(request); });
    backstage.Serve("GET", "match/sync", [this](auto& request) { return Sync(request); });
    backstage.Serve("POST", "match/join", [this](auto& request) { Join(request); });
    backstage.Serve("POST", "match/prepare", [this](auto& request) { Prepare(request); });
    backstage.Serve("PATCH", "match/voice",
                    [this](auto& request) { RoomOf(request).team.userMicrophoneOn = request.Number("voiceStatus"); });
    backstage.Serve("POST", "match/user/info/push", [this](auto&) { PushOutfits(); });

    for (auto path : {"match/start", "archive/start"})
        backstage.Serve("POST", path, [this](auto& request) { Start(request); });
    backstage.Serve("POST", "match/stop", [this](auto& request) {
        if (IsOwnRoom(request)) _room->matchmaker.Stop(request);
    });
    backstage.Serve("POST", "level/change/accept", [this](auto& request) {
        if (!_room) throw Refusals::AlreadyStarted.For(request);
        _room->matchmaker.AcceptOffer(request);
    });
    backstage.Serve("POST", "room/members", [this](auto& request) {
        if (!_room) throw Refusals::FightRoomGone.For(request);
        _room->matchmaker.Enter(request);
    });

    auto& host = backstage.world.host;
    _closing = host.Game().SubscribeChanges([this](auto&) { Leave(); });
    _network = host.Online().SubscribeChanges([this](bool online) {
        if (!online && _room && _room->team.phase == Team::Phase::TeamUp) Leave();
    });
}

Teammate& Teams::Partner() {
    if (!_room || !_room->team.partnerIsHere || _room->team.phase != Team::Phase::TeamUp)
        throw Error("Nobody is teaming up with the user");
    return _room->teammate;
}

void Teams::Invite(const std::string& matchId, int64_t userId) {
    if (_room && _room->team.matchId == matchId) _room->teammate.Invite(userId);
}

Teams::Invitation Teams::InviteUser() {
    constexpr double InvitationLasts = 60;
    auto& user = _backstage.User();
    auto level = std::ranges::find_if(_backstage.Data().levels, [&](auto& one) { return user.MayPlay(one); });
    _invitation = {NewKey(), level->Level_ID};
    _invitationsEnd = Timer::After(InvitationLasts, [this] { _invitation.reset(); }, Clock::Real);
    return *_invitation;
}

void Teams::OnFightEnded(const Pairing& pairing, const FightResult& result) {
    _lastFightsLevel = pairing.levelId;
    if (!_room || _room->team.phase != Team::Phase::Fighting) return;
    if (result.ending != FightResult::Ending::Normal) return Leave();
    _room->teammate.OnFightEnded(pairing.partner, result.won);
}

void Teams::Open(Team team) { _room.reset(new TeamRoom{std::move(team), *this}); }

void Teams::Close() {
    if (_invitation && _invitation->matchId == _room->team.matchId) _invitation.reset();
    Leave();
}

bool Teams::IsOwnRoom(const ApiRequest& request) const {
    return _room && _room->team.matchId == TextOrEmpty(request, "matchId");
}

Teams::TeamRoom& Teams::RoomOf(const ApiRequest& request) {
    if (!IsOwnRoom(request)) throw Refusals::TeamGone.For(request);
    return *_room;
}

void Teams::CheckVerified(const ApiRequest& request) const {
    if (!_backstage.world.host.common.isRealName) throw Refusals::NotVerified.For(request);
}

void Teams::CheckLevel(const std::string& levelId, const ApiRequest& request) {
    auto* level = _backstage.Data().FindLevel(levelId);
    auto& user = _backstage.User();
    if (!level || !user.IsOpen(*level)) throw Refusals::LevelLocked.For(request);
    if (user.TriesLeft(*level) == 0) throw Refusals::NoTries.For(request);
}

Save Teams::SaveOf(const std::string& playId, const ApiRequest& request) {
    auto* save = _backstage.User().FindSave(playId);
    if (!save) throw Refusals::SaveGone.For(request);
    return *save;
}

Json Teams::Create(const ApiRequest& request) {
    CheckVerified(request);
    Team team{.backstage = _backstage,
              .matchId = NewKey(),
              .levelId = TextOrEmpty(request, "levelId"),
              .playId = TextOrEmpty(request, "playId"),
              .userMicrophoneOn = request.Number("voiceStatus", 0) != 0};
    if (team.playId.empty()) {
        CheckLevel(team.levelId, request);
    } else {
        auto save = SaveOf(team.playId, request);
        team.levelId = save.levelId;
        team.partner = _backstage.Person(save.partnerId);
    }
    Open(std::move(team));
    return _room->team.Snapshot();
}

void Teams::ChangeLevel(const ApiRequest& request) {
    CheckVerified(request);
    auto& team = RoomOf(request).team;
    if (team.phase != Team::Phase::TeamUp) throw Refusals::Paired.For(request);
    if (!team.userIsHost || !team.playId.empty()) throw Refusals::LevelFixed.For(request);
    CheckLevel(request.Text("levelId"), request);
    team.levelId = request.Text("levelId");
}

void Teams::Join(const ApiRequest& request) {
    CheckVerified(request);
    if (IsOwnRoom(request)) return;
    if (!_invitation || _invitation->matchId != request.Text("matchId")) throw Refusals::TeamGone.For(request);
    Open({.backstage = _backstage,
          .matchId = _invitation->matchId,
          .levelId = _invitation->levelId,
          .userIsHost = false,
          .partner = _backstage.Person(Juniper().UserId()),
          .partnerIsHere = true});
    _room->teammate.OnUserJoined();
}

void Teams::Prepare(const ApiRequest& request) {
    auto& room = RoomOf(request);
    if (room.team.phase != Team::Phase::TeamUp) throw Refusals::Paired.For(request);
    if (room.team.userIsHost) return;
    room.team.memberIsReady = request.Number("prepared");
    room.teammate.AwaitUser();
}

void Teams::PushOutfits() {
    if (_room) _room->replies.After(Team::MessageDelay, [this] { _room->team.TellOutfits(); });
}

void Teams::Quit(const ApiRequest& request) {
    if (!IsOwnRoom(request)) return;
    if (request.Text("reason") != "kickout") return Leave();
    auto& team = _room->team;
    if (team.phase != Team::Phase::TeamUp) throw Refusals::Paired.For(request);
    if (team.userIsHost && team.partnerIsHere && team.PartnerId() == request.Number("userId")) _room->teammate.Vacate();
}

void Teams::Start(const ApiRequest& request) {
    auto& room = RoomOf(request);
    auto& team = room.team;
    if (!team.userIsHost) throw Refusals::HostStarts.For(request);
    if (team.phase != Team::Phase::TeamUp) return;
    if (team.playId.empty())
        CheckLevel(team.levelId, request);
    else
        SaveOf(team.playId, request);
    if (team.partner && !team.memberIsReady) throw Refusals::MemberNotReady.For(request);
    room.teammate.HoldStill();
    room.matchmaker.Start();
}

Json Teams::Sync(const ApiRequest& request) {
    if (TextOrEmpty(request, "action") != "gameOver") return RoomOf(request).team.Snapshot();
    // The user has come back into the fight from a new start of the game.
    if (!_room && !_lastFightsLevel.empty()) Open({_backstage, NewKey(), _lastFightsLevel});
    if (!_room) throw Refusals::TeamGone.For(request);
    _room->teammate.OnUserBackFromFight();
    return _room->team.Snapshot();
}

} // namespace StandIns::CatBand
