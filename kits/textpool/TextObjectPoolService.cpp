/*
 * Keeps one pool for each template and passes requests on to it, making the pool on first use.
 */
#include "kits/textpool/TextObjectPoolService.h"
#include "foundation/Log.h"

namespace Orbel::Kit::OstrelSupport {

void TextObjectPoolService::InitPool(Ref<Text> original, int maxSize) {
    if (!original) return Log::Error("TextObjectPool prefab is null");
    // Builds a pool only for a new id, so a later call with another maxSize changes nothing.
    _pools.try_emplace(original->InstanceId(), original, maxSize);
}

Ref<Text> TextObjectPoolService::GetTextObjectFromPool(Ref<Text> original, const std::string& text) {
    InitPool(original);
    return original ? _pools.at(original->InstanceId()).Take(text) : nullptr;
}

void TextObjectPoolService::ReleaseToPool(Ref<Text> object) {
    if (!object) return Log::Error("TextObjectPool ReleaseToPool() obj is null");
    // The object does not tell its pool, so each is asked until one knows it.
    for (auto& [id, pool] : _pools)
        if (pool.Release(object)) return;
    Log::Error("TextObjectPool ReleaseToPool() obj is not in pool");
}

} // namespace Orbel::Kit::OstrelSupport
