#pragma once
#include "Tovrin/Scripts/Skeleton/ElfControl.h"
#include <map>

namespace Tovrin {

// The parade of the matching screen: while it is active the town passes by, and the sprites take turns at walking.
class MatchElfAnimate : public Component {
public:
    // All figures, from opaque.
    void Fade(float targetAlpha, float duration);

    FIELDS(_backgroundParent, _elfTemplate)

private:
    void OnEnable() override;
    void OnDisable() override;
    void ScrollBackground();
    void PlayElfWalk();
    // Absent for a sprite that cannot walk.
    Ref<ElfControl> GetElfById(const ElfSpriteTable& sprite);

    // It moves by its own width and starts over, so its picture goes on to the right of it.
    Ref<Transform> _backgroundParent;
    Ref<ElfControl> _elfTemplate;

    std::vector<Held<const ElfSpriteTable>> _allElfDates;
    std::map<int, Ref<ElfControl>> _elfIdToSkeletonDic;
    Ref<ElfControl> _walker;
    size_t _nextElfIndex = 0;
};

} // namespace Tovrin
