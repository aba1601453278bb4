/*
 * Runs the load command against a loopback server, with a small table whose title shows which set
 * covers it. Each test publishes JSON, loads it by URL or through a request, and restarts the game
 * to see what was kept. Between them they cover reuse of a stored set, failed loads, refused rows
 * and a game that ends during a download.
 */
#include "GameLauncher/Common/ConfigTable/LoadServerConfigTablesCommand.h"
#include "kit/net/HttpRequestException.h"
#include "kits/savedata/SaveDataService.h"
#include "setup/testing/LauncherFixture.h"

using namespace GameLauncher;
using Testing::Await;

namespace {

struct TextSet : DownloadConfigTableBase {
    std::vector<LanguageData> texts;
    FIELDS_OF(DownloadConfigTableBase, texts)
};

// The title stays "packaged" until a stored set covers it, so it tells the packaged state from a
// set's.
struct Tables : BaseTable {
    void OnStart() override {
        SaveDataService()->AddShareFiles({_CONFIG_TABLE_FILE_NAME});
        LoadConfigTable<TextSet>();
    }
    void OnCoverConfigTable() override {
        // A set without texts makes at(0) throw, which stands for a game that refuses rows
        // although they could be read.
        if (auto* set = static_cast<const TextSet*>(ConfigTable())) title = set->texts.at(0).text.en;
    }

    std::string title = "packaged";
};

struct ServerTables : LauncherFixture {
    void SetUp() override { Restart(); }
    // Replaces the running game by a new one over the same saved data, so a set seen afterwards
    // without a fetch comes from storage.
    void Restart() {
        using Kesto::Kit::SaveData::SaveDataService;
        if (game) game->Destroy();
        game = BaseContext::Create<BaseContext>();
        game->AddService<SaveDataService>();
        game->GetService<SaveDataService>()->SetSaveDataConfig("", "Zorvik", false, true, "1");
        game->AddModel<Tables>();
        game->Start();
    }

    // Without json, the name becomes the only text: "first" is served at /first.json with "first"
    // as its English. Publishing a name again replaces what its URL serves.
    std::string Publish(const std::string& name, std::string json = "") {
        if (json.empty()) json = R"({"texts": [{"id": "1", "text": {"en": ")" + name + "\"}}]}";
        cdn.Serve("/" + name + ".json", json);
        return cdn.Address("/" + name + ".json");
    }
    Task<ConfigTablesResult> Load(std::string url, Task<ConfigTableAddress> request = {}) {
        return game->GetCommand<LoadServerConfigTablesCommand<Tables, TextSet>>()->Execute(0, url, request);
    }
    std::string Title() { return game->GetModel<Tables>()->title; }

    LoopbackServer& cdn = world.cdn.http;
    Held<BaseContext> game;
};

} // namespace

TEST_F(ServerTables, ASetIsFetchedOnceAndOutlastsTheGameUntilThereIsANewOne) {
    auto first = Publish("first");
    // The empty URL makes the command await the request and use the address it gives.
    EXPECT_EQ(Await(Load("", CompletedTask(ConfigTableAddress{1, first}))), ConfigTablesResult{true});
    EXPECT_EQ(Title(), "first");

    Restart();
    EXPECT_TRUE(Await(Load(first)).success);
    EXPECT_EQ(Title(), "first");
    // The second load found its URL to be the id of the restored set, and only covered the rows.
    EXPECT_EQ(cdn.Count(), 1);

    auto second = Publish("second");
    EXPECT_TRUE(Await(Load(second)).success);
    Restart();
    EXPECT_EQ(game->GetModel<Tables>()->ConfigTable()->configId, second);
    EXPECT_THAT(log.Errors(), testing::IsEmpty());
}

TEST_F(ServerTables, NoFailureCostsTheStoredSet) {
    auto good = Publish("good"), missing = cdn.Address("/missing.json");
    Await(Load(good));
    // This puts the title back to "packaged". It stays so through the next four failures, as each
    // of them returns before the rows are covered.
    Restart();

    auto refused = FailedTask<ConfigTableAddress>(std::make_exception_ptr(HttpRequestException(1001, "Not now")));
    EXPECT_EQ(Await(Load("", refused)).error, "Not now");
    EXPECT_EQ(Await(Load("", CompletedTask(ConfigTableAddress()))).error, "获取表的configUrl为空！");
    EXPECT_EQ(Await(Load(missing + "?token=secret")).error, "获取表configUrl:" + missing + "数据为空！");
    EXPECT_FALSE(Await(Load("file:///dev/zero")).success);
    EXPECT_FALSE(log.Contains("secret"));
    EXPECT_EQ(Title(), "packaged");

    // These two are fetched but cannot be read as a set. The result is false with an empty error,
    // and the good set still gets to cover the rows.
    EXPECT_EQ(Await(Load(Publish("cut", R"({"texts": [)"))), ConfigTablesResult{false});
    EXPECT_EQ(Await(Load(Publish("nothing", "null"))), ConfigTablesResult{false});
    EXPECT_EQ(Title(), "good");
    Restart();
    EXPECT_EQ(game->GetModel<Tables>()->ConfigId(), good);
}

TEST_F(ServerTables, RowsThatTheGameRefusesAreFetchedAgain) {
    auto url = Publish("mended", R"({"texts": []})");
    // The set can be read, but covering the rows throws, and the command reports that as an error
    // of its own.
    EXPECT_THAT(Await(Load(url)).error, testing::StartsWith("获取表出错"));
    EXPECT_TRUE(log.Contains(R"(加载配置表报错！_configJson:{"texts": []})"));

    Publish("mended");
    // The URL is the same as before, so this passes only if the refused set's id was not kept.
    EXPECT_TRUE(Await(Load(url)).success);
    EXPECT_EQ(Title(), "mended");
}

TEST_F(ServerTables, TheGameMayEndWhileTheServerIsSilent) {
    cdn.Inject("*", {.held = true});
    auto loading = Load(Publish("late"));
    // Waiting for the held request makes sure that the game ends in the middle of the download,
    // not before it.
    ASSERT_TRUE(Testing::StepUntil([&] { return cdn.HeldCount() == 1; }));
    Restart();
    EXPECT_THROW(loading.Result(), CancelledError);
    EXPECT_EQ(game->GetModel<Tables>()->ConfigId(), "");
}
