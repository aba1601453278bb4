/*
 * Packs files whose bytes stay as they are. The functions for tables and typefaces first parse a
 * file to test it, throw the result away and pass the file on to PackAsIs. Each file has its own
 * Try, so an error costs only that file.
 */
#include "engine/assets/packing/PackFiles.h"
#include "engine/assets/packing/PackSounds.h"
#include "engine/io/Paths.h"
#include "engine/ui/text/Font.h"

namespace Engine {

void PackAsIs(const std::vector<SourceFile>& files, PackageWriter& package) {
    for (auto& file : files)
        package.Try(file.name, [&] { package.Add({file.address, file.kind, package.Store(file), file.name}); });
}

void PackTables(const std::vector<SourceFile>& files, PackageWriter& package) {
    for (auto& file : files) {
        package.Try(file.name, [&] {
            // Only for the error that it raises, which comes before the file is stored or added.
            if (file.path.ends_with(".json")) Json::Parse(file.Read());
            PackAsIs({file}, package);
        });
    }
}

void PackTypefaces(const std::vector<SourceFile>& files, PackageWriter& package) {
    for (auto& file : files) {
        package.Try(file.name, [&] {
            Font::FromBytes(file.Read());
            PackAsIs({file}, package);
        });
    }
}

void PackRawFiles(const std::vector<SourceFile>& files, PackageWriter& package) {
    auto named = files;
    // Without the extension, "a.txt" and "a.bin" would both ask for the address "a", and Add would
    // refuse the second.
    for (auto& file : named) file.address += Paths::Extension(file.path);
    PackAsIs(named, package);
}

void PackLooseFiles(const std::vector<SourceFile>& files, PackageWriter& package) {
    for (auto& file : files) {
        package.Try(file.name, [&] {
            if (!IsScore(file)) return package.AddLoose(file.subpath, package.Store(file));
            // The sounds land beside their score: "sub/drums.score" with a sound "kick" gives
            // "sub/kick.wav".
            for (auto& [name, made] : MakeSounds(file, package))
                package.AddLoose(Paths::Join(Paths::Folder(file.subpath), name + ".wav"), made);
        });
    }
}

} // namespace Engine
