#include "GameProjects/Games/Zorvik/Scripts/GameContext/ViewElement/LoadGameView/GetArchivesCommand.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/Band.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/ViewElement/LoadGameView/LoadGameModel.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/ZorvHomeService.h"

namespace Zorvik {

Task<CommonResult<GetArchivesResponseData>> GetArchivesCommand::Request(int64_t lastTime) {
    auto reply = co_await Band::Service<ZorvHomeService>()->GetArchives(lastTime, Token());
    co_return Success(Band::Model<LoadGameModel>()->UpdateData(reply));
}

} // namespace Zorvik
