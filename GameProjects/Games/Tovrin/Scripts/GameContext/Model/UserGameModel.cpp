/*
 * Stores a home reply, queues its news and works out which unlocks may be shown already.
 * SetGameInfo replaces the data while KeepNews adds to the queue, so news outlives the reply that
 * brought it.
 */
#include "Tovrin/Scripts/GameContext/Model/UserGameModel.h"
#include "GameLauncher/Common/RedPoint/RedPointModel.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include <algorithm>

namespace Tovrin {

void UserGameModel::SetGameInfo(UserGameResponseData data) {
    _data = std::move(data);
    if (auto dots = Game::Model<RedPointModel>()) dots->SetRedShow(TaskRedPoint, _data.unclaimedTasks > 0);
}

void UserGameModel::KeepNews(const UserGameResponseData& data) {
    // One reply can add two items, the season before its unlocks; an isNewSeason of -1 adds no
    // season.
    if (data.isNewSeason > 0) _news.push_back({true, data.lastSeasonInfo, data.seasonInfo, {}});
    if (!data.newUnlocks.empty()) _news.push_back({false, {}, data.seasonInfo, data.newUnlocks});
}

UserUnlockDressUp UserGameModel::UserUnlockDressUp() const {
    auto without = [](std::vector<int>& ids, const std::vector<int>& hidden) {
        std::erase_if(ids, [&](int id) { return std::ranges::count(hidden, id) > 0; });
    };
    auto shown = _data.unlocked;
    // With sprites 1 and 2 unlocked and 2 still in the queue, only 1 is returned. Once that news
    // is forgotten 2 appears, for _data itself is not changed.
    for (auto& news : _news)
        for (auto& step : news.unlocks) {
            without(shown.spriteIds, step.spriteIds);
            without(shown.resourceIds, step.resourceIds);
        }
    return shown;
}

} // namespace Tovrin
