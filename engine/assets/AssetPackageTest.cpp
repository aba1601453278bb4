/*
 * Drives one package through real packing, a loopback web server and files on disk. The fixture
 * packs a layout, the part it uses and a 60000-byte song, and serves the result below /cdn/. Most
 * tests then call Downloader, which sets the package up afresh in host mode, and compare what the
 * server was asked for, what the cache holds and what loads. Faults are injected into the server
 * or the disk, and tasks only advance while a helper steps the frames.
 */
#include "engine/assets/Assets.h"
#include "engine/assets/PackageContents.h"
#include "engine/assets/TextAsset.h"
#include "engine/assets/packing/PackContent.h"
#include "engine/io/Application.h"
#include "engine/io/FaultyDisk.h"
#include "engine/io/Files.h"
#include "engine/io/Paths.h"
#include "engine/server/LoopbackServer.h"
#include "engine/tasks/Background.h"
#include "engine/testing/Folders.h"
#include "engine/testing/LogCapture.h"
#include "engine/testing/Stepping.h"
#include <gmock/gmock.h>

namespace Engine {
namespace {

using namespace Testing;
using testing::HasSubstr;

// Addresses are plain prefixes, so a test redirects all requests by changing one string.
struct Remote : IRemoteServices {
    std::string main, fallback;
    std::string GetRemoteMainURL(const std::string& name) const override { return main + name; }
    std::string GetRemoteFallbackURL(const std::string& name) const override { return fallback + name; }
};

// Turns each outcome into text, so a task that hangs or succeeds by mistake shows up as "no end"
// or "no failure" in the failed match.
std::string FailureOf(AnyTask task) {
    if (!StepUntil([&] { return task.Finished(); })) return "no end";
    return task.Exception() ? ErrorMessage(task.Exception()) : "no failure";
}

class Package : public testing::Test {
protected:
    // The members, _song among them, are initialised before this body runs. Only Home is tagged,
    // so Frame can reach a download by tag only because Home uses it.
    Package() {
        Files::Write(_folder / "source/Game/tags.json", R"({"first": ["Home"]})");
        Files::Write(_folder / "source/Game/layouts/Home.xml", "<Use layout='Frame'/>");
        Files::Write(_folder / "source/Game/parts/Frame.xml", "<Object/>");
        Publish(_song);
        _server.ServeFolder("/cdn/", _folder / "packed/Game");
        _remote->main = _remote->fallback = _server.Address("/cdn/");
    }

    void Publish(const std::string& song) {
        Files::Write(_folder / "source/Game/files/song.bin", song);
        // ASSERT macros return from their function and need it to be void, which is why this check
        // is not written in the constructor.
        ASSERT_THAT(PackContent({_folder / "source", _folder / "packed"}).errors, testing::IsEmpty());
    }

    void Prepare(PackageSetup setup) {
        // Initialize refuses a package that is set up already; destroying it first lets a test
        // call this repeatedly.
        Await(_package->Destroy());
        Await(_package->Initialize(setup));
        Await(_package->UpdateManifest(Await(_package->RequestVersion())));
    }

    // Each call fetches the newest published version and removes damaged cache files on the way,
    // so its counts describe the cache as it is now.
    Held<PackageDownloader> Downloader(std::vector<std::string> tags = {}, int filesAtOnce = 10) {
        Prepare({.mode = PlayMode::Host, .remote = _remote});
        return _package->CreateDownloader(tags, {.filesAtOnce = filesAtOnce, .retryDelaySeconds = 0});
    }

    std::string SongFile() const { return Paths::Name(Files::List(_folder / "packed/Game", "*.bin").at(0)); }
    std::string SongPath() const { return "/cdn/" + SongFile(); }
    std::string Cache() const { return Application::CacheFolder() + "/packages/Game"; }
    std::string LoadedSong() const { return _package->Load("song.bin").Get<TextAsset>()->Text(); }

