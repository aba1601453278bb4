/*
 * Gathers the parts of one load, a movie's bytes and its textures, and tells the waiting callbacks
 * when the last has come. A loader announces the number of parts and reports them through SetSvga
 * and SetTextures, which both end in FinishPart, whether the part is good or not. Dispose drops
 * the data, the asset handles and the callbacks.
 */
#include "kits/svga/SvgaLoadHandle.h"
#include "foundation/Log.h"

namespace AOT::SvgaAtlasPlayer {

SvgaLoadHandle::~SvgaLoadHandle() {
    if (!_disposed) Log::Error("[SvgaLoadHandle] Dispose() 请检查代码是否主动释放资源句柄！");
    Dispose();
}

void SvgaLoadHandle::SetComplete(std::function<void(SvgaLoadHandle&)> callback) {
    if (_disposed || !callback) return;
    if (IsComplete()) return callback(*this);
    _callback.Subscribe(std::move(callback)).Detach();
}

void SvgaLoadHandle::Dispose() {
    _disposed = true;
    svgaData = {};
    // The list is emptied first, so a second Dispose, such as the destructor's, releases nothing
    // twice.
    for (auto& handle : std::exchange(_assetHandles, {})) handle.Release();
    _callback.Clear();
}

// Has to come before SetComplete: with both counts at 0 the load passes for complete, and a
// callback would run at once.
void SvgaLoadHandle::SetLoadCount(int count) {
    _loadTotal = count;
    _loadComplete = 0;
}

void SvgaLoadHandle::SetSvga(const std::string& svgaResNameOrUrl, std::string bytes) {
    if (bytes.empty()) {
        Log::Warning(Format("[SvgaLoadHandle] load svga fail. svgaResNameOrUrl:{0}", svgaResNameOrUrl));
        // Nothing here sets it back to true, so a later good part cannot hide a bad one.
        isSuccess = false;
    } else {
        svgaData.svga = std::move(bytes);
    }
    FinishPart();
}

void SvgaLoadHandle::SetTextures(const std::string& textureResNameOrUrl, const std::string& name,
                                 Held<Texture> texture) {
    if (name.empty() || !texture) {
        Log::Warning(Format("[SvgaLoadHandle] load images fail. textureResNameOrUrl:{0}", textureResNameOrUrl));
        isSuccess = false;
    } else {
        svgaData.textures[name] = std::move(texture);
    }
    FinishPart();
}

void SvgaLoadHandle::AddAssetHandle(AssetHandle handle) {
    if (handle) _assetHandles.push_back(std::move(handle));
}

void SvgaLoadHandle::FinishPart() {
    // Equal rather than at least, so the event is raised once: of 2 parts by the second, and not
    // again by a surplus one.
    if (++_loadComplete == _loadTotal) _callback(*this);
}

} // namespace AOT::SvgaAtlasPlayer
