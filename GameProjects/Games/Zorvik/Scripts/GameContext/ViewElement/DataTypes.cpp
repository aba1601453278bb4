#include "GameProjects/Games/Zorvik/Scripts/Config/Tables.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/Match/MatchApiService.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/Match/MatchModel.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/ZorvHomeModel.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/ZorvHomeService.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/ViewElement/SelectGame/SelectGameModel.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/ViewElement/SelectGame/SelectGameService.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/ViewElement/Shop/ShopModel.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/ViewElement/Shop/ShopService.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/ViewElement/SkinGallery/SkinGalleryModel.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/ViewElement/SkinGallery/SkinGalleryService.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/ZorvikContext.h"
#include "GameProjects/Games/Zorvik/Scripts/ZorvikTypes.h"

namespace Zorvik {

TypeList DataTypes() {
    ContextServiceAttribute service{typeid(ZorvikContext)};
    ContextModelAttribute model{typeid(ZorvikContext)};
    return {
        Declare<ZorvHomeService>(service),
        Declare<SelectGameService>(service),
        Declare<ShopService>(service),
        Declare<SkinGalleryService>(service),
        Declare<MatchApiService>(service),

        Declare<Tables>(model),
        Declare<ZorvHomeModel>(model),
        Declare<SelectGameModel>(model),
        Declare<ShopModel>(model),
        Declare<SkinGalleryModel>(model),
        Declare<MatchModel>(model),
    };
}

} // namespace Zorvik
