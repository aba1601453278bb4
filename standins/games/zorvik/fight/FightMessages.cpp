/*
 * Keeps the microphones and builds the JSON that tells the game how the fight stands. Tell and
 * TellAside post numbered messages through the outbox, TellMembers posts one without a number of
 * its own, and Snapshot gathers the whole state for a game that has to catch up. They share
 * BaseInfo, which mixes a given Standing with the present phase and members. Tell also keeps its
 * message in _latest, from where a later snapshot repeats it.
 */
#include "standins/games/zorvik/fight/Fight.h"

namespace StandIns::CatBand::Arena {
namespace {

// As the wire numbers them.
int ProgressStage(Phase phase) {
    // Aftermath and Over share stage 3. Phases without a case, such as Question, Announcement and
    // Singing, are told as stage 2.
    switch (phase) {
    case Phase::Pick: return 0;
    case Phase::Turn: return 1;
    case Phase::Aftermath:
    case Phase::Over: return 3;
    case Phase::Down: return 4;
    default: return 2;
    }
}

Json RowsOf(const CardTable& table) {
    // The rows exist before the loop, and integer division picks one for each card: with a Side of
    // 3, cells 0 to 2 go to row 0 and cell 3 opens row 1. More than Side * Side cards would index
    // past the last row.
    Json::Array rows(CardTable::Side);
    for (int cell = 0; auto& card : table.cards) rows[cell++ / CardTable::Side].Append(Json::From(card));
    return rows;
}

} // namespace

void Fight::SetMicrophone(Seat seat, bool on) {
    // The singer's microphone can't be switched either way while the singing lasts.
    if (IsOver() || (_phase == Phase::Singing && seat == _snippets.singer)) return;
    auto& member = _members[seat];
    // Whoever mutes during a singer card stays muted after it.
    if (!on && member.microphoneBefore) member.microphoneBefore = false;
    // A repeated request sends nothing, though a mute has already cleared the remembered state
    // above.
    if (std::exchange(member.microphoneOn, on) != on) TellMembers();
}

Json Fight::Snapshot() {
    // WatchUser may begin or end a pause and post messages about it, so it runs before the outbox
    // is emptied and before LastNumber is read for the snapshot.
    WatchUser();
    _outbox.SendAll();
    if (IsOver()) throw Refused(_saved ? Refused::FightIsSaved : Refused::FightIsOver);

    auto baseInfo = BaseInfo(_battle.now, _outbox.LastNumber());
    // The latest message goes in with its events and, below, as written text rather than as nested
    // JSON.
    Json latest = Json::Object{{"action", Action(_latest.name)}, {"content", _latest.WholeContent()}};
    Json snapshot =
        Json::Object{{"maxMsgSeq", _outbox.LastNumber()},
                     {"latestIm", latest.Write()},
                     {"configId", 1},
                     {"levelId", pairing.levelId},
                     {"baseInfo", baseInfo},
                     {"bossInitDeductTotalHp", _battle.now.damageBeforeRound},
                     {"players", Players()},
                     {"room", Json::Object{{"imGroupId", pairing.room.groupId}, {"trtcRoomId", pairing.trtcRoomId}}},
                     {"playersGold", PlayersGold()}};
    if (_pause) snapshot.Set("pause", PauseRecord().Set("baseInfo", baseInfo));
    return snapshot;
}

void Fight::PlayInRoom(std::optional<Seat> seat, const Recipe& recipe, double seconds) {
    // Nothing sounds unless the user's voice is in this fight's room. The source is kept in
    // _sounding so that a pause can halt the same one and Continue can release it.
    if (_world.host.voice.RoomId() != pairing.trtcRoomId) return;
    _sounding = seat ? int(IdOf(*seat)) : RoomSound::Server;
    _world.host.voice.others.Play(*_sounding, _world.recordings.Address(recipe), {.end = seconds});
}

Json Fight::Message::WholeContent() const {
    // Each event becomes a string of its own. The list is set on a copy of the content, so the
    // stored events stay objects whose times MoveTimes can still shift.
    Json::Array texts;
    for (auto& event : events) texts.push_back(event.Write());
    return Json(content).Set("events", texts);
}

void Fight::Tell(std::string name, Show show, Json content, const Standing* shown) {
    // Ids run on from message to message and are given once, before the events are stored, so a
    // snapshot repeats them unchanged.
    for (auto& event : show.events) event.Set("eventId", ++_lastEventId);
    // The number is foretold: after message 7 the content says 8, which holds only if nothing else
    // is posted before PostNumbered below. With `shown` the message can carry the standing from
    // before a move while its events tell the change.
    content.Set("baseInfo", BaseInfo(shown ? *shown : _battle.now, _outbox.LastNumber() + 1));
    // The arguments are moved away here, so the post below has to read from _latest.
    _latest = {std::move(name), std::move(content), std::move(show.events)};
    _outbox.PostNumbered(Action(_latest.name), _latest.WholeContent());
}

void Fight::TellAside(const std::string& name, Json content) {
    // Takes a number as Tell does but leaves _latest alone, so a snapshot taken during a pause
    // still repeats the last move and not the pause.
    content.Set("baseInfo", BaseInfo(_battle.now, _outbox.LastNumber() + 1));
    _outbox.PostNumbered(Action(name), std::move(content));
}

void Fight::TellMembers() {
    // Repeats the last number instead of taking the next, for this message is not counted.
    _outbox.Post(Action("MEMBER_CHANGE"), Json::Object{{"baseInfo", BaseInfo(_battle.now, _outbox.LastNumber())}});
}

// Whose turn it is, and in which phase, is always told as it is now: the game lets nobody else play.
Json Fight::BaseInfo(const Standing& shown, int number) const {
    // During the entrance there is neither a round nor a hand to tell, so both keys are left out.
    bool hasBegun = _phase != Phase::Entrance;
    Json play = Json::Object{{"playId", playId}, {"stageId", _moonInTheSky ? _moonInTheSky->GameStage_ID : ""}};
    if (hasBegun)
        play.Set("round", Json::Object{{"roundId", shown.round},
                                       {"actionUserId", IdOf(Mover())},
                                       {"progressStage", ProgressStage(_phase)}});
    Json players;
    for (auto seat : BothSeats) {
        Json player = Json::Object{{"userId", IdOf(seat)},
                                   {"state", int(_members[seat].presence)},
                                   {"voiceStatus", int(_members[seat].microphoneOn)},
                                   {"isFirst", int(seat == First)}};
        if (auto& hand = shown.fighters[seat].hand; hand && hasBegun) player.Set("card", Json::From(*hand));
        players.Append(player);
    }
    // The boss's stage follows from the damage shown, so an earlier standing keeps its earlier
    // bar.
    auto bar = _battle.tables.BarAt(_battle.level, shown.damage);
    return Json::Object{{"msgSeq", number},
                        {"roomId", pairing.room.roomId},
                        {"play", play},
                        {"cardTable", RowsOf(shown.table)},
                        {"playerHp", shown.teamHp},
                        {"basicPlayers", players},
                        {"boss", Json::Object{{"deductedHpTotal", shown.damage}, {"stageId", bar.BossStage_ID}}}};
}

Json Fight::Players() const {
    Json players;
    for (auto seat : BothSeats) {
        Json props;
        for (auto& prop : Props) props.Append(PropRecord(seat, prop.id));
        // The partner's count is made from the id and so is the same in each snapshot: id 1234
        // gives 3 + 34 = 37.
        int fightsFinished = seat == UserSeat() ? backstage.User().fightsFinished : int(3 + IdOf(seat) % 40);
        players.Append(Json::Object{{"user", Json::From(PlayerAt(seat).user)},
                                    {"state", int(_members[seat].presence)},
                                    {"voiceStatus", int(_members[seat].microphoneOn)},
                                    {"isFirst", int(seat == First)},
                                    {"playNum", fightsFinished},
                                    {"outfits", Json::From(PlayerAt(seat).outfits)},
                                    {"props", props}});
    }
    return players;
}

Json Fight::PlayersGold() const {
    constexpr int64_t PartnersGold = 100;
    Json golds;
    for (auto seat : BothSeats)
        golds.Append(Json::Object{{"userId", IdOf(seat)},
                                  {"goldNum", seat == UserSeat() ? _world.wallet.Gold() : PartnersGold}});
    return golds;
}

// Stamps a record with the present deadline, which MoveTimes shifts after a pause.
Json Fight::Timed(Json record) const { return record.Set("startTime", _startTime).Set("endTime", _endTime); }

void Fight::OpenMicrophone(Seat seat) {
    // The earlier state is remembered while the microphone is forced on. A second call before
    // RestoreMicrophones would remember that forced state instead of the player's own choice.
    auto& member = _members[seat];
    member.microphoneBefore = std::exchange(member.microphoneOn, true);
}

void Fight::RestoreMicrophones() {
    // Without a remembered state the microphone stays as it is. The memory is emptied on the way,
    // so a second call changes nothing.
    for (auto& member : _members)
        member.microphoneOn = std::exchange(member.microphoneBefore, std::nullopt).value_or(member.microphoneOn);
}

} // namespace StandIns::CatBand::Arena
