/*
 * Builds packages in memory by writing straight into a package's contents. The constructor gets or
 * creates the package, the Add methods fill it, and each returns the object itself so that calls
 * can be chained.
 */
#include "engine/assets/testing/MemoryPackage.h"
#include "engine/assets/PackageContents.h"

namespace Engine::Testing {

MemoryPackage::MemoryPackage(const std::string& name) : _package(Assets::GetOrCreatePackage(name)) {
    // A second MemoryPackage of the same name skips this and adds to what the first one put in.
    if (!_package->Ready()) _package->Adopt({name}, "memory");
}

MemoryPackage& MemoryPackage::Add(const std::string& address, Held<Asset> asset, std::vector<std::string> tags) {
    asset->SetName(address);
    _package->Contents()->Add({.address = address, .tags = std::move(tags)}, std::move(asset));
    return *this;
}

MemoryPackage& MemoryPackage::AddText(const std::string& address, std::string text) {
    _package->Contents()->Add({.address = address, .kind = "file"}, std::move(text));
    return *this;
}

MemoryPackage& MemoryPackage::AddLayout(const std::string& address, std::string layout) {
    _package->Contents()->Add({.address = address, .kind = "layout", .source = address + ".xml"}, std::move(layout));
    return *this;
}

MemoryPackage& MemoryPackage::MakeDefault() {
    Assets::SetDefaultPackage(_package);
    return *this;
}

} // namespace Engine::Testing
