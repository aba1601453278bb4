/*
 * Keeps the items at scale zero until a sequence grows them with staggered starts.
 */
#include "Zorvik/Scripts/Views/ZorvHomeView/Stages/AttachmentAnim.h"
#include "engine/motion/Tweens.h"

namespace Zorvik {

void AttachmentAnim::InitAttachmentItems(std::vector<Ref<Transform>> items) {
    _items = std::move(items);
    ResetView();
}

void AttachmentAnim::PlayStaggeredAnim() {
    constexpr double Duration = 0.35, Stagger = 0.06, Overshoot = 1.12;
    ResetView();
    _currentSequence = Sequence::Create(this);
    // The third item starts at 0.12 and is done at 0.47 seconds.
    for (size_t i = 0; i < _items.size(); i++)
        _currentSequence.Insert(i * Stagger, Tweens::Scale(_items[i], 1, Duration).SetEase(Ease::OutBack, Overshoot));
}

void AttachmentAnim::ResetView() {
    // A sequence that was still running would make the items grow again.
    _currentSequence.Kill();
    for (auto& item : _items) item->SetLocalScale({});
}

} // namespace Zorvik
