#pragma once
#include "framework/mvs/ContextItem.h"
#include "kits/textpool/TextObjectPoolObject.h"
#include <map>

namespace Orbel::Kit::OstrelSupport {

// Lends copies of text objects, and hands one that has come back out again for the same text, so that it need not be
// laid out anew. All copies are destroyed when the service ends.
class TextObjectPoolService : public MVS::BaseService {
public:
    static constexpr int DefaultMaxSize = 500;

    // Empties the template's text; nothing for a template that has a pool. From `maxSize` objects on, free ones of
    // other texts are used before new ones are made; it is no limit.
    void InitPool(Ref<Text> original, int maxSize = DefaultMaxSize);
    // Active, and outside any canvas until the caller gives it a parent.
    Ref<Text> GetTextObjectFromPool(Ref<Text> original, const std::string& text);
    // Harmless twice.
    void ReleaseToPool(Ref<Text> object);

private:
    void OnDestroy() override { _pools.clear(); }

    // By the instance ids of the templates.
    std::map<int64_t, TextObjectPoolObject> _pools;
};

} // namespace Orbel::Kit::OstrelSupport
