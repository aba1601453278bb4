/*
 * Boots the launcher against the fixture's simulated host and checks the outcome: calls to the
 * host, loaded scenes, the configuration in use, unloading on short memory, the display area and
 * the common texts. A delivered configuration has to be written before BootLauncher, because it is
 * read during the start. The last test boots nothing and tries LanguageProvider on small tables of
 * its own.
 */
#include "GameLauncher/Command/CommonGameCommand/MemoryCommands.h"
#include "GameLauncher/Common/CommonLanguage/CommonLanguages.h"
#include "GameLauncher/Common/CommonLanguage/CommonTables.h"
#include "GameLauncher/Common/CommonLanguage/ELanguageKey.h"
#include "GameLauncher/Common/ConfigTable/LanguageProvider.h"
#include "GameLauncher/Model/GameConfigModel.h"
#include "GameLauncher/Model/GameDynamicParamsModel.h"
#include "GameLauncher/TopView/TopView.h"
#include "engine/assets/Assets.h"
#include "engine/assets/TextAsset.h"
#include "engine/io/Application.h"
#include "engine/io/Device.h"
#include "engine/io/Files.h"
#include "setup/testing/LauncherFixture.h"

using namespace GameLauncher;
using testing::ElementsAre;
using testing::StartsWith;

namespace {

struct LauncherStart : LauncherFixture {
    static std::string HotUpdateFolder() { return Application::DataFolder() + "/ostrel/hotUpdate"; }
    static void Deliver(const std::string& text) { Files::Write(HotUpdateFolder() + "/GameConfig.txt", text); }
};

struct BadDelivery : LauncherStart, testing::WithParamInterface<const char*> {};

} // namespace

TEST_F(LauncherStart, BootsIntoTheLobbyAndTellsTheHostOnce) {
    BootLauncher();
    Testing::StepFrames(5);
    // ElementsAre fixes number and order: one call more within the five frames, such as a second
    // changeState, fails the test. The last line is what OnStart sends for Initialized, after both
    // listeners.
    EXPECT_THAT(world.host.calls.Lines(), ElementsAre(StartsWith("initialize(<IAppToOstrelMessage"),
                                                      StartsWith("initialize(<IAppToOstrelTrtcListener"),
                                                      R"(changeState(1, ""))"));
    EXPECT_TRUE(Scenes::IsLoaded("GameLobby") && !Scenes::IsLoaded("Boot"));
    EXPECT_FALSE(Launcher::Model<GameConfigModel>()->IsHotFixMode());
    EXPECT_THAT(log.Errors(), ElementsAre());
}

TEST_F(LauncherStart, TheTopViewKeepsItsCanvasWhenTheLobbyIsLoadedAgain) {
    BootLauncher();
    Assets::LoadScene("GameLobby", LoadMode::Single);
    // Gives the components of the newly loaded scene time to run before the canvas is checked.
    Testing::StepFrames(2);
    EXPECT_TRUE(TopView::Instance()->ShowCanvas);
}

TEST_F(LauncherStart, ADeliveredConfigurationServesOneLaunchAndItsFirstEntryForAGameWins) {
    // Two entries for the same game, one by name and one by number. Version "7" below, and not
    // "8", shows that the first is taken. IsBridge is left out, and reads as false.
    Deliver(R"({"GameConfigList": [{"GameName": "Zorvik", "CodeVersion": "7", "GameResConfigData": {"PlayMode": 1}},
                                   {"GameName": 4, "CodeVersion": "8"}]})");
    BootLauncher();
    auto config = Launcher::Model<GameConfigModel>();
    EXPECT_TRUE(config->IsHotFixMode() && !config->IsBridge());
    EXPECT_EQ(config->GetGameCodeVersion(EGameName::Zorvik), "7");
    EXPECT_EQ(config->GetGameResConfig(EGameName::Zorvik)->PlayMode, EPlayMode::OfflinePlayMode);
    EXPECT_FALSE(config->GetGameResConfig(EGameName::Tovrin));
    // The start has removed the folder, so the next one finds no delivery and goes back to the
    // built-in configuration.
    EXPECT_FALSE(Files::FolderExists(HotUpdateFolder()));
}

TEST_P(BadDelivery, IsDeletedAndTheBuiltInConfigurationUsed) {
    Deliver(GetParam());
    BootLauncher();
    EXPECT_TRUE(log.Contains("The delivered configuration is not used"));
    EXPECT_FALSE(Launcher::Model<GameConfigModel>()->IsHotFixMode());
    // An entry for Common shows that the built-in configuration was really loaded, not just an
    // empty one put in place of the bad text.
    EXPECT_TRUE(Launcher::Model<GameConfigModel>()->GetGameResConfig(EGameName::Common));
    EXPECT_FALSE(Files::FolderExists(HotUpdateFolder()));
}
// Three ways to fail: no text at all, JSON that breaks off in the middle, and well-formed JSON
// with a number where the list belongs.
INSTANTIATE_TEST_SUITE_P(Launcher, BadDelivery, testing::Values("", "{\"IsBridge\": tr", R"({"GameConfigList": 3})"));

