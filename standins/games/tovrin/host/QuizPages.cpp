/*
 * Builds the host's pages about the career: tabs, panels, and two web pages that are filled when a
 * link to them opens. A page is a snapshot, put together from the career at the moment of opening,
 * so it has to be opened again or closed after a change. The buttons change the career through
 * Claim, which also has the game refresh its home. The small text helpers at the end turn points,
 * sprites, tickets and times into words in the host's language.
 */
#include "standins/games/tovrin/host/QuizPages.h"
#include "engine/core/Format.h"
#include "engine/io/DateTime.h"
#include "standins/games/tovrin/rules/Unlocks.h"
#include <cmath>
#include <map>

namespace StandIns::SongQuiz {
namespace {

struct RuleInBrief {
    const char *englishTitle, *chineseTitle, *english, *chinese;
};

// The numbers are plain text and don't follow the rules: 100 to 160 repeats Points::BaseOfRound,
// 40 points within 4 s repeat Perfect and PerfectWithinMs, and the 30 s repeat Career::BarSeconds.
// Whoever changes one of those must change its row here.
constexpr RuleInBrief RulesInBrief[] = {
    {"Eight rounds", "八道题", "Listen, then pick one of four cards in 15 s", "先听题，再在 15 秒内四选一"},
    {"A right answer", "答对", "100 to 160 points, and more if it was hard", "得 100 到 160 分，难题还有加分"},
    {"Perfect", "Perfect", "Right within 4 s: 40 points more", "4 秒内答对，再加 40 分"},
    {"Combo", "连击", "10 points for each right answer in a row", "连续答对，每次连击加 10 分"},
    {"Wrong or late", "答错或超时", "Costs 60 points, and ends the combo", "扣 60 分，连击中断"},
    {"Rank", "段位", "Win +150, draw +50, loss −50. 100 points = 1 star", "胜 +150，平 +50，负 −50；100 分一颗星"},
    {"Leaving", "中途退出", "Counts as a loss. No new duel for 30 s", "记为失败，30 秒内不能匹配"},
};

// By Outcome.
constexpr std::pair<const char*, const char*> OutcomeNames[] = {
    {"Victory", "胜利"}, {"Draw", "平局"}, {"Defeat", "失败"}, {"You left", "中途退出"}, {"Rival left", "对手退出"}};

} // namespace

QuizPages::QuizPages(World& world, KeptCareer& career) : _world(world), _career(career) {
    _links = world.host.pages.linkOpening.Subscribe([this](const std::string& link, HostPage& page) {
        if (link.contains(RulesPath)) FillRules(page);
        if (link.contains(RewardsPath)) FillRewards(page);
    });
}

void QuizPages::OpenRanking() {
    constexpr int Places = 50, MostStars = 140;
    auto season = _career->season;
    auto& user = _world.settings.user;
    auto random = _world.settings.RandomFor("Tovrin/ranking", season.id);
    // The user goes in first, and a multimap keeps equal keys in the order of insertion, so the
    // user stands ahead of others with as many stars. Cubing the random value makes high counts
    // rare: 0.5 gives 2 + 140 × 0.125 = 19.5, which is cut to 19 stars.
    std::multimap<int, UserRecord, std::greater<>> byStars{{season.Stars(), user}};
    for (int person = 0; person < Places; ++person)
        byStars.emplace(2 + MostStars * std::pow(random.Value(), 3), _world.people.Person(person));

    HostPage page{.title = Say("Ranking", "排行榜"),
                  .text = Format(Say("Season {}", "第 {} 赛季"), season.Name()),
                  .kind = HostPage::Kind::Tab};
    for (int place = 1; auto& [stars, person] : byStars) {
        auto row = RankingRow(place, person, stars);
        // Unless the user leads, their row is put at the top as well as in its place. This stands
        // outside the check below because 51 people are ranked for 50 places, and a user who comes
        // last would otherwise have no row.
        if (row.highlighted && place > 1) page.rows.insert(page.rows.begin(), row);
        if (place++ <= Places) page.rows.push_back(row);
    }
    _world.host.screen.Open(std::move(page));
}

HostRow QuizPages::RankingRow(int place, const UserRecord& person, int stars) const {
    // LevelName takes points, so the stars are turned back into the fewest points that make them.
    return {.place = std::to_string(place),
            .picture = person.portrait,
            .title = person.nickname,
            .detail = LevelName(stars * PointsInAStar),
            .value = Format("★ {}", stars),
            .highlighted = person.userId == _world.settings.user.userId};
}

void QuizPages::OpenRecord() {
    HostPage page{.title = Say("History", "战绩"), .kind = HostPage::Kind::Tab};
    for (auto& duel : _career->duels) page.rows.push_back(RecordRow(duel));
    if (page.rows.empty())
        page.rows.push_back({.detail = Say("Your duels will be listed here", "打完一场对决，再来看看吧")});
    _world.host.screen.Open(std::move(page));
}

HostRow QuizPages::RecordRow(const DuelRecord& duel) const {
    // A rival who can't be found leaves an empty record, so the duel still has its row.
    auto rival = _world.people.Find(duel.rivalId).value_or(UserRecord{});
    auto [english, chinese] = OutcomeNames[int(duel.outcome)];
    // A gain or loss carries its sign, as in +150, while a duel that brought nothing shows a bare
    // 0.
    return {.picture = rival.portrait,
            .title = Format("{} · {}", Say(english, chinese), rival.nickname),
            .detail = Format("{} {} : {} {}", SpriteName(duel.sprite), duel.total, duel.rivalsTotal,
                             SpriteName(duel.rivalsSprite)),
            .value = Format(duel.points ? "{:+}" : "{}", duel.points)};
}

void QuizPages::OpenTasks() {
    HostPage page{Say("Daily tasks", "每日任务"),
                  Format(Say("New ones come at midnight. You have {}.", "每天零点更新。你现在有 {}。"),
                         TicketsText(_career->tickets.count))};
    for (int task = 0; task < std::ssize(DailyTaskTable); ++task) page.rows.push_back(TaskRow(task));
    _world.host.screen.Open(std::move(page));
}

HostRow QuizPages::TaskRow(int task) {
    auto& terms = DailyTaskTable[task];
    auto& tasks = _career->tasks;
    HostRow row{.picture = _world.pictures.Address("duel_ticket"),
                .title = Say(terms.english, terms.chinese),
                .detail = Format("{}/{} · {}", tasks.Progress(task), terms.goal, TicketsText(terms.tickets)),
                .key = tasks.IsClaimed(task) ? Say("Claimed", "已领取") : Say("Claim", "领取")};
    // An unfinished task shows the same "Claim" key, but pressing it does nothing. The row is
    // built once, so the page is opened anew after a claim to show the new ticket count and
    // "Claimed". ClaimTask checks again, so a second press on an old row brings no more tickets.
    if (tasks.IsReady(task))
        row.press = [this, task] {
            Claim([task](Career& user) { user.ClaimTask(task); });
            OpenTasks();
        };
    return row;
}

void QuizPages::OpenSeasonReward() {
    auto season = _career->rewardedSeason;
    HostPage page{Say("Season reward", "赛季奖励"), Say("No rewards to claim right now.", "暂时没有可以领取的奖励。")};
    auto claim = [this] {
        Claim(&Career::ClaimSeasonReward);
        _world.host.screen.ClosePage();
    };
    // Without a reward the page keeps its first text and has no row to press.
    if (season.id != 0) {
        page.text = Format(Say("Thank you for playing in season {}!", "感谢你参加第 {} 赛季！"), season.Name());
        page.rows.push_back({.picture = _world.pictures.Address("duel_ticket"),
                             .title = LevelName(season.points),
                             .detail = TicketsText(Season::RewardTickets),
                             .key = Say("Claim", "领取"),
                             .press = claim});
    }
    _world.host.screen.Open(std::move(page));
}

void QuizPages::Claim(const std::function<void(Career&)>& claim) {
    // The career changes before the game is told, so that the home it fetches then already has the
    // claim in it.
    _career.Change(claim);
    _world.host.Tell("refreshHomePage");
}

void QuizPages::OpenSchedule() {
    auto season = _career->season;
    // Next works on a copy, so the coming season is worked out for display and the career stays in
    // the present one. It begins at the very moment when this one ends.
    HostPage page{Say("Seasons", "赛季日程"),
                  Say("A new season halves your stars. Your sprites stay.", "新赛季开始时星星减半，精灵都会留下。"),
                  {SeasonRow(season), SeasonRow(season.Next(season.end))}};
    page.rows.front().highlighted = true;
    _world.host.screen.Open(std::move(page));
}

HostRow QuizPages::SeasonRow(const Season& season) const {
    return {.title = Format(Say("Season {}", "第 {} 赛季"), season.Name()),
            .detail = Format("{} – {}", TimeText(season.start), TimeText(season.end))};
}

void QuizPages::FillRules(HostPage& page) const {
    page.title = Say("How to play", "玩法说明");
    page.text = Say("Two players, a sprite each. The higher total wins.", "两位玩家各带一只精灵，总分高的获胜。");
    for (auto& rule : RulesInBrief)
        page.rows.push_back(
            {.title = Say(rule.englishTitle, rule.chineseTitle), .detail = Say(rule.english, rule.chinese)});
}

void QuizPages::FillRewards(HostPage& page) {
    page.title = Say("Rewards", "段位奖励");
    page.text = Say("What your stars bring to the square stays there.", "星星换来的精灵和装扮，会一直留在广场。");
    // `reached` counts down through the steps. With 2 reached, the first two rows see 2 and 1 and
    // are unlocked, the third sees 0 and is highlighted as the next goal, and later rows see
    // negative numbers and stay plain. This needs UnlockSteps in rising order of stars, since
    // StepsReached gives a count and not places.
    for (int reached = _career->StepsReached(); auto& step : UnlockSteps) {
        auto item = Say(step.english, step.chinese);
        auto sprite = SpriteOf(step);
        page.rows.push_back({.title = sprite ? Format("{} · {}", SpriteName(*sprite), item) : item,
                             .detail = reached > 0 ? Say("Unlocked", "已解锁") : "",
                             .value = step.stars ? Format("★ {}", step.stars) : Say("First duel", "首场对决"),
                             .highlighted = reached == 0});
        --reached;
    }
}

std::string QuizPages::LevelName(int points) const {
    constexpr const char* Numerals[] = {"Ⅰ", "Ⅱ", "Ⅲ", "Ⅳ", "Ⅴ"};
    auto level = *RankLevel::Find(Standing::Of(points).levelId);
    auto name = Say(level.tier->english, level.tier->chinese);
    // A tier with a single level goes by its name alone. Numerals count from 1, so 2 picks the
    // second entry, and a tier can have no more than five levels.
    return level.tier->levels == 1 ? name : Format("{} {}", name, Numerals[level.numeral - 1]);
}

std::string QuizPages::SpriteName(SpriteId sprite) const {
    return Say(TermsOf(sprite).english, TermsOf(sprite).chinese);
}

std::string QuizPages::TicketsText(int count) const {
    // English needs a form for one, "1 ticket" beside "0 tickets", while Chinese has the same
    // words for both.
    return Format(Say(count == 1 ? "{} ticket" : "{} tickets", "{} 张门票"), count);
}

std::string QuizPages::TimeText(int64_t time) const {
    return DateTime::Local(_world.calendar.ToClock(time)).Text("yyyy-MM-dd HH:mm");
}

} // namespace StandIns::SongQuiz
