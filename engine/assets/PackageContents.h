#pragma once
#include "engine/assets/Manifest.h"
#include "engine/tasks/Task.h"
#include <climits>
#include <deque>
#include <future>
#include <unordered_map>

namespace Engine {

// One version of a package: its manifest, the folder with its files, and the assets that have been loaded from it.
class PackageContents : public Shared {
public:
    PackageContents(Manifest manifest, std::string folder);

    const std::string& Name() const { return _name; }
    const std::map<std::string, std::string>& Colors() const { return _colors; }
    const std::deque<AssetInfo>& Infos() const { return _infos; }
    const std::map<std::string, PackedFile>& Files() const { return _files; }

    // The first asset at this address that is of the class; null when there is none.
    const AssetInfo* Find(std::string_view address, const std::type_info& type) const;
    // The assets themselves, what they use, and so on.
    std::vector<const AssetInfo*> WithAllUsed(std::vector<const AssetInfo*> infos) const;

    // A file that is missing or damaged raises an Error. Errors inside a layout are only logged.
    std::string Read(const AssetInfo& info) const;
    Held<Asset> Load(const AssetInfo& info);
    // Has other threads decode the large files that the asset needs. The tasks never fail: Load tells what is wrong.
    // What they have decoded is not unloaded while they are held.
    std::vector<AnyTask> DecodeAhead(const AssetInfo& info);

    // Lets go of at most so many of the loaded assets that nobody else holds, and answers how many those were.
    int UnloadUnused(int most = INT_MAX);
    void UnloadAll();

    // Without a file behind them, and never unloaded.
    void Add(AssetInfo info, Held<Asset> asset);
    void Add(AssetInfo info, std::string bytes);

private:
    // Of a file that other threads are to decode. Whoever asks for the result first does the work, and others wait.
    struct Decoding {
        std::shared_future<Held<Asset>> result;
        Task<Held<Asset>> task;
    };

    const AssetInfo& Index(AssetInfo info);
    const PackedFile& FileOf(const AssetInfo& info) const;
    Held<Asset> Decode(const AssetInfo& info);
    Held<Asset> Build(const AssetInfo& info);
    void BeginDecoding(const AssetInfo& info);
    Task<Held<Asset>> KeepDecoded(const AssetInfo* info, std::shared_future<Held<Asset>> result);

    std::string _name, _folder;
    std::map<std::string, std::string> _colors;
    std::map<std::string, PackedFile> _files;
    std::deque<AssetInfo> _infos;
    std::unordered_map<std::string_view, std::vector<const AssetInfo*>> _byAddress;

    std::unordered_map<const AssetInfo*, Held<Asset>> _loaded, _givenAssets;
    std::unordered_map<const AssetInfo*, std::string> _givenBytes;
    std::unordered_map<const AssetInfo*, Decoding> _decoding;
    std::vector<const AssetInfo*> _building;
};

} // namespace Engine
