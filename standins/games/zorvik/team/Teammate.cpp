#include "standins/games/zorvik/team/Teammate.h"

namespace StandIns::CatBand {
namespace {

// In seconds.
constexpr double ReadyAfterFight = 3, GuestStays = 180, SpeaksEvery = 6;
constexpr double HostChangesLevel = 3, HostStarts = 2, HostKicks = 45, HostStaysAfterFight = 10;
constexpr int MicrophoneMessage = 1;
constexpr auto Calico = "C_003";

} // namespace

Teammate::Teammate(Team& team, Matchmaker& matchmaker, std::function<void()> closeRoom)
    : _team(team), _matchmaker(matchmaker), _closeRoom(std::move(closeRoom)) {
    _callingOff = matchmaker.calledOff.Subscribe([this] {
        if (!_team.userIsHost) AwaitUser();
    });
    Chatter();
}

void Teammate::Invite(int64_t userId) {
    if (!_team.userIsHost || !_world.people.Find(userId)) return;
    auto* manner = FriendsManner(userId) ? FriendsManner(userId) : &Juniper();
    if (manner->steps.empty()) return;
    _arrivals.After(manner->steps.front().seconds, [this, userId, manner] { Join(userId, *manner); });
}

void Teammate::Join(int64_t userId, const Manner& manner) {
    bool seatIsFree = !_team.partnerIsHere && (!_team.partner || _team.PartnerId() == userId);
    if (_team.phase != Team::Phase::TeamUp || !seatIsFree) return;
    _team.partner = _team.backstage.Person(userId);
    _team.partnerIsHere = true;
    _team.Tell("MATCH_JOIN", Json::Object{{"userId", userId}});
    Follow(manner, 1);
}

void Teammate::Follow(const Manner& manner, size_t step) {
    if (step == manner.steps.size()) return;
    _plans.After(manner.steps[step].seconds, [this, &manner, step] {
        Follow(manner, step + 1);
        Do(manner.steps[step].deed);
    });
}

void Teammate::Do(Manner::Deed deed) {
    switch (deed) {
    case Manner::Deed::Join: return;
    case Manner::Deed::Ready: return SetReady(true);
    case Manner::Deed::Unready: return SetReady(false);
    case Manner::Deed::Leave: return Leave();
    case Manner::Deed::ChangeCat: _team.partner->outfits.catId = Calico; return _team.TellOutfits();
    case Manner::Deed::MicrophoneOn:
        _team.partner->microphoneOn = true;
        Json message = Json::Object{{"userId", _team.PartnerId()}, {"voiceStatus", 1}};
        if (UserListens()) _world.host.voice.UserSends(MicrophoneMessage, message.Write());
    }
}

void Teammate::HoldStill() {
    _plans.Clear();
    _patience.Clear();
}

void Teammate::SetReady(bool ready) {
    _team.memberIsReady = ready;
    _team.Tell("PARTNER_PREPARE_STATUS", Json::Object{{"prepared", int(ready)}});
}

void Teammate::Leave() {
    auto id = _team.PartnerId();
    if (!_team.userIsHost) {
        TellQuit(id, Quit::HostLeft);
        return _closeRoom();
    }
    // The game keeps a save's seat as it was.
    if (!_team.playId.empty()) SetReady(false);
    Vacate();
    TellQuit(id, Quit::Left);
}

void Teammate::Vacate() {
    HoldStill();
    _team.partnerIsHere = _team.memberIsReady = false;
    if (_team.playId.empty()) _team.partner.reset();
}

void Teammate::KickUser() {
    TellQuit(_team.backstage.UserId(), Quit::Kicked);
    _closeRoom();
}

void Teammate::TellQuit(int64_t userId, Quit reason) {
    _team.Tell("MATCH_QUIT", Json::Object{{"userId", userId}, {"reson", int(reason)}});
}

void Teammate::OnUserJoined() {
    _plans.After(HostChangesLevel, [this] { ChangeToNewestLevel(); });
    AwaitUser();
}

void Teammate::ChangeToNewestLevel() {
    auto& user = _team.backstage.User();
    auto newest = _team.levelId;
    for (auto& level : _team.backstage.Data().levels)
        if (!level.IsEndless() && user.MayPlay(level)) newest = level.Level_ID;
    if (std::exchange(_team.levelId, newest) != newest) _team.Tell("MATCH_CHANGE", Json::Object{{"levelId", newest}});
}

void Teammate::AwaitUser() {
    _patience.Clear();
    if (_team.memberIsReady)
        _patience.After(HostStarts, [this] { StartAsHost(); });
    else if (_hasFought)
        _patience.After(HostStaysAfterFight, [this] { Leave(); });
    else
        _patience.After(HostKicks, [this] { KickUser(); });
}

void Teammate::StartAsHost() {
    HoldStill();
    _matchmaker.Start();
}

void Teammate::OnFightEnded(const Player& partner, bool won) {
    _team.phase = Team::Phase::TeamUp;
    _team.playId.clear();
    Vacate();
    _hasFought = true;
    if (!won && !_team.backstage.IsFriend(partner.user.userId)) return;
    _team.partner = partner;
    _team.partnerIsHere = _userIsAtSettlement = true;
}

void Teammate::OnUserBackFromFight() {
    if (!std::exchange(_userIsAtSettlement, false) || !_team.partnerIsHere) return;
    if (!_team.userIsHost) return AwaitUser();
    _plans.After(ReadyAfterFight, [this] { SetReady(true); });
    _plans.After(GuestStays, [this] { Leave(); });
}

bool Teammate::UserListens() const { return _world.host.voice.RoomId() == _team.VoiceRoom(); }

void Teammate::Chatter() {
    _chatter.Clear();
    _chatter.After(SpeaksEvery, [this] { Chatter(); });
    if (!_team.partnerIsHere || !_team.partner->microphoneOn || !UserListens()) return;
    auto speak = [this, id = int(_team.PartnerId())](bool speaks) { _world.host.voice.UserSpeaks(id, speaks); };
    speak(true);
    _chatter.After(_random.Range(1.f, 2.f), [speak] { speak(false); });
}

} // namespace StandIns::CatBand
