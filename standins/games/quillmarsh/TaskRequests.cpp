/*
 * Shows the daily tasks with their texts and rewards, pays them out, and provides the app's pages
 * that fulfil two of them. The counting is done by the user's DailyTasks; the table here only adds
 * what the game displays. A task's button carries a link, and when the host opens it,
 * OnLinkOpening finds the task by that link, counts it and fills in the page. Closing the page
 * tells a running game to refresh.
 */
#include "engine/io/Encoding.h"
#include "standins/games/quillmarsh/QuillmarshStandIn.h"
#include "standins/games/quillmarsh/rules/Items.h"
#include <algorithm>

namespace StandIns {
namespace {

// How a chore is presented. How often it has to be done isn't here but comes with its progress.
struct ChoreCard {
    Marsh::Chore chore;
    Bilingual<std::string_view> title, tips;
    Marsh::Item reward;
    int number;
    // The page of the app that does it, if one does.
    std::string_view link;
    // Makes the game ask before it follows the link.
    bool leavesTheGame = false;
};

// Each chore that DailyTasks lists needs a card here, because TaskRow looks it up without
// checking. A link must be unique, since it is also the key by which an opened page finds its
// chore.
constexpr ChoreCard ChoreCards[] = {
    {Marsh::Chore::DropIn, {"Drop in", "来沼泽看看"}, {"Visit the marsh today", "今天来沼泽逛一逛"}, Marsh::Acorns, 20},
    {Marsh::Chore::PassLevels,
     {"Pass levels", "通过关卡"},
     {"Five, in any style", "任意曲风，通过五关"},
     Marsh::Magnifier,
     1},
    {Marsh::Chore::PlayAWhile,
     {"Play for five minutes", "玩五分钟"},
     {"Time in levels counts", "按关卡内的时间计算"},
     Marsh::Energy5,
     1},
    {Marsh::Chore::SendPostcard,
     {"Send a postcard", "寄出明信片"},
     {"To any friend", "寄给任意一位好友"},
     Marsh::Acorns,
     30},
    {Marsh::Chore::SeeCharts,
     {"See the song charts", "看看歌曲榜"},
     {"What the town sings", "看看大家都在唱什么"},
     Marsh::Broom,
     1,
     "ostrel://charts"},
    {Marsh::Chore::SingInRoom,
     {"Sing karaoke", "去歌房唱一首"},
     {"Your friends are there", "好友都在歌房等你"},
     Marsh::Unlimited10,
     1,
     "ostrel://room",
     true},
};

Json TaskRow(const Marsh::ChoreProgress& progress, const ApiRequest& request) {
    auto& card = *std::ranges::find(ChoreCards, progress.chore, &ChoreCard::chore);
    Json reward = Json::Object{{"itemId", int(card.reward)}, {"itemType", "prop"}, {"number", card.number}};
    // Prepared for each row, but sent only with a card that leaves the game. The others get an
    // empty text.
    auto prompt = request.Say("Leave the marsh for the karaoke room?", "要离开沼泽，前往歌房吗？");
    return Json::Object{{"taskId", int(progress.chore)},
                        {"title", request.Say(card.title.en, card.title.zh)},
                        {"tips", request.Say(card.tips.en, card.tips.zh)},
                        {"frequency", progress.needed},
                        {"finished", progress.done},
                        {"status", int(progress.status)},
                        {"btnText", card.link.empty() ? "" : request.Say("Go", "前往")},
                        {"btnLink", ToBase64(card.link)},
                        {"exitPrompt", card.leavesTheGame ? prompt : ""},
                        {"requiredLevel", 0},
                        {"rewards", Json::Array(1, reward)}};
}

// Takes the first ten songs in the songbook's own order, or fewer if it has fewer. The place is
// the number of rows so far plus one, so it starts at 1.
HostPage ChartsPage(const World& world) {
    constexpr size_t Places = 10;
    auto& host = world.host;
    HostPage page{host.Say("Song charts", "歌曲榜"), host.Say("What the town sings this week", "本周大家都在唱")};
    for (auto* song : world.songbook.Songs()) {
        if (page.rows.size() == Places) break;
        auto& singer = SingerOf(song->singer);
        page.rows.push_back({.place = std::to_string(page.rows.size() + 1),
                             .title = host.Say(song->title.en, song->title.zh),
                             .detail = host.Say(singer.english, singer.simplified)});
    }
    return page;
}

HostPage SingingRoomPage(const World& world) {
    auto& host = world.host;
    HostPage page{host.Say("Singing room", "歌房"),
                  host.Say("You sing, and everybody claps.", "你唱了一首，大家都在鼓掌。")};
    for (auto& listener : world.people.Friends())
        page.rows.push_back({.picture = listener.portrait, .title = listener.nickname});
    return page;
}

} // namespace

void QuillmarshStandIn::ServeTasks() {
    Serve("GET", "daily/tasks", &QuillmarshStandIn::Tasks);
    Serve("GET", "daily/task/notification", &QuillmarshStandIn::TaskNotification);
    Serve("POST", "daily/task/receive", &QuillmarshStandIn::ClaimTask);
    // The subscription is kept in a member, as links are opened at any time, not only during a
    // request.
    _links = world.host.pages.linkOpening.Subscribe([this](auto& link, auto& page) { OnLinkOpening(link, page); });
}

Json QuillmarshStandIn::Tasks(const ApiRequest& request) {
    // Marking comes before the listing, so the rows below already show its effect.
    _user.Change([](auto& user) { user.tasks.MarkListed(); });
    Json::Array rows;
    for (auto& progress : _user->tasks.List()) rows.push_back(TaskRow(progress, request));
    return Json::Object{{"tip", request.Say("New tasks every day at midnight", "任务每天零点更新")}, {"tasks", rows}};
}

Json QuillmarshStandIn::TaskNotification(const ApiRequest&) {
    return Json::Object{{"hasReward", _user->tasks.ReadyCount()}};
}

// The game credits the reward by itself.
Json QuillmarshStandIn::ClaimTask(const ApiRequest& request) {
    // Claim answers whether the task was ready. If it wasn't, Require throws and the game gets an
    // error instead of crediting the reward.
    _user.Change([&](auto& user) { Require(user.tasks.Claim(request.Number("taskId")), "No such task is ready"); });
    return Json::Object();
}

void QuillmarshStandIn::OnLinkOpening(const std::string& link, HostPage& page) {
    auto* card = std::ranges::find(ChoreCards, link, &ChoreCard::link);
    // Most cards have no link, so an empty one would match the first of them and count a chore
    // that nobody did. Links of other parts of the app are left to others.
    if (link.empty() || card == std::end(ChoreCards)) return;
    Visit();
    _user.Change([&](auto& user) { user.tasks.Count(card->chore); });
    // Only two cards have a link, so whatever isn't the charts is the singing room. A third link
    // needs a case of its own here.
    page = card->chore == Marsh::Chore::SeeCharts ? ChartsPage(world) : SingingRoomPage(world);
    page.link = link;
    // This runs later, when the user closes the page, and the game may have ended by then.
    page.onClosed = [this] {
        if (IsRunning()) world.host.Tell("refreshHomePage");
    };
}

} // namespace StandIns
