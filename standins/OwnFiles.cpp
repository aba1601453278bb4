#include "standins/OwnFiles.h"
#include "engine/assets/Manifest.h"
#include "engine/core/Format.h"
#include "engine/io/Files.h"
#include "engine/io/Paths.h"
#include <algorithm>

namespace StandIns {

std::string ReadPackedFile(const std::string& contentFolder, const std::string& package, const std::string& address) {
    auto read = [&](const std::string& name) { return Files::Read(Paths::Join(contentFolder, package + "/" + name)); };
    auto version = ReadJson<PackageCatalog>(read(PackageCatalog::FileName)).PackageVersion;
    auto assets = Manifest::Read(read(Manifest::FileName(version)), version).assets;
    auto found =
        std::ranges::find_if(assets, [&](auto& info) { return info.address == address && !info.file.empty(); });
    if (found == assets.end()) throw Error(Format("The package {} has no file '{}'", package, address));
    return read(found->file);
}

std::string ReadOwnFile(const std::string& contentFolder, const std::string& address) {
    return ReadPackedFile(contentFolder, "StandIns", address);
}

} // namespace StandIns
