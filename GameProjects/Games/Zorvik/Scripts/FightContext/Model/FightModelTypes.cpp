/*
 * Lists the models and services of this part for registration, each with the context it belongs
 * to. The models and the API service go with the fight's context, whereas the audio service is
 * declared for the game's context and so is not tied to a single fight.
 */
#include "Zorvik/Scripts/FightContext/Model/ConfigCacheModel.h"
#include "Zorvik/Scripts/FightContext/Model/FightMessageModel.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikFightModel.h"
#include "Zorvik/Scripts/FightContext/Model/ZorvikRoomModel.h"
#include "Zorvik/Scripts/FightContext/Service/FightApiService.h"
#include "Zorvik/Scripts/FightContext/ZorvikFightContext.h"
#include "Zorvik/Scripts/GameContext/Service/GameAudioService.h"
#include "Zorvik/Scripts/GameContext/ZorvikContext.h"
#include "Zorvik/Scripts/ZorvikTypes.h"

namespace Zorvik {

TypeList FightModelTypes() {
    ContextModelAttribute model{typeid(ZorvikFightContext)};
    return {
        Types<ZorvikFightModel, FightMessageModel, ZorvikRoomModel, ConfigCacheModel>(model),
        Declare<FightApiService>(ContextServiceAttribute{typeid(ZorvikFightContext)}),
        Declare<GameAudioService>(ContextServiceAttribute{typeid(ZorvikContext)}),
    };
}

} // namespace Zorvik
