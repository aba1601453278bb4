#pragma once
#include "engine/assets/packing/PackageWriter.h"

// All read rigs, in the form that engine/motion/README.md describes.
namespace Engine {

// Each becomes a Rig with an atlas of its own.
void PackFigures(const std::vector<SourceFile>& files, PackageWriter& package);
// The one animation of each is filmed: NAME.svga, and its atlas NAME.svga_0.
void PackMovies(const std::vector<SourceFile>& files, PackageWriter& package);
// Each skin dances one loop, which is filmed into a texture of 4 x 4 frames that has the skin's name.
void PackSheets(const std::vector<SourceFile>& files, PackageWriter& package);

} // namespace Engine
