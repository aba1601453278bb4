/*
 * Exercises the save service on files in a temporary folder: their format, typed values, edited
 * and damaged files, full disks and killed processes. A service from Open starts with an empty
 * cache, so reading through a new one shows what is on disk, while reading through the same one
 * also shows what is only in memory. FaultyDisk objects make the disk fail while they are in
 * force. The last test forks processes that save until they are killed, and keeps its records in
 * memory shared with them.
 */
#include "kits/savedata/SaveDataService.h"
#include "engine/core/Strings.h"
#include "engine/io/FaultyDisk.h"
#include "engine/io/Files.h"
#include "engine/io/Random.h"
#include "engine/testing/Dying.h"
#include "engine/testing/Folders.h"
#include "engine/testing/LogCapture.h"
#include "engine/testing/Settings.h"
#include "foundation/Encrypt/EncryptTool.h"
#include <csignal>
#include <gtest/gtest.h>
#include <sys/inotify.h>
#include <sys/mman.h>
#include <sys/wait.h>

namespace Kesto::Kit::SaveData {
namespace {

// The UTF-8 byte order mark. Unencrypted files begin with it, but the checksum is taken over the
// text without it.
const std::string Mark = "\xEF\xBB\xBF";

struct Postcard {
    int64_t id = 0;
    std::string words;
    FIELDS(id, words)
};

struct SaveDataServiceTest : testing::Test {
    Testing::LogCapture log;
    Testing::TempFolder root;
    // Read by Open, so a change affects only services opened afterwards.
    bool encrypt = true, verify = true;

