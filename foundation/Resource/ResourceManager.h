#pragma once
#include "engine/scene/Ref.h"
#include "foundation/Common/Singleton.h"
#include "foundation/Resource/ResourceHandle.h"
#include <chrono>
#include <deque>
#include <map>

namespace AOT::Resource {

class OperationDriver;

// Loads files by URL, through a cache on the disk. All requests for one type and URL path share a provider, which
// stays loaded until UnloadUnusedProviders finds it without handles. Main thread only.
class ResourceManager : public Singleton<ResourceManager> {
public:
    static constexpr int ParalleDownloadMaxCount = 10;

    // `retry` is the number of downloads to try; `isSkipVerify` passes over a cached copy. Both count only for a new
    // provider, which ends in a later frame. After a failure each load tries again, and the failed handles stay so. An
    // empty URL or an unknown scheme gives a load that fails; a text that is no absolute URL raises an Error.
    Held<ResourceHandle> LoadAssetAsync(ResourceType type, const std::string& url, int retry, bool isSkipVerify);
    // Loads a file that is in the cache, unless it is a sound or a picture, inside the call, and any other as
    // LoadAssetAsync does.
    Held<ResourceHandle> LoadAsset(ResourceType type, const std::string& url, int retry, bool isSkipVerify);
    static Held<ResourceHandle> LoadText(const std::string& address, int retry, bool isSkipVerify);

    // The record under which the URL's file was last asked for; no file when it never was. With `bCreate` this URL's
    // takes its place, for another host or query may lead to the same file.
    ResourceInfo GetResourceInfo(const std::string& url, bool bCreate);
    // The record for a cache in `folder`. No file for an empty URL, for a scheme other than http, https, file and jar,
    // and for a path that ends without a name. Raises an Error for a text that is no absolute URL.
    static ResourceInfo GetRawFileInfo(const std::string& url, const std::string& folder = "datas");
    // What "size=" says behind `idx`, the place of the URL's "?"; 0 when it says nothing, which is logged for a file
    // that a database names.
    static int GetSize(const std::string& input, size_t idx, const std::string& dbName = "");
    static std::string GetFileName(const std::string& url) { return GetRawFileInfo(url).Name; }

    // Also done when memory runs short.
    void UnloadUnusedProviders();
    std::vector<Held<BaseProvider>> GetProviders() const;

    // Whether the loads have had their share of this frame.
    bool Busy() const;

    // Joins the download of that file, or queues one.
    std::shared_ptr<ResourceDownloader> StartDownloader(const ResourceInfo& file, VerifyLevel level);

private:
    friend class OperationDriver;

    // Ends all loads. The manager serves new ones afterwards.
    void OnDestroy() override;
    void EnsureDriver();
    void DisposeAll();
    void StartWaitingDownloads();
    void UpdateOperations();

    // By FilePath.
    std::map<std::string, ResourceInfo> _resourceInfos;
    // By "Type:FilePath".
    std::map<std::string, Held<BaseProvider>> _providers;
    // The loads that have not been completed, the one whose turn is next in front.
    std::deque<std::weak_ptr<BaseProvider>> _operations;
    std::vector<std::weak_ptr<ResourceDownloader>> _downloaders;
    Ref<OperationDriver> _driver;
    std::chrono::steady_clock::time_point _passStart;
};

} // namespace AOT::Resource
