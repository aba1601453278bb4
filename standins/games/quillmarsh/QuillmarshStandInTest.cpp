#include "standins/games/quillmarsh/QuillmarshStandIn.h"
#include "engine/assets/packing/PackContent.h"
#include "engine/core/Format.h"
#include "engine/core/Strings.h"
#include "engine/interop/HostObject.h"
#include "engine/io/Encoding.h"
#include "engine/io/Random.h"
#include "engine/media/Pictures.h"
#include "standins/OwnFiles.h"
#include "standins/games/quillmarsh/ServerFixture.h"
#include "standins/games/quillmarsh/documents/LevelDatabase.h"
#include <set>

namespace StandIns::Marsh {
namespace {

using testing::HasSubstr;

class MarshServer : public ServerFixture {
protected:
    // Runs a typed situation, such as "quillmarsh shop off". The words are split first, so an
    // argument can't hold a space, and a refused situation throws Error.
    void Say(const std::string& words) { world->situations.Run(SplitWords(words)); }
    std::string Stored(const char* key) { return Get("user/data", {{"key", key}})["userData"].AsText(); }
    // Asking for the list also marks it as listed on the server, so reading a row can change the
    // user's tasks. The id has to be in the list, since the result of the search is dereferenced
    // unchecked.
    Json TaskRow(int id) {
        auto list = Get("daily/tasks");
        return *std::ranges::find(list["tasks"].Items(), Json(id), [](auto& row) { return row["taskId"]; });
    }
    Json Copy(const char* id) { return Get("postcard/details", {{"id", id}})["list"].Items().at(0); }

