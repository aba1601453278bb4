/*
 * Passes the server's saved fights through LoadGameModel and answers with the result.
 */
#include "Zorvik/Scripts/GameContext/ViewElement/LoadGameView/GetArchivesCommand.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/ViewElement/LoadGameView/LoadGameModel.h"
#include "Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/ZorvHomeService.h"

namespace Zorvik {

Task<CommonResult<GetArchivesResponseData>> GetArchivesCommand::Request(int64_t lastTime) {
    auto reply = co_await Game::Service<ZorvHomeService>()->GetArchives(lastTime, Token());
    // The caller gets the model's filtered list and not the raw reply. An Error raised by
    // UpdateData keeps Success from being reached.
    co_return Success(Game::Model<LoadGameModel>()->UpdateData(reply));
}

} // namespace Zorvik
