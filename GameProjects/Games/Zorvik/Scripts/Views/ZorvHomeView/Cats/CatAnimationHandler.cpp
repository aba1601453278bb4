/*
 * Lets cats pop up one after another, each starting Stagger after the one before.
 */
#include "Zorvik/Scripts/Views/ZorvHomeView/Cats/CatAnimationHandler.h"
#include "Zorvik/Scripts/Views/ZorvHomeView/Cats/StageCatActor.h"
#include "engine/motion/Tweens.h"

namespace Zorvik {

void CatAnimationHandler::PlayAppearAnimation(const std::vector<Ref<StageCatActor>>& elements, double delay) {
    Reset();
    _sequence = Sequence::Create();
    for (int index = 0; auto& cat : elements) {
        // Shrunk to nothing at once, so that no cat is seen before its turn.
        cat->GetTransform()->SetLocalScale({});
        _sequence.Insert(delay + Stagger * index++, Tweens::Scale(cat, 1, Duration).SetEase(Ease::OutBack, Overshoot));
    }
}

} // namespace Zorvik
