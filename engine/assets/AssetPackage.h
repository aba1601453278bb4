#pragma once
#include "engine/assets/AssetHandle.h"
#include "engine/assets/PackageDownloader.h"

namespace Engine {

class PackageContents;
namespace Testing {
class MemoryPackage;
}

ENUM(PackageStatus, None, Processing, Succeeded, Failed)

// A named, versioned set of assets; Assets.h finds and creates them. To make one ready: Initialize, RequestVersion,
// UpdateManifest, and in host mode a downloader. These operations fail with an Error that says why, also when the
// package is destroyed meanwhile; leaving a wait for one does not stop it.
class AssetPackage : public Shared {
public:
    explicit AssetPackage(std::string name);
    ~AssetPackage() override;

    const std::string& Name() const { return _name; }
    PackageStatus InitializeStatus() const { return _status; }
    // Whether it has a manifest, so that assets can be loaded.
    bool Ready() const { return bool(_contents); }
    // Empty until it is ready.
    const std::string& Version() const { return _version; }

    // Ends in a later frame. Fails for a package that is initialised already.
    Task<> Initialize(PackageSetup setup);
    // The newest version. A server is asked with a time stamp, so that no cache on the way answers.
    Task<std::string> RequestVersion(double timeoutSeconds = 60);
    // Makes that version the one that loads use. After a failure the earlier one stays.
    Task<> UpdateManifest(std::string version, double timeoutSeconds = 60);
    // For what the assets with any of the tags need, or all assets without tags. Only host mode ever lacks files.
    Held<PackageDownloader> CreateDownloader(const std::vector<std::string>& tags = {}, DownloadLimits limits = {});
    // Deletes the cached files that the present version does not use.
    Task<> ClearUnusedCache();
    // Deletes all that was downloaded for the package of this name, inside the call. Raises an Error.
    static void DeleteCache(const std::string& name);
    // All three steps inside the call, for a package that lies complete in a folder. Raises an Error.
    void Open(const std::string& folder);
    // Forgets everything inside the call, so that it can be initialised again; the task ends in a later frame.
    // Loads under way fail; handles and assets that are out stay usable.
    Task<> Destroy();

    // Nothing is loaded to answer this. The class is the one the asset would be loaded as.
    bool Contains(std::string_view address, const std::type_info& type = typeid(Asset)) const;
    // Whether the package has the asset, and its own file needs no download.
    bool IsAtHand(std::string_view address, const std::type_info& type = typeid(Asset)) const;
    // In the package's order.
    std::vector<AssetInfo> AssetsTagged(std::string_view tag) const;

    // A failure is logged, and gives a handle without an asset. All loads of an address share one asset.
    AssetHandle Load(std::string address, const std::type_info& type);
    template <class T = Asset> AssetHandle Load(std::string address) { return Load(std::move(address), typeid(T)); }
    // Ends in a later frame; pictures and sounds are decoded on another thread meanwhile.
    AssetHandle LoadAsync(std::string address, const std::type_info& type);
    template <class T = Asset> AssetHandle LoadAsync(std::string address) {
        return LoadAsync(std::move(address), typeid(T));
    }

    // Lets go of the loaded assets that nobody else holds, so many in each frame.
    Task<> UnloadUnused(int perFrame = 10);
    // Lets go of all loaded assets; those in use live on with their holders.
    void UnloadAll();

    // For layouts and the kinds' loaders. Null unless it is ready.
    const std::shared_ptr<PackageContents>& Contents() const { return _contents; }

private:
    friend class Testing::MemoryPackage;

    void Adopt(Manifest manifest, std::string version);
    Task<std::string> FetchText(std::string fileName, std::string query, double timeoutSeconds);
    void RequireInitialized() const;
    void RequireAlive(const CancellationToken& life) const;

    std::string _name, _version;
    PackageStatus _status = PackageStatus::None;
    // Where its files lie: in host mode, its part of the cache.
    std::string _folder;
    std::shared_ptr<IRemoteServices> _remote;
    std::shared_ptr<PackageContents> _contents;
    CancellationSource _life;
};

} // namespace Engine
