/*
 * Takes one pooled actor for each owned cat, fills it with that cat's data under the layout's
 * object, and has the layout scatter them all at the end.
 */
#include "Zorvik/Scripts/Views/ZorvHomeView/Cats/SelfStagePanel.h"
#include "Zorvik/Scripts/GameContext/LobbyCatPools.h"
#include "Zorvik/Scripts/GameContext/ViewElement/MainStages/DB_StageData.h"
#include "Zorvik/Scripts/GameContext/ZorvLobbyController.h"
#include "Zorvik/Scripts/Views/ZorvHomeView/Cats/StageCatActor.h"

namespace Zorvik {

void SelfStagePanel::ReLoadData(const std::vector<DB_CatActorData>& cats) {
    _stageCatActorList = ZorvLobbyController::LobbyCatPools()->GetCatActorsForLand(int(cats.size()));
    std::vector<Ref<SceneObject>> objects;
    for (auto& actor : _stageCatActorList) {
        // Each pass adds one object, so the size of the list is this actor's index.
        actor->SetData(cats[objects.size()], CatScatterLayout->Owner(), EnumCatActorViewMode::Skin);
        actor->EnableCanvasGroup();
        objects.push_back(actor->Owner());
    }
    CatScatterLayout->FillCatActorList(objects);
}

} // namespace Zorvik
