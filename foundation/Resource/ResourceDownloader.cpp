#include "foundation/Resource/ResourceDownloader.h"
#include "engine/io/Url.h"
#include "engine/io/Web.h"
#include "engine/tasks/Frame.h"
#include "foundation/Common/FilesExtension.h"
#include "foundation/Log.h"

namespace AOT::Resource {
namespace {

// A server that has fallen silent must not keep its slot for ever.
constexpr double StallSeconds = 60;
// Longer than any song or short film, and short enough for the memory of a phone. A URL may name the file's own size.
constexpr int64_t MostBytes = 64 << 20;
// Of the progress; the rest is for storing and checking.
constexpr float TransferShare = 0.95f;

// Empty after a failure.
Task<std::string> Fetch(WebRequest request, CancellationToken token) {
    if (auto url = Url::Parse(request.url); url && url->scheme == "file") {
        auto path = Url::Decode(url->path);
        // A pipe or a device would never end.
        bool isFile = Files::Exists(path) && Files::Size(path) <= request.mostBytes;
        co_return isFile ? Files::Read(path) : "";
    }
    auto response = co_await Web::Send(std::move(request), token);
    co_return response.Ok() ? std::move(response.body) : "";
}

Task<bool> Download(WebRequest request, ResourceInfo file, VerifyLevel level, CancellationToken token) {
    auto temporary = file;
    temporary.FilePath += ".temp";
    auto temporaryPath = FileManager::GetFullPath(temporary);

    if (!FilesExtension::WriteFile(temporaryPath, co_await Fetch(std::move(request), token))) co_return false;
    if (!co_await Attach(FileManager::Verify(temporary, level), token)) co_return false;
    if (!Files::Exists(temporaryPath)) {
        Log::Error("ResourceDownloader", "InternalUpdate File Not Exist!", frame.Number(), temporaryPath,
                   file.LoadModel, file.Url);
        co_return false;
    }
    co_return Guard([&] { Files::Move(temporaryPath, FileManager::GetFullPath(file)); });
}

} // namespace

void ResourceDownloader::Start() {
    WebRequest request{
        .url = _file.Url, .stallSeconds = StallSeconds, .mostBytes = _file.Size > 0 ? _file.Size : MostBytes};
    request.onProgress = [this](int64_t received, int64_t total) {
        _downloadedSize = received;
        if (total > 0) _progress = TransferShare * float(received) / float(total);
    };
    _attempt = Download(std::move(request), _file, _level, _lifetime.Token());
}

} // namespace AOT::Resource
