#include "kit/net/DownloadFileHandle.h"
#include "engine/io/Files.h"
#include "engine/tasks/Background.h"
#include "foundation/Log.h"
#include "foundation/Resource/Providers.h"

namespace Kesto::Kit::Net {

namespace {

// Raises only when the file cannot be read; one that cannot be decoded gives nothing.
DownloadedFile Load(ResourceType type, const std::string& path) {
    if (type == ResourceType::VideoClip) return path;
    auto bytes = Files::Read(path);
    if (type == ResourceType::RawFile) return bytes;
    if (bytes.empty()) return {};
    try {
        if (type == ResourceType::Text) return TextFileProvider::CleanText(bytes);
        if (type == ResourceType::Texture) return TextureProvider::Decode(bytes);
        if (type == ResourceType::AudioClip) return AudioClip::Decode(bytes);
    } catch (const Error&) {
    }
    return {};
}

} // namespace

void DownloadFileHandle::SetComplete(std::function<void(IDownloadCollectionHandle&)> callback) {
    if (_disposed) return;
    _complete = std::move(callback);
    if (_isDone) _complete.CallOnce(*this);
}

Task<Held<IDownloadCollectionHandle>> DownloadFileHandle::ToTask() {
    co_await _done.Task();
    co_return Self();
}

Task<DownloadedFile> DownloadFileHandle::GetFile() {
    if (!Files::Exists(_savePath)) {
        Log::Error("DownloadFileProvider", "GetFile error SavePath:", _savePath, "文件不存在！");
        co_return {};
    }
    if (Orbel::Kit::DownloadCollection::HasFile(_file)) co_return _file;

    auto file = co_await RunInBackground([type = _type, path = _savePath] { return Load(type, path); });
    if (!_disposed) _file = std::move(file);
    co_return _file;
}

void DownloadFileHandle::Finish() {
    if (_disposed) return;
    _isDone = true;
    Guard([&] { _complete.CallOnce(*this); });
    _done.Complete();
}

void DownloadFileHandle::Dispose() {
    _disposed = true;
    _complete.Clear();
    _file = {};
    _done.Cancel();
}

} // namespace Kesto::Kit::Net
