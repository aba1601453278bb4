/*
 * Gives the partner its voice. Phases, notable moments and the user's own emotes or messages lead
 * to remarks, which are put on an agenda and dropped if the partner is away or has spoken recently
 * when they come due. Emotes of the user are sent back to the room without that limit. Everything
 * ends in one send that falls silent once the fight is over.
 */
#include "standins/games/zorvik/fight/PartnerTalk.h"
#include "engine/tasks/Frame.h"
#include "standins/TraditionalCharacters.h"
#include "standins/host/Emotes.h"

namespace StandIns::CatBand::Arena {
namespace {

constexpr int NoEmote = 0;

constexpr PartnerTalk::Phrase Greetings[] = {
    {"Let's make some noise!", "一起嗨起来！"}, {"Hi! Ready?", "嗨！\n准备好了吗？"}, {"We've got this", "我们能行"}};
constexpr PartnerTalk::Phrase AfterCombo[] = {{"What a combo!", "好一个连消！"}, {"Take that!", "接招吧！"}};
constexpr PartnerTalk::Phrase AfterPerfect[] = {{"Nailed every note!", "一个音都没错！"}, {"Encore!", "再来一首！"}};
constexpr PartnerTalk::Phrase AfterBlow[] = {{"Ouch!", "好痛！"}, {"Next round is ours", "下回合看我们的"}};
constexpr PartnerTalk::Phrase Replies[] = {
    {"Ha ha!", "哈哈哈！"}, {"I'm with you", "有我在呢"}, {"Let's go!", "冲呀！"}};

} // namespace

PartnerTalk::PartnerTalk(Fight& fight) : _fight(fight) {
    _listening += fight.phaseOpened.Subscribe([this](double seconds) {
        // Only the first phase that opens brings a greeting, and none does if the fight was
        // already past round 1 when this object was made.
        if (!std::exchange(_greeted, true)) Remark(seconds, NoEmote, Greetings);
    });
    _listening += fight.happened.Subscribe([this](Moment moment, double seconds) { OnHappened(moment, seconds); });
    _listening += _world.launcherRequests.emotePosted.Subscribe([this](auto& emote) { OnUsersEmote(emote); });
    _listening += _world.server.rooms.sentByMember.Subscribe([this](auto& groupId, auto&) {
        if (groupId == _fight.pairing.room.groupId) AnswerUser();
    });
}

void PartnerTalk::Say(const Phrase& phrase) {
    auto message = InLanguage(_fight.pairing.language, phrase.english, phrase.chinese);
    Send("OSTREL_MEMBER_CHAT", Json::Object{{"userId", _fight.pairing.partner.user.userId}, {"message", message}});
}

void PartnerTalk::Remark(double seconds, int emoteId, std::span<const Phrase> phrases) {
    constexpr double QuietSeconds = 15;
    _agenda.After(seconds + _random.Range(1.f, 2.f), [=, this] {
        // Checked when the remark is due, so of several that were planned close together the first
        // one speaks and silences the rest for 15 seconds.
        if (_fight.IsAway(Other(_fight.UserSeat())) || frame.RealTime() < _quietUntil) return;
        _quietUntil = frame.RealTime() + QuietSeconds;
        if (emoteId != NoEmote && _random.Chance(0.5)) return SendEmote(_fight.pairing.partner.user.userId, emoteId);
        Say(AnyOf(phrases, _random));
    });
}

void PartnerTalk::OnHappened(Moment moment, double seconds) {
    // Half of the moments pass without a remark, and half of the remarks are emotes, so at most
    // one moment in four brings an emote.
    if (!_random.Chance(0.5)) return;
    switch (moment) {
    case Moment::Combo: return Remark(seconds, EmoteId::Laugh, AfterCombo);
    case Moment::Perfect: return Remark(seconds, EmoteId::Sing, AfterPerfect);
    case Moment::Blow: return Remark(seconds, EmoteId::Cry, AfterBlow);
    }
}

void PartnerTalk::OnUsersEmote(const Emote& emote) {
    // An unknown emote must stop here, because SendEmote uses what FindEmote returns without a
    // check.
    if (emote.roomId != _fight.pairing.room.roomId || !FindEmote(emote.emoteId)) return;
    _agenda.After(Outbox::SecondsAfterReply,
                  [this, emote] { SendEmote(_fight.pairing.user.user.userId, emote.emoteId); });
    AnswerUser();
}

void PartnerTalk::AnswerUser() {
    if (_random.Chance(0.5)) Remark(1, EmoteId::Love, Replies);
}

void PartnerTalk::SendEmote(int64_t userId, int emoteId) {
    constexpr int Seconds = 3;
    Send(Action("EMOTE"), FindEmote(emoteId)->Message(userId, Seconds, _random));
}

void PartnerTalk::Send(const std::string& action, Json content) {
    // Agenda entries can come due after the end of the fight, when the room should hear nothing
    // more.
    if (!_fight.IsOver()) _world.server.rooms.Send(_fight.pairing.room, action, std::move(content));
}

} // namespace StandIns::CatBand::Arena
