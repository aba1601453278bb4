/*
 * Brings a package from a name to a set of loadable assets, and answers questions and loads from
 * it. The path is the same in every mode: choose a folder, read the version from the catalog, read
 * that version's manifest, and let Adopt put new PackageContents in place. With a server, the two
 * texts come over the network and the folder is a cache that a downloader fills; without one, all
 * is read from the folder. Tasks take a token from _life before they wait and check it afterwards,
 * which is how they notice that Destroy was called in between.
 */
#include "engine/assets/AssetPackage.h"
#include "engine/assets/PackageContents.h"
#include "engine/core/Format.h"
#include "engine/io/Application.h"
#include "engine/io/Encoding.h"
#include "engine/io/Files.h"
#include "engine/io/Hash.h"
#include "engine/io/Paths.h"
#include "engine/io/SystemClock.h"
#include "engine/io/Web.h"
#include "engine/tasks/Background.h"
#include "engine/tasks/Wait.h"
#include <algorithm>
#include <set>

namespace Engine {

namespace {

// Host mode and DeleteCache both come here, so they mean the same folder: "Game" lies in
// packages/Game below the cache folder.
std::string CacheFolderOf(const std::string& package) {
    return Paths::Inside(Paths::Join(Application::CacheFolder(), "packages"), package);
}

// Only offline mode reads the folder named in the setup; simulated and web mode look for the
// package's name below the packaged folder. A cache may still be empty, so host mode does not look
// for a catalog, while the local modes fail here rather than at the first read.
std::string FolderFor(const std::string& package, const PackageSetup& setup) {
    if (setup.mode == PlayMode::Host) {
        if (!setup.remote) throw Error("Host mode needs the addresses of a server");
        return CacheFolderOf(package);
    }
    if (setup.mode == PlayMode::Custom) throw Error("A package cannot be initialised in custom mode");
    auto folder =
        setup.mode == PlayMode::Offline ? setup.folder : Paths::Inside(Application::PackagedFolder(), package);
    if (!Files::Exists(Paths::Join(folder, PackageCatalog::FileName)))
        throw Error(Format("There is no package in {}", folder));
    return folder;
}

std::string VersionIn(std::string_view catalog) {
    auto version = ReadJson<PackageCatalog>(catalog).PackageVersion;
    if (version.empty()) throw Error("The catalog names no version");
    return version;
}

// Raises an Error unless it is what a server keeps under that name. A network that wants a login says "200" to
// everything.
void RequireGenuine(std::string_view fileName, std::string_view text) {
    // A manifest's name is derived from its own text. Deriving it again from what arrived and
    // comparing it with the name asked for reveals a changed or foreign text.
    if (fileName == PackageCatalog::FileName)
        VersionIn(text);
    else if (fileName != Manifest::FileName(Manifest::VersionOf(text)))
        throw Error("The manifest is damaged");
}

// Afterwards a file that is there is a good one.
void DeleteDamaged(const std::string& folder, const std::vector<PackedFile>& files) {
    auto isDamaged = [](const std::string& path, const PackedFile& file) {
        try {
            return Files::Exists(path) && ToHex(Hash::Sha256OfFile(path)) != file.checksum;
        } catch (const FileError&) {
            // It cannot be read now, and may be good.
            return false;
        }
    };
    // CreateDownloader only looks whether a file exists, so a bad one must be gone by then to be
    // fetched again.
    for (auto& file : files)
        if (auto path = Paths::Inside(folder, file.name); isDamaged(path, file)) Files::Delete(path);
}

// False for an empty list of tags, which is why CreateDownloader tests for that case itself.
bool HasAnyTag(const AssetInfo& info, const std::vector<std::string>& tags) {
    return std::ranges::find_first_of(info.tags, tags) != info.tags.end();
}

} // namespace

AssetPackage::AssetPackage(std::string name) : _name(std::move(name)) {}
AssetPackage::~AssetPackage() = default;

Task<> AssetPackage::Initialize(PackageSetup setup) {
    // A package that failed or was destroyed may try again. The status changes before the wait, so
    // a second call during it is refused.
    if (_status == PackageStatus::Processing || _status == PackageStatus::Succeeded)
        throw Error(Format("The package '{}' is initialised already", _name));
    _status = PackageStatus::Processing;
    auto life = _life.Token();
    co_await Wait::NextFrame();
    RequireAlive(life);

    // Set ahead of the steps that can throw, so that an error leaves Failed behind. It comes after
    // the check above, or a destroyed package would lose its status None.
    _status = PackageStatus::Failed;
    _folder = FolderFor(_name, setup);
    // From here on, a null _remote is what marks a package whose files are all local.
    _remote = setup.mode == PlayMode::Host ? setup.remote : nullptr;
    _status = PackageStatus::Succeeded;
}

Task<std::string> AssetPackage::RequestVersion(double timeoutSeconds) {
    RequireInitialized();
    auto stamp = Format("?{}", SystemClock::UnixMilliseconds());
    co_return VersionIn(co_await FetchText(PackageCatalog::FileName, stamp, timeoutSeconds));
}

Task<> AssetPackage::UpdateManifest(std::string version, double timeoutSeconds) {
    RequireInitialized();
    auto life = _life.Token();
    // No time stamp is needed here, since another manifest has another name.
    auto manifest = Manifest::Read(co_await FetchText(Manifest::FileName(version), "", timeoutSeconds), version);
    if (_remote) {
        // The work gets copies of the folder and the file list, so the other thread touches
        // nothing of the package, and the manifest can still be moved below.
        co_await RunInBackground([folder = _folder, files = manifest.files] { DeleteDamaged(folder, files); });
        RequireAlive(life);
    }
    Adopt(std::move(manifest), std::move(version));
}

Task<std::string> AssetPackage::FetchText(std::string fileName, std::string query, double timeoutSeconds) {
    auto life = _life.Token();
    if (!_remote) {
        co_await Wait::NextFrame();
        RequireAlive(life);
        co_return Files::Read(Paths::Join(_folder, fileName));
    }
    std::vector urls{_remote->GetRemoteMainURL(fileName), _remote->GetRemoteFallbackURL(fileName)};
    // Two equal addresses are asked only once.
    if (urls[0] == urls[1]) urls.pop_back();
    std::string failure;
    for (auto& url : urls) {
        auto sent = co_await Quiet(Web::Send({.url = url + query, .timeoutSeconds = timeoutSeconds}, life));
        // This check comes first, so that a destroyed package reports its destruction and other
        // cancellations end as cancelled.
        RequireAlive(life);
        if (sent.Cancelled) throw CancelledError();
        try {
            if (!sent.Value.Ok()) throw Error(sent.Value.error);
            // Checked inside the try block, so that a login page with status 200 counts as a
            // failure and the fallback address gets its turn.
            RequireGenuine(fileName, sent.Value.body);
            co_return sent.Value.body;
        } catch (const Error& error) {
            failure = Format("Cannot fetch {}: {}", url, error.what());
        }
    }
    // Names only the last address tried, as each failure replaces the one before.
    throw Error(failure);
}

// Needs no Initialize before it, because Adopt sets the status as well.
void AssetPackage::Open(const std::string& folder) {
    auto version = VersionIn(Files::Read(Paths::Join(folder, PackageCatalog::FileName)));
    auto manifest = Manifest::Read(Files::Read(Paths::Join(folder, Manifest::FileName(version))), version);
    _folder = folder;
    _remote = nullptr;
    Adopt(std::move(manifest), std::move(version));
}

void AssetPackage::Adopt(Manifest manifest, std::string version) {
    // Comes before any change, so that a foreign manifest leaves the present contents and version
    // in place.
    if (manifest.package != _name)
        throw Error(Format("The manifest belongs to the package '{}', not to '{}'", manifest.package, _name));
    _contents = std::make_shared<PackageContents>(std::move(manifest), _folder);
    _version = std::move(version);
    _status = PackageStatus::Succeeded;
}

Held<PackageDownloader> AssetPackage::CreateDownloader(const std::vector<std::string>& tags, DownloadLimits limits) {
    if (!_contents) throw Error(Format("The package '{}' has no manifest", _name));
    std::vector<const AssetInfo*> wanted;
    for (auto& info : _contents->Infos())
        if (tags.empty() || HasAnyTag(info, tags)) wanted.push_back(&info);
    std::set<std::string> needed;
    // Follows the wanted assets to all they use, and counts a file once even if several assets
    // name it.
    for (auto* info : _contents->WithAllUsed(wanted)) needed.insert(info->file);

    std::vector<PackedFile> missing;
    // Without a server nothing counts as missing, and the downloader is empty rather than null.
    for (auto& [name, file] : _contents->Files())
        if (_remote && needed.contains(name) && !Files::Exists(Paths::Join(_folder, name))) missing.push_back(file);
    return std::make_shared<PackageDownloader>(_name, std::move(missing), _folder, _remote, limits, _life.Token());
}

Task<> AssetPackage::ClearUnusedCache() {
    auto life = _life.Token();
    co_await Wait::NextFrame();
    RequireAlive(life);
    if (!_contents) throw Error(Format("The package '{}' has no manifest", _name));
    // A local folder is the package itself and not a cache, so nothing in it may be deleted.
    if (!_remote) co_return;
    for (auto& path : Files::List(_folder)) {
        // A partial file is named after its target plus one extension. Its stem is therefore
        // looked up, and a begun download of a file still in use is kept to be continued.
        bool isPartial = Paths::Extension(path) == PackageDownloader::PartialExtension;
        if (!_contents->Files().contains(isPartial ? Paths::Stem(path) : Paths::Name(path))) Files::Delete(path);
    }
}

void AssetPackage::DeleteCache(const std::string& name) { Files::Delete(CacheFolderOf(name)); }

Task<> AssetPackage::Destroy() {
    _status = PackageStatus::None;
    _contents = nullptr;
    _remote = nullptr;
    _version.clear();
    // Cancels the tokens handed out so far, which fails the waiting tasks, and gives a later
    // Initialize a fresh one.
    _life.Renew();
    co_await Wait::NextFrame();
}

void AssetPackage::RequireInitialized() const {
    if (_status != PackageStatus::Succeeded) throw Error(Format("The package '{}' is not initialised", _name));
}

void AssetPackage::RequireAlive(const CancellationToken& life) const {
    if (life.IsCancelled()) throw Error(Format("The package '{}' was destroyed", _name));
}

bool AssetPackage::Contains(std::string_view address, const std::type_info& type) const {
    return _contents && _contents->Find(address, type);
}

bool AssetPackage::IsAtHand(std::string_view address, const std::type_info& type) const {
    auto* info = _contents ? _contents->Find(address, type) : nullptr;
    return info && (!_remote || Files::Exists(Paths::Join(_folder, info->file)));
}

std::vector<AssetInfo> AssetPackage::AssetsTagged(std::string_view tag) const {
    std::vector<AssetInfo> tagged;
    if (!_contents) return tagged;
    for (auto& info : _contents->Infos())
        if (std::ranges::count(info.tags, tag)) tagged.push_back(info);
    return tagged;
}

AssetHandle AssetPackage::Load(std::string address, const std::type_info& type) {
    AssetHandle handle(Weak(), std::move(address), type);
    handle.CompleteNow();
    return handle;
}

AssetHandle AssetPackage::LoadAsync(std::string address, const std::type_info& type) {
    // Looked up before the address is moved into the handle. An unknown address gives no decoding
    // tasks, and the handle is still completed, with a failure.
    auto* info = _contents ? _contents->Find(address, type) : nullptr;
    AssetHandle handle(Weak(), std::move(address), type);
    Forget(AssetHandle::CompleteAfter(handle._state, info ? _contents->DecodeAhead(*info) : std::vector<AnyTask>()));
    return handle;
}

// Looks at _contents again after each wait, since Destroy may have cleared it. The loop ends when
// a round lets go of nothing; a perFrame of 0 or less counts as 1.
Task<> AssetPackage::UnloadUnused(int perFrame) {
    while (_contents && _contents->UnloadUnused(std::max(perFrame, 1))) co_await Wait::NextFrame();
}

void AssetPackage::UnloadAll() {
    if (_contents) _contents->UnloadAll();
}

} // namespace Engine
