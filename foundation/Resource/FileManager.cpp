#include "foundation/Resource/FileManager.h"
#include "engine/core/Strings.h"
#include "engine/io/Application.h"
#include "engine/io/Encoding.h"
#include "engine/io/Files.h"
#include "engine/io/Hash.h"
#include "engine/io/Paths.h"
#include "engine/tasks/Background.h"

namespace AOT::Resource::FileManager {

std::string StorgePath() { return Paths::Join(Application::DataFolder(), "resources"); }

std::string GetFullPath(const ResourceInfo& file) {
    return Paths::Join(file.LoadModel == LoadModel::Cache ? StorgePath() : Application::PackagedFolder(),
                       file.FilePath);
}

Task<bool> Verify(ResourceInfo file, VerifyLevel level) {
    auto path = GetFullPath(file);
    try {
        if (!Files::Exists(path)) co_return false;
        if (level >= VerifyLevel::Size && file.Size > 0 && Files::Size(path) != file.Size) co_return false;
        if (level < VerifyLevel::MD5) co_return true;
        auto digest = co_await RunInBackground([path] { return Hash::Md5OfFile(path); });
        co_return EqualsIgnoringCase(ToHex(digest), file.Hash);
    } catch (const FileError&) {
        co_return false;
    }
}

} // namespace AOT::Resource::FileManager