    TempFolder _folder;
    LoopbackServer _server;
    std::shared_ptr<Remote> _remote = std::make_shared<Remote>();
    Held<AssetPackage> _package = Assets::GetOrCreatePackage("Game");
    // The halves differ, so that a resumed part put in the wrong place would change the text.
    std::string _song = std::string(30000, 'a') + std::string(30000, 'b');
};

TEST_F(Package, ReadsAFolderInTheLocalModes) {
    Application::SetPackagedFolder(_folder / "packed");
    for (auto mode : {PlayMode::Simulated, PlayMode::Offline, PlayMode::Web}) {
        // Offline mode uses the folder given here, while the other two ignore it and rely on the
        // packaged folder set above.
        Prepare({mode, _folder / "packed/Game"});
        auto handle = _package->LoadAsync("song.bin");
        Await(handle.Completion());
        EXPECT_EQ(handle.Get<TextAsset>()->Text(), _song);
        EXPECT_EQ(_package->CreateDownloader()->TotalCount(), 0);
    }
    // The last round of the loop has left the package initialised.
    EXPECT_THAT(FailureOf(_package->Initialize({})), HasSubstr("initialised already"));

    Await(_package->Destroy());
    EXPECT_THAT(FailureOf(_package->Initialize({PlayMode::Offline, _folder / "none"})), HasSubstr("no package in"));
    EXPECT_EQ(_package->InitializeStatus(), PackageStatus::Failed);
}

TEST_F(Package, KeepsNothingThatWasStillLoadingWhenAllWasUnloaded) {
    _package->Open(_folder / "packed/Game");
    _package->LoadAsync("song.bin").Release();
    _package->UnloadAll();
    // Waits for the decoding on the other thread to end, then gives its result two frames in which
    // it could wrongly be stored. A count of 0 shows that nothing was.
    ASSERT_TRUE(StepUntil([] { return !OutsideWork::Any(); }));
    StepFrames(2);
    EXPECT_EQ(_package->Contents()->UnloadUnused(), 0);
}

TEST_F(Package, ADamagedLocalFileFailsOnlyItsOwnAsset) {
    LogCapture log;
    // The length stays the same, so only the checksum can tell. Home does not use the song and
    // must still load.
    Files::Write(_folder / ("packed/Game/" + SongFile()), std::string(_song.size(), 'x'));
    _package->Open(_folder / "packed/Game");
    auto handle = _package->LoadAsync("song.bin");
    Await(handle.Completion());
    EXPECT_THAT(handle.ErrorText(), HasSubstr("wrong checksum"));
    EXPECT_TRUE(_package->Load("Home").Succeeded());
}

TEST_F(Package, DownloadsWhatTheCacheLacksAndClearsWhatIsNoLongerUsed) {
    auto tagged = Downloader({"first"});
    // Home and the Frame it uses; the song has no tag.
    EXPECT_EQ(tagged->TotalCount(), 2);
    std::string events;
    tagged->FileBegun.Subscribe([&](auto&) { events += "b"; }).Detach();
    tagged->Progressed.Subscribe([&] { events += std::to_string(tagged->CurrentCount()); }).Detach();
    tagged->Finished.Subscribe([&](bool complete) { events += complete ? "+" : "-"; }).Detach();
    Await(tagged->Start());
    // Both files begin before either ends, then the count goes to 1 and 2, and "+" reports a
    // complete download.
    EXPECT_EQ(events, "bb12+");
    EXPECT_EQ(tagged->CurrentBytes(), tagged->TotalBytes());
    EXPECT_TRUE(_package->Load("Home").Succeeded());
    // The first request was for the catalog, which carries a time stamp.
    EXPECT_NE(_server.Requests().at(0).query, "");

    Await(Downloader()->Start());
    EXPECT_EQ(Downloader()->TotalCount(), 0);
    auto firstVersion = _package->Version();

    Publish("new song");
    auto update = Downloader();
    // Just the eight bytes of "new song", as the layout and the part are unchanged and already in
    // the cache.
    EXPECT_EQ(update->TotalBytes(), 8);
    Await(update->Start());
    Await(_package->ClearUnusedCache());
    EXPECT_NE(_package->Version(), firstVersion);
    EXPECT_EQ(LoadedSong(), "new song");
    // Home, Frame and the new song. The old song is gone, and the catalog and manifest are never
    // written to the cache.
    EXPECT_EQ(Files::List(Cache()).size(), 3u);
}

TEST_F(Package, ACutFileGoesOnWhereItStoppedInALaterRunToo) {
    _server.Inject(SongPath(), {.cutAfter = 10000});
    EXPECT_THAT(FailureOf(Downloader()->Start()), HasSubstr("Cannot download"));
    _server.ClearFaults();
    auto again = Downloader();
    // Must spare the partial file, or the next run would start at 0.
    Await(_package->ClearUnusedCache());
    Await(again->Start());

    std::vector<std::string> ranges;
    for (auto& request : _server.Requests())
        if (request.path == SongPath()) ranges.push_back(request.Header("Range"));
    // The first run makes four attempts of 10000 bytes each and gives up at 40000. The second run
    // asks for the remaining 20000 bytes from there.
    EXPECT_THAT(ranges, testing::ElementsAre("", "bytes=10000-", "bytes=20000-", "bytes=30000-", "bytes=40000-"));
    EXPECT_EQ(LoadedSong(), _song);
}

TEST_F(Package, ABadFileIsTriedAgainAndNeverEntersTheCache) {
    std::pair<ServerFault, const char*> cases[] = {
        {{.damaged = true}, "wrong checksum"},
        {{.instead = ServerReply{"short"}}, "has 5 bytes"},
        {{.instead = ServerReply{_song + "!"}}, "too long"},
        {{.instead = ServerReply{_song + "!", 503}}, "503"},
    };
    for (auto& [fault, message] : cases) {
        // A file gets four attempts, so four faults use them all up, and Failed is raised once,
        // not per attempt. With three faults, below, the last attempt succeeds.
        _server.Inject(SongPath(), fault, 4);
        auto downloader = Downloader();
        std::vector<PackageDownloadError> errors;
        downloader->Failed.Subscribe([&](auto& error) { errors.push_back(error); }).Detach();
        EXPECT_THAT(FailureOf(downloader->Start()), HasSubstr(message));
        ASSERT_EQ(errors.size(), 1u);
        EXPECT_EQ(errors[0].FileName, SongFile());
        EXPECT_FALSE(Files::Exists(Paths::Join(Cache(), SongFile())));

        _server.Inject(SongPath(), fault, 3);
        Await(Downloader()->Start());
        EXPECT_EQ(LoadedSong(), _song);
        // Otherwise the next case would find the song in the cache and download nothing.
        Files::Delete(Cache());
    }
}

TEST_F(Package, TheFallbackServerStandsInAndADamagedCacheIsMended) {
    // The second is a network that wants a login, and says "200" to everything.
    _server.Inject("/portal/*", {.instead = ServerReply{"<html>Log in</html>"}});
    for (auto* main : {"/gone/", "/portal/"}) {
        // Only the main address changes; the fallback still points to /cdn/ and has to supply the
        // catalog, the manifest and the files.
        _remote->main = _server.Address(main);
        Await(Downloader()->Start());
        EXPECT_EQ(LoadedSong(), _song);
        Files::Delete(Cache());
    }
    Await(Downloader()->Start());
    // Keeps the length, so the file looks complete. The next Downloader call finds the wrong
    // checksum while updating the manifest, deletes the file and so lists it as missing.
    Files::Write(Paths::Join(Cache(), SongFile()), std::string(_song.size(), 'x'));
    Await(Downloader()->Start());
    EXPECT_EQ(LoadedSong(), _song);
}

TEST_F(Package, AFullDiskEndsTheDownloadWithoutRetries) {
    auto downloader = Downloader();
    auto full = FaultyDisk::Full(Cache(), 1000);
    EXPECT_THAT(FailureOf(downloader->Start()), HasSubstr("No space left"));
    // A second request for the song would mean that the full disk was treated like a network fault
    // and tried again.
    EXPECT_LE(_server.Count(SongPath()), 1);
    full.Dispose();
    Await(Downloader()->Start());
    EXPECT_EQ(LoadedSong(), _song);
}

TEST_F(Package, OnlySoManyFilesLoadAtOnceAndDestroyingStopsThem) {
    auto downloader = Downloader({}, 2);
    int begun = 0;
    downloader->FileBegun.Subscribe([&](auto&) { ++begun; }).Detach();
    // Injected after the setup, which would otherwise hang on its own requests.
    _server.Inject("/cdn/*", {.held = true});
    auto download = downloader->Start();
    auto version = _package->RequestVersion();
    // Two of the three files, as the limit allows, and the catalog for RequestVersion.
    ASSERT_TRUE(StepUntil([&] { return _server.HeldCount() == 3; }));
    Await(_package->Destroy());
    EXPECT_THAT(FailureOf(download), HasSubstr("was destroyed"));
    EXPECT_THAT(FailureOf(version), HasSubstr("was destroyed"));
    // The third file was still waiting for a place and must not begin after the package is
    // destroyed.
    EXPECT_EQ(begun, 2);
}

TEST_F(Package, CancellingADownloadStopsItsTransfers) {
    auto downloader = Downloader({}, 2);
    CancellationSource caller;
    _server.Inject("/cdn/*", {.held = true});
    auto download = downloader->Start(caller.Token());
    ASSERT_TRUE(StepUntil([&] { return _server.HeldCount() == 2; }));
    size_t asked = _server.Requests().size();
    caller.Cancel();
    // From here the server would answer normally, so an unchanged number of requests shows that
    // the third file was not started after the cancellation.
    _server.ClearFaults();
    _server.ReleaseHeld();
    StepSeconds(1);
    EXPECT_EQ(download.Status(), TaskStatus::Cancelled);
    EXPECT_EQ(downloader->CurrentCount(), 0);
    EXPECT_EQ(_server.Requests().size(), asked);
}

TEST_F(Package, RefusesManifestsThatAreDamagedOrLeadOutOfTheCache) {
    Downloader();
    auto good = _package->Version();
    // Serves the manifest under the name that fits its text, so it passes the check on arrival and
    // is refused for what it says.
    auto offer = [&](Manifest manifest) {
        auto text = WriteJson(manifest);
        _server.Serve("/cdn/" + Manifest::FileName(Manifest::VersionOf(text)), text);
        return FailureOf(_package->UpdateManifest(Manifest::VersionOf(text)));
    };
    for (auto* name : {"../up", "/root", "a/b", "", "."}) EXPECT_THAT(offer({"Game", {{name}}}), HasSubstr("outside"));
    EXPECT_THAT(offer({"Other"}), HasSubstr("belongs to the package 'Other'"));
    EXPECT_THAT(FailureOf(_package->UpdateManifest("../../0123456789")), HasSubstr("no package version"));
    // Now the name is right and the text is not, at both addresses, since they are the same here.
    _server.Inject("/cdn/*", {.damaged = true});
    EXPECT_THAT(FailureOf(_package->UpdateManifest(good)), HasSubstr("damaged"));
    // Every refusal above came before the contents were replaced.
    EXPECT_EQ(_package->Version(), good);
}

} // namespace
} // namespace Engine
