#include "kits/downloads/DownloadCollectionService.h"
#include "engine/io/Files.h"
#include "engine/media/Pictures.h"
#include "engine/render/Texture.h"
#include "engine/server/LoopbackServer.h"
#include "engine/testing/Folders.h"
#include "engine/testing/LogCapture.h"
#include "engine/testing/Stepping.h"
#include "foundation/Resource/FileManager.h"
#include "foundation/Resource/ResourceManager.h"
#include "framework/mvs/BaseContext.h"
#include "kit/net/DownloadFileProvider.h"
#include "kit/scheduler/AndroidRequestSchedulerService.h"
#include "kits/downloads/DownloadCommands.h"
#include "standins/World.h"
#include <gmock/gmock.h>

namespace Orbel::Kit::DownloadCollection {
namespace {

using namespace Testing;
using testing::ElementsAre;
using enum EDownloadState;

// A download that the test ends by hand.
struct ManualHandle : IDownloadCollectionHandle {
    DownloadedFile file;
    TaskSource<> ended;
    std::function<void(IDownloadCollectionHandle&)> complete;
    std::function<void(int)> progress;

    const DownloadedFile& File() const override { return file; }
    bool IsDone() const override { return !ended.Pending(); }
    void SetComplete(decltype(complete) callback) override { complete = callback; }
    void SetOnProgress(decltype(progress) callback) override { progress = callback; }
    Task<Held<IDownloadCollectionHandle>> ToTask() override {
        co_await ended.Task();
        co_return Self();
    }
    Task<DownloadedFile> GetFile() override { co_return file; }
    void Dispose() override { ended.Cancel(); }

    void End(DownloadedFile result) {
        file = result;
        complete(*this);
        ended.Complete();
    }
};

struct ManualProvider : IDownloadCollectionProvider {
    TempFolder folder;
    std::vector<Held<ManualHandle>> handles;

    Held<IDownloadCollectionHandle> Download(ResourceType, const std::string& url, std::string& savePath,
                                             int) override {
        Files::Write(savePath = folder / DownloadData::GetFileNameByUrl(url), "saved");
        return handles.emplace_back(std::make_shared<ManualHandle>());
    }
};

struct DownloadCollectionServiceTest : testing::Test {
    LogCapture log;
    LoopbackServer server;
    Held<MVS::BaseContext> context = MVS::BaseContext::Create<MVS::BaseContext>();
    Held<DownloadCollectionService> service = std::make_shared<DownloadCollectionService>();
    Downloads files{Want("/a"), Want("/b"), Want("/c")};

    DownloadCollectionServiceTest() {
        context->AddService(service);
        context->Start();
        for (auto path : {"/a", "/c"}) server.Serve(path, path);
    }
    ~DownloadCollectionServiceTest() override { context->Destroy(); }

