#pragma once
#include "engine/assets/packing/PackageWriter.h"

// Both read rigs, in the form that engine/motion/README.md describes.
namespace Engine {

// Each becomes a Rig with an atlas of its own.
void PackFigures(const std::vector<SourceFile>& files, PackageWriter& package);
// The one animation of each is filmed: NAME.svga, and its atlas NAME.svga_0.
void PackMovies(const std::vector<SourceFile>& files, PackageWriter& package);

} // namespace Engine
