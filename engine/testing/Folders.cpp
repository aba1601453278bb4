/*
 * Gives tests their folders; a TempFolder owns its folder from construction to destruction.
 */
#include "engine/testing/Folders.h"
#include "engine/core/Error.h"
#include <filesystem>

namespace Engine::Testing {

std::string SourceFolder() { return OSTREL_SOURCE_FOLDER; }
std::string BuildFolder() { return OSTREL_BUILD_FOLDER; }

TempFolder::TempFolder() : _path(std::filesystem::temp_directory_path() / "ostrel-test-XXXXXX") {
    // mkdtemp writes the real name over the six X's in _path itself.
    if (!mkdtemp(_path.data())) throw Error("Cannot make the folder " + _path);
}

TempFolder::~TempFolder() {
    std::error_code ignored;
    std::filesystem::remove_all(_path, ignored);
}

} // namespace Engine::Testing
