/*
 * Brings a game's table up to the server's set. An address is settled first, from the caller or
 * else from the awaited request; the set behind it is downloaded only when its id differs from the
 * one the table holds. The table's rows are then covered with whatever set it has stored.
 */
#include "GameLauncher/Common/ConfigTable/LoadServerConfigTablesCommand.h"
#include "engine/io/Url.h"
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
    // The coroutine holds this, so the handle is disposed after a failure or a cancellation too,
    // and only once the text has been taken.
    Subscription release([handle] { handle->Dispose(); });
    co_await Attach(handle->ToTask(), token);
    co_return handle->Text();
}

} // namespace

Task<ConfigTablesResult> LoadServerConfigTablesCommandBase::ExecuteCore(int configId, std::string downloadConfigUrl,
                                                                        Task<ConfigTableAddress> requestFunc) {
    try {
        ConfigTableAddress address{configId, downloadConfigUrl};
        if (address.url.empty()) address = co_await Attach(requestFunc, Token());
        if (address.url.empty()) co_return LoggedFailure("获取表的configUrl为空！");
        co_return co_await FetchAndCover(address);
    } catch (const HttpRequestException& error) {
        // The exception's own text becomes the error, without the wrapping that the handler below
        // adds.
        co_return LoggedFailure(error.Error());
    } catch (const std::exception& error) {
        co_return LoggedFailure(Format("获取表出错{}\n{}！", error.what(), Origin(error)));
    }
}

Task<ConfigTablesResult> LoadServerConfigTablesCommandBase::FetchAndCover(ConfigTableAddress address) {
    auto table = Context()->GetModel(_table).As<BaseTable>();
    bool success = true;
    if (IdOf(address) != table->ConfigId()) {
        auto url = Url::Parse(address.url);
        if (!url || !url->IsWeb()) co_return LoggedFailure("The tables come from the web, and this is no such address");
        auto json = co_await Download(address.url, Token());
        // The query stays out of the log and the result: /missing.json?token=secret is reported as
        // /missing.json.
        if (json.empty()) co_return LoggedFailure("获取表configUrl:" + Url::WithoutQuery(address.url) + "数据为空！");
        success = table->SetConfigTable(_read, IdOf(address), json, true);
    }
    // Runs also when the new set was not read, or not even fetched: the set stored before must
    // still cover the packaged rows.
    table->CoverConfigTable();
    co_return ConfigTablesResult{success};
}

} // namespace GameLauncher
