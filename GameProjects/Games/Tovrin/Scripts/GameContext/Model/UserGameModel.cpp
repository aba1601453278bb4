#include "GameProjects/Games/Tovrin/Scripts/GameContext/Model/UserGameModel.h"
#include "GameProjects/GameLauncher/Common/RedPoint/RedPointModel.h"
#include "GameProjects/Games/Tovrin/Scripts/GameContext/Quiz.h"

namespace Tovrin {

void UserGameModel::SetGameInfo(UserGameResponseData data) {
    _data = std::move(data);
    if (auto dots = Quiz::Model<RedPointModel>()) dots->SetRedShow(TaskRedPoint, _data.unclaimedTasks > 0);
}

HomeNews UserGameModel::TakeNews() {
    return {std::exchange(_data.isNewSeason, 0) > 0, _data.lastSeasonInfo, _data.seasonInfo,
            std::exchange(_data.newUnlocks, {})};
}

} // namespace Tovrin
