/*
 * Lists services and models of the game for registration, with each group under the attribute that
 * ties it to ZorvikContext. The code elsewhere then reaches them by type, through Game::Service
 * and Game::Model.
 */
#include "Zorvik/Scripts/Config/Tables.h"
#include "Zorvik/Scripts/GameContext/Match/MatchApiService.h"
#include "Zorvik/Scripts/GameContext/Match/MatchModel.h"
#include "Zorvik/Scripts/GameContext/Seat/SeatModel.h"
#include "Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/ZorvHomeModel.h"
#include "Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/ZorvHomeService.h"
#include "Zorvik/Scripts/GameContext/ViewElement/SelectGame/SelectGameModel.h"
#include "Zorvik/Scripts/GameContext/ViewElement/SelectGame/SelectGameService.h"
#include "Zorvik/Scripts/GameContext/ViewElement/Shop/ShopModel.h"
#include "Zorvik/Scripts/GameContext/ViewElement/Shop/ShopService.h"
#include "Zorvik/Scripts/GameContext/ViewElement/SkinGallery/SkinGalleryModel.h"
#include "Zorvik/Scripts/GameContext/ViewElement/SkinGallery/SkinGalleryService.h"
#include "Zorvik/Scripts/GameContext/ZorvikContext.h"
#include "Zorvik/Scripts/ZorvikTypes.h"

namespace Zorvik {

TypeList DataTypes() {
    ContextServiceAttribute service{typeid(ZorvikContext)};
    ContextModelAttribute model{typeid(ZorvikContext)};
    // The group decides how a type is registered, so a service must not slip into the second line.
    // Tables stands among the models, which is why LoadGameModel gets it with
    // Game::Model<Tables>().
    return {
        Types<ZorvHomeService, SelectGameService, ShopService, SkinGalleryService, MatchApiService>(service),
        Types<Tables, ZorvHomeModel, SelectGameModel, ShopModel, SkinGalleryModel, MatchModel, SeatModel>(model),
    };
}

} // namespace Zorvik
