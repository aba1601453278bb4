#include "standins/host/AppPages.h"
#include "engine/core/Format.h"
#include "standins/LanguageTip.h"
#include "standins/host/Emotes.h"
#include "standins/host/HostApp.h"

namespace StandIns {
namespace {

struct QuickLine {
    const char *group, *english, *chinese;
};

constexpr QuickLine QuickLines[] = {
    {"greet", "Hello there!", "你好呀！"},         {"greet", "Go easy on me", "请手下留情"},
    {"greet", "Ready when you are", "我准备好了"}, {"greet", "One more round?", "再来一局吗？"},
    {"cheer", "What an ear!", "耳朵真灵！"},       {"cheer", "So close!", "就差一点！"},
    {"cheer", "You can do it!", "加油，你能行！"}, {"cheer", "Well played", "打得漂亮"},
};

constexpr std::array<std::pair<const char*, const char*>, 7> BackpackSections{{
    {"Dress-up", "装扮"},
    {"Clothes", "服饰"},
    {"Gifts", "礼物"},
    {"Treasure chests", "宝箱"},
    {"Relationships", "关系"},
    {"Room backgrounds", "房间背景"},
    {"Items", "道具"},
}};

} // namespace

void AppPages::OpenLink(const std::string& link) {
    HostPage page{.title = _host.Say("Web page", "网页"), .text = link, .link = link};
    linkOpening(link, page);
    _host.screen.Open(std::move(page));
}

void AppPages::OpenRecharge() {
    auto currency = currencies[_host.Game().Value()];
    std::string money = _host.Say(currency.english, currency.chinese);
    HostPage page{_host.Say("Top up", "充值"), _host.Say("Here, it costs nothing.", "在这里，充值不要钱。")};
    page.rows.push_back({.picture = _host.settings.user.portrait,
                         .title = _host.Say("Your ", "我的") + money,
                         .value = Format("{}", _host.wallet.Gold()),
                         .highlighted = true});
    auto offer = [&](int gold, std::string name) {
        auto take = [this, gold] {
            _host.wallet.Add(gold);
            _host.TellGold();
            OpenRecharge();
        };
        page.rows.push_back({.picture = _host.pictures.Address(Format("{}_{}", currency.pictures, gold)),
                             .title = Format("{} {}", gold, money),
                             .detail = std::move(name),
                             .key = _host.Say("Take", "领取"),
                             .press = take});
    };
    offer(60, _host.Say("A coin for the jukebox", "点一首歌"));
    offer(300, _host.Say("An evening out", "唱一个晚上"));
    offer(980, _host.Say("The whole tour", "开一场巡演"));
    _host.screen.Open(std::move(page));
}

void AppPages::OpenBackpack(int section) {
    auto [english, chinese] = BackpackSections.at(section);
    HostPage page{_host.Say("Bag", "背包"), _host.Say(english, chinese)};
    backpackOpening(section, page);
    if (page.rows.empty()) page.rows.push_back({.detail = _host.Say("Nothing here yet", "这里还是空的")});
    _host.screen.Open(std::move(page));
}

void AppPages::OpenUserPanel(const UserRecord& user) {
    HostPage page{user.nickname};
    page.rows.push_back({.picture = user.portrait,
                         .title = user.nickname,
                         .detail = Format("ID {}", user.userId),
                         .value = Format("{} {}", _host.Say("Level", "等级"), user.level)});
    userPanelOpening(user, page);
    _host.screen.Open(std::move(page));
}

void AppPages::OpenEmotes(OnEmote onEmote, OnQuickLine onLine) {
    HostPage sheet{.title = _host.Say("Emotes", "表情"), .kind = HostPage::Kind::Sheet};
    for (auto& emote : HostEmotes) {
        auto cover = _host.pictures.Address(Format("emote_{}_cover", emote.name));
        Json name = LanguageTip(emote.english, emote.chinese);
        Json data = Json::Object{{"emoteId", emote.id}, {"type", emote.results ? "random" : "normal"},
                                 {"cover", cover},      {"isLock", 0},
                                 {"isNew", 0},          {"name", name}};
        sheet.rows.push_back({.picture = cover,
                              .title = _host.Say(emote.english, emote.chinese),
                              .press = [onEmote, data] { onEmote(data.Write()); }});
    }
    if (onLine)
        sheet.rows.push_back({.picture = _host.pictures.Address("quick_lines"),
                              .title = _host.Say("Quick chat", "快捷语"),
                              .value = "›",
                              .press = [this, onLine] { OpenQuickLines(onLine); }});
    _host.screen.Open(std::move(sheet));
}

void AppPages::OpenQuickLines(OnQuickLine onLine) {
    HostPage sheet{.title = _host.Say("Quick chat", "快捷语"), .kind = HostPage::Kind::Sheet};
    for (auto& line : QuickLines) {
        auto text = _host.Say(line.english, line.chinese);
        sheet.rows.push_back({.title = text, .press = [onLine, text, group = line.group] { onLine(text, group); }});
    }
    _host.screen.Open(std::move(sheet));
}

} // namespace StandIns
