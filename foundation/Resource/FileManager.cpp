/*
 * Maps resource names to paths under the storage root or the packaged folder, and reads or checks
 * the files there. Verify runs from the cheapest test to the dearest and stops at the level asked
 * for.
 */
#include "foundation/Resource/FileManager.h"
#include "engine/core/Strings.h"
#include "engine/io/Application.h"
#include "engine/io/Encoding.h"
#include "engine/io/Files.h"
#include "engine/io/Hash.h"
#include "engine/io/Paths.h"
#include "engine/tasks/Background.h"
#include <fstream>

namespace AOT::Resource::FileManager {

std::string StorgePath() { return Paths::Join(Application::DataFolder(), "resources"); }

std::string GetFullPath(const ResourceInfo& file) { return GetFullPath(file.FilePath, file.LoadModel); }

std::string GetFullPath(const std::string& file, LoadModel model) {
    return Paths::Join(model == LoadModel::Cache ? StorgePath() : Application::PackagedFolder(), file);
}

bool Exists(const std::string& file, LoadModel model) { return Files::Exists(GetFullPath(file, model)); }

int64_t GetFileSize(const std::string& file, LoadModel model) {
    return Exists(file, model) ? Files::Size(GetFullPath(file, model)) : 0;
}

std::string ReadAllBytes(const std::string& file, LoadModel model) { return Files::Read(GetFullPath(file, model)); }

std::unique_ptr<std::istream> Read(const std::string& file, LoadModel model) {
    auto path = GetFullPath(file, model);
    auto stream = std::make_unique<std::ifstream>(path, std::ios::binary);
    // A stream that fails to open does not throw by itself, so the failure is raised here.
    if (!*stream) throw FileError("read", path, errno);
    return stream;
}

// Takes the record by value, because Hash is still needed after the wait for the digest, when the
// caller's record may be gone.
Task<bool> Verify(ResourceInfo file, VerifyLevel level) {
    auto path = GetFullPath(file);
    try {
        if (!Files::Exists(path)) co_return false;
        // A record with Size 0 passes here whatever the file's length.
        if (level >= VerifyLevel::Size && file.Size > 0 && Files::Size(path) != file.Size) co_return false;
        if (level < VerifyLevel::MD5) co_return true;
        auto digest = co_await RunInBackground([path] { return Hash::Md5OfFile(path); });
        co_return EqualsIgnoringCase(ToHex(digest), file.Hash);
    } catch (const FileError&) {
        // A file that vanishes or cannot be read during the check counts as unusable, and the
        // caller gets false instead of an error.
        co_return false;
    }
}

} // namespace AOT::Resource::FileManager
