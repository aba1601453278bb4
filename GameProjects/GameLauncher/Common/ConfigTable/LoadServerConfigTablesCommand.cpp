#include "GameProjects/GameLauncher/Common/ConfigTable/LoadServerConfigTablesCommand.h"
#include "foundation/Log.h"
#include "foundation/Resource/ResourceManager.h"
#include "kit/net/HttpRequestException.h"

namespace GameLauncher {
namespace {

constexpr int DownloadTries = 2;

ConfigTablesResult LoggedFailure(std::string error) {
    Log::Error("LoadServerConfigTablesCommand", error);
    return {false, std::move(error)};
}

// Empty after a failure.
Task<std::string> Download(std::string url, CancellationToken token) {
    // A text that is still loaded would be handed out again, for any URL with the same path.
    Resource::ResourceManager::Instance()->UnloadUnusedProviders();
    auto handle = Resource::ResourceManager::LoadText(url, DownloadTries, true);
    Subscription release([handle] { handle->Dispose(); });
    co_await Attach(handle->ToTask(), token);
    co_return handle->Text();
}

} // namespace

Task<ConfigTablesResult> LoadServerConfigTablesCommandBase::ExecuteCore(int, std::string downloadConfigUrl,
                                                                        Task<ConfigTableAddress> requestFunc) {
    try {
        if (downloadConfigUrl.empty()) downloadConfigUrl = (co_await Attach(requestFunc, Token())).url;
        if (downloadConfigUrl.empty()) co_return LoggedFailure("获取表的configUrl为空！");
        co_return co_await FetchAndCover(downloadConfigUrl);
    } catch (const HttpRequestException& error) {
        co_return LoggedFailure(error.Error());
    } catch (const std::exception& error) {
        co_return LoggedFailure(Format("获取表出错{}\n{}！", error.what(), Origin(error)));
    }
}

Task<ConfigTablesResult> LoadServerConfigTablesCommandBase::FetchAndCover(std::string url) {
    auto table = Context()->GetModel(_table).As<BaseTable>();
    bool success = true;
    if (url != table->ConfigId()) {
        auto json = co_await Download(url, Token());
        if (json.empty()) co_return LoggedFailure("获取表configUrl:" + url + "数据为空！");
        success = table->SetConfigTable(_read, url, json, true);
    }
    table->CoverConfigTable();
    co_return ConfigTablesResult{success};
}

} // namespace GameLauncher
