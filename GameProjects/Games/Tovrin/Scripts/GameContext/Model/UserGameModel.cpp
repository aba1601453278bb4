#include "Tovrin/Scripts/GameContext/Model/UserGameModel.h"
#include "GameLauncher/Common/RedPoint/RedPointModel.h"
#include "Tovrin/Scripts/GameContext/Game.h"

namespace Tovrin {

void UserGameModel::SetGameInfo(UserGameResponseData data) {
    _data = std::move(data);
    if (auto dots = Game::Model<RedPointModel>()) dots->SetRedShow(TaskRedPoint, _data.unclaimedTasks > 0);
}

HomeNews UserGameModel::TakeNews() {
    return {std::exchange(_data.isNewSeason, 0) > 0, _data.lastSeasonInfo, _data.seasonInfo,
            std::exchange(_data.newUnlocks, {})};
}

} // namespace Tovrin
