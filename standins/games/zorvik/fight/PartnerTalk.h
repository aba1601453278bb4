#pragma once
#include "standins/Agenda.h"
#include "standins/games/zorvik/fight/Fight.h"

namespace StandIns::CatBand::Arena {

// The emotes and lines in a fight's room: it passes the user's emotes on, and has the partner say something now and
// then.
class PartnerTalk {
public:
    struct Phrase {
        const char *english, *chinese;
    };

    explicit PartnerTalk(Fight& fight);

    void Say(const Phrase& phrase);

private:
    // An emote or one of the lines, if the partner has been quiet for a while.
    void Remark(double seconds, int emoteId, std::span<const Phrase> phrases);
    void OnHappened(Moment moment, double seconds);
    void OnUsersEmote(const Emote& emote);
    void AnswerUser();
    void SendEmote(int64_t userId, int emoteId);
    void Send(const std::string& action, Json content);

    Fight& _fight;
    World& _world = _fight.backstage.world;
    Random _random = _fight.backstage.RandomFor("talk", _fight.pairing.room.roomId);
    Agenda _agenda{_world};
    bool _greeted = _fight.Rules().now.round > 1;
    // By the frame's real time.
    double _quietUntil = 0;
    Subscriptions _listening;
};

} // namespace StandIns::CatBand::Arena
