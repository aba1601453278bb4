#pragma once
#include "engine/assets/packing/PackageWriter.h"

namespace Engine {

// Scores are synthesised; recordings are taken as they are.
void PackSounds(const std::vector<SourceFile>& files, PackageWriter& package);

bool IsScore(const SourceFile& file);
// The name of each sound of a score, with that of its WAV file. Raises a SourceError.
std::vector<std::pair<std::string, std::string>> MakeSounds(const SourceFile& file, PackageWriter& package);

} // namespace Engine
