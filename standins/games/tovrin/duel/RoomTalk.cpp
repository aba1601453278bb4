/*
 * Sends the duel's room its messages beside the rounds: microphones, emotes and phrases, and tells
 * the host's voice room when the rival enters or speaks. The rival's cues wait in `_rivals`, apart
 * from what is due in `_users`, so that SilenceRival can drop the former while the user's emotes
 * still go out. `_silent` keeps new cues from being planned, and is set from the start for a
 * virtual rival.
 */
#include "standins/games/tovrin/duel/RoomTalk.h"
#include "standins/TraditionalCharacters.h"
#include "standins/host/Emotes.h"

namespace StandIns::SongQuiz {

RoomTalk::RoomTalk(World& world, Meeting& meeting, Random random)
    : _world(world), _meeting(meeting), _random(random), _silent(meeting.rival.isVirtual) {
    _listening += world.launcherRequests.emotePosted.Subscribe([this](auto& emote) { OnUsersEmote(emote); });
    _listening += world.server.rooms.sentByMember.Subscribe([this](auto& groupId, auto&) {
        if (groupId == _meeting.room.groupId) AnswerUser();
    });
}

void RoomTalk::SetMicrophone(Seat seat, bool on) {
    _meeting.members[seat].voiceStatus = on;
    _users.After(0, [this, seat] { TellMember(seat); });
}

void RoomTalk::TellMember(Seat seat) {
    Json players;
    players.Append(Json::Object{{"member", Json::From(_meeting.members[seat])}});
    _world.server.rooms.Send(_meeting.room, Action("MEMBER_CHANGE"), Json::Object{{"players", players}});
}

void RoomTalk::OnRoundStart(int round, double untilShown) {
    static constexpr Phrase Greetings[] = {
        {"Hello there!", "你好呀！"}, {"Go easy on me", "请手下留情"}, {"Good luck!", "祝你好运！"}};
    _answeredThisRound = false;
    if (round > 1 || _silent) return;
    // With `untilShown` at 3, the greeting falls between 4 and 6, once the round can be seen.
    if (_meeting.rival.greets) _rivals.After(untilShown + _random.Range(1.f, 3.f), [this] { Say(Greetings); });
    if (_meeting.rival.talks) _rivals.After(untilShown + 2, [this] { OpenRivalsMicrophone(); });
}

void RoomTalk::OnSettled(const Settlement& settlement) {
    constexpr int ProudFromCombo = 4;
    int emote = 0;
    // A later line overrides an earlier one, and within a line an attack overrides a combo. The 0
    // that stands for no emote ends the matter before a chance is drawn.
    for (auto& line : settlement.lines) {
        if (line.seat == RivalSeat && line.combo >= ProudFromCombo) emote = EmoteId::Sing;
        if (line.reason == LineReason::attacked) emote = line.seat == RivalSeat ? EmoteId::Cry : EmoteId::Laugh;
    }
    if (emote && !_silent && _random.Chance(0.4))
        _rivals.After(_random.Range(2.f, 4.f), [this, emote] { SendEmote(RivalSeat, emote); });
}

void RoomTalk::OnReveal() {
    if (_silent || !_meeting.members[RivalSeat].voiceStatus) return;
    double start = _random.Range(0.5f, 1.5f);
    _rivals.After(start, [this] { SetSpeaking(true); });
    _rivals.After(start + _random.Range(1.f, 3.f), [this] { SetSpeaking(false); });
}

void RoomTalk::SilenceRival() {
    _silent = true;
    // This may also drop the cue from OnReveal that would have ended the rival's speech, so the
    // speech is ended here.
    _rivals.Clear();
    SetSpeaking(false);
}

void RoomTalk::Close() {
    SilenceRival();
    _users.Clear();
    _listening.Dispose();
}

void RoomTalk::OnUsersEmote(const Emote& emote) {
    // Apart from leaving out other rooms, this makes sure that the emote exists, since SendEmote
    // dereferences what it finds.
    if (emote.roomId != _meeting.room.roomId || !FindEmote(emote.emoteId)) return;
    _users.After(0, [this, id = emote.emoteId] { SendEmote(UserSeat, id); });
    AnswerUser();
}

void RoomTalk::AnswerUser() {
    static constexpr Phrase Answers[] = {
        {"You too!", "你也是！"}, {"Ha ha!", "哈哈哈！"}, {"I won't give up!", "我不会认输的！"}};
    if (_silent || _answeredThisRound || !_random.Chance(0.5)) return;
    // Set once the chance has come up, so a user who got no answer may still get one to the next
    // message of the round.
    _answeredThisRound = true;
    _rivals.After(_random.Range(1.f, 3.f), [this] {
        if (_random.Chance(0.5)) return Say(Answers);
        SendEmote(RivalSeat, _random.Chance(0.5) ? EmoteId::Love : EmoteId::Laugh);
    });
}

void RoomTalk::SendEmote(Seat seat, int emoteId) {
    constexpr int ResultSeconds = 2;
    auto& emote = *FindEmote(emoteId);
    _world.server.rooms.Send(_meeting.room, "OSTREL_EMOTE",
                             emote.Message(_meeting.IdOf(seat), emote.results ? ResultSeconds : 0, _random));
}

void RoomTalk::Say(std::span<const Phrase> choice) {
    auto& phrase = choice[_random.Range(0, int(choice.size()))];
    auto message = InLanguage(_meeting.language, phrase.english, phrase.chinese);
    _world.server.rooms.Send(_meeting.room, "OSTREL_MEMBER_CHAT",
                             Json::Object{{"userId", _meeting.IdOf(RivalSeat)}, {"message", message}});
}

void RoomTalk::OpenRivalsMicrophone() {
    if (InVoiceRoom()) _world.host.voice.UserEnters(_meeting.IdOf(RivalSeat));
    SetMicrophone(RivalSeat, true);
}

void RoomTalk::SetSpeaking(bool speaks) {
    // The new state is kept even outside a voice room. Ending a speech that never began tells the
    // host nothing.
    if (std::exchange(_speaks, speaks) != speaks && InVoiceRoom())
        _world.host.voice.UserSpeaks(_meeting.IdOf(RivalSeat), speaks);
}

} // namespace StandIns::SongQuiz
