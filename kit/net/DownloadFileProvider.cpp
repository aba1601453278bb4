#include "kit/net/DownloadFileProvider.h"
#include "engine/core/Numbers.h"
#include "engine/core/Strings.h"
#include "engine/io/Files.h"
#include "engine/io/Paths.h"
#include "engine/io/Url.h"
#include "foundation/Log.h"
#include "foundation/Resource/ResourceManager.h"
#include "framework/mvs/BaseContext.h"
#include "kit/scheduler/AndroidRequestSchedulerService.h"

namespace Kesto::Kit::Net {

using AndroidRequestScheduler::AndroidRequest;
using AndroidRequestScheduler::AndroidRequestSchedulerService;
using AppBridge::AppBridgeService;

namespace {

// A host that lets go of the call without an answer has not saved the file.
Task<bool> Save(std::string url, std::string path) {
    co_return (co_await Quiet(AppBridgeService::DownloadFile(url, path))).Value;
}

Task<> Fetch(Held<DownloadFileHandle> handle, Held<AppBridgeService> bridge, int retry, CancellationToken token) {
    auto download = [&] { return Save(handle->Url(), handle->SavePath()); };
    try {
        auto scheduler = bridge->Context()->GetService<AndroidRequestSchedulerService>();
        bool saved = false;
        do {
            saved = co_await scheduler->ScheduleRequest(AndroidRequest<bool>{handle->Url(), download}, token);
            if (handle->IsDisposed()) co_return;
        } while (!saved && retry-- > 0);
        if (saved) co_await handle->GetFile();
    } catch (const CancelledError&) {
        handle->Dispose();
    } catch (const std::exception& error) {
        // Whoever gives a download up may delete its file while it is being read.
        if (!handle->IsDisposed()) Log::Exception(error);
    }
    handle->Finish();
}

} // namespace

DownloadFileProvider::DownloadFileProvider(CancellationToken contextToken, Held<AppBridgeService> bridge,
                                           std::string folder)
    : _contextToken(std::move(contextToken)), _bridge(std::move(bridge)), _folder(ReplaceAll(folder, "\\", "/")) {
    CheckError();
}

Held<IDownloadCollectionHandle> DownloadFileProvider::Download(ResourceType type, const std::string& url,
                                                               std::string& savePath, int retry) {
    if (savePath.empty()) savePath = GetSavePath(url);
    auto handle = std::make_shared<DownloadFileHandle>(type, url, savePath);
    if (CheckError() || savePath.empty())
        handle->Finish();
    else
        Forget(Fetch(handle, _bridge, retry, _bridge->Cancellation() ? _bridge->Token() : _contextToken));
    return handle;
}

void DownloadFileProvider::DeleteLeftovers(const std::string& keptPath) const {
    for (auto& folder : Files::ListFolders(_folder)) {
        auto name = Paths::Name(folder);
        bool isOurs = name.starts_with('h') && ParseInt(name.substr(1));
        if (isOurs && Paths::Folder(keptPath) != folder) Guard([&] { Files::Delete(folder); });
    }
}

bool DownloadFileProvider::CheckError() const {
    if (!_bridge)
        Log::Error(this, "AppBridgeService is null");
    else if (_folder.empty())
        Log::Error(this, "savePath is null or empty");
    return !_bridge || _folder.empty();
}

std::string DownloadFileProvider::GetSavePath(const std::string& url) const {
    try {
        auto path = ResourceManager::GetRawFileInfo(url, _folder).FilePath;
        if (path.empty()) Log::Error(this, "The URL names no file:", Url::WithoutQuery(url));
        return path;
    } catch (const std::exception& error) {
        Log::Exception(error);
        return {};
    }
}

} // namespace Kesto::Kit::Net
