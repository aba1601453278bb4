#include "GameProjects/Games/Zorvik/Scripts/Skeleton/BossAnimationEffect.h"
#include "GameProjects/Games/Zorvik/Scripts/Skeleton/CatControl.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/ZorvHomeView/Cats/SelfStagePanel.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/ZorvHomeView/Cats/StageCatActor.h"
#include "GameProjects/Games/Zorvik/Scripts/ZorvikTypes.h"

namespace Zorvik {

TypeList CastTypes() {
    return {
        Declare<BossControl>(),      Declare<BossAnimationEffect>(), Declare<CatControl>(),
        Declare<OtherCatControl>(),  Declare<CatAnimFrameTimer>(),   Declare<CatUVAnim>(),
        Declare<CatScatterLayout>(), Declare<StageCatActor>(),       Declare<SelfStagePanel>(),
    };
}

} // namespace Zorvik
