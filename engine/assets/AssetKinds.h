#pragma once
#include "engine/assets/layouts/Scope.h"
#include "engine/assets/packing/PackageWriter.h"

namespace Engine {

// How one kind of asset is packed and loaded. It has `decode` or `build`; both raise an Error for bad input.
struct AssetKind {
    std::string_view name;
    // The class that it is loaded as.
    const std::type_info& type;

    // Gets all files below content/PACKAGE/FOLDER, and may add assets of any kind.
    std::string_view folder;
    void (*pack)(const std::vector<SourceFile>& files, PackageWriter& package) = nullptr;

    // From its file alone, on any thread.
    Held<Asset> (*decode)(std::string bytes, const AssetInfo& info) = nullptr;
    // With other assets, on the main thread.
    Held<Asset> (*build)(const Layouts::Source& source, const AssetInfo& info, Layouts::Scope& scope) = nullptr;
    // Whether packing tries `build`, with a scope that hands out empty assets, to find errors and what it uses.
    bool checked = false;
};

std::span<const AssetKind> AssetKinds();
// Null for a kind that this program does not know.
const AssetKind* FindAssetKind(std::string_view name);

} // namespace Engine
