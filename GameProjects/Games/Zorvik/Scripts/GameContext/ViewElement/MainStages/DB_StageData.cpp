#include "GameProjects/Games/Zorvik/Scripts/GameContext/ViewElement/MainStages/DB_StageData.h"
#include "GameProjects/Games/Zorvik/Scripts/Config/Tables.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/Band.h"

namespace Zorvik {

const CatSkinConfigData* DB_CatActorData::CatSkinConfigData() const {
    return Band::Model<Tables>()->TbCatSkinConfig.GetOrDefault(CatSkinTableId);
}

} // namespace Zorvik
