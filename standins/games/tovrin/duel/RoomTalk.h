#pragma once
#include "standins/games/tovrin/duel/Meeting.h"
#include <span>

namespace StandIns::SongQuiz {

// What goes on in a duel's room beside the rounds: microphones, emotes and phrases, the user's and the rival's.
class RoomTalk {
public:
    RoomTalk(World& world, Meeting& meeting, Random random);

    void SetMicrophone(Seat seat, bool on);
    void TellMember(Seat seat);

    // The rival's cues. `untilShown` is how long the game takes to show the round.
    void OnRoundStart(int round, double untilShown);
    void OnSettled(const Settlement& settlement);
    void OnReveal();
    // The rival says no more. The user still may, until Close.
    void SilenceRival();
    void Close();

private:
    struct Phrase {
        const char *english, *chinese;
    };

    void OnUsersEmote(const Emote& emote);
    void AnswerUser();
    void SendEmote(Seat seat, int emoteId);
    void Say(std::span<const Phrase> choice);
    void OpenRivalsMicrophone();
    void SetSpeaking(bool speaks);
    bool InVoiceRoom() const { return !_world.host.voice.RoomId().empty(); }

    World& _world;
    Meeting& _meeting;
    Random _random;
    bool _silent, _answeredThisRound = false, _speaks = false;
    Agenda _users{_world}, _rivals{_world};
    Subscriptions _listening;
};

} // namespace StandIns::SongQuiz
