#include "GameProjects/Games/Zorvik/Scripts/Views/ZorvHomeView/ZorvHomeMediator.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/Band.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/Command/ReEnterFightCommand.h"
#include "GameProjects/Games/Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/ZorvHomeModel.h"
#include "engine/tasks/Wait.h"

namespace Zorvik {

// PENDING
Task<> ZorvHomeMediator::ReEnterFight() {
    auto home = Band::Model<ZorvHomeModel>();
    home->IsAnimateFinish = true;
    co_await Wait::Until([home] { return home->IsRequestHomeSuccess; }, Token());
    if (home->ReEnterFightRoomId > 0) Forget(Band::Command<ReEnterFightCommand>()->Execute(home->ReEnterFightRoomId));
}

} // namespace Zorvik