    // As after a new start of the program.
    Held<SaveDataService> Open(std::string user = "42") {
        auto service = std::make_shared<SaveDataService>();
        service->SetSaveDataConfig(root.Path(), "Zorvik", encrypt, verify, user);
        service->AddShareFiles({"Options"});
        return service;
    }
    std::string UserFile(std::string name) { return root / ("game/Zorvik/42/SaveData/" + name); }
};

TEST_F(SaveDataServiceTest, WritesFilesAndManifestsInTheirFormat) {
    encrypt = false;
    auto service = Open();
    // Stays in memory until the next line saves the same file, which then holds both entries in
    // the order they were set.
    service->SetData("Music", true, "", false);
    service->SetData("Level", -12);
    std::string json = R"({"Datas":{"Music":"True","Level":"-12"}})";
    EXPECT_EQ(Files::Read(UserFile("playerprefs.sav")), Mark + json);
    EXPECT_EQ(Files::Read(UserFile("manifest.sav")),
              Mark + R"({"Datas":{"playerprefs":")" + EncryptTool::GetMd5(json) + R"("}})");

    // Encryption also changes the extension on disk: .sav becomes .save.
    encrypt = true;
    Open()->SetData("Volume", 0.5f, "Options");
    EXPECT_EQ(EncryptTool::GetAesDecryptAuto(Files::ReadText(root / "game/Zorvik/SaveData/Options.save")),
              R"({"Datas":{"Volume":"0.5"}})");
    EXPECT_TRUE(Files::Exists(root / "game/Zorvik/SaveData/share_manifest.save"));
}

TEST_F(SaveDataServiceTest, EveryKindOfValueComesBackForItsUserAndShareFilesForAll) {
    // The number needs more than 32 bits, and the text has an escaped quote followed by a brace,
    // which would upset a bracket count that ignored strings.
    Postcard card{1LL << 40, "你好 \"} 😀"};
    auto service = Open();
    service->SetData("card", card);
    service->SetData("cards", std::vector{card});
    service->SetData("id", card.id);
    // Stored as empty text, which reads back as the default, an empty optional.
    service->SetData("none", std::optional<Postcard>());
    service->SetData("name", "two\r\nlines");
    service->SetData("volume", 0.1f, "Options");

    service = Open();
    EXPECT_EQ(service->GetData<Postcard>("card"), card);
    // The stored text is the same for a record and for an optional that holds one, so either type
    // can read it.
    EXPECT_EQ(service->GetData<std::optional<Postcard>>("card"), card);
    EXPECT_EQ(service->GetData<std::vector<Postcard>>("cards"), std::vector{card});
    EXPECT_EQ(service->GetData<int64_t>("id"), card.id);
    EXPECT_EQ(service->GetData<std::optional<Postcard>>("none"), std::nullopt);
    EXPECT_EQ(service->GetData<std::string>("name"), "two\r\nlines");
    EXPECT_TRUE(log.Errors().empty());
    // Another user has a separate folder and shares only the files named in AddShareFiles, here
    // Options.
    EXPECT_FALSE(Open("7")->Contains("card"));
    EXPECT_EQ(Open("7")->GetData<float>("volume", "Options"), 0.1f);
}

TEST_F(SaveDataServiceTest, AValueThatIsMissingOrDoesNotFitIsLoggedOrRaised) {
    auto service = Open();
    // The default file was created empty on opening and has no checksum in the manifest yet,
    // whereas "never" does not exist at all. Hence the two different messages.
    EXPECT_EQ(service->GetData("a", "", 5), 5);
    EXPECT_EQ(log.Count("manifest中没有找到对应的存档文件 playerprefs的md5"), 1);
    EXPECT_EQ(service->GetData("a", "never", 5), 5);
    EXPECT_EQ(log.Count("请检查存档文件:never"), 1);

    // Each text serves as its own key, so the lookups below show which value they read.
    for (auto text : {"letters", " tRue ", "{\"id\":1", "[1,2]"}) service->SetData(text, text);
    // The file now has a record, so this time it is the key that is reported missing.
    EXPECT_EQ(service->GetData("a", "", 5), 5);
    EXPECT_TRUE(service->GetData<bool>(" tRue "));
    EXPECT_THROW(service->GetData<bool>("letters"), Error);
    EXPECT_THROW(service->GetData<int>("letters"), Error);
    EXPECT_EQ(service->GetData("letters", "", 2.5f), 2.5f);
    // Fails the bracket check, while [1,2] on the next line passes it and fails only when read as
    // a record. Each path logs its own message.
    EXPECT_EQ(service->GetData("{\"id\":1", "", Postcard{9}).id, 9);
    EXPECT_EQ(service->GetData("[1,2]", "", Postcard{9}).id, 9);
    for (auto message : {"GetValue Key [a]", "FormatException", "读取了非json格式的字符串", "JsonReaderException"})
        EXPECT_EQ(log.Count(message), 1) << message;
    // A file name must not lead out of the user's folder into that of another.
    EXPECT_THROW(service->SetData("a", 1, "../../7/SaveData/playerprefs"), Error);
}

TEST_F(SaveDataServiceTest, SavingToAFileThatWasNotReadKeepsItsOtherEntries) {
    Open()->SetData("first", 1, "progress");
    // This service has not read the file before it writes, so the first entry survives only if the
    // write merges with the disk.
    Open()->SetData("second", 2, "progress");
    EXPECT_EQ(Open()->GetData<int>("first", "progress"), 1);
}

TEST_F(SaveDataServiceTest, AFileThatJustNowCannotBeReadIsNotEmpty) {
    for (bool checked : {true, false}) {
        verify = checked;
        Open()->SetData("kept", 1, "progress");
        Open()->SetData("changed", 1, "progress");
        auto service = Open();
        {
            auto unreadable = FaultyDisk::Unreadable(root.Path());
            EXPECT_EQ(service->GetData<int>("kept", "progress"), 0);
            EXPECT_THROW(service->Contains("kept", "progress"), FileError);
            // The save is refused because the file's other entries are unknown, but the new value
            // stays readable in memory.
            EXPECT_FALSE(service->SetData("changed", 2, "progress"));
            EXPECT_EQ(service->GetData<int>("changed", "progress"), 2);
            // By now the cache has an entry for this file, yet it is incomplete. Answering false
            // for "kept" would be wrong, so it must still raise.
            EXPECT_THROW(service->Contains("kept", "progress"), FileError);
        }
        // The disk is readable again, and the same service now fetches the old entry beneath its
        // own newer value.
        EXPECT_EQ(service->GetData<int>("kept", "progress"), 1);
        EXPECT_TRUE(service->SetData("new", 3, "progress"));
        EXPECT_EQ(Open()->GetData<int>("kept", "progress"), 1);
        // The value whose own save failed reaches the disk along with the save of "new".
        EXPECT_EQ(Open()->GetData<int>("changed", "progress"), 2);
    }
}

TEST_F(SaveDataServiceTest, AnEditedFileIsNeverBelieved) {
    encrypt = false;
    Open()->SetData("coins", 5);
    // Edits the raw file without touching its checksum, which works because this test leaves
    // encryption off.
    auto cheat = [&](auto name) { Files::Write(UserFile(name), ReplaceAll(Files::Read(UserFile(name)), "5", "9")); };
    cheat("playerprefs.sav");
    // The edited file is refused, but its .bak copy still matches and supplies the 5.
    EXPECT_EQ(Open()->GetData<int>("coins"), 5);
    EXPECT_EQ(log.Count("[playerprefs]文件的MD5匹配失败,可能被篡改"), 1);

    // With both copies edited nothing matches any more, and the default is returned.
    cheat("playerprefs.sav");
    cheat("playerprefs.sav.bak");
    EXPECT_FALSE(Open()->GetFileLegalStatus("playerprefs"));
    EXPECT_EQ(Open()->GetData("coins", "", -1), -1);
    verify = false;
    // Without checksums the 9 is accepted, which proves that the edit really reached the file.
    EXPECT_EQ(Open()->GetData<int>("coins"), 9);

    verify = true;
    Open()->SetData("fresh", 1);
    EXPECT_TRUE(Open()->Contains("fresh"));
    // A refused file counts as empty when it is written to, so the edited coins do not get a valid
    // checksum through the next save.
    EXPECT_FALSE(Open()->Contains("coins"));
}

TEST_F(SaveDataServiceTest, SurvivesDamageToAFileOrItsManifestButNotDeletion) {
    Open()->SetData("a", 1, "one");
    Open()->SetData("b", 2, "two");
    for (auto name : {"one.save", "manifest.save"}) {
        auto good = Files::Read(UserFile(name));
        // An empty file, a truncated one, and one that decrypts to a valid but empty record. The
        // last can be told from a good file only by comparing contents.
        for (auto damaged : {std::string(), good.substr(0, 30), EncryptTool::GetAesEncryptAuto("{\"Datas\":{}}")}) {
            Files::Write(UserFile(name), damaged);
            EXPECT_EQ(Open()->GetData<int>("a", "one"), 1) << name;
            EXPECT_EQ(Open()->GetData<int>("b", "two"), 2) << name;
        }
    }
    Files::Delete(UserFile("one.save"));
    // A deleted file stays deleted, even though damage to the same file was repaired above.
    EXPECT_FALSE(Open()->Contains("a", "one"));

    // Room for the old file, but not for the new one.
    auto full = FaultyDisk::Full(root.Path(), 100);
    auto service = Open();
    int failures = 0;
    auto listening = service->OnSaveFailed.Subscribe([&] { failures++; });
    // The 200 characters exceed the room of 100 bytes, so this save cannot succeed.
    EXPECT_FALSE(service->SetData("long", std::string(200, 'x'), "one"));
    EXPECT_EQ(failures, 1);
    full.Dispose();
    // The failed save must not bring the deleted file back either.
    EXPECT_FALSE(Open()->Contains("a", "one"));
}

TEST_F(SaveDataServiceTest, ASaveOverABrokenManifestTellsOfItAndKeepsTheOtherFiles) {
    auto service = Open();
    int told = 0;
    auto listening = service->OnMd5ManifestFileError.Subscribe([&] { told++; });
    service->SetData("a", 1, "one");
    // Decrypts properly but is no JSON record, so the next save has to start the manifest afresh.
    Files::Write(UserFile("manifest.save"), EncryptTool::GetAesEncryptAuto("no record"));
    EXPECT_TRUE(service->SetData("b", 2, "two"));
    EXPECT_EQ(told, 1);
    EXPECT_EQ(log.Count("对比的MD5文件异常或已损坏,重新写入 [two] MD5!"), 1);
    EXPECT_EQ(Open()->GetData<int>("a", "one"), 1);
}

TEST_F(SaveDataServiceTest, ADiskThatFillsUpAtAnyPointOfTwoSavesLosesNothing) {
    int failures = 0;
    // Each loop takes the nine values 0, 60 to 480, which makes 81 pairs and 162 limited saves.
    for (int firstRoom = 0; firstRoom < 500; firstRoom += 60) {
        for (int secondRoom = 0; secondRoom < 500; secondRoom += 60) {
            auto service = Open();
            int saved = 1;
            ASSERT_TRUE(service->SetData("n", saved));
            for (auto [value, room] : {std::pair{2, firstRoom}, {3, secondRoom}}) {
                auto full = FaultyDisk::Full(root.Path(), room);
                // Remembers the last value whose save was reported as done; a failed save leaves
                // it alone.
                service->SetData("n", value) ? saved = value : failures++;
            }
            // Memory holds the latest value whether or not it was saved.
            EXPECT_EQ(service->GetData<int>("n"), 3);
            // The disk may be ahead of the last reported success, as a save can fail after its new
            // value is already in place, but never behind it.
            ASSERT_GE(Open()->GetData<int>("n"), saved) << firstRoom << " " << secondRoom;
        }
    }
    // More than half of the saves must fail, yet not all, or the chosen sizes would miss one of
    // the two outcomes.
    EXPECT_GT(failures, 81);
    EXPECT_LT(failures, 162);
    EXPECT_GE(log.Count("No space left on device"), failures);
}

// One user's saving, in memory that the test shares with the processes that it forks.
struct Saver {
    int watch = inotify_init();
    // `saved` is the value known to be on disk before the current save; `found` and `other` are
    // what the latest process read at its start.
    int saved = 1, found = 0, other = 0;
    int savesFinishedLater = 0;
};

// Returns only when something is wrong.
void CheckAndSaveOn(SaveDataService& service, Saver& saver) {
    int n = saver.found = service.GetData<int>("n");
    saver.other = service.GetData<int>("other", "untouched");
    // A kill during a save from n to n + 1 may leave either value. Anything else, or a change in
    // the file that was not being written, is damage.
    if ((n != saver.saved && n != saver.saved + 1) || saver.other != 7) return;
    // Counts the kills that came after the new value was secured but before `saved` was raised.
    saver.savesFinishedLater += n != saver.saved;
    for (int last = n + 20; n < last; n++) {
        // Noted before the save starts, so that the next process knows the older of the two values
        // it may find.
        saver.saved = n;
        if (!service.SetData("n", n + 1)) return;
    }
}

TEST_F(SaveDataServiceTest, AKillAtAnyInstantLeavesTheOldStateOrTheNew) {
    // A save is twelve changes, and so is the repair after a kill.
    constexpr int MostChanges = 20;
    // Several users save side by side, for most of the time goes into forking and waiting for the disk.
    constexpr int Users = 5, Rounds = 40;
    using Savers = std::array<Saver, Users>;
    // Shared and anonymous, so what a child writes is still there for the parent and later
    // children after it is killed.
    void* shared = mmap(nullptr, sizeof(Savers), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
    auto& savers = *new (shared) Savers;
    Subscription releasing([&] {
        for (auto& saver : savers) close(saver.watch);
        munmap(shared, sizeof(Savers));
    });
    for (int user = 0; user < Users; user++) {
        auto service = Open(std::to_string(user));
        service->SetData("other", 7, "untouched");
        service->SetData("n", 1);
        auto folder = root / Format("game/Zorvik/{}/SaveData", user);
        // Added after the first saves: the folder exists by then, and those saves do not count as
        // changes.
        ASSERT_GE(inotify_add_watch(savers[user].watch, folder.c_str(), IN_CREATE | IN_MODIFY | IN_MOVED_TO), 0);
    }

    Random random(Testing::Setting("OSTREL_SEED", 1));
    for (int round = 0; round < Rounds && !HasFailure(); round++) {
        std::array<pid_t, Users> children;
        for (int user = 0; user < Users; user++) {
            int changes = random.Range(1, MostChanges + 1);
            ASSERT_GE(children[user] = fork(), 0);
            if (children[user] > 0) continue;
            // Starts before the service is opened, so changes made while repairing an earlier kill
            // count as well.
            Testing::DieAfterChanges(savers[user].watch, changes);
            Guard([&] { CheckAndSaveOn(*Open(std::to_string(user)), savers[user]); });
            // Reached only if the child was not killed in time or found something wrong. Leaving
            // with _exit skips the destructors and exit handlers inherited from the parent.
            _exit(1);
        }
        for (int user = 0, status = 0; user < Users; user++) {
            // All children are awaited before the next round, so no two processes save for the
            // same user at once.
            waitpid(children[user], &status, 0);
            auto& saver = savers[user];
            EXPECT_TRUE(WIFSIGNALED(status) && WTERMSIG(status) == SIGKILL)
                << Format("round {}: found {} after {}, and {} for 7", round, saver.found, saver.saved, saver.other);
        }
    }
    // Without this the test could pass with kills that all fell before the new value was in place.
    for (auto& saver : savers) EXPECT_GT(saver.savesFinishedLater, 0) << "the kills miss the moments that matter";
}

} // namespace
} // namespace Kesto::Kit::SaveData
