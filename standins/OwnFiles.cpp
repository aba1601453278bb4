#include "standins/OwnFiles.h"
#include "engine/assets/Manifest.h"
#include "engine/core/Format.h"
#include "engine/io/Files.h"
#include "engine/io/Paths.h"
#include <algorithm>

namespace StandIns {
namespace {

std::vector<AssetInfo> PackedAssets(const std::string& folder) {
    auto version = ReadJson<PackageCatalog>(Files::Read(Paths::Join(folder, PackageCatalog::FileName))).PackageVersion;
    return Manifest::Read(Files::Read(Paths::Join(folder, Manifest::FileName(version))), version).assets;
}

} // namespace

std::string ReadPackedFile(const std::string& contentFolder, const std::string& package, const std::string& address) {
    auto folder = Paths::Join(contentFolder, package);
    auto assets = PackedAssets(folder);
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
