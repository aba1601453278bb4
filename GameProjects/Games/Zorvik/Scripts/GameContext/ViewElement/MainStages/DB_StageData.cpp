/*
 * Looks up a cat's skin row in the config tables on each call, keeping no pointer.
 */
#include "Zorvik/Scripts/GameContext/ViewElement/MainStages/DB_StageData.h"
#include "Zorvik/Scripts/Config/Tables.h"
#include "Zorvik/Scripts/GameContext/Game.h"

namespace Zorvik {

const CatSkinConfigData* DB_CatActorData::CatSkinConfigData() const {
    return Game::Model<Tables>()->TbCatSkinConfig.GetOrDefault(CatSkinTableId);
}

} // namespace Zorvik
