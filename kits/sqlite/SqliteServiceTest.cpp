/*
 * Runs the database service against real SQLite files in a temporary folder. Make writes a small
 * table of songs, the service loads it under a name, and Select reads the rows back as Song
 * values. The tests keep three outcomes apart: a list, which may be empty, no result at all, and a
 * DatabaseError.
 */
#include "kits/sqlite/SqliteService.h"
#include "engine/io/Files.h"
#include "engine/testing/Folders.h"
#include "engine/testing/LogCapture.h"
#include "framework/mvs/BaseContext.h"
#include <gtest/gtest.h>

namespace Orbel::Kit::Sqlite {
namespace {

struct Song {
    int level = 0;
    std::string title;
    FIELDS(level, title)
};
using Songs = std::vector<Song>;

struct SqliteServiceTest : testing::Test {
    Testing::LogCapture log;
    Testing::TempFolder folder;
    Held<SqliteService> service = std::make_shared<SqliteService>();

    std::string Make(std::string name, const Songs& songs) {
        Database database(folder / name, Database::Mode::ReadWriteCreate);
        database.Execute("CREATE TABLE songs (level INTEGER, title TEXT)");
        for (auto& song : songs) database.Execute("INSERT INTO songs VALUES (?, ?)", {song.level, song.title});
        return folder / name;
    }
};

TEST_F(SqliteServiceTest, SelectsRowsWithTheArgumentsAsPlainValues) {
    Songs songs{{1, "晴天"}, {2, "' OR 1=1 --"}, {3, "c"}};
    ASSERT_TRUE(service->LoadDB(Make("config.db", songs), "", true, true));
    EXPECT_EQ(service->Select<Song>("songs"), songs);
    // Only level 2 lies between 1 and 3. The database answers to "config", the stem of its file
    // name.
    EXPECT_EQ(service->Select<Song>("songs", "level > ? and level < ?", {1, 3}, "config"), Songs{songs[1]});
    // Spliced into the query between quotes, this title would end the string and make the
    // condition true for all three rows. Getting one row shows that it was compared as a value.
    EXPECT_EQ(service->Select<Song>("songs", "title = ?", {songs[1].title}), Songs{songs[1]});
    EXPECT_EQ(service->Select<Song>("songs", "level = 9"), Songs());
    EXPECT_THROW(service->Select<Song>("songs where level = 1"), DatabaseError);
}

TEST_F(SqliteServiceTest, AReloadReplacesTheDatabaseAndAFailedOneLeavesNone) {
    service->LoadDB(Make("old.db", {{1, "old"}}), "style", true, true);
    service->LoadDB(Make("new.db", {{1, "new"}}), "style", true, false);
    EXPECT_EQ(service->Select<Song>("songs"), (Songs{{1, "new"}}));
    // These bytes are no SQLite file. The failed load also takes away new.db, which could be read
    // under the same name until then.
    Files::Write(folder / "page.html", std::string(200, 'x'));
    EXPECT_FALSE(service->LoadDB(folder / "page.html", "style", true, true));
    EXPECT_FALSE(service->Select<Song>("songs"));
}

TEST_F(SqliteServiceTest, ADownloadThatWasCutShortIsRefusedOrRaisesButGivesNoPartOfItsRows) {
    // Rows of 3000 characters spread the table over several pages, so a cut can take some rows and
    // leave others.
    auto whole = Files::Read(Make("whole.db", Songs(3, {1, std::string(3000, 'x')})));
    for (size_t length : {size_t(50), whole.size() / 2, whole.size() - 4096}) {
        Files::Write(folder / "cut.db", whole.substr(0, length));
        if (!service->LoadDB(folder / "cut.db", "", true, true)) continue;
        EXPECT_THROW(service->Select<Song>("songs"), DatabaseError) << length;
    }
}

TEST_F(SqliteServiceTest, SaysWhatIsMissing) {
    auto context = MVS::BaseContext::Create<MVS::BaseContext>();
    context->AddService(service);
    context->Start();
    EXPECT_FALSE(service->LoadDB("", "a", true, true));
    EXPECT_FALSE(service->LoadDB(folder / "none.db", "a", false, true));
    EXPECT_FALSE(service->Select<Song>("songs"));
    service->LoadDB(Make("a.db", {}), "a", true, true);
    EXPECT_FALSE(service->Select<Song>("songs", "", {}, "b"));
    context->Destroy();
    EXPECT_FALSE(service->Select<Song>("songs"));
    // Five calls above are refused, and each leaves its own message once.
    for (auto message :
         {"dbPath is null or empty!", "none.db not Exist", "not load any db!", "dbName: b not Exist!", "dbName: a not"})
        EXPECT_EQ(log.Count(message), 1) << message;
}

} // namespace
} // namespace Orbel::Kit::Sqlite
