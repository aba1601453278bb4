/*
 * Checks the file helpers against a temporary folder: line ends on reading, the result of each
 * write mode, failed writes and the emptying of folders. Each test gets its own folder and log
 * capture from the fixture.
 */
#include "foundation/Common/FilesExtension.h"
#include "engine/io/FaultyDisk.h"
#include "engine/testing/Folders.h"
#include "engine/testing/LogCapture.h"
#include <gtest/gtest.h>

namespace AOT {
namespace {

using namespace FilesExtension;

const std::string Mark = "\xEF\xBB\xBF";

struct FilesExtensionTest : testing::Test {
    Testing::LogCapture log;
    Testing::TempFolder folder;
    // Built from the folder, so it has to be declared after it.
    std::string path = folder / "a.txt";
};

TEST_F(FilesExtensionTest, ReadsEveryLineWithTheSameEnd) {
    EXPECT_EQ(ReadTxtFile(path), "");
    // Mixes LF, CR LF and a lone CR, and leaves the last line open. The CR right after CR LF
    // counts as an empty line.
    Files::Write(path, Mark + "a\nb\r\n\rc");
    EXPECT_EQ(ReadTxtFile(path), "a\r\nb\r\n\r\nc\r\n");
}

TEST_F(FilesExtensionTest, WritesTextInEachMode) {
    // What the file holds after writing "abc" where there was none, and over "12345678". No value
    // means that the mode refuses and the write gives false.
    struct Case {
        FileMode mode;
        std::optional<std::string> fresh, overOld;
    };
    using enum FileMode;
    for (auto& [mode, fresh, overOld] : {Case{CreateNew, Mark + "abc", {}},
                                         {Create, Mark + "abc", Mark + "abc"},
                                         {Open, {}, Mark + "abc78"},
                                         {OpenOrCreate, Mark + "abc", Mark + "abc78"},
                                         {Truncate, {}, Mark + "abc"},
                                         {Append, Mark + "abc", "12345678abc"}}) {
        SCOPED_TRACE(int(mode));
        Files::Delete(path);
        EXPECT_EQ(WriteStrToTxtFile(path, "abc", mode), fresh.has_value());
        EXPECT_EQ(Files::TryRead(path), fresh);
        Files::Write(path, "12345678");
        EXPECT_EQ(WriteStrToTxtFile(path, "abc", mode), overOld.has_value());
        // A refused write must leave the old digits as they were.
        EXPECT_EQ(Files::Read(path), overOld.value_or("12345678"));
    }
}

TEST_F(FilesExtensionTest, AWriteThatFailsSaysSoAndKeepsTheOldFile) {
    ASSERT_TRUE(WriteFile(path, "old"));
    EXPECT_FALSE(WriteFile(path, ""));
    auto full = FaultyDisk::Full(folder.Path(), 2);
    EXPECT_FALSE(WriteFile(path, "newer"));
    EXPECT_FALSE(WriteStrToTxtFile(path, "newer"));
    EXPECT_EQ(Files::Read(path), "old");
    // One error for each of the two writes that reached the disk. The write without bytes was
    // turned away earlier and logs nothing.
    EXPECT_EQ(log.Errors().size(), 2u);
}

TEST_F(FilesExtensionTest, EmptiesAFolderWithOrWithoutItsSubfolders) {
    Files::Write(path, "a");
    Files::Write(folder / "inner/b.txt", "b");
    DeleteDirectoryFiles(folder.Path(), false);
    // The file in the subfolder is still there, so the first call did not reach below the top
    // level.
    EXPECT_EQ(Files::List(folder.Path(), "*", Files::Depth::Below), std::vector{folder / "inner/b.txt"});
    DeleteDirectoryFiles(folder.Path(), true);
    EXPECT_FALSE(Files::FolderExists(folder / "inner"));
    EXPECT_TRUE(Files::FolderExists(folder.Path()));
}

} // namespace
} // namespace AOT
