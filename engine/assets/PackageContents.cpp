/*
 * Indexes a manifest's assets by address and turns them into objects on demand. Load looks among
 * the finished assets first, then decodes the file's bytes or builds a layout, depending on the
 * asset's kind. DecodeAhead starts the slow decoding on workers, and Load joins such work instead
 * of repeating it. The maps are keyed by the address of an AssetInfo, so callers must pass the
 * infos that Find, Infos or WithAllUsed gave them, not copies.
 */
#include "engine/assets/PackageContents.h"
#include "engine/assets/AssetKinds.h"
#include "engine/assets/Assets.h"
#include "engine/core/EngineLog.h"
#include "engine/core/Format.h"
#include "engine/io/Files.h"
#include "engine/io/Paths.h"
#include "engine/tasks/Background.h"
#include <algorithm>
#include <set>

namespace Engine {

// Smaller files take less time than a trip to another thread.
static constexpr int64_t LeastBytesToDecodeAhead = 16 * 1024;

// Checks size and checksum at each read, so a file that changed on disk since the last one raises
// an Error.
static std::string ReadVerified(const std::string& folder, const PackedFile& file) {
    auto bytes = Files::Read(Paths::Inside(folder, file.name));
    file.Verify(bytes);
    return bytes;
}

PackageContents::PackageContents(Manifest manifest, std::string folder)
    : _name(std::move(manifest.package)), _folder(std::move(folder)), _colors(std::move(manifest.colors)) {
    // When two entries share a name, the later one counts.
    for (auto& file : manifest.files) _files[file.name] = file;
    for (auto& info : manifest.assets) Index(std::move(info));
}

const AssetInfo& PackageContents::Index(AssetInfo info) {
    // A deque does not move its elements when it grows at the end. The pointers in the maps and
    // the string_view keys, which look into kept.address, rely on that.
    auto& kept = _infos.emplace_back(std::move(info));
    _byAddress[kept.address].push_back(&kept);
    return kept;
}

void PackageContents::Add(AssetInfo info, Held<Asset> asset) { _givenAssets[&Index(std::move(info))] = asset; }
void PackageContents::Add(AssetInfo info, std::string bytes) { _givenBytes[&Index(std::move(info))] = bytes; }

const AssetInfo* PackageContents::Find(std::string_view address, const std::type_info& type) const {
    auto found = _byAddress.find(address);
    if (found == _byAddress.end()) return nullptr;
    // Assets at one address are tried in the order in which they were indexed. A given asset is
    // judged by its actual class first, then like the others by the class of its kind.
    for (auto* info : found->second) {
        auto given = _givenAssets.find(info);
        if (given != _givenAssets.end() && DerivesFrom(typeid(*given->second), type)) return info;
        if (auto* kind = FindAssetKind(info->kind); kind && DerivesFrom(kind->type, type)) return info;
    }
    return nullptr;
}

std::vector<const AssetInfo*> PackageContents::WithAllUsed(std::vector<const AssetInfo*> infos) const {
    // Each asset enters the list once, so a circle ends: if A uses B and B uses A, the result is
    // A, B. An address that this package lacks is passed over, and all kinds at a used address are
    // taken, since the address does not tell which is meant.
    std::set<const AssetInfo*> seen(infos.begin(), infos.end());
    // Goes by index because the list grows during the loop, which may move its storage.
    for (size_t next = 0; next < infos.size(); ++next)
        for (auto& address : infos[next]->uses)
            if (auto used = _byAddress.find(address); used != _byAddress.end())
                for (auto* info : used->second)
                    if (seen.insert(info).second) infos.push_back(info);
    return infos;
}

const PackedFile& PackageContents::FileOf(const AssetInfo& info) const {
    auto file = _files.find(info.file);
    if (file == _files.end()) throw Error(Format("the manifest has no file for '{}'", info.address));
    return file->second;
}

std::string PackageContents::Read(const AssetInfo& info) const {
    if (auto given = _givenBytes.find(&info); given != _givenBytes.end()) return given->second;
    return info.file.empty() ? "" : ReadVerified(_folder, FileOf(info));
}

// An asset that was not given needs a known kind. A failure is thrown before anything is stored,
// so the next call tries again.
Held<Asset> PackageContents::Load(const AssetInfo& info) {
    for (auto* assets : {&_loaded, &_givenAssets})
        if (auto found = assets->find(&info); found != assets->end()) return found->second;

    auto asset = FindAssetKind(info.kind)->decode ? Decode(info) : Build(info);
    asset->SetName(info.address);
    return _loaded[&info] = asset;
}

Held<Asset> PackageContents::Decode(const AssetInfo& info) {
    auto begun = _decoding.find(&info);
    // Getting the result runs the decoding right here if no worker has begun it, else waits for
    // the worker. An error of the decoding is raised here too.
    return begun != _decoding.end() ? begun->second.result.get() : FindAssetKind(info.kind)->decode(Read(info), info);
}

Held<Asset> PackageContents::Build(const AssetInfo& info) {
    // Holds the builds that are under way, innermost last. An asset that is met again among them
    // would go on building itself without end.
    if (std::ranges::count(_building, &info)) throw Error(Format("'{}' needs itself", info.address));
    _building.push_back(&info);
    Subscription built([this] { _building.pop_back(); });

    std::vector<PackageContents*> packages{this};
    // The built-in package builds from its own assets alone; others may also draw on the shared
    // packages that are ready.
    if (_name != Assets::BuiltinPackage)
        for (auto& shared : {Assets::FindPackage(Assets::CommonPackage), Assets::Builtin()})
            if (shared && shared->Ready()) packages.push_back(shared->Contents().get());

    Layouts::Scope scope(packages, Layouts::Scope::Purpose::Build);
    auto asset = FindAssetKind(info.kind)->build({info.source, Read(info)}, info, scope);
    // Without a result the first error becomes the exception. With one, the errors are logged and
    // the asset is used as far as it got.
    if (!asset) throw Error(scope.Errors().empty() ? "it is empty" : scope.Errors().front());
    for (auto& error : scope.Errors()) EngineLog::Error(error);
    return asset;
}

std::vector<AnyTask> PackageContents::DecodeAhead(const AssetInfo& wanted) {
    std::vector<AnyTask> tasks;
    if (_loaded.contains(&wanted)) return tasks;
    for (auto* info : WithAllUsed({&wanted})) {
        auto* kind = FindAssetKind(info->kind);
        if (!kind || !kind->decode || _loaded.contains(info) || !_files.contains(info->file)) continue;
        // A file of 16384 bytes is decoded ahead, one of 16383 is left to Load.
        if (FileOf(*info).size < LeastBytesToDecodeAhead) continue;
        if (!_decoding.contains(info)) BeginDecoding(*info);
        tasks.push_back(_decoding.at(info).task);
    }
    return tasks;
}

void PackageContents::BeginDecoding(const AssetInfo& info) {
    // Copies all that it needs, so the worker touches none of this object's maps.
    auto decode = [folder = _folder, file = FileOf(info), info] {
        return FindAssetKind(info.kind)->decode(ReadVerified(folder, file), info);
    };
    auto& decoding = _decoding[&info];
    // Deferred, so nothing runs yet: the first get() does the work, be it the worker's or
    // Decode's. The entry must be there before KeepDecoded, which erases it when the work is done.
    decoding.result = std::async(std::launch::deferred, decode).share();
    decoding.task = KeepDecoded(&info, decoding.result);
}

Task<Held<Asset>> PackageContents::KeepDecoded(const AssetInfo* info, std::shared_future<Held<Asset>> result) {
    auto decoded = co_await Attempt(RunInBackground([result] { return result.get(); }));
    // After UnloadAll only whoever is waiting for it wants it.
    bool isKept = _decoding.erase(info);
    // The failure is not stored. A later Load reads the file anew and raises the error itself.
    if (!decoded.Value) co_return nullptr;
    (*decoded.Value)->SetName(info->address);
    // Load may have stored the asset in the meantime; emplace then leaves that entry as it is.
    co_return isKept ? _loaded.emplace(info, *decoded.Value).first->second : *decoded.Value;
}

int PackageContents::UnloadUnused(int most) {
    int unloaded = 0;
    for (auto entry = _loaded.begin(); entry != _loaded.end() && unloaded < most;) {
        // One count is the map's own. An asset that is held only by another one that goes later in
        // this pass stays until the next call.
        bool isUsed = entry->second.use_count() > 1;
        entry = isUsed ? std::next(entry) : _loaded.erase(entry);
        unloaded += !isUsed;
    }
    return unloaded;
}

// Given assets and bytes stay, since no file could bring them back.
void PackageContents::UnloadAll() {
    _loaded.clear();
    _decoding.clear();
}

} // namespace Engine
