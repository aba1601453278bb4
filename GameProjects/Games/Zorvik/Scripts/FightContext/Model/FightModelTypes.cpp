#include "GameProjects/Games/Zorvik/Scripts/FightContext/Model/ConfigCacheModel.h"
#include "GameProjects/Games/Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "GameProjects/Games/Zorvik/Scripts/FightContext/Model/ZorvikRoomModel.h"
#include "GameProjects/Games/Zorvik/Scripts/FightContext/Service/FightApiService.h"
#include "GameProjects/Games/Zorvik/Scripts/FightContext/ZorvikFightContext.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/Service/GameAudioService.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/ZorvikContext.h"
#include "GameProjects/Games/Zorvik/Scripts/ZorvikTypes.h"

namespace Zorvik {

TypeList FightModelTypes() {
    ContextModelAttribute model{typeid(ZorvikFightContext)};
    return {
        Declare<ZorvikFightModel>(model),
        Declare<ZorvikRoomModel>(model),
        Declare<ConfigCacheModel>(model),
        Declare<FightApiService>(ContextServiceAttribute{typeid(ZorvikFightContext)}),
        Declare<GameAudioService>(ContextServiceAttribute{typeid(ZorvikContext)}),
    };
}

} // namespace Zorvik
