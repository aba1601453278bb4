#include "GameProjects/Games/Zorvik/Scripts/Views/ZorvHomeView/Cats/StageCatActor.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/ZorvHomeView/Cats/SelfStagePanel.h"

namespace Zorvik {

// PENDING
void StageCatActor::Init(Ref<CatAnimFrameTimer>) {}
void StageCatActor::ResetView() {}
void StageCatActor::SetShown(bool) {}
void StageCatActor::SetData(const DB_CatActorData&, Ref<SceneObject>, EnumCatActorViewMode) {}
void SelfStagePanel::ReLoadData(const std::vector<DB_CatActorData>&) {}

} // namespace Zorvik
