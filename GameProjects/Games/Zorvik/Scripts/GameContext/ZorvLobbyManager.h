#pragma once
#include "GameLauncher/Common/RedPoint/RedPointModel.h"
#include "Zorvik/Scripts/Config/Tables.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "foundation/Common/MonoSingletonInScene.h"

namespace Zorvik {

class DailyTaskModel;
class LoadGameModel;
class SelectGameModel;
class ShopModel;
class SkinGalleryModel;
class ZorvHomeModel;

// The lobby's models, tables and red dots, of the running game. Once it has closed the models are empty.
class ZorvLobbyManager : public MonoSingletonInScene<ZorvLobbyManager> {
public:
    static Held<Zorvik::ZorvHomeModel> ZorvHomeModel();
    static Held<Zorvik::SelectGameModel> SelectGameModel();
    static Held<Zorvik::ShopModel> ShopModel();
    static Held<Zorvik::SkinGalleryModel> SkinGalleryModel();
    static Held<Zorvik::LoadGameModel> LoadGameModel();
    static Held<Zorvik::DailyTaskModel> DailyTaskModel();
    static Held<GameLauncher::RedPointModel> RedPointModel();

    static const auto& TbCatSkinConfig() { return Game::Model<Tables>()->TbCatSkinConfig; }
    static const auto& TbCatDamageBonusConfig() { return Game::Model<Tables>()->TbCatDamageBonusConfig; }
    static const auto& TbCardSkinConfig() { return Game::Model<Tables>()->TbCardSkinConfig; }
    static const auto& TbGameStageConfig() { return Game::Model<Tables>()->TbGameStageConfig; }
    static const auto& TbShopConfig() { return Game::Model<Tables>()->TbShopConfig; }

    // The paths are in RedPointNodeDefine.h.
    static void SetRedState(const std::string& path, bool isShow);
    static int GetRedPointNum(const std::string& path);

    // Null for an unknown id, which the last two log.
    static const CatSkinConfigData* FindCatSkinConfigData(const std::string& catTableId);
    static const CardSkinConfigData* FindCardSkinConfigData(const std::string& outfitId);
    static const CatDamageBonusConfigData* FindCatSkinBuffConfigData(const std::string& buffId);
    // The moons of that group, in the table's order.
    static std::vector<const GameStageConfigData*> FindGameStageConfigDataList(const std::string& groupId);
};

} // namespace Zorvik
