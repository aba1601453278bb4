#pragma once
#include "engine/core/OrderedMap.h"
#include "engine/ui/text/Text.h"
#include "kits/KitsModule.h"

namespace Orbel::Kit::OstrelSupport {

struct TextObjectPoolWordOne {
    Ref<Text> text;
    // In real time.
    double lastUsedTime = 0;
    // Since it got its present text.
    int usedCount = 0;

    std::string ToString() const;
};

// The objects that show one text.
struct TextObjectPoolWords {
    std::string words;
    std::vector<TextObjectPoolWordOne> usedList, freeList;

    std::string ToString() const;
};

// The copies of one template. It destroys them all with itself.
class TextObjectPoolObject {
public:
    TextObjectPoolObject(Ref<Text> original, int maxSize);
    TextObjectPoolObject(const TextObjectPoolObject&) = delete;
    ~TextObjectPoolObject();

    Ref<Text> Take(const std::string& text);
    // False for an object that is not of this pool.
    bool Release(Ref<Text> object);

    int FreeCount() const;
    int UsedCount() const;
    std::string ToString() const;

private:
    Ref<SceneObject> Holder();
    void ForgetDestroyed();
    TextObjectPoolWordOne Obtain(const std::string& text);
    std::optional<TextObjectPoolWordOne> TakeLeastUsed();

    Ref<Text> _template;
    std::string _name;
    Ref<SceneObject> _holder;
    int _maxSize;
    OrderedMap<std::string, TextObjectPoolWords> _groups;
};

} // namespace Orbel::Kit::OstrelSupport
