#include "standins/games/zorvik/host/ZorvikPages.h"
#include "engine/core/Format.h"
#include "engine/io/DateTime.h"
#include "standins/games/zorvik/fight/FightServer.h"
#include "standins/games/zorvik/lobby/LobbyRequests.h"
#include "standins/games/zorvik/rules/Achievements.h"

namespace StandIns::CatBand {
namespace {

constexpr int DressUpSection = 0, PropsSection = 6;

constexpr std::pair<const char*, const char*> HowToPlay[] = {
    {"Two cats share one pool of HP against a noisy boss.", "两只猫咪共用一条血量，一起挑战吵闹的Boss。"},
    {"Each round, pick one of three cards.", "每回合先从三张卡牌里选一张。"},
    {"Drag it onto the table to make three of a kind in a line.", "把它拖到桌面上，让三张同类卡牌连成一线。"},
    {"Sing cards: choose a snippet and sing it.", "唱歌卡：选一个片段，把它唱好。"},
    {"Challenge cards: pass two of three snippets between you.", "挑战卡：两人合力，三个片段唱过两个。"},
    {"Quiz cards: listen, and get two of three questions right.", "猜歌卡：仔细听，三题答对两题。"},
    {"Singer cards: sing three songs of one singer together.", "歌手卡：一起唱出同一位歌手的三首歌。"},
    {"Succeed, and the line hits the boss. More lines hit harder.", "挑战成功，连线就会攻击Boss，连得越多伤害越高。"},
    {"If the boss gets through a round unhurt, it strikes back.", "一回合没有伤到Boss，它就会反击。"},
    {"Every cat that you own adds damage, whichever one you wear.", "拥有的每只猫咪都会增加伤害，不用上场也生效。"},
};

struct ChatGroup {
    const char *picture, *english, *chinese;
    int members;
};

constexpr ChatGroup ChatGroups[] = {
    {"zorvik_cat", "Looking for a partner", "找个搭档", 482},
    {"badge_bosses", "Boss tactics", "Boss攻略", 317},
    {"badge_camp", "Camp talk", "阵营茶话会", 256},
    {"zorvik_ranking", "Up all night", "通宵冲榜", 94},
};

} // namespace

ZorvikPages::ZorvikPages(Backstage& backstage, FightServer& fights) : _backstage(backstage), _fights(fights) {
    _host.pages.currencies[GameName] = {"diamonds", "钻石", "diamonds"};
    _backpack = _host.pages.backpackOpening.Subscribe([this](int section, HostPage& page) {
        if (_host.Game().Value() == GameName) FillBackpack(section, page);
    });
    _links = _host.pages.linkOpening.Subscribe([this](const std::string& link, HostPage& page) {
        if (link.starts_with(HowToPlayLink)) FillHowToPlay(page);
        if (link.contains("chatgroup/square")) FillChatGroups(page);
    });
}

void ZorvikPages::OpenFriends(std::function<void(int64_t)> invite) {
    HostPage page{_host.Say("Invite a friend", "邀请好友")};
    for (auto& person : _world.people.Friends()) {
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
    HostPage page{_host.Say("Game record", "对战记录")};
    page.rows.push_back({.picture = _world.settings.user.portrait,
                         .title = _world.settings.user.nickname,
                         .detail = user.pastFights.empty() ? _host.Say("No fights yet", "还没有对战记录")
                                                           : Format(_host.Say("Fights: {} · Wins: {}", "{} 场 · {} 胜"),
                                                                    user.fightsFinished, user.wins),
                         .key = _host.Say("Play", "去对战"),
                         .press = press,
                         .highlighted = true});
    for (auto& fight : user.pastFights) page.rows.push_back(RowOf(fight));
    _host.screen.Open(std::move(page));
}

HostRow ZorvikPages::RowOf(const PastFight& fight) {
    auto partner = _backstage.Person(fight.partnerId).user;
    auto result = fight.ranAway ? _host.Say("Left", "中途退出")
                  : fight.won   ? _host.Say("Won", "胜利")
                                : _host.Say("Lost", "失败");
    return {.picture = partner.portrait,
            .title = LevelName(fight.levelId),
            .detail = Format("{} · {}", TimeText(fight.time), partner.nickname),
            .value = Format("{} · {}", result, fight.grade.empty() ? std::to_string(fight.damage) : fight.grade)};
}

void ZorvikPages::OpenRanking() {
    HostPage page{_host.Say("Ranking", "排行榜"),
                  _host.Say("The pairs who have done the most damage.", "造成伤害最高的搭档。")};
    for (auto& level : _backstage.Data().levels)
        if (level.IsEndless()) AddBoard(level, page);
    _host.screen.Open(std::move(page));
}

void ZorvikPages::AddBoard(const Level& level, HostPage& page) {
    constexpr size_t Places = 10;
    auto best = _backstage.User().RecordOf(level.Level_ID).bestDamage;
    page.rows.push_back({.picture = _world.pictures.Address("zorvik_ranking"),
                         .title = LevelName(level.Level_ID),
                         .detail = best ? Format(_host.Say("Your best: {}", "我的最高伤害：{}"), best)
                                        : _host.Say("You haven't played it yet", "你还没有挑战过"),
                         .highlighted = true});
    auto board = _fights.Board(level);
    for (size_t index = 0; index < std::min(Places, board.size()); ++index) {
        auto& [first, second, damage] = board[index];
        page.rows.push_back({.place = std::to_string(index + 1),
                             .picture = first.user.portrait,
                             .title = first.user.nickname,
                             .detail = "&\u00A0" + second.user.nickname,
                             .value = std::to_string(damage),
                             .highlighted = first.user.userId == _backstage.UserId()});
    }
}

void ZorvikPages::OpenAchievements() {
    _backstage.Change([](Profile& user) { user.achievementsSeen = user.achievements.size(); });
    HostPage page{_host.Say("Achievements", "成就")};
    for (auto& one : AchievementsOf(_backstage.User(), _backstage.Data())) {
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
    add("zorvik_fish", _host.Say("Dried fish", "小鱼干"), _host.Say("From daily tasks", "完成每日任务获得"), user.fish);
    add("zorvik_diamond", _host.Say("Diamonds", "钻石"), _host.Say("From recharging", "充值获得"),
        _world.wallet.Gold());
    for (auto& prop : Props)
        add(prop.picture, _host.Say(prop.english, prop.chinese), _host.Say(prop.englishUse, prop.chineseUse),
            user.Stock(prop.id));
}

void ZorvikPages::AddTimedSkins(HostPage& page) {
    auto& user = _backstage.User();
    for (auto& skin : _backstage.Data().skins) {
        if (!user.Owns(skin) || user.OwnsForGood(skin)) continue;
        bool isWorn = user.WornOn(skin.kind, _backstage.Data()) == skin.id;
        std::function<void()> wear = [this, &skin] {
            _backstage.Change([&](Profile& changed) { changed.Wear(skin); });
            _host.pages.OpenBackpack(DressUpSection);
        };
        page.rows.push_back({.picture = _world.pictures.Address(skin.IsCat() ? "zorvik_cat" : "zorvik_card"),
                             .title = GameText(skin.nameKey),
                             .detail = Format(_host.Say("Until {}", "{} 到期"), TimeText(user.skins.at(skin.id).end)),
                             .key = isWorn ? _host.Say("Worn", "使用中") : _host.Say("Wear", "使用"),
                             .press = isWorn ? nullptr : wear});
    }
}

void ZorvikPages::FillHowToPlay(HostPage& page) {
    page.title = _host.Say("How to play", "玩法说明");
    page.text.clear();
    for (int number = 0; auto [english, chinese] : HowToPlay)
        page.text += Format("{}{}. {}", page.text.empty() ? "" : "\n\n", ++number, _host.Say(english, chinese));
}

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
    if (!level) return levelId;
    return GameText(level->IsEndless() ? level->Level_Text.at(0) : level->Level_Name);
}

std::string ZorvikPages::GameText(const std::string& key) { return _backstage.Data().Text(key, _host.LanguageCode()); }

std::string ZorvikPages::TimeText(int64_t calendarTime) const {
    return DateTime::Local(_world.calendar.ToClock(calendarTime)).Text("MM-dd HH:mm");
}

} // namespace StandIns::CatBand
