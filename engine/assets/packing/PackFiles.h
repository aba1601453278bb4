#pragma once
#include "engine/assets/packing/PackageWriter.h"

namespace Engine {

// Each file becomes one asset of its folder's kind.
void PackAsIs(const std::vector<SourceFile>& files, PackageWriter& package);
// Files as they are. A JSON file must be well-formed.
void PackTables(const std::vector<SourceFile>& files, PackageWriter& package);
// Files as they are. Each must be a font.
void PackTypefaces(const std::vector<SourceFile>& files, PackageWriter& package);
// Files as they are, with the extension as part of the address.
void PackRawFiles(const std::vector<SourceFile>& files, PackageWriter& package);
// No assets: the files keep their paths in the package's folder. A score becomes a WAV file for each of its sounds.
void PackLooseFiles(const std::vector<SourceFile>& files, PackageWriter& package);

} // namespace Engine
