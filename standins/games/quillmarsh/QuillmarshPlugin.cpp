/*
 * Registers the methods that the game calls on its own host class and carries them out with the
 * host's screen, requests and answers. Sharing goes from a dialog to the server's postcard/send
 * request and ends in the callback that came with the call. The listener is a separate thing: it
 * is held from initialize until release and hears of opened postcards alone.
 */
#include "standins/games/quillmarsh/QuillmarshPlugin.h"
#include "engine/core/Format.h"
#include <map>

namespace StandIns::Marsh {

QuillmarshPlugin::QuillmarshPlugin(World& world, std::function<int()> passesThisWeek)
    : _world(world), _passesThisWeek(std::move(passesThisWeek)) {
    auto& methods = world.host.registry.Objects(ClassName);
    methods.Add("initialize", [this](Listener listener) { _listener = listener; });
    methods.Add("release", [this] { _listener = {}; });
    methods.Add("sharePostcard", this, &QuillmarshPlugin::Share);
    methods.Add("openRanking", this, &QuillmarshPlugin::OpenRanking);
}

void QuillmarshPlugin::AnnounceCard(const std::string& sender) {
    auto& host = _world.host;
    host.screen.ShowToast(Format(host.Say("{} has sent you a postcard", "{} 给你寄来一张明信片"), sender));
}

void QuillmarshPlugin::OpenPostcard(int postcardId) {
    _world.host.answers.Answer("", _listener.proxy, "openPostcard", {postcardId});
}

// The game hears of it only after the server has, for it reads the copy back at once. Why a copy was not sent it never
// hears, so the host tells the user.
void QuillmarshPlugin::Share(int copyId, Callback callback) {
    auto& host = _world.host;
    auto friends = _world.people.Friends();
    // Takes the friends in turn, so with three of them the fourth share names the first again. The
    // count goes up even if the user then declines, so the next question names someone else.
    auto addressee = friends[_shares++ % friends.size()];
    HostApiRequest sending{
        "POST",
        "/v2/api/game/postcard/send",
        {{"game", "Quillmarsh"}, {"id", std::to_string(copyId)}, {"userId", std::to_string(addressee.userId)}}};
    HostDialog question{Format(host.Say("Send this postcard to {}?", "把这张明信片寄给 {} 吗？"), addressee.nickname),
                        host.Say("Send", "寄出"), host.Say("Not now", "先不寄"), true};
    // The answer may come after Share has returned, so the request and the callback are captured
    // as copies. The request was built beforehand, so the card goes to the friend named in the
    // question.
    host.screen.ShowDialog(question, [this, sending, callback](bool sure) {
        if (!sure) return AnswerShare(callback, false);
        _world.host.requests.Ask(sending, [this, callback](auto reply) {
            // A number other than 0 means that the request failed.
            if (reply.number) _world.host.screen.ShowToast(reply.error);
            AnswerShare(callback, reply.number == 0);
        });
    });
}

void QuillmarshPlugin::AnswerShare(const Callback& callback, bool sent) {
    _world.host.answers.Answer("sharePostcard", callback.proxy, "onShareResult", {sent});
}

void QuillmarshPlugin::OpenRanking() {
    auto& host = _world.host;
    auto& user = _world.settings.user;
    // Sorts by most passes first and allows equal counts. The user goes in first and so stands
    // above friends with the same count.
    std::multimap<int, UserRecord, std::greater<>> byPasses{{_passesThisWeek(), user}};
    // Keyed by the week, so the friends' counts stay the same however often the page is opened and
    // change with the next week.
    auto random = _world.settings.RandomFor("Quillmarsh/ranking", _world.calendar.ThisWeek());
    for (auto& person : _world.people.Friends()) byPasses.emplace(random.Range(2, 26), person);

    HostPage page{host.Say("Ranking", "排行榜"), host.Say("Levels passed this week", "本周通过的关卡")};
    for (auto& [passes, person] : byPasses)
        page.rows.push_back({.place = std::to_string(page.rows.size() + 1),
                             .picture = person.portrait,
                             .title = person.nickname,
                             .value = std::to_string(passes),
                             .highlighted = person.userId == user.userId});
    host.screen.Open(std::move(page));
}

} // namespace StandIns::Marsh
