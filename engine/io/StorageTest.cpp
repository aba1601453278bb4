/*
 * Tests files, paths, application folders, preferences and databases on real temporary folders.
 * FaultyDisk makes the disk fail within a scope, so that a test can check both the failure and
 * what is left once the disk works again. The preference tests shut the frame down to stand for a
 * new start of the program: what they read afterwards has to come from the disk.
 */
#include "engine/core/Format.h"
#include "engine/io/Application.h"
#include "engine/io/Database.h"
#include "engine/io/Device.h"
#include "engine/io/FaultyDisk.h"
#include "engine/io/Files.h"
#include "engine/io/Paths.h"
#include "engine/io/Preferences.h"
#include "engine/tasks/Frame.h"
#include "engine/testing/Folders.h"
#include "engine/testing/LogCapture.h"
#include <filesystem>
#include <gmock/gmock.h>

namespace Engine {
namespace {

using namespace Testing;
using namespace testing;
using namespace std::string_literals;

TEST(FilesTest, AFailedWriteLeavesTheOldFileAndNothingElse) {
    TempFolder folder;
    auto path = folder / "saves/a.sav";
    Files::Write(path, "old");
    // Both failures must raise a FileError that names the path, but only the full disk may report
    // IsDiskFull.
    for (bool full : {true, false}) {
        auto fault = full ? FaultyDisk::Full(folder.Path(), 2) : FaultyDisk::ReadOnly(folder.Path());
        EXPECT_THAT([&] { Files::Write(path, "newer"); },
                    Throws<FileError>(AllOf(testing::Property(&FileError::IsDiskFull, full),
                                            testing::Property(&FileError::what, HasSubstr(path)))));
        EXPECT_EQ(Files::Read(path), "old");
        // Finds a draft that the failed write might have left beside the file.
        EXPECT_THAT(Files::List(folder / "saves"), ElementsAre(path));
    }
    EXPECT_THROW(Files::Copy(folder / "missing", path), FileError);
    EXPECT_EQ(Files::Read(path), "old");
}

TEST(FilesTest, ReadsPartsAndTexts) {
    TempFolder folder;
    Files::Write(folder / "a", "\xEF\xBB\xBFone");
    Files::Append(folder / "a", " two");
    EXPECT_EQ(Files::ReadText(folder / "a"), "one two");
    // Read counts raw bytes: 3 for the byte order mark, 3 for "one" and 1 for the space make 7.
    // ReadText drops the mark. Asking for 100 bytes gives the 3 that are left.
    EXPECT_EQ(Files::Read(folder / "a", 7, 100), "two");
    EXPECT_EQ(Files::TryRead(folder.Path()), std::nullopt);
    EXPECT_THAT([&] { Files::Read(folder / "b"); }, ThrowsMessage<FileError>(HasSubstr("/b: No such file")));
}

TEST(FilesTest, ListsMovesAndDeletesTreesWithoutFollowingLinks) {
    TempFolder folder;
    for (auto name : {"tree/b.sav", "tree/a.txt", "tree/deep/c.sav", "kept/d.sav"}) Files::Write(folder / name, "x");
    // The link leads to a folder with a matching file, so a listing or deletion that followed it
    // would show below.
    std::filesystem::create_directory_symlink(folder / "kept", folder / "tree/link");
    Files::Move(folder / "tree", folder / "new/tree");

    // The pattern drops a.txt, and d.sav behind the link is not listed.
    EXPECT_THAT(Files::List(folder / "new", "*.sav", Files::Depth::Below),
                ElementsAre(folder / "new/tree/b.sav", folder / "new/tree/deep/c.sav"));
    EXPECT_TRUE(Files::Delete(folder / "new"));
    // The second time there is nothing left to delete, which gives false and no error.
    EXPECT_FALSE(Files::Delete(folder / "new"));
    EXPECT_THAT(Files::ListFolders(folder.Path()), ElementsAre(folder / "kept"));
    EXPECT_TRUE(Files::Exists(folder / "kept/d.sav"));
}

TEST(FilesTest, OnlyTheDraftsOfKilledRunsAreDeleted) {
    TempFolder folder;
    // The first name has hex digits between the dot and ".part". The other two only look similar
    // and must stay.
    auto draft = folder / "deep/.0123456789abcdef.part", package = folder / ".part", download = folder / "a.zip.part";
    for (auto& path : {draft, package, download}) Files::Write(path, "x");
    Files::DeleteDrafts(folder.Path());
    EXPECT_THAT(Files::List(folder.Path(), "*", Files::Depth::Below), ElementsAre(package, download));
}

TEST(FilesTest, ASecondWriterFailsAndHarmsNothing) {
    TempFolder folder;
    FileWriter first(folder / "log");
    first.Write("line");
    // The first writer is still open here. Its text must survive, so the second may not empty the
    // file before it fails.
    EXPECT_THROW(FileWriter second(folder / "log"), FileError);
    EXPECT_EQ(Files::Read(folder / "log"), "line");
}

TEST(PathsTest, NamesFromOutsideStayInside) {
    // Two dots are harmless as part of a longer piece.
    for (auto name : {"a", "a/b..c", "..a/.b"}) EXPECT_TRUE(Paths::StaysInside(name)) << name;
    for (auto name : {"", ".", "./", "..", "a/../../b", "/etc/passwd", "a\\..\\b"})
        EXPECT_THROW(Paths::Inside("/x", name), Error) << name;
    EXPECT_EQ(Paths::Join("/", "/a"), "/a");
    EXPECT_EQ(Paths::Folder("/a"), "/");
    // The dot belongs to the folder, not to the name.
    EXPECT_EQ(Paths::Extension("a.b/c"), "");
}

TEST(ApplicationTest, ItsFoldersAreFreshAfterAReset) {
    // The folder is asked for again after the shutdown, and must then be empty.
    auto file = Application::DataFolder() + "/a";
    Files::Write(file, "x");
    Application::Focused().Set(false);
    frame.Shutdown();
    EXPECT_FALSE(Files::Exists(file));
    EXPECT_THAT(Files::List(Application::DataFolder()), IsEmpty());
    EXPECT_TRUE(Application::Focused().Value());
}

// Gives each test its own home folder. The destructor shuts the frame down while that folder still
// exists, since members go only after its body, so the last save has a place to go.
class PreferencesTest : public Test {
protected:
    PreferencesTest() { Restart(); }
    ~PreferencesTest() { frame.Shutdown(); }
    void Restart() {
        // Saves the preferences and drops their store, so that the next use reads the file anew.
        frame.Shutdown();
        Application::SetHomeFolder(home.Path());
    }

