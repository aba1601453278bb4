#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/scene/Component.h"
#include "engine/scene/Template.h"

namespace Zorvik {

class CatAnimFrameTimer;
class StageCatActor;

// The lobby's dancing cats, made once with the scene: one pool for the camp's stage, one for the player's strip of
// land.
class LobbyCatPools : public Component {
public:
    using Cats = std::vector<Ref<StageCatActor>>;

    Held<Template> StageCatActorPrefab;
    int StageCatActorInitCount = 61, LandCatActorInitCount = 20;

    // Resets the whole pool, and hands out its first cats. One that is too small grows, which is logged.
    Cats GetCatActorsForStage(int count) { return Take(_stageCats, count); }
    Cats GetCatActorsForLand(int count) { return Take(_landCats, count); }
    void ResetStageCatActorList();
    // Resets all cats and takes them back, before the screen that they stand in is destroyed.
    void Release();

    const Cats& StageCatActorList() const { return _stageCats; }
    const Cats& LandCatActorList() const { return _landCats; }
    Ref<Zorvik::CatAnimFrameTimer> CatAnimFrameTimer() const { return _catAnimFrameTimer; }

    FIELDS(StageCatActorPrefab, StageCatActorInitCount, LandCatActorInitCount)

private:
    void Awake() override;
    Cats Take(Cats& pool, int count);
    // Also replaces those that were destroyed with a screen.
    void Fill(Cats& pool, int count);

    Cats _stageCats, _landCats;
    Ref<Zorvik::CatAnimFrameTimer> _catAnimFrameTimer;
};

} // namespace Zorvik
