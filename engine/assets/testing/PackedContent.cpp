/*
 * Gives tests the packed project content, either opened directly or laid out as a filled download
 * cache. Both ways go through PackedContent, so the first caller in a program pays for the
 * packing.
 */
#include "engine/assets/testing/PackedContent.h"
#include "engine/assets/packing/PackContent.h"
#include "engine/core/EngineLog.h"
#include "engine/io/Application.h"
#include "engine/io/Files.h"
#include "engine/io/Paths.h"
#include "engine/render/TextureMemory.h"
#include "engine/testing/Folders.h"
#include <filesystem>

namespace Engine::Testing {

const std::string& PackedContent() {
    // The initialiser of a static local runs once, even with several threads. Packing errors are
    // logged and the folder is answered all the same.
    static const std::string folder = [] {
        PackOptions options{Paths::Join(SourceFolder(), "content"), Paths::Join(BuildFolder(), "test-content"), false};
        for (auto& error : PackContent(options).errors) EngineLog::Error(error);
        return options.outputFolder;
    }();
    return folder;
}

void UseContent(const std::vector<std::string>& packages) {
    Application::SetPackagedFolder(PackedContent());
    TextureMemory::DecodeWhenDrawn();
    for (auto& name : packages) {
        auto package = Assets::GetOrCreatePackage(name);
        package->Open(Paths::Join(PackedContent(), name));
        Assets::SetDefaultPackage(package);
    }
}

void UseDownloaded(const std::vector<std::string>& packages) {
    for (auto& name : packages) {
        auto cache = Paths::Join(Application::CacheFolder(), "packages/" + name);
        // The links must not exist yet: create_symlink throws when its path is taken.
        Files::CreateFolder(cache);
        for (auto& file : Files::List(Paths::Join(PackedContent(), name)))
            std::filesystem::create_symlink(file, Paths::Join(cache, Paths::Name(file)));
    }
}

} // namespace Engine::Testing
