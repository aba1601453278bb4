#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/core/Property.h"
#include "framework/mvs/ContextItem.h"
#include <array>
#include <set>

namespace Zorvik {

// The bottom mask keeps fingers from the table and the hands, the top mask from the whole fight.
ENUM(MaskType, BottomMask, TopMask)

// Who holds the fight's input masks up. A mask is up while any tag holds it; a tag holds it once, however often added.
class GameMaskModel : public BaseModel {
public:
    const std::set<std::string>& GetMaskList(MaskType type) const { return Of(type).tags; }
    // Counts up after each change of that mask's tags.
    const Property<int>& GetMaskRP(MaskType type) const { return Of(type).changes; }
    bool IsContainsTag(MaskType type, const std::string& tag) const { return Of(type).tags.contains(tag); }
    // The mask is down.
    bool IsCanClose(MaskType type) const { return Of(type).tags.empty(); }

    // False when nothing has changed. An empty tag is an error.
    bool AddTag(const std::string& tag, MaskType type);
    bool RemoveTag(const std::string& tag, MaskType type);
    void Clear();

    // Adds the tag until the result is dropped, which may be after the fight.
    [[nodiscard]] Subscription Hold(std::string tag, MaskType type = MaskType::BottomMask);

private:
    struct Mask {
        std::set<std::string> tags;
        Property<int> changes;

        void Changed() { changes.Set(changes.Value() + 1); }
    };

    void OnDestroy() override;
    const Mask& Of(MaskType type) const { return _masks.at(size_t(type)); }
    Mask& Of(MaskType type) { return _masks.at(size_t(type)); }

    std::array<Mask, 2> _masks;
};

} // namespace Zorvik