TEST_F(LauncherStart, ShortMemoryUnloadsWhatNoOneHoldsOfAGamesPackage) {
    BootLauncher();
    auto package = Assets::GetOrCreatePackage("TestGame");
    package->Open(world.settings.contentFolder + "/TestGame");
    // What Load returns is a temporary that ends with this statement, and the test keeps only a
    // weak_ptr. A strong one here would keep the file alive, and expired() could never become
    // true.
    std::weak_ptr<TextAsset> file = package->Load<TextAsset>("studio_hop.gif").Get<TextAsset>();
    for (auto usage : {MemoryUsage::Unknown, MemoryUsage::Low, MemoryUsage::Medium}) {
        Testing::StepFrames(2);
        Application::MemoryUsageChanged()(usage);
        // Unknown and Low must leave the file loaded, and Medium must unload it. Medium has to
        // come last, since the file is not loaded again.
        EXPECT_EQ(file.expired(), usage == MemoryUsage::Medium);
    }
}

TEST_F(LauncherStart, FourGigabytesAreLowMemory) {
    BootLauncher();
    // Both sides of the limit: 4096 MB still counts as low, 4097 does not. The context is
    // restarted after each change of the facts, so nothing worked out from the earlier ones
    // remains.
    for (int megabytes : {4096, 4097}) {
        Device::SetFacts({.memoryMegabytes = megabytes});
        Contexts::Restart<GameLauncherContext>();
        EXPECT_EQ(Launcher::Command<IsLowMemoryEnvironmentCommand>()->Execute(), megabytes == 4096);
    }
}

TEST_F(LauncherStart, FollowsTheHostsDisplayArea) {
    BootLauncher();
    auto params = Launcher::Model<GameDynamicParamsModel>();
    std::vector<AppRect> reported;
    // The subscription needs a name: as a temporary it would end at once, and nothing would be
    // recorded.
    auto listening = params->OnChangeOstrelShowAreaEvent().Subscribe([&](AppRect area) { reported.push_back(area); });
    world.host.Tell("onChangeOstrelShowArea", {10, 20, 300, 400});
    // The host's message may take some frames to arrive, so the test steps until the model has an
    // area. The check after it also makes sure that the event was raised exactly once.
    ASSERT_TRUE(Testing::StepUntil([&] { return params->GetAppRect().has_value(); }));
    EXPECT_THAT(reported, ElementsAre(AppRect{10, 20, 300, 400}));
}

TEST_F(LauncherStart, EveryCommonTextIsThereInEveryLanguage) {
    EnterGame("ja");
    EXPECT_EQ(CommonLanguages::Get(ELanguageKey::Close), "閉じる");
    for (auto& row : Launcher::Model<CommonTables>()->TbCommonLanguage.DataList()) {
        // Each row is tried with each language. EXPECT lets the loop go on after a failure, and
        // the key names the text concerned, so one run lists all the gaps.
        for (auto language : EnumValues<ELanguage>())
            EXPECT_NE(row.Langs.ValueOr(Languages::GetLanguage(language)), "") << row.Key;
    }
}

TEST(LanguageProvider, FallsBackToEnglishAndRefusesAMalformedTable) {
    LanguageProvider<TbCommonLanguage> provider(std::make_shared<TbCommonLanguage>(
        R"([{"Key": "1", "StringKey": "", "langs": [["zh", ""], ["en", "one"]]},
            {"Key": "2", "StringKey": "", "langs": [["zh", "二"]]}])"));
    // Row "1" has an empty Chinese text, which counts as missing, so English steps in. Row "2" has
    // neither Japanese nor English and gives nullopt, as does key "3", which has no row.
    EXPECT_EQ(provider.Get("1", "zh"), "one");
    EXPECT_EQ(provider.Get("2", "zh"), "二");
    EXPECT_EQ(provider.Get("2", "ja"), std::nullopt);
    EXPECT_EQ(provider.Get("3", "en"), std::nullopt);
    // In turn: a key that is a number and not a string, a language that occurs twice in one row,
    // and a key that occurs twice in the table.
    for (auto bad : {R"([{"Key": 1, "StringKey": "", "langs": []}])",
                     R"([{"Key": "1", "StringKey": "", "langs": [["en", "a"], ["en", "b"]]}])",
                     R"([{"Key": "1", "StringKey": "", "langs": []}, {"Key": "1", "StringKey": "", "langs": []}])"})
        EXPECT_THROW(TbCommonLanguage{bad}, Error) << bad;
}
