/*
 * Answers the calls that the game makes by name on its plugin object, and passes them on to the
 * quiz's pages or to the host's screen. The constructor registers the methods; the names, like
 * those of the callbacks, are strings that the game's side must match. Results that come later go
 * back through the proxy that the game handed over. Initialize begins to report whether the game
 * is covered, and Release ends that and clears the screen.
 */
#include "standins/games/tovrin/host/TovrinPlugin.h"
#include "standins/LanguageTip.h"

namespace StandIns::SongQuiz {

TovrinPlugin::TovrinPlugin(World& world, KeptCareer& career) : _host(world.host), _pages(world, career) {
    auto& methods = _host.registry.Objects(ClassName);
    methods.Add("initialize", this, &TovrinPlugin::Initialize);
    methods.Add("release", this, &TovrinPlugin::Release);
    methods.Add("openEmotionPanel", this, &TovrinPlugin::OpenEmotionPanel);
    methods.Add("openShortcutPanel", this, &TovrinPlugin::OpenShortcutPanel);
    methods.Add("getSeasonLevelResource", this, &TovrinPlugin::GetSeasonLevelResource);
    methods.Add("checkResVersion", this, &TovrinPlugin::CheckResVersion);

    methods.Add("switchToHome", [this] { _host.screen.ClosePages(HostPage::Kind::Tab); });
    methods.Add("switchToRank", [this] { _pages.OpenRanking(); });
    methods.Add("switchToRecord", [this] { _pages.OpenRecord(); });
    methods.Add("notifyTabHeight", [this](int pixels) { _host.screen.tabBarHeight.Set(pixels); });
    methods.Add("showTabMask", this, &TovrinPlugin::ShowTabMask);
    methods.Add("openSeasonSchedule", [this] { _pages.OpenSchedule(); });
    methods.Add("openDailyTaskPanel", [this] { _pages.OpenTasks(); });
    // The number that the game passes is not used, for the career knows which season's reward is
    // due.
    methods.Add("openSeasonRewardPanel", [this](int) { _pages.OpenSeasonReward(); });

    // Calls that do nothing but stand in the record.
    methods.Add("playHomePageAudio", [](std::string) {});
    methods.Add("pauseHomePageAudio", [] {});
    methods.Add("resumeHomePageAudio", [] {});
}

void TovrinPlugin::Initialize(Listener listener) {
    _covering = _host.screen.Covered().SubscribeChanges([this, listener](bool covered) {
        _host.answers.Answer("", listener.proxy, "onNotifyActiveStatus", {covered ? 0 : 1});
    });
}

void TovrinPlugin::Release() {
    // This comes first because closing the pages may uncover the game, which would be reported to
    // a listener that has just been released.
    _covering.Dispose();
    // Pages with a link stay open. Those that QuizPages opens itself are given none, so they go.
    _host.screen.ClosePages([](auto& page) { return page.link.empty(); });
    _host.screen.tabBarHeight.Set(std::nullopt);
    ShowTabMask(false, 0, 0, 0, 0);
}

void TovrinPlugin::OpenEmotionPanel(Callback callback) {
    // The callback is captured by value, since the user may choose long after this call has
    // returned.
    _host.pages.OpenEmotes([this, callback](std::string emote) {
        _host.answers.Answer("openEmotionPanel", callback.proxy, "onEmotionSelected", {emote});
    });
}

void TovrinPlugin::OpenShortcutPanel(Callback callback) {
    _host.pages.OpenQuickLines([this, callback](std::string text, std::string group) {
        _host.answers.Answer("openShortcutPanel", callback.proxy, "onShortcutSelected", {text, group});
    });
}

void TovrinPlugin::ShowTabMask(bool shown, int alpha, int red, int green, int blue) {
    // Channels from 0 to 255 become 0 to 1, so an alpha of 128 gives about 0.5. A hidden mask has
    // alpha 0, whatever was passed.
    _host.screen.tabBarMask.Set({red / 255.f, green / 255.f, blue / 255.f, shown ? alpha / 255.f : 0});
}

// It answers for an unknown level too, for the game would wait for 5 seconds.
void TovrinPlugin::GetSeasonLevelResource(int levelId, Callback callback) {
    Json resource;
    if (auto level = RankLevel::Find(levelId)) {
        auto& tier = *level->tier;
        resource = Json::Object{{"level_id", levelId},
                                {"level", tier.key},
                                {"small_level", level->numeral},
                                {"name", LanguageTip(tier.english, tier.chinese, tier.korean, _host.LanguageCode())}};
    }
    _host.answers.Answer("getSeasonLevelResource", callback.proxy, "onSeasonLevelResourceReceived", {resource.Write()});
}

int TovrinPlugin::CheckResVersion(std::string, std::string, std::string, std::string, std::string) {
    // A prepared finding serves for one check. With AppTooOld set, this call shows the dialog and
    // returns 1, and the next returns 0. PackagesTooOld is returned without a dialog.
    auto found = std::exchange(nextCheck, Version::Latest);
    if (found == Version::AppTooOld)
        _host.screen.ShowDialog({_host.Say("Please update the app to keep duelling.", "请更新应用后再来对决。"),
                                 _host.Say("OK", "好的"), "", true},
                                [](bool) {});
    return int(found);
}

} // namespace StandIns::SongQuiz
