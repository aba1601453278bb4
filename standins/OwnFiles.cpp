/*
 * Finds files of packed packages by way of their manifests. PackedAssets reads the package's
 * catalog for its version, then gives the asset list of that version's manifest, parsed once and
 * shared by all callers. The readers look up an address or an ending in that list and read the
 * file from the package's folder.
 */
#include "standins/OwnFiles.h"
#include "engine/assets/Manifest.h"
#include "engine/core/Format.h"
#include "engine/io/Files.h"
#include "engine/io/Paths.h"
#include <algorithm>
#include <mutex>

namespace StandIns {
namespace {

// A manifest is long, and asked for with every file. One of the same name never changes.
const std::vector<AssetInfo>& PackedAssets(const std::string& folder) {
    static std::mutex mutex;
    // Never destroyed, so a thread that still reads while the program ends finds it whole.
    static auto& known = *new std::map<std::string, std::vector<AssetInfo>>;
    // Read anew at each call, so a package with another version leads to another path and thus to
    // its own manifest.
    auto version = ReadJson<PackageCatalog>(Files::Read(Paths::Join(folder, PackageCatalog::FileName))).PackageVersion;
    auto path = Paths::Join(folder, Manifest::FileName(version));
    std::lock_guard lock(mutex);
    // The right side runs first, so a read that throws leaves no empty list behind under this
    // path.
    if (!known.contains(path)) known[path] = Manifest::Read(Files::Read(path), version).assets;
    // The reference outlives the lock: a map does not move its entries when others are added, and
    // none is changed or removed here.
    return known.at(path);
}

} // namespace

std::string ReadPackedFile(const std::string& contentFolder, const std::string& package, const std::string& address) {
    auto folder = Paths::Join(contentFolder, package);
    auto& assets = PackedAssets(folder);
    auto found =
        std::ranges::find_if(assets, [&](auto& info) { return info.address == address && !info.file.empty(); });
    if (found == assets.end()) throw Error(Format("The package {} has no file '{}'", package, address));
    return Files::Read(Paths::Join(folder, found->file));
}

std::string ReadOwnFile(const std::string& contentFolder, const std::string& address) {
    return ReadPackedFile(contentFolder, "StandIns", address);
}

std::map<std::string, std::string> ReadOwnFiles(const std::string& contentFolder, std::string_view extension) {
    auto folder = Paths::Join(contentFolder, "StandIns");
    std::map<std::string, std::string> files;
    for (auto& info : PackedAssets(folder))
        if (info.address.ends_with(extension)) files[info.source] = Files::Read(Paths::Join(folder, info.file));
    return files;
}

} // namespace StandIns
