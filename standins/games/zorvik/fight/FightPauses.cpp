/*
 * Halts the fight when a player asks to save or is away, and then lets it go on or closes it with
 * a save. BeginPause holds the fight's clock and arms a timer for the case that nobody acts;
 * Continue lifts the pause and SaveAndClose ends the fight instead. WatchUser judges whether the
 * user is there, and WaitForAbsent turns an absence into a pause once the phase allows one.
 * Deadlines are absolute times, so Continue has to shift them.
 */
#include "engine/tasks/Frame.h"
#include "engine/tasks/Timer.h"
#include "standins/games/zorvik/fight/Fight.h"

namespace StandIns::CatBand::Arena {
namespace {

void MoveTimesIn(Json& record, int64_t milliseconds) {
    // Only keys that the record already has are moved, so events without times pass unchanged.
    for (auto key : {"startTime", "endTime", "prepareEndTime"})
        if (record.Has(key)) record.Set(key, record[key].As<int64_t>() + milliseconds);
}

} // namespace

void Fight::AskToSave(Seat seat) {
    Require(!_pause && MayPause());
    if (FreeSaves(backstage) == 0) throw Refused(Refused::LimitReached);
    // Silence counts as a refusal by the other player.
    BeginPause(PauseReason::archive, seat, Parameter("G_052"), [this, seat] { RefuseSave(Other(seat)); });
    // Called last, so that an answer given from within it finds the pause in place.
    askedToSave(seat);
}

void Fight::CancelSave(Seat seat) {
    Require(IsAskedToSave(Other(seat)));
    Continue(ContinueReason::cancelArchive, seat);
}

void Fight::AgreeToSave(Seat seat) {
    Require(_pause && _pause->promoter != seat);
    if (FreeSaves(backstage) == 0) throw Refused(Refused::LimitReached);
    SaveAndClose();
}

void Fight::RefuseSave(Seat seat) {
    Require(IsAskedToSave(seat));
    Continue(ContinueReason::refuseArchive, seat);
}

int Fight::FreeSaves(Backstage& backstage) {
    // More saves than the limit count as none free: a limit of 3 with 5 saves gives 0, not -2.
    return std::max(int(backstage.Data().Parameter("G_055")) - int(backstage.User().saves.size()), 0);
}

void Fight::SetAway(Seat seat, bool away, double secondsAgo) {
    auto presence = away ? Presence::Offline : Presence::Normal;
    // Only a change of presence goes further, so repeated calls neither move awaySince nor tell
    // the members again.
    if (IsOver() || std::exchange(_members[seat].presence, presence) == presence) return;
    _members[seat].awaySince = TimeIn(-secondsAgo);
    TellMembers();
    // A return lifts only the pause that this player's own absence began, not one for a save.
    if (IsPausedBy(seat, PauseReason::partnerOffline)) return Continue(ContinueReason::partnerOnline, seat);
    WaitForAbsent();
}

bool Fight::UserIsListening() const {
    return _world.host.Online().Value() && _world.host.messages.IsInGroup(pairing.room.groupId);
}

bool Fight::IsPausedBy(Seat seat, PauseReason reason) const {
    return _pause && _pause->promoter == seat && _pause->reason == reason;
}

void Fight::BeginPause(PauseReason reason, Seat promoter, double seconds, std::function<void()> onTimeUp) {
    // Messages still queued are shown first, so their delay is added to the time allowed.
    seconds += _outbox.Delay();
    // The timer runs on real time, for the fight's own clock is held from the next line on.
    _pause = {reason, promoter, TimeIn(0), TimeIn(seconds), Timer::After(seconds, std::move(onTimeUp), Clock::Real)};
    _clock.Hold();
    if (_sounding) _world.host.voice.others.SetPaused(*_sounding, true);
    TellAside("PAUSE", PauseRecord());
}

void Fight::Continue(ContinueReason reason, Seat by) {
    // For the snapshot that the game fetches now.
    constexpr double Grace = 1;
    // After a pause of 10 seconds the deadlines move by 11,000 ms, the grace included. This must
    // come before the reset, which drops startTime.
    MoveTimes(TimeIn(Grace) - _pause->startTime);
    _pause.reset();
    _clock.Resume(Grace);
    if (_sounding) _world.host.voice.others.SetPaused(*_sounding, false);
    TellContinue(reason, by);
}

void Fight::TellContinue(ContinueReason reason, Seat by) {
    TellAside("CONTINUE", Json::Object{{"reason", int(reason)}, {"userId", IdOf(by)}});
}

void Fight::MoveTimes(int64_t milliseconds) {
    _startTime += milliseconds;
    _endTime += milliseconds;
    // The kept message moves too, or the next snapshot would repeat deadlines from before the
    // pause.
    MoveTimesIn(_latest.content, milliseconds);
    for (auto& event : _latest.events) MoveTimesIn(event, milliseconds);
}

void Fight::SaveAndClose() {
    constexpr int ArchiveReason = 0;
    // The save holds the checkpoint and not the present standing, so what was used since then goes
    // back to the user first.
    ReturnPropsSinceCheckpoint();
    _saved = true;
    End({.ending = FightResult::Ending::Saved,
         .damage = _checkpoint.damage,
         .playId = playId,
         .checkpoint = WriteJson(_checkpoint)});
    TellAside("INTERRUPT", Json::Object{{"reason", ArchiveReason}});
}

void Fight::WatchUser() {
    constexpr double AwayAfter = 3;
    if (UserIsListening()) _lastHeardOfUser = frame.RealTime();
    double silence = frame.RealTime() - _lastHeardOfUser;
    // A gap under 3 seconds is forgiven; one of 4 seconds marks the user as away since 4 seconds
    // ago.
    SetAway(UserSeat(), silence >= AwayAfter, silence);
    // For one who went while the fight could not pause.
    WaitForAbsent();
}

void Fight::WaitForAbsent() {
    constexpr double ShortestWait = 5;
    for (auto seat : BothSeats) {
        // One pause stands at a time: if both are away, the first seat that is found gets it.
        if (!IsAway(seat) || _pause || !MayPause()) continue;
        // Time already spent away counts: if the parameter is 60, an absence of 20 seconds leaves
        // 40, while one of 58 leaves 2 and is raised to 5.
        double left = Parameter("G_053") - (TimeIn(0) - _members[seat].awaySince) / 1000.0;
        BeginPause(PauseReason::partnerOffline, seat, std::max(left, ShortestWait),
                   [this, seat] { FreeSaves(backstage) > 0 ? SaveAndClose() : StopWaiting(Other(seat)); });
    }
}

Json Fight::PauseRecord() const {
    // May be called only while _pause is set.
    return Json::Object{{"reason", int(_pause->reason)},
                        {"startTime", _pause->startTime},
                        {"endTime", _pause->endTime},
                        {"promoterUserId", IdOf(_pause->promoter)}};
}

} // namespace StandIns::CatBand::Arena
