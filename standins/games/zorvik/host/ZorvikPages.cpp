/*
 * Builds the pages that the host app shows for the game, in the app's language. Some are made
 * whole on demand: an Open method creates a HostPage, adds its rows and moves it to the screen.
 * Others belong to the app, which announces that one is opening; the handlers from the constructor
 * then add to the page they are given. Rows are snapshots of the profile, the tables and the
 * fights' boards, so a page shows a change only once it is built anew. Key presses run later, from
 * closures stored in the rows.
 */
#include "standins/games/zorvik/host/ZorvikPages.h"
#include "engine/core/Format.h"
#include "engine/io/DateTime.h"
#include "standins/games/zorvik/fight/FightServer.h"
#include "standins/games/zorvik/lobby/LobbyRequests.h"
#include "standins/games/zorvik/rules/Achievements.h"

namespace StandIns::CatBand {
namespace {

// Section numbers as backpackOpening passes them. A section other than these two stays as the app
// made it.
constexpr int DressUpSection = 0, PropsSection = 6;

// The order counts, for FillHowToPlay numbers the lines by their place: the shared bar of HP is 1,
// the crews are 12. English comes first in each pair, as Say takes it.
constexpr std::pair<const char*, const char*> HowToPlay[] = {
    {"You and a partner share one bar of HP, and sing a noisy boss off the stage.",
     "你和队友共用一条血量，一起用歌声把吵闹的Boss赶下台。"},
    {"Each round, you both pick a card and put it on the table. Three alike in a line make an attack.",
     "每回合两人各选一张卡，换到桌面上。三张同类卡连成一线就能进攻。"},
    {"No line to make? Swap your card, or put it where it helps your partner.",
     "连不成线？换一张牌，或者放在能帮到队友的位置。"},
    {"Sing card: whoever made the line has to sing one song well.", "唱歌卡：谁连的线谁来唱，唱好一段歌。"},
    {"Challenge card: sing two of three songs well. Either of you may sing.", "挑战卡：三段歌唱好两段，谁来唱都行。"},
    {"Quiz card: whoever made the line has to get two of three questions right.",
     "猜歌卡：谁连的线谁来答，三题答对两题。"},
    {"Singer card: both of you sing at once, three songs by one singer.",
     "歌手卡：两人同时唱，唱出同一位歌手的三首歌。"},
    {"Succeed, and the line hits the boss. More lines at once hit harder.",
     "成功了，连线就会打中Boss，一次连得越多伤害越高。"},
    {"After a round without a hit, the boss strikes you.", "一回合都没打中，Boss就会反击。"},
    {"An eclipse shuffles the lyrics and a blood moon hides them. Every blow is harder then, the boss's too.",
     "月食会打乱歌词，血月会藏起歌词。这时双方的伤害都会提升。"},
    {"Every cat you own adds damage, even when it is not on stage.", "拥有的每只猫咪都会增加伤害，不用上场也生效。"},
    {"Crews compete for the most wins of the day. Win once a day, and your cat dances on your crew's stage.",
     "阵营每天比谁赢得多。每天赢一场，你的猫咪就能登上阵营的舞台。"},
};

// The picture is a name to look up with pictures.Address, not an address. The number of members is
// fixed text for the page; nothing counts it.
struct ChatGroup {
    const char *picture, *english, *chinese;
    int members;
};

constexpr ChatGroup ChatGroups[] = {
    {"zorvik_cat", "Looking for a partner", "找个队友", 482},
    {"badge_bosses", "Boss tactics", "Boss攻略", 317},
    {"badge_camp", "Crew talk", "阵营茶话会", 256},
    {"zorvik_ranking", "Up all night", "通宵冲榜", 94},
};

} // namespace

// Both handlers capture this, so their subscriptions are kept in members.
ZorvikPages::ZorvikPages(Backstage& backstage, FightServer& fights) : _backstage(backstage), _fights(fights) {
    _host.pages.currencies[GameName] = {"diamonds", "钻石", "diamonds"};
    // The backpack is the app's own and can open for another game, so nothing is added unless this
    // one is running.
    _backpack = _host.pages.backpackOpening.Subscribe([this](int section, HostPage& page) {
        if (_host.Game().Value() == GameName) FillBackpack(section, page);
    });
    // Links are told apart by their text alone, whichever game runs. The first must begin with
    // HowToPlayLink, and more may follow it; the second may hold its words anywhere.
    _links = _host.pages.linkOpening.Subscribe([this](const std::string& link, HostPage& page) {
        if (link.starts_with(HowToPlayLink)) FillHowToPlay(page);
        if (link.contains("chatgroup/square")) FillChatGroups(page);
    });
}

void ZorvikPages::OpenFriends(std::function<void(int64_t)> invite) {
    HostPage page{_host.Say("Invite a friend", "邀请好友")};
    for (auto& person : _world.people.Friends()) {
        // The press outlives this loop and this call, so it holds copies of the id and of invite.
        // The page closes before invite runs, so that a page or message opened by invite is not
        // closed in its place.
        auto press = [this, invite, id = person.userId] {
            _host.screen.ClosePage();
            invite(id);
        };
        page.rows.push_back({.picture = person.portrait,
                             .title = person.nickname,
                             .detail = Format("{} {}", _host.Say("Level", "等级"), person.level),
                             .key = _host.Say("Invite", "邀请"),
                             .press = press});
    }
    _host.screen.Open(std::move(page));
}

void ZorvikPages::OpenRecord(std::function<void()> play) {
    auto& user = _backstage.User();
    auto press = [this, play] {
        _host.screen.ClosePage();
        play();
    };
    HostPage page{_host.Say("History", "战绩")};
    // The user's own row is added even without fights, so the play key is at row 0 and the fights
    // start at row 1.
    page.rows.push_back({.picture = _world.settings.user.portrait,
                         .title = _world.settings.user.nickname,
                         .detail = user.pastFights.empty() ? _host.Say("No fights yet", "还没有战绩")
                                                           : Format(_host.Say("Fights: {} · Wins: {}", "{} 场 · {} 胜"),
                                                                    user.fightsFinished, user.wins),
                         .key = _host.Say("Play", "去开唱"),
                         .press = press,
                         .highlighted = true});
    for (auto& fight : user.pastFights) page.rows.push_back(RowOf(fight));
    _host.screen.Open(std::move(page));
}

HostRow ZorvikPages::RowOf(const PastFight& fight) {
    auto partner = _backstage.Person(fight.partnerId).user;
    // Leaving is tested before winning, so a fight that the user left reads "Left" whatever won
    // says.
    auto result = fight.ranAway ? _host.Say("Left", "中途退出")
                  : fight.won   ? _host.Say("Won", "胜利")
                                : _host.Say("Lost", "失败");
    // A fight without a grade shows its damage instead: lost, with 5200 damage and an empty grade,
    // it reads "Lost · 5200".
    return {.picture = partner.portrait,
            .title = LevelName(fight.levelId),
            .detail = Format("{} · {}", TimeText(fight.time), partner.nickname),
            .value = Format("{} · {}", result, fight.grade.empty() ? std::to_string(fight.damage) : fight.grade)};
}

void ZorvikPages::OpenRanking() {
    HostPage page{_host.Say("Ranking", "排行榜"),
                  _host.Say("The pairs who have done the most damage.", "造成伤害最高的组合。")};
    // The boards share one page, in the order of the tables. The highlighted row that AddBoard
    // puts first is what separates one from the next.
    for (auto& level : _backstage.Data().levels)
        if (level.IsEndless()) AddBoard(level, page);
    _host.screen.Open(std::move(page));
}

void ZorvikPages::AddBoard(const Level& level, HostPage& page) {
    constexpr size_t Places = 10;
    // A best of 0 counts as not played: 0 gives the second text, 3000 gives "Your best: 3000".
    auto best = _backstage.User().RecordOf(level.Level_ID).bestDamage;
    page.rows.push_back({.picture = _world.pictures.Address("zorvik_ranking"),
                         .title = LevelName(level.Level_ID),
                         .detail = best ? Format(_host.Say("Your best: {}", "我的最高伤害：{}"), best)
                                        : _host.Say("You haven't played it yet", "你还没有玩过"),
                         .highlighted = true});
    auto board = _fights.Board(level);
    // A board of 4 pairs gives 4 rows, one of 25 stops at 10. Nothing is sorted here: the places
    // are right only because Board returns the pairs in order, with index 0 shown as place 1.
    for (size_t index = 0; index < std::min(Places, board.size()); ++index) {
        auto& [first, second, damage] = board[index];
        // The no-break space keeps the & on one line with the start of the partner's name.
        page.rows.push_back({.place = std::to_string(index + 1),
                             .picture = first.user.portrait,
                             .title = first.user.nickname,
                             .detail = "&\u00A0" + second.user.nickname,
                             .value = std::to_string(damage),
                             .highlighted = first.user.userId == _backstage.UserId()});
    }
}

void ZorvikPages::OpenAchievements() {
    // Home shows a red dot while there are more achievements than achievementsSeen, so storing the
    // full count clears it. The next one earned makes the count larger again and brings the dot
    // back.
    _backstage.Change([](Profile& user) { user.achievementsSeen = user.achievements.size(); });
    HostPage page{_host.Say("Medals", "成就")};
    for (auto& one : AchievementsOf(_backstage.User(), _backstage.Data())) {
        // Equality decides, so this relies on progress stopping at the target: 3 of 3 reads
        // "Earned", 2 of 3 reads "2/3".
        bool earned = one.progress == one.target;
        page.rows.push_back(
            {.picture = _world.pictures.Address(one.id),
             .title = _host.Say(one.english, one.chinese),
             .detail = _host.Say(one.englishGoal, one.chineseGoal),
             .value = earned ? _host.Say("Earned", "已达成") : Format("{}/{}", one.progress, one.target),
             .highlighted = earned});
    }
    _host.screen.Open(std::move(page));
}

void ZorvikPages::FillBackpack(int section, HostPage& page) {
    if (section == PropsSection) AddProps(page);
    if (section == DressUpSection) AddTimedSkins(page);
}

void ZorvikPages::AddProps(HostPage& page) {
    auto& user = _backstage.User();
    auto add = [&](const char* picture, std::string title, std::string detail, int64_t count) {
        page.rows.push_back({.picture = _world.pictures.Address(picture),
                             .title = std::move(title),
                             .detail = std::move(detail),
                             .value = Format("× {}", count)});
    };
    // The two currencies are kept apart: fish in the profile, diamonds as the wallet's Gold. The
    // props follow in their own order, also those with a stock of 0.
    add("zorvik_fish", _host.Say("Dried fish", "小鱼干"), _host.Say("From daily tasks", "完成每日任务获得"), user.fish);
    add("zorvik_diamond", _host.Say("Diamonds", "钻石"), _host.Say("From topping up", "充值获得"),
        _world.wallet.Gold());
    for (auto& prop : Props)
        add(prop.picture, _host.Say(prop.english, prop.chinese), _host.Say(prop.englishUse, prop.chineseUse),
            user.Stock(prop.id));
}

void ZorvikPages::AddTimedSkins(HostPage& page) {
    auto& user = _backstage.User();
    for (auto& skin : _backstage.Data().skins) {
        // Skins owned for good have no end to show, so they are left out. The row below reads the
        // end with at(), which throws for a skin that has no entry in user.skins.
        if (!user.Owns(skin) || user.OwnsForGood(skin)) continue;
        // Wearing is judged within the skin's kind, so a row of each kind can read "In use" at
        // once.
        bool isWorn = user.WornOn(skin.kind, _backstage.Data()) == skin.id;
        // A std::function by name, since a bare lambda and nullptr have no common type for the
        // choice below. It refers to the skin in the tables, not to a copy, so the tables must
        // outlive the page. Opening the backpack again rebuilds the rows, and "In use" moves to
        // the skin just put on.
        std::function<void()> wear = [this, &skin] {
            _backstage.Change([&](Profile& changed) { changed.Wear(skin); });
            _host.pages.OpenBackpack(DressUpSection);
        };
        page.rows.push_back({.picture = _world.pictures.Address(skin.IsCat() ? "zorvik_cat" : "zorvik_card"),
                             .title = GameText(skin.nameKey),
                             .detail = Format(_host.Say("Until {}", "{} 到期"), TimeText(user.skins.at(skin.id).end)),
                             .key = isWorn ? _host.Say("In use", "使用中") : _host.Say("Use", "使用"),
                             .press = isWorn ? nullptr : wear});
    }
}

void ZorvikPages::FillHowToPlay(HostPage& page) {
    page.title = _host.Say("How to play", "玩法说明");
    // The loop needs an empty text to start from, because the text also decides whether a blank
    // line goes ahead of a number: none before 1, one before 2 and the rest.
    page.text.clear();
    for (int number = 0; auto [english, chinese] : HowToPlay)
        page.text += Format("{}{}. {}", page.text.empty() ? "" : "\n\n", ++number, _host.Say(english, chinese));
}

// Replaces the title and the text, but adds its rows after those that the page already has.
void ZorvikPages::FillChatGroups(HostPage& page) {
    page.title = _host.Say("Group chats", "兴趣群聊");
    page.text = _host.Say("Here the app lists its groups about games.", "这里是App里的游戏群聊。");
    for (auto& group : ChatGroups)
        page.rows.push_back({.picture = _host.pictures.Address(group.picture),
                             .title = _host.Say(group.english, group.chinese),
                             .detail = Format("{} {}", group.members, _host.Say("members", "位成员"))});
}

std::string ZorvikPages::LevelName(const std::string& levelId) {
    auto* level = _backstage.Data().FindLevel(levelId);
    // A past fight may name a level that the tables lack. Its bare id is shown then.
    if (!level) return levelId;
    auto name = GameText(level->Level_Name);
    // An endless level needs at least one entry in Level_Text, or at(0) throws.
    return level->IsEndless() ? Format("{} · {}", name, GameText(level->Level_Text.at(0))) : name;
}

std::string ZorvikPages::GameText(const std::string& key) { return _backstage.Data().Text(key, _host.LanguageCode()); }

// Takes calendar time, as fights and skins store it, and moves it to the clock before formatting.
// A time that is already on the clock must not be passed in.
std::string ZorvikPages::TimeText(int64_t calendarTime) const {
    return DateTime::Local(_world.calendar.ToClock(calendarTime)).Text("MM-dd HH:mm");
}

} // namespace StandIns::CatBand
