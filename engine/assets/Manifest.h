#pragma once
#include "engine/core/Json.h"
#include <map>

namespace Engine {

struct PackedFile {
    std::string name;
    int64_t size = 0;
    // SHA-256, in hexadecimal.
    std::string checksum;
    FIELDS(name, size, checksum)

    static std::string ChecksumOf(std::string_view bytes);
    // Raises an Error unless these are its bytes.
    void Verify(std::string_view bytes) const;
};

struct AssetInfo {
    // Assets of different kinds may share an address, as an atlas and a layout do.
    std::string address;
    // The name of a row in AssetKinds.
    std::string kind;
    // Empty for an asset that is only a piece of another.
    std::string file;
    // Where it was made from, for messages: "Common/layouts/ToastView.xml".
    std::string source;
    std::vector<std::string> tags;
    // The addresses in the same package that it cannot do without.
    std::vector<std::string> uses;
    // Whatever else its kind needs to load it.
    Json details;
    FIELDS(address, kind, file, source, tags, uses, details)
};

// All that one version of a package holds.
struct Manifest {
    std::string package;
    std::vector<PackedFile> files;
    std::vector<AssetInfo> assets;
    // The colours that layouts know by name.
    std::map<std::string, std::string> colors;
    FIELDS(package, files, assets, colors)

    // A version is the beginning of its manifest's checksum, so it changes whenever anything in the package does.
    static std::string VersionOf(std::string_view text);
    // Raises an Error for a text that is no version.
    static std::string FileName(std::string_view version);
    // Raises an Error when the text is not that version's, or names a file outside the package's folder.
    static Manifest Read(std::string_view text, std::string_view version);
};

// Stands in each package's folder and names the present version. The host app reads it too.
struct PackageCatalog {
    static constexpr const char* FileName = "BuildinCatalog.json";

    std::string PackageName;
    std::string PackageVersion;
    FIELDS(PackageName, PackageVersion)
};

} // namespace Engine
