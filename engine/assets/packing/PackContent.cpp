/*
 * Packs each source folder into a package, under a lock on the output folder. A first pass gathers
 * the assets of every package, makes the files that are due and wraps the results as
 * PackageContents. A second builds the checked kinds against those contents, which records what
 * they use, and then publishes the package. The passes are apart because a layout may name assets
 * of a shared package that comes later in the list of folders. Errors are collected by each
 * PackageWriter and joined in one report.
 */
#include "engine/assets/packing/PackContent.h"
#include "engine/assets/AssetKinds.h"
#include "engine/assets/Assets.h"
#include "engine/assets/PackageContents.h"
#include "engine/core/Format.h"
#include "engine/io/Files.h"
#include "engine/io/Paths.h"
#include <algorithm>
#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

namespace Engine {

namespace {

// Lies beside the package folders and serves them all, whereas TagsFile lies inside each one.
constexpr const char* ColorsFile = "colors.json";
constexpr const char* TagsFile = "tags.json";

using Colors = std::map<std::string, std::string>;
using AllContents = std::map<std::string, std::shared_ptr<PackageContents>>;

// Waits until no other program or thread holds the folder.
Subscription LockFolder(const std::string& folder) {
    Files::CreateFolder(folder);
    // Each call opens the folder anew, since a flock belongs to the open file: two threads with
    // handles of their own shut each other out too. O_CLOEXEC keeps a program started meanwhile
    // from holding the lock on.
    int handle = open(folder.c_str(), O_RDONLY | O_CLOEXEC);
    if (handle < 0) throw FileError("open", folder, errno);
    while (flock(handle, LOCK_EX) != 0 && errno == EINTR) {
    }
    return Subscription([handle] { close(handle); });
}

Colors ReadColors(const std::string& sourceRoot) {
    // A missing file counts as no colours.
    auto colors = ReadJson<Colors>(Files::TryRead(Paths::Join(sourceRoot, ColorsFile)).value_or("{}"));
    for (auto& [name, value] : colors)
        if (!Color::Parse(value)) throw Error(Format("'{}' of '{}' is no colour", value, name));
    return colors;
}

void ApplyTags(const std::string& text, Manifest& manifest) {
    for (auto& [tag, addresses] : ReadJson<OrderedMap<std::string, std::vector<std::string>>>(text)) {
        for (auto& address : addresses) {
            auto info = std::ranges::find(manifest.assets, address, &AssetInfo::address);
            if (info == manifest.assets.end()) throw Error(Format("there is no asset '{}'", address));
            info->tags.push_back(tag);
        }
    }
}

void Gather(const std::string& folder, PackageWriter& package) {
    auto& name = package.Package();
    for (auto& path : Files::ListFolders(folder))
        if (!std::ranges::count(AssetKinds(), Paths::Name(path), &AssetKind::folder))
            package.Report(Format("{}/{}: no kind of asset lives in a folder of this name", name, Paths::Name(path)));
    for (auto& kind : AssetKinds())
        if (kind.pack) kind.pack(package.Sources(name, kind.folder), package);
    // Comes after all the kinds, since ApplyTags finds only assets that are already in the
    // manifest.
    if (auto tags = Files::TryRead(Paths::Join(folder, TagsFile)))
        package.Try(Paths::Join(name, TagsFile), [&] { ApplyTags(*tags, package.GetManifest()); });
}

void Check(PackageWriter& package, const AllContents& all) {
    auto& own = *all.at(package.Package());
    // Game sees itself, Common and Builtin; Common does not see Game, and Builtin sees only
    // itself.
    std::vector<PackageContents*> visible{&own};
    if (own.Name() != Assets::BuiltinPackage)
        for (auto& shared : {Assets::CommonPackage, Assets::BuiltinPackage})
            if (all.contains(shared)) visible.push_back(all.at(shared).get());

    for (auto& info : package.GetManifest().assets) {
        auto& kind = *FindAssetKind(info.kind);
        if (!kind.checked) continue;
        Layouts::Scope scope(visible, Layouts::Scope::Purpose::Check);
        package.Try(info.source, [&] { kind.build({info.source, own.Read(info)}, info, scope); });
        for (auto& error : scope.Errors()) package.Report(error);
        // Must happen before Publish, so that the manifest goes out with what the layout was found
        // to use.
        info.uses.assign(scope.Uses().begin(), scope.Uses().end());
    }
}

} // namespace

PackReport PackContent(const PackOptions& options) {
    if (!Files::FolderExists(options.sourceFolder)) return {{Format("{}: no such folder", options.sourceFolder)}};
    // Held until the function returns, so that a program that waits finds all the packages
    // finished.
    auto lock = LockFolder(options.outputFolder);
    PackReport report;
    std::vector<PackageWriter> packages;
    AllContents contents;
    auto folders = Files::ListFolders(options.sourceFolder);
    for (auto& folder : folders) {
        // The reference holds only within this round: the next emplace_back may move the elements.
        auto& package = packages.emplace_back(Paths::Name(folder), options.sourceFolder, options.outputFolder);
        package.Try(ColorsFile, [&] { package.GetManifest().colors = ReadColors(options.sourceFolder); });
        Gather(folder, package);
        report.filesMade += package.MakeFiles([&](int made, int due) {
            if (options.onProgress)
                options.onProgress({package.Package(), int(packages.size()), int(folders.size()), made, due});
        });
        contents[package.Package()] = std::make_shared<PackageContents>(package.GetManifest(), package.Folder());
    }
    for (auto& package : packages) {
        if (options.checkLayouts) Check(package, contents);
        package.Try(package.Package(), [&] { package.Publish(); });
        report.assets += int(package.GetManifest().assets.size());
        // An error in a shared part is met by every layout that uses it.
        for (auto& error : package.Errors())
            if (!std::ranges::count(report.errors, error)) report.errors.push_back(error);
    }
    return report;
}

} // namespace Engine
