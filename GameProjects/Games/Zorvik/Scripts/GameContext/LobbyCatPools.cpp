/*
 * Keeps two pools of cat actors that share one frame timer. Awake fills both, and Take tops a pool
 * up, resets its cats and returns a list of the first ones while the pool keeps its own entries.
 * Awake must run first, since Init needs the timer.
 */
#include "Zorvik/Scripts/GameContext/LobbyCatPools.h"
#include "Zorvik/Scripts/Views/ZorvHomeView/Cats/CatAnimFrameTimer.h"
#include "Zorvik/Scripts/Views/ZorvHomeView/Cats/StageCatActor.h"
#include "foundation/Log.h"

namespace Zorvik {

void LobbyCatPools::Awake() {
    _catAnimFrameTimer = Owner()->GetOrAdd<Zorvik::CatAnimFrameTimer>();
    Fill(_stageCats, StageCatActorInitCount);
    Fill(_landCats, LandCatActorInitCount);
}

void LobbyCatPools::Fill(Cats& pool, int count) {
    // A pool never shrinks. With 61 slots and a count of 70, nine empty slots are added, and the
    // loop fills them.
    if (std::ssize(pool) < count) pool.resize(count);
    for (auto& cat : pool) {
        if (cat) continue;
        auto object = StageCatActorPrefab->Instantiate(Owner());
        object->SetActive(true);
        cat = object->Get<StageCatActor>();
        cat->Init(_catAnimFrameTimer);
    }
}

LobbyCatPools::Cats LobbyCatPools::Take(Cats& pool, int count) {
    if (auto missing = count - std::ssize(pool); missing > 0)
        Log::Error(Format("舞台猫咪对象池不足,进行自动补充:{}", missing));
    Fill(pool, count);
    for (auto& cat : pool) cat->ResetView();
    // A negative count yields an empty list, not an iterator before begin().
    return {pool.begin(), pool.begin() + std::max(count, 0)};
}

// Asking for 0 cats logs nothing, yet still resets the whole pool.
void LobbyCatPools::ResetStageCatActorList() { Take(_stageCats, 0); }

void LobbyCatPools::Release() {
    for (auto* pool : {&_stageCats, &_landCats})
        for (auto& cat : *pool) {
            if (!cat) continue;
            cat->ResetView();
            cat->DropSheet();
            cat->Owner()->SetParent(Owner());
        }
}

} // namespace Zorvik
