#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/motion/Sequence.h"
#include "engine/scene/Transform.h"

namespace Zorvik {

// Pops a stage's decorations in, one after the other.
class AttachmentAnim : public Component {
public:
    // Leaves them hidden.
    void InitAttachmentItems(std::vector<Ref<Transform>> items);
    void PlayStaggeredAnim();
    // Hides them.
    void ResetView();

private:
    std::vector<Ref<Transform>> _items;
    Sequence _currentSequence;
};

} // namespace Zorvik