    Held<DownloadData> Want(std::string path, ResourceType type = ResourceType::Text) {
        return std::make_shared<DownloadData>(server.Address(path), type);
    }
    std::vector<EDownloadState> States() { return {files[0]->State, files[1]->State, files[2]->State}; }
    Held<ManualProvider> UseManualProvider() {
        auto provider = std::make_shared<ManualProvider>();
        service->SetDownloadProvider(provider);
        return provider;
    }
};

TEST_F(DownloadCollectionServiceTest, ASequenceStopsAtTheFirstFileThatFails) {
    auto batch = Await(context->GetCommand<DownloadSequenceCommand>()->Execute(files, nullptr));
    EXPECT_THAT(States(), ElementsAre(Success, Fail, Free));
    EXPECT_EQ(server.Count("/b"), 2);
    EXPECT_FALSE(batch->IsAllSuccess(false) || batch->IsAllFinish());
    EXPECT_EQ(log.Count("Download fail:"), 1);
    EXPECT_TRUE(log.Contains("Download fail: " + files[1]->Url));
    EXPECT_EQ(batch->GetNextDownload(), files[2]);
    EXPECT_EQ(batch->GetFile<std::string>(0), "/a");
    EXPECT_FALSE(HasFile(batch->GetFile(-1)) || HasFile(batch->GetFile(3)));
}

TEST_F(DownloadCollectionServiceTest, AnEmptyFileInTheCacheIsASuccessUnlessItShouldBeAPicture) {
    Files::Write(FileManager::GetFullPath(ResourceManager::GetRawFileInfo(server.Address("/empty"))), "");
    files = {Want("/empty"), Want("/empty", ResourceType::RawFile), Want("/empty", ResourceType::Texture)};
    Await(service->DownloadParallel(files));
    EXPECT_THAT(States(), ElementsAre(Success, Success, Fail));
}

TEST_F(DownloadCollectionServiceTest, AParallelBatchGoesOnPastAFailureWhichCanBeTriedAgain) {
    auto batch = Await(context->GetCommand<DownloadParallelCommand>()->Execute(files, nullptr));
    EXPECT_THAT(States(), ElementsAre(Success, Fail, Success));
    server.Serve("/b", "late");
    EXPECT_TRUE(Await(service->DownloadParallel(batch->GetAllDownloadFailDatas()))->IsAllSuccess(true));
    EXPECT_TRUE(batch->IsAllSuccess(true));
    batch->Clear();
    EXPECT_FALSE(HasFile(files[0]->File()));
    EXPECT_TRUE(ResourceManager::Instance()->GetProviders().empty());
}

TEST_F(DownloadCollectionServiceTest, AFailedBatchThatItsCallerHasDroppedIsNotKeptAndDoesNotSpoilTheNextTry) {
    std::weak_ptr<CollectionData> failed = Await(service->DownloadSequence({Want("/b")}));
    server.Serve("/b", "back");
    EXPECT_TRUE(Await(service->DownloadSequence({Want("/b")}))->IsAllSuccess(false));
    EXPECT_TRUE(failed.expired());
}

TEST_F(DownloadCollectionServiceTest, TakesEachFileOnceAndReportsTheWholeAtTheEnd) {
    EXPECT_FALSE(service->DownloadSequence({}).Result());
    server.Serve("/p", EncodePng(Bitmap(4, 2)));
    auto picture = Want("/p", ResourceType::Texture);
    ProgressData last;
    auto batch = Await(service->DownloadParallel({picture, nullptr, files[0], picture, files[2]},
                                                 [&](auto& progress) { last = progress; }));
    EXPECT_EQ(last, (ProgressData{3, 3, 100}));
    EXPECT_EQ(batch->GetFile<Texture>(0)->Width(), 4);
    EXPECT_FALSE(files[0]->GetFile<Texture>());
}

TEST_F(DownloadCollectionServiceTest, TheHostAppCanFetchTheFilesWhichGoWithTheBatch) {
    using namespace Kesto::Kit;
    using Scheduler = AndroidRequestScheduler::AndroidRequestSchedulerService;
    StandIns::World world;
    TempFolder folder;
    Property state(AppBridge::EOstrelState::StartGame);
    Property pageCreated(true);
    context->AddService<AppBridge::AppBridgeService>();
    context->AddService<Scheduler>();
    context->GetService<Scheduler>()->Register(state, pageCreated);
    service->SetDownloadProvider(std::make_shared<Net::DownloadFileProvider>(
        context->Token(), context->GetService<AppBridge::AppBridgeService>(), folder.Path()));

    server.Inject("/c", {.cutAfter = 1}, 1);
    world.host.answers.Inject("downloadFile", {.dropped = true}, 1);
    auto batch = Await(service->DownloadParallel(files));
    EXPECT_THAT(States(), ElementsAre(Success, Fail, Success));
    EXPECT_EQ(batch->GetFile<std::string>(2), "/c");
    EXPECT_EQ(Files::Read(files[0]->SavePath), "/a");
    context->Destroy();
    EXPECT_THAT(Files::List(folder.Path(), "*", Files::Depth::Below), testing::IsEmpty());
}

TEST_F(DownloadCollectionServiceTest, ReportsChangesOfTheWholePercentageToACallbackThatMayFail) {
    auto provider = UseManualProvider();
    std::vector<int> seen;
    auto batch = service->DownloadParallel({files[0], files[1]}, [&](auto& progress) {
        seen.push_back(progress.progress);
        throw Error("broken");
    });
    for (int percent : {1, 50, 51}) provider->handles[0]->progress(percent);
    for (auto& handle : provider->handles) handle->End("text");
    EXPECT_THAT(seen, ElementsAre(25, 50, 100));
    EXPECT_TRUE(batch.Result()->IsAllSuccess(true));
}

TEST_F(DownloadCollectionServiceTest, CancellingClearsTheBatchAndDeletesTheFilesThatAreNotToBeKept) {
    auto provider = UseManualProvider();
    files[0]->IsDisposeDeleteLocalFile = false;
    CancellationSource source;
    auto batch = service->DownloadSequence(files, {}, source.Token());
    provider->handles[0]->End("text");
    source.Cancel();
    EXPECT_EQ(batch.Status(), TaskStatus::Cancelled);
    EXPECT_EQ(Files::List(provider->folder.Path()), std::vector{files[0]->SavePath});

    EXPECT_FALSE(service->DownloadParallel(files, {}, source.Token()).Result()->IsAllSuccess(false));
    EXPECT_EQ(provider->handles.size(), 2u);
}

TEST_F(DownloadCollectionServiceTest, TheContextMayEndAtAnyReportOfProgress) {
    server.Serve("/b", "b");
    for (int fatal : {1, 30, 33, 100}) {
        auto batch = service->DownloadSequence({Want("/a"), Want("/b"), Want("/c")}, [&](auto& progress) {
            if (progress.progress >= fatal) context->Destroy();
        });
        ASSERT_TRUE(StepUntil([&] { return batch.Finished(); }));
        EXPECT_EQ(batch.Status(), TaskStatus::Cancelled) << fatal;
        context->Start();
    }
    EXPECT_TRUE(log.Errors().empty());
}

TEST_F(DownloadCollectionServiceTest, ABadUrlOrAMissingServiceIsLogged) {
    auto batch = Await(service->DownloadSequence({std::make_shared<DownloadData>("no url", ResourceType::Text)}));
    EXPECT_FALSE(batch->IsAllSuccess(true));
    EXPECT_EQ(batch->GetTotalCount(), 0);
    EXPECT_TRUE(log.Contains("Invalid URI"));

    auto bare = MVS::BaseContext::Create<MVS::BaseContext>(context);
    EXPECT_FALSE(bare->GetCommand<DownloadParallelCommand>()->Execute(files, nullptr).Result());
    EXPECT_TRUE(log.Contains("Context: BaseContext get DownloadCollectionService failed!"));
}

} // namespace
} // namespace Orbel::Kit::DownloadCollection
