#pragma once
#include "engine/assets/packing/PackageWriter.h"

namespace Engine {

// Each file makes a layout for every combination of the words that it lists; content/README.md has its form.
void PackVariants(const std::vector<SourceFile>& files, PackageWriter& package);

} // namespace Engine
