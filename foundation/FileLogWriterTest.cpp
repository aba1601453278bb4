/*
 * Checks the file log writer by logging through the engine and then reading back the file it
 * leaves in the cache folder. The clock is frozen, so the file name is known beforehand and entry
 * times are fixed. Tests that read while the writer still runs first step until one of its
 * counters shows that the entry has arrived. The others end or replace the writer, or shut the
 * frame down, before they read.
 */
#include "foundation/FileLogWriter.h"
#include "engine/core/Strings.h"
#include "engine/io/Application.h"
#include "engine/io/FaultyDisk.h"
#include "engine/io/SystemClock.h"
#include "engine/testing/Folders.h"
#include "engine/testing/LogCapture.h"
#include "engine/testing/Stepping.h"
#include <gtest/gtest.h>

namespace AOT {
namespace {

struct FileLogWriterTest : testing::Test {
    Testing::LogCapture log;
    std::string path = Application::CacheFolder() + "/Logs/2024_03_07_09_05_41.log";

    FileLogWriterTest() {
        SystemClock::Freeze();
        SystemClock::SetZoneOffsetSeconds(0);
        // With a zone offset of zero this is 09:05:41 on 7 March 2024, the second that the name in
        // path spells out.
        SystemClock::SetUnixMilliseconds(1'709'802'341'000);
    }
};

TEST_F(FileLogWriterTest, WritesEntriesWithTheirTracesWhileItRunsOverAnOlderFile) {
    Files::Write(path, std::string(500, 'x'));
    FileLogWriter writer;
    EngineLog::Info("plain");
    Log::Warning("Net", "slow");
    EngineLog::Write(LogType::Error, "failed", "here");
    EngineLog::Write(LogType::Exception, "crashed", "there");
    // The exception is the last entry logged, so its count shows that the ones before it have been
    // taken too.
    ASSERT_TRUE(Testing::StepUntil([&] { return writer.FatalErrorCount() == 1; }));
    EXPECT_EQ(writer.ErrorTypeCount(), 1);
    // None of the 500 x's may remain: the older file is replaced, not appended to.
    EXPECT_EQ(Files::Read(path), "plain\r\nNet:  09:05:41.000 slow\r\n\r\nfailed\r\nhere\r\ncrashed\r\nthere\r\n");
}

TEST_F(FileLogWriterTest, LosesNothingOfSeveralThreadsWhenItIsReplaced) {
    Log::SetLogWriter(std::make_unique<FileLogWriter>());
    {
        auto chatter = [] {
            for (int i = 0; i < 500; i++) EngineLog::Info("line");
        };
        std::jthread first(chatter), second(chatter);
    }
    // Both threads have joined at the end of the block above, so all 1000 lines are logged before
    // the writer goes.
    Log::SetLogWriter(nullptr);
    EngineLog::Info("too late");
    EXPECT_EQ(Files::Read(path), Join(std::vector<std::string>(1000, "line\r\n"), ""));
}

TEST_F(FileLogWriterTest, QuittingWritesWhatIsQueuedAndWhatTheTearDownLogs) {
    Testing::TempFolder home;
    Application::SetHomeFolder(home.Path());
    Log::SetLogWriter(std::make_unique<FileLogWriter>());
    auto tearDown = frame.At(Stage::Quit).Subscribe([] { EngineLog::Info("last words"); });
    EngineLog::Info("queued");
    frame.Shutdown();
    EXPECT_EQ(Files::Read(home / "cache/Logs/2024_03_07_09_05_41.log"), "queued\r\nlast words\r\n");
}

TEST_F(FileLogWriterTest, ASecondWriterOfTheSameSecondLeavesTheFileToTheFirst) {
    FileLogWriter first;
    EngineLog::Write(LogType::Error, "kept");
    // The first writer must have its file before the second, which gets the same name from the
    // frozen clock, tries for it.
    ASSERT_TRUE(Testing::StepUntil([&] { return first.ErrorTypeCount() == 1; }));
    EXPECT_FALSE(FileLogWriter().IsCanWrite());
    EXPECT_TRUE(Files::Read(path).starts_with("kept"));
}

TEST_F(FileLogWriterTest, LoggingGoesOnWhenTheDiskIsReadOnlyOrFull) {
    {
        auto readOnly = FaultyDisk::ReadOnly(Application::CacheFolder());
        EXPECT_FALSE(FileLogWriter().IsCanWrite());
        EXPECT_EQ(log.Errors().size(), 1u);
    }
    // "fits" and its line end take exactly the 6 bytes there are, so the next entry finds no room.
    auto full = FaultyDisk::Full(Application::CacheFolder(), 6);
    {
        FileLogWriter writer;
        for (auto text : {"fits", "lost", "lost too"}) EngineLog::Info(text);
    }
    EXPECT_EQ(Files::Read(path), "fits\r\n");
    // The one error is still that of the read-only folder; the full disk adds none.
    EXPECT_EQ(log.Errors().size(), 1u);
}

} // namespace
} // namespace AOT
