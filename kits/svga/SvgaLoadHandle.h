#pragma once
#include "engine/assets/AssetHandle.h"
#include "engine/core/OrderedMap.h"
#include "engine/render/Texture.h"
#include "kits/KitsModule.h"

namespace AOT::SvgaAtlasPlayer {

// By the image keys that a movie's sprites name.
using SvgaTextures = OrderedMap<std::string, Held<Texture>>;

struct SvgaData {
    // The file's bytes.
    std::string svga;
    SvgaTextures textures;
};

// One load of a movie and its pictures. Its owner disposes it; it never calls back after that.
class SvgaLoadHandle {
public:
    SvgaData svgaData;
    // False once any part has failed.
    bool isSuccess = false;

    SvgaLoadHandle() = default;
    SvgaLoadHandle(const SvgaLoadHandle&) = delete;
    ~SvgaLoadHandle();

    // Failed parts count as finished.
    bool IsComplete() const { return _loadComplete >= _loadTotal; }
    // Adds a callback; when the load is complete already, it is called at once instead.
    void SetComplete(std::function<void(SvgaLoadHandle&)> callback);
    void Dispose();

    // For the loaders. The first argument is only for the log.
    void SetLoadCount(int count);
    void SetSvga(const std::string& svgaResNameOrUrl, std::string bytes);
    void SetTextures(const std::string& textureResNameOrUrl, const std::string& name, Held<Texture> texture);
    void AddAssetHandle(AssetHandle handle);

private:
    void FinishPart();

    Event<SvgaLoadHandle&> _callback;
    int _loadTotal = 0, _loadComplete = 0;
    std::vector<AssetHandle> _assetHandles;
    bool _disposed = false;
};

} // namespace AOT::SvgaAtlasPlayer
