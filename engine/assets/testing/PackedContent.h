#pragma once
#include "engine/assets/Assets.h"

// The project's real content, for tests. Link engine_assets_testing.
namespace Engine::Testing {

// Packs content/ into the build folder, once in a program and only what has changed, and answers that folder.
// Layouts are not checked here, for a test program knows only some classes: their errors are logged when they load.
const std::string& PackedContent();

// Makes that the program's content for this test, with the built-in assets; opens the packages, and makes the last of
// them the default one. Pictures are decoded only when their pixels are asked for.
void UseContent(const std::vector<std::string>& packages = {Assets::CommonPackage});

// Fills the cache as a device has it that has downloaded these packages before, so that host mode fetches little more
// than their manifests. The cached files are links: replace or delete them, but never write into one.
void UseDownloaded(const std::vector<std::string>& packages);

} // namespace Engine::Testing
