/*
 * Gathers the component classes of the bosses, the cats and the home's cat stage, which are
 * declared in several folders, into one list of types.
 */
#include "Zorvik/Scripts/Skeleton/BossAnimationEffect.h"
#include "Zorvik/Scripts/Skeleton/CatControl.h"
#include "Zorvik/Scripts/Views/ZorvHomeView/Cats/SelfStagePanel.h"
#include "Zorvik/Scripts/Views/ZorvHomeView/Cats/StageCatActor.h"
#include "Zorvik/Scripts/ZorvikTypes.h"

namespace Zorvik {

TypeList CastTypes() {
    return {
        Types<BossControl, BossAnimationEffect, CatControl, OtherCatControl, CatAnimFrameTimer, CatUVAnim,
              CatScatterLayout, StageCatActor, SelfStagePanel>(),
    };
}

} // namespace Zorvik
