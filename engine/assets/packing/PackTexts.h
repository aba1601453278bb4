#pragma once
#include "engine/assets/packing/PackageWriter.h"

namespace Engine {

// The files of each subfolder, {"KEY": {"en": "Start", …}, …}, become one table with that subfolder's name:
// [{"Key": "KEY", "langs": [["en", "Start"], …]}, …]. A key may stand in only one of them.
void PackTexts(const std::vector<SourceFile>& files, PackageWriter& package);

} // namespace Engine
