/*
 * Runs the manager against a local server and the storage folder, stepping frames until the loads
 * end. Start only begins a load, while Load waits for its end, be it good or bad. Both keep the
 * handle in the fixture, which destroys the manager after each test. Faults are injected into the
 * server or the disk, and the number of requests tells a download from a cache hit.
 */
#include "foundation/Resource/ResourceManager.h"
#include "engine/io/Application.h"
#include "engine/io/FaultyDisk.h"
#include "engine/io/Files.h"
#include "engine/media/Pictures.h"
#include "engine/server/LoopbackServer.h"
#include "engine/testing/LogCapture.h"
#include "engine/testing/Stepping.h"
#include "foundation/Resource/Providers.h"
#include <gmock/gmock.h>

namespace AOT {
namespace {

using namespace Testing;
using namespace std::string_literals;

struct ResourceManagerTest : testing::Test {
    LogCapture log;
    LoopbackServer server;
    ResourceManager* manager = ResourceManager::Instance();
    std::vector<Held<ResourceHandle>> handles;

    ResourceManagerTest() { server.Serve("/a.txt", "new text"); }
    // Runs before the members go, so the handles of the manager's providers are disposed by then
    // and do not report themselves as forgotten.
    ~ResourceManagerTest() override { manager->Destroy(); }

