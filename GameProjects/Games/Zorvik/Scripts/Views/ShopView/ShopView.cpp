/*
 * Sends a fixed trial order through ShopService and takes both balances from the reply into
 * ShopModel, rather than working them out itself.
 */
#include "Zorvik/Scripts/Views/ShopView/ShopView.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/ViewElement/Shop/ShopModel.h"
#include "Zorvik/Scripts/GameContext/ViewElement/Shop/ShopService.h"

namespace Zorvik {

Task<> ShopView::TestBuyFish() {
    auto reply = co_await Game::Service<ShopService>()->PostProduct("P_009", 10, "gold", 10, 0, Token());
    Game::Model<ShopModel>()->UpdateCurrencyRes(reply.gold, reply.driedFish);
}

} // namespace Zorvik
