/*
 * Lends out card copies and takes them back for reuse. Rent dresses an idle or new copy as the
 * source, and Return puts it at the end of the queue with its tweens ended. RentScoped ties that
 * return to the lifetime of its result.
 */
#include "Zorvik/Scripts/Views/Fight/GameView/GameCard/GameCardPool.h"
#include "engine/motion/Tweens.h"
#include <algorithm>

namespace Zorvik {

void GameCardPool::Awake() {
    for (auto& card : Owner()->GetAllInChildren<GameCard>()) Return(card);
}

Ref<GameCard> GameCardPool::Rent(Ref<GameCard> source, Ref<SceneObject> parent) {
    auto copy = Take();
    copy->Owner()->SetParent(parent ? parent : AnimatedCardLayer);
    // After the change of parent, so that the source's position and scale are the last ones
    // written.
    copy->Set(source);
    copy->Img_CardImg->SetColor({});
    copy->Group()->SetBlocksRaycasts(false);
    copy->IsEffectCard = true;
    copy->IsDrag = source && source->IsDrag;
    copy->Owner()->SetActive(true);
    return copy;
}

GameCardPool::Rental GameCardPool::RentScoped(Ref<GameCard> source, Ref<SceneObject> parent) {
    auto copy = Rent(source, parent);
    // The rental may outlive the pool, so the pool is checked before the return.
    return {copy, Subscription([pool = Ref(this), copy] {
                if (pool) pool->Return(copy);
            })};
}

void GameCardPool::Return(Ref<GameCard> copy) {
    // A copy queued twice would later be lent to two renters at once.
    if (!copy || std::ranges::count(_idle, copy)) return;
    _idle.push_back(copy);
    copy->Owner()->SetActive(false);
    copy->Owner()->SetParent(Owner());
    copy->GetTransform()->SetLocalPosition({});
    // Tweens may have been started on the transform or on the card, so both targets are cleared.
    Tweens::Kill(copy->GetTransform());
    Tweens::Kill(copy);
}

Ref<GameCard> GameCardPool::Take() {
    if (_idle.empty()) return Instantiate(CardTemplate, Owner());
    auto oldest = _idle.front();
    _idle.pop_front();
    return oldest;
}

} // namespace Zorvik