    TempFolder home;
    std::string file = home / "data/preferences.json";
};

TEST_F(PreferencesTest, OutlastTheProgramAndKeepSecretsUnreadable) {
    auto id = Device::Facts().uniqueId;
    // The largest value shows that integers keep all their digits; a double would round it.
    Preferences::SetInt("count", INT64_MAX);
    Preferences::SetText("name", "猫");
    Preferences::SetSecret("token", "open sesame");
    Restart();

    EXPECT_EQ(Preferences::GetInt("count"), INT64_MAX);
    EXPECT_EQ(Preferences::GetText("name"), "猫");
    // A text read as an integer gives the fallback.
    EXPECT_EQ(Preferences::GetInt("name", 4), 4);
    EXPECT_EQ(Preferences::GetSecret("token"), "open sesame");
    EXPECT_THAT(Files::Read(file), Not(HasSubstr("sesame")));
    EXPECT_EQ(std::filesystem::status(home / "data/preferences.key").permissions(), std::filesystem::perms(0600));
    EXPECT_EQ(Device::Facts().uniqueId, id);
}

TEST_F(PreferencesTest, SurviveADamagedFileAndAFullDisk) {
    LogCapture log;
    // Must be written before the first use of the preferences, which is when the file is read. The
    // SetInt below is that use, and sets the damaged file aside.
    Files::Write(file, "{\"a\":");
    Preferences::SetInt("b", 1);
    EXPECT_EQ(Files::Read(file + ".damaged"), "{\"a\":");
    {
        auto full = FaultyDisk::Full(home.Path());
        // The change stays marked after this failure, so the shutdown in Restart saves it once the
        // disk has room.
        EXPECT_FALSE(Preferences::Save());
    }
    Restart();
    EXPECT_EQ(Preferences::GetInt("b"), 1);
}

TEST_F(PreferencesTest, AFileThatJustNowCannotBeReadIsNotEmpty) {
    LogCapture log;
    Preferences::SetInt("kept", 1);
    Preferences::SetInt("changed", 1);
    Preferences::SetSecret("token", "open sesame");
    Restart();
    {
        auto unreadable = FaultyDisk::Unreadable(home.Path());
        // The fallback, as the value on the disk is out of reach.
        EXPECT_EQ(Preferences::GetInt("kept"), 0);
        Preferences::SetInt("changed", 2);
        // Fails at reading the key, before anything is set, so the token on the disk stays the
        // valid one.
        Preferences::SetSecret("token", "lost");
        // Writing now would replace the file with the one value known in memory, and "kept" would
        // be lost.
        EXPECT_FALSE(Preferences::Save());
    }
    // The first use with a readable disk: it loads the file and lays the changed value over it.
    // The Restart that follows writes the result.
    EXPECT_EQ(Preferences::GetSecret("token"), "open sesame");
    Restart();
    EXPECT_EQ(Preferences::GetInt("kept"), 1);
    EXPECT_EQ(Preferences::GetInt("changed"), 2);
}

struct Song {
    int64_t Id = 0;
    std::string Title = "untitled";
    float Rating = 0;
    std::optional<int> Year;
    FIELDS(Id, Title, Rating, Year)
};

TEST(DatabaseTest, RowsFillRecordsAndValuesStayValues) {
    TempFolder folder;
    Database songs(folder / "a.db", Database::Mode::ReadWriteCreate);
    songs.Execute("CREATE TABLE songs (id, title, rating, year, other)");
    // The four values fill the marks in order: three in the first row and the year of the second.
    // The answer 2 is the number of rows.
    EXPECT_EQ(songs.Execute("INSERT INTO songs VALUES (?, ?, ?, 1999, 0), (2, NULL, 1, ?, 0)",
                            {int64_t(1) << 40, "歌", 4.5, nullptr}),
              2);

    Database reader(folder / "a.db", Database::Mode::ReadOnly);
    // The columns fill the fields in spite of the different case, and "other", which has no field,
    // is passed over. NULL leaves the field as it was, so the second title stays "untitled".
    EXPECT_THAT(reader.Query<Song>("SELECT * FROM " + Database::Quote("songs")),
                ElementsAre(Song{int64_t(1) << 40, "歌", 4.5, 1999}, Song{2, "untitled", 1}));
    // The value is compared as text and never becomes part of the statement, so no row matches.
    EXPECT_THAT(reader.Query<Song>("SELECT * FROM songs WHERE title = ?", {"' OR 1=1 --"}), IsEmpty());
    // In turn: a write through a reader, a missing table, two statements, a mark without a value,
    // 2^40 for an int field, and a quoted name that is no column, which SQLite may otherwise take
    // for a text.
    for (auto sql : {"DELETE FROM songs", "SELECT * FROM nothing", "SELECT 1; SELECT 2", "SELECT ?",
                     "SELECT id AS year FROM songs", "SELECT \"misspelt\" FROM songs"})
        EXPECT_THAT([&] { reader.Query<Song>(sql); }, ThrowsMessage<DatabaseError>(HasSubstr(sql)));
}

TEST(DatabaseTest, AFileThatWantsToRunForEverOrToFillTheMemoryFails) {
    // The recursion has no end, and max gives no row before it has seen them all.
    constexpr auto endless = "WITH RECURSIVE n(i) AS (SELECT 1 UNION ALL SELECT i + 1 FROM n) SELECT max(i) FROM n";
    TempFolder folder;
    Database songs(folder / "a.db", Database::Mode::ReadWriteCreate);
    // Making the view does not run it. It stands for a file whose harmless-looking table never
    // finishes.
    songs.Execute(Format("CREATE VIEW songs AS {}", endless));
    auto large = "WITH RECURSIVE n(i) AS (SELECT 1 UNION ALL SELECT i + 1 FROM n) SELECT zeroblob(1000000) FROM n"s;
    // The hex text would take 200 MB in a single value; the last statement gives a million bytes a
    // row without end.
    for (auto sql : {std::string(endless), "SELECT * FROM songs"s, "SELECT hex(zeroblob(100000000)) AS title"s, large})
        EXPECT_THROW(songs.Query<Song>(sql), DatabaseError) << sql;
    // The connection still works after the failures.
    EXPECT_THAT(songs.Query<Song>("SELECT 7 AS id"), ElementsAre(Song{7}));
}

TEST(DatabaseTest, OtherFilesDoNotOpen) {
    TempFolder folder;
    Files::Write(folder / "text", std::string(2000, 'x'));
    // A row of the first would take 16 MB for each such column.
    Database(folder / "computed", Database::Mode::ReadWriteCreate)
        .Execute("CREATE TABLE songs (id, title AS (hex(zeroblob(8000000))))");
    Database(folder / "virtual", Database::Mode::ReadWriteCreate)
        .Execute("CREATE VIRTUAL TABLE songs USING fts4(title)");
    // Reading only does not create the missing file. The last two are proper databases and are
    // refused for what their tables are.
    for (auto name : {"text", "missing", "computed", "virtual"})
        EXPECT_THROW(Database(folder / name, Database::Mode::ReadOnly), DatabaseError);
}

} // namespace
} // namespace Engine