    // What the game hears when it shares the copy and the user answers so.
    bool Share(int copyId, bool sure) {
        // A list instead of a flag, so that a second answer to the same share would show up in the
        // count below.
        std::vector<bool> heard;
        auto callback = HostProxy::Create("com.zv.libostrel.callback.IOstrelToAppFendrelCallback");
        callback->On("onShareResult", [&](bool sent) { heard.push_back(sent); });
        HostObject(QuillmarshPlugin::ClassName).Call("sharePostcard", copyId, callback);
        // A yes goes through the dialog's button, while a no is tested by leaving the dialog with
        // the back key.
        EXPECT_TRUE(sure ? world->host.screen.AnswerDialog(true) : world->host.screen.Back());
        EXPECT_TRUE(Testing::StepUntil([&] { return !heard.empty(); }));
        // Two more frames give a superfluous second callback the time to arrive before the answers
        // are counted.
        Testing::StepFrames(2);
        EXPECT_EQ(heard.size(), 1);
        return heard.at(0);
    }
};

// The row types below match a query's columns by name, which is why the queries rename columns
// with AS.
struct Addressed {
    std::string url;
    FIELDS(url)
};

struct Counted {
    int count;
    FIELDS(count)
};

struct SongChoice {
    int level, style_id;
    std::string beat_name;
    FIELDS(level, style_id, beat_name)
};

// The rows come in the order of the SELECTs: 4 styles, 80 levels, 12 different reward cards, no
// map whose audio file isn't named after its id, and no level that refers to a missing map. It has
// to be UNION ALL, because a plain UNION would merge the two zero rows.
TEST_F(MarshServer, TheTablesKeepClearOfWhatWouldShutALevel) {
    auto counts = Select<Counted>(R"(
        SELECT count(*) AS count FROM style UNION ALL SELECT count(*) FROM level
        UNION ALL SELECT count(DISTINCT reward_postcard) FROM level WHERE reward_postcard > 0
        UNION ALL SELECT count(*) FROM map_part WHERE audio_url NOT LIKE '%/' || id || '.mp3'
        UNION ALL SELECT count(*) FROM level, json_each(map_ids) WHERE value NOT IN (SELECT id FROM map_part))");
    EXPECT_EQ(counts, (std::vector<Counted>{{4}, {80}, {12}, {0}, {0}}));
}

// As the game does, which draws among the songs that it has not played in the style.
TEST_F(MarshServer, NoLevelIsWithoutASongThatIsNewToItsStyle) {
    // Integer division drops the last digit of a map's id, so 1031 belongs to level 103. The order
    // by id keeps a level's maps side by side, which the inner loop below relies on.
    auto maps = Select<SongChoice>("SELECT id / 10 AS level, style_id, beat_name FROM map_part "
                                   "WHERE difficulty > 0 ORDER BY id");
    // The fixed seed makes the fifty players draw the same songs in each run, so a failure can be
    // repeated.
    Random random(1);
    for (int player = 0; player < 50; ++player) {
        std::set<std::pair<int, std::string>> played;
        // There is no step here, because the inner loop moves next past all the maps of the level.
        for (size_t next = 0; next < maps.size();) {
            auto [level, style, _] = maps[next];
            std::vector<std::string> fresh;
            for (; next < maps.size() && maps[next].level == level; ++next)
                if (!played.contains({style, maps[next].beat_name})) fresh.push_back(maps[next].beat_name);
            // This has to end the test, not just note the failure, since the next line draws from
            // the list.
            ASSERT_FALSE(fresh.empty()) << level;
            // Songs are remembered together with the style, so one played in style 1 is still new
            // to style 2.
            played.emplace(style, fresh[random.Range(0, fresh.size())]);
        }
    }
}

TEST_F(MarshServer, TheGuideLiesWhereItsMasksExpectIt) {
    auto map = Json::Parse(Download(Select<Addressed>("SELECT url FROM map_part WHERE id = 1031").at(0).url));
    EXPECT_EQ(map["Sentences"].Items().at(0)["ALyric"].Items().at(1).Write(),
              R"({"Hidden":false,"Position":{"x":4,"y":2,"z":1},"Context":"drift"})");
}

TEST_F(MarshServer, AMapsAudioIsAsLongAsTheMapSays) {
    // The first SELECT names the column for both rows, so the audio's address also arrives as url:
    // the map is at 0, its audio at 1.
    auto files = Select<Addressed>("SELECT url FROM map_part WHERE id = 1011 UNION ALL "
                                   "SELECT audio_url FROM map_part WHERE id = 1011");
    auto lengthMs = Json::Parse(Download(files.at(0).url))["TotleTime"].As<int>();
    // The clip's length is in seconds and the map's in milliseconds. A tenth of a second is
    // allowed between them.
    EXPECT_NEAR(AudioClip::Decode(Download(files.at(1).url))->Length() * 1000, lengthMs, 100);
}

TEST_F(MarshServer, EachEditionHasItsOwnAddressesAndTexts) {
    auto packed = Json::Parse(ReadPackedFile(world->settings.contentFolder, "Quillmarsh", "tblanguageconfig"));
    // Looks up the first packed text in one language. Each entry of langs is a pair of code and
    // text, and a missing code gives a null value, which then fails the comparison.
    auto firstText = [&](const char* code) {
        for (auto& pair : packed.Items().at(0)["langs"].Items())
            if (pair.Items()[0] == code) return pair.Items()[1];
        return Json();
    };
    std::set<std::string> addresses;
    using enum HostLanguage;
    // The EN column carries the edition's own language, so Japanese is expected there for Japan.
    // The Taiwanese edition has a column of its own and keeps English in this one.
    for (auto [language, column] :
         {std::pair{English, "en"}, {Japanese, "ja"}, {Korean, "ko"}, {ChineseTaiwan, "en"}}) {
        world->host.language.Set(language);
        auto resource = Resource();
        auto configuration = Json::Parse(Download(resource["commonUrl"]));
        ASSERT_EQ(configuration["Lang"].Items().size(), packed.Items().size());
        EXPECT_EQ(configuration["Lang"].Items()[0]["EN"], firstText(column));
        EXPECT_EQ(configuration["Lang"].Items()[0]["ZH_TW"], firstText("zh-tw"));
        EXPECT_EQ(configuration["Prop"].Items().size(), 18);
        EXPECT_EQ(configuration["Stamina"].Items().at(2).Write(), R"({"ID":3,"Tokens":200,"Stamina":30})");
        addresses.insert(resource["dbUrl"].AsText());
    }
    Say("quillmarsh hurry on");
    EXPECT_EQ(Json::Parse(Download(Resource()["commonUrl"]))["Extra"]["PowerRecoverUnit"], "5");
    EXPECT_EQ(Select<Counted>("SELECT max(level_time) AS count FROM level").at(0).count, 10);
    addresses.insert(Resource()["dbUrl"].AsText());
    // Four languages and the hurried English edition make five databases, each at its own address.
    EXPECT_EQ(addresses.size(), 5);
}

// Version 5 is stored with one pass. Version 4 is too old to replace it, yet its new pass in style
// 2 counts, which makes two. The last report is refused as a whole because of level 99, so its
// valid pass of level 2 must not count either.
TEST_F(MarshServer, APassCountsOnceEvenWithAnOvertakenRecord) {
    auto save = [&](const char* data, const char* stages) {
        return Post("user/data", {{"key", "BaseData"},
                                  {"data", data},
                                  {"complete", Format(R"({{"ranks":[{{"weekly":30}}],"stages":{}}})", stages)}});
    };
    EXPECT_EQ(Stored("BaseData"), "");
    EXPECT_EQ(save(R"({"TotalDataVersion":5})", R"([{"id":1,"styleId":1}])"), 0);
    EXPECT_EQ(save(R"({"TotalDataVersion":4})", R"([{"id":1,"styleId":1},{"id":1,"styleId":2}])"), 0);
    EXPECT_EQ(save(R"({"TotalDataVersion":6})", "[{"), 400);
    EXPECT_EQ(save(R"({"TotalDataVersion":6})", R"([{"id":2,"styleId":1},{"id":99,"styleId":1}])"), 400);
    Restart();
    EXPECT_EQ(Stored("BaseData"), R"({"TotalDataVersion":5})");
    EXPECT_EQ(TaskRow(2)["finished"], 2);

    // Opens the ranking and reads the place from the user's own row, which is the highlighted one.
    auto ownPlace = [&] {
        HostObject(QuillmarshPlugin::ClassName).Call("openRanking");
        return std::ranges::find_if(world->host.screen.Pages().back().rows, &HostRow::highlighted)->place;
    };
    EXPECT_EQ(ownPlace(), "1");
    // A week later the thirty passes belong to a past week, so the user drops from place 1 to 6,
    // and the daily count starts again at 0.
    Say("days 7");
    EXPECT_EQ(ownPlace(), "6");
    EXPECT_EQ(TaskRow(2)["finished"], 0);
}

// The gold goes from 100 to 40 with the first purchase. Its repetition costs nothing, and 40 is
// too little for another pack at 60. The 100 added make 140, which all the refusals and the late
// repetition with the shop closed must leave untouched.
TEST_F(MarshServer, APurchaseTakesGoldAndStoresTheItemsOrDoesNeither) {
    auto buy = [&](const char* product, const char* data) {
        return Post("product", {{"productId", product}, {"key", "KeyItems"}, {"data", data}});
    };
    for (int again = 0; again < 2; ++again) EXPECT_EQ(buy("1", R"({"Version":2})"), 0);
    EXPECT_EQ(buy("1", R"({"Version":3})"), Wallet::TooLittleGold);
    world->wallet.Add(100);
    EXPECT_EQ(buy("1", R"({"Version":1})"), 400);
    EXPECT_EQ(buy("1", "{"), 400);
    EXPECT_EQ(buy("4", R"({"Version":3})"), 400);
    Say("quillmarsh shop off");
    EXPECT_EQ(buy("1", R"({"Version":3})"), 400);
    EXPECT_EQ(buy("1", R"({"Version":2})"), 0);
    EXPECT_EQ(Get("products")["gold"], 140);
    EXPECT_EQ(Stored("KeyItems"), R"({"Version":2})");
}

TEST_F(MarshServer, TasksAreDoneByPlayingAndByTheAppsPages) {
    EXPECT_EQ(Post("event/report", {{"event", "gameEnd"}, {"duration", "130"}}), 0);
    // The 130 seconds count as two whole minutes.
    EXPECT_EQ(TaskRow(3)["finished"], 2);
    world->host.pages.OpenLink(FromBase64(TaskRow(5)["btnLink"].AsText()).value());
    EXPECT_EQ(Get("daily/task/notification")["hasReward"], 2);
    EXPECT_EQ(Post("daily/task/receive", {{"taskId", "0"}}), 0);
    EXPECT_EQ(Post("daily/task/receive", {{"taskId", "1"}}), 400);
    EXPECT_EQ(TaskRow(5)["status"], 1);
}

TEST_F(MarshServer, ACardIsWonSentThroughTheHostAndAnswered) {
    EXPECT_EQ(Post("postcard/postcard", {{"postcardId", "999"}}), 400);
    // The card isn't the user's yet, so its copies can't be listed.
    EXPECT_EQ(Ask("GET", "postcard/details", {{"postcardId", "101"}}).number, 400);
    EXPECT_EQ(Post("postcard/postcard", {{"postcardId", "101"}}), 0);
    EXPECT_FALSE(Share(1, false));
    Say("fail postcard/send 500");
    // The failed sending must reach the game as a no and the user as a toast, and leave the copy
    // unsent, so that the same copy can be sent again below.
    EXPECT_FALSE(Share(1, true));
    EXPECT_THAT(world->host.screen.Toast().Value(), testing::Not(testing::IsEmpty()));
    EXPECT_FALSE(Copy("1").Has("postInfo"));

    EXPECT_TRUE(Share(1, true));
    auto addressee = Copy("1").AtPath("postInfo.user.nickname").AsText();
    EXPECT_EQ(addressee, world->people.Friends()[2].nickname);
    EXPECT_EQ(TaskRow(4)["status"], 1);
    EXPECT_EQ(Get("postcard/list")["list"].Items().at(0)["canPost"], 0);

    // The server's clock jumps 40 seconds ahead instead of the test waiting for the answer. The
    // stepped second then lets the server notice that a card is due.
    world->server.SetClockLead(40'000);
    Testing::StepSeconds(1.1);
    EXPECT_THAT(world->host.screen.Toast().Value(), HasSubstr(addressee));
    EXPECT_EQ(Copy("2")["status"], 2);
    EXPECT_EQ(Post("postcard/view", {{"id", "2"}}), 0);
    Restart();
    EXPECT_EQ(Get("postcard/received", {{"lastId", "0"}})["list"].Items().at(0)["status"], 3);
}

// The first tap finds no game and starts it. The second reaches the registered listener, and the
// third comes after the release and must not, so exactly one id is heard.
TEST_F(MarshServer, ATappedCardStartsTheGameOrIsToldToIt) {
    Say("quillmarsh postcards 2");
    int newest = Get("postcard/received")["list"].Items().at(0)["postcardId"].As<int>();
    Say("quillmarsh postcard open");
    EXPECT_EQ(world->host.Game().Value(), "Quillmarsh");

    std::vector<int> opened;
    auto listener = HostProxy::Create("com.zv.libostrel.callback.IAppToOstrelFendrelListener");
    listener->On("openPostcard", [&](int id) { opened.push_back(id); });
    HostObject plugin(QuillmarshPlugin::ClassName);
    plugin.Call("initialize", listener);
    Say("quillmarsh postcard open");
    Testing::StepFrames(2);
    plugin.Call("release");
    Say("quillmarsh postcard open");
    Testing::StepFrames(2);
    EXPECT_EQ(opened, std::vector{newest});
}

TEST_F(MarshServer, EveryCardHasAPictureALyricAndASnippet) {
    // Four series of three cards: the hundreds give the series, so 302 is the second card of
    // series 3.
    for (int id : {101, 102, 103, 201, 202, 203, 301, 302, 303, 401, 402, 403}) {
        auto info = Get("postcard/info", {{"postcardId", std::to_string(id)}});
        auto picture = DecodePicture(Download(info["postcardPic"].AsText() + "?imageMogr2/thumbnail/16x10"));
        EXPECT_EQ(picture.Width(), 16) << id;
        EXPECT_EQ(Split(info["lyricTxt"].AsText(), '\n').size(), 2) << id;
        EXPECT_THAT(info.AtPath("beat.snippetUrl").AsText(), HasSubstr(".mp3")) << id;
    }
}

TEST_F(MarshServer, TheGuidesLevelsOutliveADamagedSong) {
    Testing::TempFolder folder;
    // Copies the songs with one of them spoilt, and packs them anew, so that the damage passes
    // through the real reading of a songbook.
    for (auto& [name, text] : ReadOwnFiles(Testing::PackedContent(), ".song"))
        Files::Write(folder / ("content/" + name), name.contains("good-morning-marsh") ? "damaged" : text);
    PackContent({folder / "content", folder / "packed", false});
    Songbook damaged(folder / "packed");
    SongMaps maps(damaged, world->recordings, world->cdn);

    EXPECT_NO_THROW(WriteLevelDatabase({}, maps));
    EXPECT_EQ(maps.TileCount(*MapPlace::Of(1011), Tongue::English), 12);
    EXPECT_THAT(log.Errors(), ElementsAre(HasSubstr("good-morning-marsh.song")));
}

TEST_F(MarshServer, AUserCanBePutAtALevelAndForgotten) {
    // The numbers are the level, the energy and the acorns.
    Say("quillmarsh user level 8 12 500");
    auto record = Json::Parse(Stored("BaseData"));
    EXPECT_EQ(record.AtPath("LevelData.levelInfos.T_tiktok.LevelId"), 8);
    EXPECT_EQ(record.AtPath("GameData.toolsGuide").Write(), "[1,2,3,4]");
    EXPECT_EQ(record.AtPath("BaseData.AcornN"), 500);
    // With 12 of 30 energy, 18 are missing at 120 seconds each, so the energy is full 2160 seconds
    // from now. The minute of tolerance covers the time the test itself takes.
    EXPECT_NEAR(record.AtPath("BaseData.RecoveryPowerTime.Value").As<double>(), world->server.Now() / 1000 + 18 * 120,
                60);
    EXPECT_EQ(Get("postcard/list")["unlock"], 8);

    Say("quillmarsh user level 21");
    EXPECT_EQ(Post("postcard/series/award", {{"seriesId", "3"}}), 0);
    Say("quillmarsh postcards 45");
    EXPECT_EQ(Get("postcard/home").Write(), R"({"award":3,"received":45})");
    // 21 was still accepted above; 22 is beyond the last level that a user can be put at.
    EXPECT_THROW(Say("quillmarsh user level 22"), Error);

    Say("quillmarsh user new");
    EXPECT_EQ(Stored("BaseData"), "");
    EXPECT_THROW(Say("quillmarsh postcard open"), Error);
}

} // namespace
} // namespace StandIns::Marsh
