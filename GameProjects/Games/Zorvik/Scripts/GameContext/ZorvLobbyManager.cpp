/*
 * Gives the lobby's code one static way to the running game's models, red dots and table rows.
 * Nothing is kept here: the model accessors ask Game::Model at each call, so a result belongs to
 * the game that runs at that moment. The red dot calls go through RedPointModel, and the Find
 * functions look up rows by id in the tables of the Tables model.
 */
#include "Zorvik/Scripts/GameContext/ZorvLobbyManager.h"
#include "Zorvik/Scripts/GameContext/ViewElement/DailyTask/DailyTaskModel.h"
#include "Zorvik/Scripts/GameContext/ViewElement/LoadGameView/LoadGameModel.h"
#include "Zorvik/Scripts/GameContext/ViewElement/MainPageLobby/ZorvHomeModel.h"
#include "Zorvik/Scripts/GameContext/ViewElement/SelectGame/SelectGameModel.h"
#include "Zorvik/Scripts/GameContext/ViewElement/Shop/ShopModel.h"
#include "Zorvik/Scripts/GameContext/ViewElement/SkinGallery/SkinGalleryModel.h"
#include "foundation/Log.h"

namespace Zorvik {

// Inside the class this name means the function, which hides the type; so the template argument,
// here and below, needs its namespace.
Held<ZorvHomeModel> ZorvLobbyManager::ZorvHomeModel() { return Game::Model<Zorvik::ZorvHomeModel>(); }
Held<SelectGameModel> ZorvLobbyManager::SelectGameModel() { return Game::Model<Zorvik::SelectGameModel>(); }
Held<ShopModel> ZorvLobbyManager::ShopModel() { return Game::Model<Zorvik::ShopModel>(); }
Held<SkinGalleryModel> ZorvLobbyManager::SkinGalleryModel() { return Game::Model<Zorvik::SkinGalleryModel>(); }
Held<LoadGameModel> ZorvLobbyManager::LoadGameModel() { return Game::Model<Zorvik::LoadGameModel>(); }
Held<DailyTaskModel> ZorvLobbyManager::DailyTaskModel() { return Game::Model<Zorvik::DailyTaskModel>(); }
Held<RedPointModel> ZorvLobbyManager::RedPointModel() { return Game::Model<GameLauncher::RedPointModel>(); }

void ZorvLobbyManager::SetRedState(const std::string& path, bool isShow) { RedPointModel()->SetRedShow(path, isShow); }

int ZorvLobbyManager::GetRedPointNum(const std::string& path) { return RedPointModel()->GetNode(path)->GetNum(); }

const CatSkinConfigData* ZorvLobbyManager::FindCatSkinConfigData(const std::string& catTableId) {
    return TbCatSkinConfig().GetOrDefault(catTableId);
}

const CardSkinConfigData* ZorvLobbyManager::FindCardSkinConfigData(const std::string& outfitId) {
    auto* row = TbCardSkinConfig().GetOrDefault(outfitId);
    if (!row) Log::Error("ZorvLobbyManager", "查找卡牌皮肤配置表错误ID:" + outfitId);
    return row;
}

const CatDamageBonusConfigData* ZorvLobbyManager::FindCatSkinBuffConfigData(const std::string& buffId) {
    auto* row = TbCatDamageBonusConfig().GetOrDefault(buffId);
    if (!row) Log::Error("ZorvLobbyManager", "查找猫咪皮肤伤害加成配置表错误ID:" + buffId);
    return row;
}

// Scans the whole table and keeps the rows whose group matches, so the cost grows with the table
// and not with the group. An unknown group gives an empty list, with nothing logged.
std::vector<const GameStageConfigData*> ZorvLobbyManager::FindGameStageConfigDataList(const std::string& groupId) {
    std::vector<const GameStageConfigData*> moons;
    for (auto& row : TbGameStageConfig().DataList())
        if (row.GroupGameStageID == groupId) moons.push_back(TbGameStageConfig().GetOrDefault(row.GameStageID));
    return moons;
}

} // namespace Zorvik