    Held<ResourceHandle> Start(std::string path, ResourceType type = ResourceType::Text, int retry = 1,
                               bool skip = false) {
        // The fixture keeps a reference as well, because a handle that is dropped without Dispose
        // logs an error.
        return handles.emplace_back(manager->LoadAssetAsync(type, server.Address(path), retry, skip));
    }
    Held<ResourceHandle> Load(std::string path, ResourceType type = ResourceType::Text, int retry = 1,
                              bool skip = false) {
        // ToTask resumes after a failed load too, so a failed handle is returned here and not
        // raised.
        return Await(Start(path, type, retry, skip)->ToTask());
    }
    Held<ResourceHandle> LoadServed(std::string path, std::string bytes, ResourceType type) {
        server.Serve(path, bytes);
        return Load(path, type);
    }
    std::string CachePath(std::string path) {
        return FileManager::GetFullPath(ResourceManager::GetRawFileInfo(server.Address(path)));
    }
    bool Holds(int requests) {
        return StepUntil([&] { return server.HeldCount() == requests; });
    }
};

TEST_F(ResourceManagerTest, DownloadsOnceAndThenLoadsFromTheCacheInsideTheCall) {
    EXPECT_EQ(Load("/a.txt?size=8")->Text(), "new text");
    // Drops the providers but not the files, so the next load has only the disk to take its text
    // from.
    manager->Destroy();
    // The text is asked for without a step or a wait in between, which shows that the load ended
    // inside the call.
    EXPECT_EQ(handles.emplace_back(ResourceManager::LoadText(server.Address("/a.txt?size=8"), 1, false))->Text(),
              "new text");
    EXPECT_EQ(server.Count(), 1);
    // The list would also show a ".temp" file that had been left behind.
    EXPECT_EQ(Files::List(FileManager::StorgePath(), "*", Files::Depth::Below), std::vector{CachePath("/a.txt")});
}

TEST_F(ResourceManagerTest, ALoadedFileIsFoundByAnyUrlWithItsPath) {
    // Without `bCreate` a URL that was never loaded gives the empty record.
    EXPECT_EQ(manager->GetResourceInfo(server.Address("/a.txt"), false), ResourceInfo());
    Load("/a.txt?size=8");
    auto info = manager->GetResourceInfo(server.Address("/a.txt"), false);
    // This URL names no size; the 8 comes from the record that the load left under the same path.
    EXPECT_EQ(info.Size, 8);
    EXPECT_EQ(FileManager::GetFileSize(info.FilePath, LoadModel::Cache), 8);
    std::string line;
    std::getline(*FileManager::Read(info.FilePath, LoadModel::Cache), line);
    EXPECT_EQ(line, "new text");
    // The same path below the package root has no file: its size is 0, but reading it raises.
    EXPECT_EQ(FileManager::GetFileSize(info.FilePath, LoadModel::Package), 0);
    EXPECT_THROW(FileManager::Read(info.FilePath, LoadModel::Package), FileError);
}

TEST_F(ResourceManagerTest, ReplacesACachedFileOfTheWrongSizeOrOnRequest) {
    Files::Write(CachePath("/a.txt"), "old tex");
    // Nothing is known about the size here, so the 7 bytes pass. Asking for a raw file also keeps
    // this provider apart from the text below.
    EXPECT_EQ(Load("/a.txt", ResourceType::RawFile)->Datas(), "old tex");
    // Now 7 bytes stand against the 8 of the query, so the cached copy is replaced.
    EXPECT_EQ(Load("/a.txt?size=8")->Text(), "new text");
    manager->Destroy();
    // Also 8 bytes long, so the size cannot give the old copy away and only the skip flag leads to
    // a download.
    server.Serve("/a.txt", "new tale");
    EXPECT_EQ(Load("/a.txt?size=8", ResourceType::Text, 1, true)->Text(), "new tale");
}

TEST_F(ResourceManagerTest, ABadDownloadFailsAfterItsTriesAndLeavesTheGoodCopy) {
    struct Case {
        std::string query;
        ServerFault fault;
    };
    Files::Write(CachePath("/a.txt"), "good");
    // A broken transfer, an error status, an empty body, and a sound reply of 8 bytes where the
    // query says 9.
    for (auto& [query, fault] : {Case{"", {.cutAfter = 3}},
                                 {"", {.instead = ServerReply{"error page", 503}}},
                                 {"", {.instead = ServerReply{""}}},
                                 {"?size=9", {}}}) {
        // The server counts on through all rounds, so each round looks at the difference.
        int before = server.Count();
        server.Inject("/a.txt", fault, 3);
        auto handle = Load("/a.txt" + query, ResourceType::Text, 3, true);
        EXPECT_EQ(handle->Provider()->Status(), OperationStatus::Failed);
        EXPECT_EQ(handle->Text(), "");
        EXPECT_EQ(server.Count() - before, 3);
        EXPECT_EQ(Files::Read(CachePath("/a.txt")), "good");
        // The next round puts a new provider in place of this failed one, after which the manager
        // would no longer dispose this handle.
        handle->Dispose();
    }
    // One bad reply and two tries, so the second try brings the file.
    server.Inject("/a.txt", {.cutAfter = 3}, 1);
    EXPECT_EQ(Load("/a.txt", ResourceType::Text, 2, true)->Text(), "new text");
}

TEST_F(ResourceManagerTest, AWrongAnswerIsReplacedByTheNextLoadWhoeverHoldsTheFailedOne) {
    auto sound = Engine::AudioClip(std::vector<int16_t>(4000), 1, 8000).Encode(AudioFormat::Wav);
    for (auto [type, bytes] :
         {std::pair{ResourceType::Texture, EncodePng(Bitmap(3, 2))}, {ResourceType::AudioClip, sound}}) {
        auto path = "/" + EnumName(type);
        server.Serve(path, bytes);
        // Each load has a single try, so the first two loads use up the two wrong replies and the
        // third meets the real bytes.
        server.Inject(path, {.instead = ServerReply{"<html>Please log in</html>"}}, 2);
        auto first = Load(path, type), second = Load(path, type), third = Load(path, type);
        EXPECT_EQ(first->Provider()->Status(), OperationStatus::Failed);
        EXPECT_EQ(second->Provider()->Status(), OperationStatus::Failed);
        EXPECT_EQ(third->Provider()->Status(), OperationStatus::Succeed);
        // The wrong reply arrives whole and fails only in decoding. Three requests show that it
        // was not taken from the cache afterwards.
        EXPECT_EQ(server.Count(path), 3);
        EXPECT_EQ(log.Errors().size(), 2u) << path;
        log.Clear();
    }
}

TEST_F(ResourceManagerTest, AFullOrReadOnlyDiskFailsTheLoad) {
    Files::Write(CachePath("/a.txt"), "good");
    // An earlier attempt's file must not pass for this one's.
    Files::Write(CachePath("/a.txt") + ".temp", "stale");
    for (bool full : {true, false}) {
        auto root = FileManager::StorgePath();
        auto fault = full ? FaultyDisk::Full(root, 4) : FaultyDisk::ReadOnly(root);
        // The cached copy is skipped, or the good file would let the load succeed in spite of the
        // disk.
        auto handle = Load("/a.txt", ResourceType::Text, 0, true);
        EXPECT_EQ(handle->Provider()->Status(), OperationStatus::Failed);
        // Neither a partly written file nor the stale one may take the place of the good copy.
        EXPECT_EQ(Files::Read(CachePath("/a.txt")), "good");
        handle->Dispose();
    }
}

TEST_F(ResourceManagerTest, AChecksumInTheNameTellsADamagedDownload) {
    // The name is the MD5 digest of "abc", in capitals.
    auto path = "/900150983CD24FB0D6963F7D28E17F72.bin";
    server.Serve(path, "abc");
    server.Inject(path, {.damaged = true}, 1);
    // The first round gets the damaged reply. Its download is complete by the second, which
    // therefore starts another instead of joining it.
    for (bool good : {false, true}) {
        auto download =
            manager->StartDownloader(ResourceManager::GetRawFileInfo(server.Address(path)), VerifyLevel::MD5);
        ASSERT_TRUE(StepUntil([&] { return download->IsCompleted(); }));
        EXPECT_EQ(download->Succeeded(), good);
        EXPECT_EQ(Files::Exists(CachePath(path)), good);
    }
}

// Both have the name "x.txt"; only the folder number, made from the URL's path, keeps them apart.
TEST_F(ResourceManagerTest, FilesOfOneNameInDifferentFoldersStayApart) {
    EXPECT_EQ(LoadServed("/one/x.txt", "one", ResourceType::Text)->Text(), "one");
    EXPECT_EQ(LoadServed("/two/x.txt", "two", ResourceType::Text)->Text(), "two");
}

TEST_F(ResourceManagerTest, TwoTypesShareADownloadThatOutlivesOneOfThem) {
    server.Inject("*", {.held = true});
    // The types differ, so there are two providers, but the file path is the same and they join in
    // one download.
    auto text = Start("/a.txt"), raw = Start("/a.txt", ResourceType::RawFile);
    auto waiting = text->ToTask();
    // A pass may end after one provider when its budget is spent, so it takes two frames to be
    // sure that both had a turn.
    StepFrames(2);
    ASSERT_TRUE(Holds(1));
    text->Dispose();
    // Disposing cancels the wait at once, without another frame.
    EXPECT_EQ(waiting.Status(), TaskStatus::Cancelled);
    // Removes the text provider, which has no handle left. The raw one still holds the download.
    manager->UnloadUnusedProviders();
    server.ReleaseHeld();
    EXPECT_EQ(Await(raw->ToTask())->Datas(), "new text");
    EXPECT_EQ(server.Count(), 1);
}

TEST_F(ResourceManagerTest, TenDownloadsRunAtATime) {
    // Each reply repeats its own path, so a mix-up between the loads would show in the texts.
    server.On("GET", "/many/*", [](auto& request) { return ServerReply{request.path}; });
    // Only ten requests are held. An eleventh that started too early would be counted, and the
    // check below waits 0.2 seconds for one.
    server.Inject("*", {.held = true}, 10);
    for (int i = 0; i < 12; i++) Start("/many/" + std::to_string(i));
    ASSERT_TRUE(Holds(10));
    EXPECT_FALSE(StepUntil([&] { return server.Count() > 10; }, 0.2));
    server.ReleaseHeld();
    for (int i = 0; i < 12; i++) EXPECT_EQ(Await(handles[i]->ToTask())->Text(), "/many/" + std::to_string(i));
}

TEST_F(ResourceManagerTest, CallbacksRunInOrderBeforeTheWaitEndsAlthoughOneFails) {
    std::string calls;
    std::vector<float> progress;
    auto handle = Start("/a.txt");
    handle->SetOnProgress([&](auto& self) { progress.push_back(self.Progress()); });
    // The error must not keep the next callback, or the wait, from its turn.
    handle->SetComplete([](auto&) { throw Error("broken"); });
    handle->SetComplete([&](auto& self) { calls += self.Text(); });
    // A second handle on the same provider, which disposes itself inside its own callback.
    Start("/a.txt")->SetComplete([&](auto& self) { self.Dispose(), calls += ", other"; });
    // Handle and pointer are passed as parameters, which live in the coroutine's frame, and not as
    // captures of a temporary lambda.
    Forget([](this auto, Held<ResourceHandle> handle, std::string* calls) -> Task<> {
        co_await handle->ToTask();
        *calls += ", waited";
    }(handle, &calls));
    Await(handle->ToTask());
    handle->SetComplete([&](auto&) { calls += ", late"; });
    // The first handle runs its callbacks and then resumes its waiters before the second handle
    // hears of the end, so "waited" comes before "other". The late callback runs at once, as it is
    // added.
    EXPECT_EQ(calls, "new text, waited, other, late");
    EXPECT_TRUE(std::ranges::is_sorted(progress));
    EXPECT_EQ(progress.back(), 1);
}

TEST_F(ResourceManagerTest, OnlyUnloadingOrShortMemoryDropsAProviderWithoutHandles) {
    auto first = Load("/a.txt"), second = Start("/a.txt");
    first->Dispose();
    // Must not release again: two handles share the provider, and a second release would bring the
    // count to 0 and let the unload below drop it.
    first->Dispose();
    manager->UnloadUnusedProviders();
    EXPECT_EQ(second->Text(), "new text");
    second->Dispose();
    // Low lies below the driver's threshold of Medium, so the unused provider stays.
    Application::MemoryUsageChanged()(MemoryUsage::Low);
    EXPECT_EQ(manager->GetProviders().size(), 1u);
    Application::MemoryUsageChanged()(MemoryUsage::Medium);
    EXPECT_TRUE(manager->GetProviders().empty());

    // The returned handle is dropped on the spot without Dispose. The other two were disposed, so
    // exactly one report is expected.
    manager->LoadAssetAsync(ResourceType::Text, "", 0, false);
    EXPECT_EQ(log.Count("资源被终结器释放"), 1);
}

TEST_F(ResourceManagerTest, DestroyingTheManagerCancelsWhatIsUnderWayAlsoFromACallback) {
    server.Inject("/slow.txt", {.held = true});
    auto slow = Start("/slow.txt")->ToTask();
    // Destroys the manager from within UpdateOperations, while the slow load is still unfinished.
    Start("/a.txt")->SetComplete([&](auto&) { manager->Destroy(); });
    ASSERT_TRUE(StepUntil([&] { return slow.Finished(); }));
    EXPECT_EQ(slow.Status(), TaskStatus::Cancelled);
    // The destroyed manager takes new loads, for which it makes another driver.
    EXPECT_EQ(Load("/a.txt")->Text(), "new text");
}

TEST_F(ResourceManagerTest, LoadsEachType) {
    using enum ResourceType;
    // The marks at both ends and the zero-width space in the middle go.
    EXPECT_EQ(LoadServed("/t", "\uFEFFa\u200Bb\uFEFF", Text)->Text(), "ab");
    EXPECT_EQ(LoadServed("/p", EncodePng(Bitmap(3, 2)), Texture)->Texture()->Size(), (Vec2{3, 2}));
    EXPECT_FALSE(Load("/p", Texture)->Texture()->GetSampling().mipmaps);
    auto sound = Engine::AudioClip(std::vector<int16_t>(4000), 1, 8000).Encode(AudioFormat::Wav);
    // 4000 samples at 8000 a second last half a second.
    EXPECT_EQ(LoadServed("/s", sound, AudioClip)->Clip()->Length(), 0.5);
    // "\30" is octal for 24, one of the accepted box lengths.
    auto video = LoadServed("/v", "\0\0\0\30ftypmp42"s, VideoClip);
    EXPECT_EQ(video->Video(), CachePath("/v"));
    // A video handle has no raw data to give, although the file is there.
    EXPECT_EQ(video->Datas(), "");
    EXPECT_TRUE(log.Errors().empty());

    for (auto type : {Texture, AudioClip, VideoClip}) {
        // The cached text is neither picture, sound nor video, so each type fails and logs its own
        // message once.
        EXPECT_EQ(Load("/a.txt", type)->Provider()->Status(), OperationStatus::Failed);
        EXPECT_EQ(log.Count("Load " + EnumName(type) + " Failed At:"), 1);
    }
}

TEST_F(ResourceManagerTest, TakesLocalFilesAndFailsUrlsThatNameNone) {
    Files::Write(Application::DataFolder() + "/my song.txt", "local");
    // Only the first URL names a usable file, and its "%20" must be decoded to find it. The others
    // end as failed loads with an empty text instead of raising.
    for (auto [url, text] : {std::pair{"file://" + Application::DataFolder() + "/my%20song.txt", "local"},
                             {"", ""},
                             {"data:text/plain,hello", ""},
                             {"jar:file:///app.apk!/assets/a.txt", ""},
                             {"file:///dev/zero", ""},
                             {"ftp://host/a.txt", ""}})
        EXPECT_EQ(Await(handles.emplace_back(ResourceManager::LoadText(url, 2, true))->ToTask())->Text(), text);
}

TEST(VideoClipProvider, KnowsVideosByTheirFirstBytes) {
    // The lengths are octal: "\40" is 32, "\24" is 20 and "\30" is 24, while "\34" is 28 and is
    // refused. In the fourth head "isom" begins at byte 16, which rules the 3gp brand out. Short
    // heads are filled up with zeros.
    for (auto [head, isVideo] : {std::pair{"\0\0\0\40ftypisom"s, true},
                                 {"\0\0\0\34ftypisom"s, false},
                                 {"\0\0\0\24ftyp3gp4"s, true},
                                 {"\0\0\0\30ftyp3gp4\0\0\0\0isom"s, false},
                                 {"\0\0\1\xBA"s, true},
                                 {"\x1A\x45\xDF\xA3"s, true},
                                 {"<html>"s, false},
                                 {""s, false}})
        EXPECT_EQ(VideoClipProvider::IsVideo(head), isVideo) << testing::PrintToString(head);
}

} // namespace
} // namespace AOT
