#include "kits/downloads/DownloadData.h"
#include "engine/io/Files.h"
#include "engine/io/Url.h"
#include "foundation/Log.h"

namespace Orbel::Kit::DownloadCollection {

DownloadData::DownloadData(std::string url, ResourceType fileType, std::string name, bool isDisposeDeleteLocalFile)
    : Name(std::move(name)),
      Url(std::move(url)),
      IsDisposeDeleteLocalFile(isDisposeDeleteLocalFile),
      _fileType(fileType) {}

DownloadData::~DownloadData() {
    if (_handle) _handle->Dispose();
}

void DownloadData::SetResult(bool isSuccess, DownloadedFile file) {
    _file = std::move(file);
    State = isSuccess ? EDownloadState::Success : EDownloadState::Fail;
}

void DownloadData::Clear() {
    if (std::exchange(_isClear, true)) return;
    _file = {};
    if (IsDisposeDeleteLocalFile && Files::Exists(SavePath)) Guard([&] { Files::Delete(SavePath); });
    // Last, for those who wait resume inside it.
    if (auto handle = std::exchange(_handle, nullptr)) handle->Dispose();
}

std::string DownloadData::GetFileNameByUrl(const std::string& url) {
    if (auto parts = Engine::Url::Parse(url)) return parts->FileName();
    if (!url.empty()) Log::Exception(Error("Invalid URI: " + Engine::Url::WithoutQuery(url)));
    return {};
}

std::string DownloadData::ToString() const {
    return Format("DownloadData name:{0} url:{1} fileType:{2} connectCount:{3} state:{4} savePath:{5} handle:{6}", Name,
                  Url, _fileType, _connectCount, State, SavePath, _handle ? TypeName(typeid(*_handle)) : "");
}

} // namespace Orbel::Kit::DownloadCollection
